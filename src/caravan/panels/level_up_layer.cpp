/*
 * Plays the level-up effect, then applies the new level and shows what has grown with it. The
 * steps form a chain: the end of the motion calls announceLevel, the button of the growth dialog
 * starts update, and update, after a short wait, either offers an extension or ends the sequence.
 * The ways out send the resume event, except the choice of the shop, which opens another screen. A
 * step that cannot show its dialog must resume too, or the caravan would stay stopped.
 */
#include "caravan/panels/level_up_layer.h"

#include "caravan/caravan_scene.h"
#include "caravan/common.h"
#include "data/sql_handler.h"
#include "manager/caravan/boost_manager.h"
#include "manager/chart_manager.h"
#include "rules/condition.h"
#include "ui/layers/dialog.h"
#include "ui/screens.h"

using namespace Caravan;

namespace {

constexpr const char* kOnlyButton = "b_kau_set";
constexpr float kDialogY = -250; // below the fanfare

// The level line is always there; the others appear when the value differs. Tenants going from 4
// to 4 add nothing, while decorations going from 10 to 12 add a line. Each format takes the old
// value first, then the new one.
std::string describeGrowth(const CaravanInfo* before, const CaravanInfo* now) {
    std::string text =
        formatText("キャラバンLv  %d → <color=F73170>%d</color>", before->getCaravanLevel(), now->getCaravanLevel());
    const auto add = [&](const char* format, int (CaravanInfo::*value)() const) {
        if ((before->*value)() != (now->*value)()) text += formatText(format, (before->*value)(), (now->*value)());
    };
    add("\nテナント数  %d → <color=F73170>%d</color>", &CaravanInfo::getTenantCapa);
    add("\nデコ設置数  %d → <color=F73170>%d</color>", &CaravanInfo::getDecoCapa);
    add("\n最大来客数  %d → <color=F73170>%d</color>", &CaravanInfo::getVisitorCapa);
    add("\nチャリンボーナス +%d％ → <color=F73170>+%d％</color>", &CaravanInfo::getCharinBonus);
    return text;
}

} // namespace

bool CaravanLevelUpLayer::init() {
    if (!initEffect(CARAVAN_UI_LEVEL_UP)) return false;
    setName("level_up");
    playSe(SE_CARAVAN_LEVEL_UP);
    Node* box = mainNode_->getNode("cvn_LvUP")->getCCNode("box_levelup");
    addText(box, "Lv", 50, kWhite, Anchor::kBottomLeft, {30, -30});
    // The level is not applied until the motion has ended, so the effect shows the pending one.
    addText(box, std::to_string(caravan()->getPendingLevel()), 50, kWhite, Anchor::kBottomRight, {215, -30});
    onMotionEnd([this] { announceLevel(); });
    return true;
}

void CaravanLevelUpLayer::announceLevel() {
    // Comes first: the boosts, the level text and the current record read below must all reflect
    // the new level.
    caravan()->levelUpCaravan();
    BoostManager::getInstance()->initData(true);
    const int level = UserData::getInstance()->getCaravanLevel();
    if (CaravanScene* scene = CaravanScene::of(this)) scene->setCaravanLevelText(level);

    // Reaching level 5 compares the records of 4 and 5. If either is missing, the growth dialog is
    // left out and the caravan resumes at once.
    const CaravanInfo* before = SQLHandler::getCaravanInfo(level - 1);
    const CaravanInfo* now = caravan()->getCurrentCaravanInfo();
    if (before && now) showGrowth(before, now);
    else Stage::dispatch(Events::kCaravanResume);
}

void CaravanLevelUpLayer::showGrowth(const CaravanInfo* before, const CaravanInfo* now) {
    // Kept in a member, as the records are not at hand when update needs the answer.
    tenantCapaUp_ = before->getTenantCapa() != now->getTenantCapa();
    Dialog* dialog = Dialog::createWithTitle("レベルアップしました！", describeGrowth(before, now), DIALOG_OK,
                                             TextHAlignment::CENTER, false, kTextColor, kTextColor);
    if (!dialog) return Stage::dispatch(Events::kCaravanResume);
    dialog->setModalMode(true);
    dialog->setPositionY(kDialogY);
    // The button merely starts the clock; update goes on after kButtonDelay.
    dialog->buttonCallback = [this](Dialog::BUTTONTYPE) { scheduleUpdate(); };
    addChild(dialog, 1);
    announceMissions(dialog);

    CaravanScene* scene = CaravanScene::of(this);
    if (!scene || isLessonGiven(STEP_CARAVAN_LEVEL)) return;
    // The lesson takes over the dialog, so its button is locked before the step begins.
    dialog->setButtonEnabled(kOnlyButton, false);
    scene->tutorialStepC01(dialog);
}

void CaravanLevelUpLayer::announceMissions(Dialog* dialog) {
    // Runs after the level has been applied, so missions that ask for the new level count as
    // cleared.
    const std::list<int> cleared = ChartManager::getInstance()->checkClearMissionIds({rules::kCaravanLevel});
    if (cleared.empty()) return;
    // Locked until the clear effect has played, so that the dialog cannot be dismissed under it.
    dialog->setButtonEnabled(kOnlyButton, false);
    // The outer callback belongs to the dialog and holds a plain pointer, since a counted one
    // would keep the dialog alive through itself. The inner one is handed to the manager and holds
    // a reference until the effect ends.
    dialog->setAppearEndCallback([dialog, cleared] {
        ChartManager::getInstance()->beginPlayMissionClearEffect(
            cleared, [dialog = RefPtr(dialog)] { dialog->setButtonEnabled(kOnlyButton, true); });
    });
}

void CaravanLevelUpLayer::update(float dt) {
    elapsed_ += dt;
    if (elapsed_ <= kButtonDelay) return;
    // Stops the clock before acting, so the next step runs once and not on every later frame.
    unscheduleUpdate();
    if (tenantCapaUp_) offerExtension();
    else Stage::dispatch(Events::kCaravanResume);
}

void CaravanLevelUpLayer::offerExtension() {
    CaravanScene* scene = CaravanScene::of(this);
    Dialog* question = Dialog::create("キャラバンを増築できるようになりました！\nショップで購入しますか？",
                                      DIALOG_OK_CANCEL, TextHAlignment::CENTER, false, kTextColor);
    if (!question || !scene) return Stage::dispatch(Events::kCaravanResume);
    question->setRightButtonImg("b_kau_n.png", "b_kau_off.png");
    question->setModalMode(true);
    question->setPositionY(kDialogY);
    // Captures nothing of this layer, because the question hangs on the scene and may outlive it.
    question->buttonCallback = [](Dialog::BUTTONTYPE button) {
        if (button == Dialog::YES_OK) Stage::open(screens().shop, SCENE_SHOP_CARAVAN, 0, SCENE_CARAVAN);
        else Stage::dispatch(Events::kCaravanResume);
    };
    scene->addChild(question, BaseScene::kPopupZ, CaravanScene::kQuestionTag);

    if (isLessonGiven(STEP_EXTENSION)) return;
    // During the lesson the player has to accept, so the way back to the caravan is closed.
    question->setCancelButtonEnabled(false);
    question->setAppearEndCallback([scene, question] {
        question->setButtonEnabled("b_ok_set", false); // only now: the lesson lets it look open
        scene->tutorialStepC06();
    });
}
