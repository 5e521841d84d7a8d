/*
 * Lets the player choose a game or give up. The layout starts paused under a wipe; when that is
 * over appear() lets it run, and some frames later createButtons() swaps the appearing state for
 * the idle one and makes the open buttons work. Both states take their locks from isOpen(), so a
 * locked button is locked before and after the swap. Each way out calls its callback and then
 * removes the layer.
 */
#include "caravan/chance/select_mode_dialog_layer.h"

#include "caravan/chance/effect_layers.h"
#include "caravan/common.h"
#include "data/sql_handler.h"
#include "manager/chart_manager.h"
#include "tutorial/tutorial_parts.h"
#include "ui/afterimage.h"
#include "ui/layers/dialog.h"

using namespace Caravan;

namespace {

constexpr const char* kLoveGame = "b_illust_loveup_set";
constexpr const char* kRuvoGame = "b_illust_ruvodown_set";
constexpr const char* kGiveUp = "b_yameru_l_set";

} // namespace

bool LoveRuvoGameSelectModeDialogLayer::init(int charaId) {
    if (!ChanceLayer::init()) return false;
    charaId_ = charaId;
    addShadeTo(this);
    if (!addFigure(charaId)) return false;

    actor_ = createActor("image/ui/Caravan/ChanceChoice.xml");
    if (!actor_->play("start")) return false;
    mainNode_ = actor_->getFLNode();
    mainNode_->setVisibleLayerOnly(LayoutState::kAppear, true);
    for (const char* button : {kLoveGame, kRuvoGame, kGiveUp}) {
        if (!isOpen(button)) lock(LayoutState::kAppear, button);
    }
    playLayerMotion(LayoutState::kAppear);
    actor_->pause(true);

    auto* hexagons = LoveRuvoGameScreenLayer::create(LoveRuvoGameScreenLayer::UNCOVER);
    hexagons->setPosition(0, -240);
    hexagons->setEndCallback([this] { appear(); });
    addChild(hexagons);
    return true;
}

void LoveRuvoGameSelectModeDialogLayer::pointAtGames() {
    for (const auto& [game, x] : {std::pair(CHANGE_LOVE, 210), std::pair(CHANGE_RUVO, 585)}) {
        if (!canChange(game)) continue;
        auto* arrow = TutorialUIArrowLayer::create();
        arrow->setPosition(x, 410);
        arrow->play(ARROW_DOWN);
        addChild(arrow);
    }
}

bool LoveRuvoGameSelectModeDialogLayer::canChange(CHANGE_PARAM game) const {
    const ChartManager* chart = ChartManager::getInstance();
    const CharacterData* character = SQLHandler::getCharacterData(charaId_);
    // Without data for the character neither game is open, which leaves giving up as the one open
    // button.
    if (!character) return false;
    return game == CHANGE_LOVE ? character->getLovePt() < chart->getMaxLovePt(charaId_)
                               : character->getRuvoPt() > chart->getMinRuvoPt(charaId_);
}

bool LoveRuvoGameSelectModeDialogLayer::isOpen(const std::string& button) const {
    // If LOVE is at its maximum and RUVO above its minimum, only the RUVO game is open before the
    // lesson has been given; after it giving up is open too.
    const bool loveCanRise = canChange(CHANGE_LOVE), ruvoCanFall = canChange(CHANGE_RUVO);
    if (button == kLoveGame) return loveCanRise;
    if (button == kRuvoGame) return ruvoCanFall;
    // The lesson wants a game played, if there is one.
    return isLessonGiven(STEP_CHANCE) || (!loveCanRise && !ruvoCanFall);
}

void LoveRuvoGameSelectModeDialogLayer::lock(const char* state, const char* button) {
    mainNode_->getNode(state)->getNode(button)->setVisibleLayerOnly(ButtonLook::kLocked, true);
}

void LoveRuvoGameSelectModeDialogLayer::appear() {
    // Counted from wherever the actor's counter stands when the wipe ends: if that is frame 24,
    // the buttons come at frame 34.
    constexpr int kAppearFrames = 10;
    playBgm(BGM_CHANCE_CHOICE);
    actor_->pause(false);
    // An actor counts its frames while it is paused, too.
    actor_->addFrameCallback(actor_->getCurrFrame() + kAppearFrames, [this](Ref*) { createButtons(); });
}

void LoveRuvoGameSelectModeDialogLayer::createButtons() {
    mainNode_->setVisibleLayerOnly(LayoutState::kIdle, true);
    // offer() puts its buttons into menu_, so the menu has to be there first.
    createMenu();
    offer(kLoveGame, [this] { onLoveGameClicked(); });
    offer(kRuvoGame, [this] { onRuvoGameClicked(); });
    offer(kGiveUp, [this] { onCancelClicked(); });
    mainNode_->restartMotion();
    if (!isLessonGiven(STEP_CHANCE)) pointAtGames();
}

void LoveRuvoGameSelectModeDialogLayer::offer(const char* button, std::function<void()> clicked) {
    if (!isOpen(button)) return lock(LayoutState::kIdle, button);
    const NodeHandle node = mainNode_->getNode(LayoutState::kIdle)->getNode(button);
    node->makeButton(menu_, createMenuCallBack(
                                BUTTON_DECIDE, [clicked](Ref*) { clicked(); }, true));
}

void LoveRuvoGameSelectModeDialogLayer::select(CHANGE_PARAM game) {
    // Holds the layer, since the callback may drop it before the removal below.
    const RefPtr<Node> held = this;
    Afterimage::show();
    if (selectCallback_) selectCallback_(game);
    removeFromParent();
}

void LoveRuvoGameSelectModeDialogLayer::onCancelClicked() {
    Dialog* question = Dialog::create("LOVExRUVOチャンスを\n終了しますか？\n"
                                      "<color=8552BA>※カケラはなくなりますが\nLOVE度、RUVO度は変わりません。</color>",
                                      DIALOG_OK_CANCEL);
    if (!question) return;
    // The dialog hangs on the running scene, not on this layer, and may outlast it, so the watch
    // is tested before `this` is used. Any answer but OK leaves the choice open.
    question->buttonCallback = [this, alive = alive_.watch()](Dialog::BUTTONTYPE button) {
        if (alive && button == Dialog::YES_OK) giveUp();
    };
    showChanceDialog(question);
}

void LoveRuvoGameSelectModeDialogLayer::giveUp() {
    const RefPtr<Node> held = this;
    if (cancelCallback_) cancelCallback_();
    removeFromParent();
}
