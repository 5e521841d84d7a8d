// What visitors bring about: coins and hearts, first meetings, cut-ins, presents and fan levels.

#include "caravan/caravan_scene.h"

#include "caravan/common.h"
#include "caravan/visitors/chara_layer.h"
#include "caravan/visitors/charin_icon.h"
#include "caravan/visitors/cut_in_layer.h"
#include "caravan/visitors/heart_effect.h"
#include "caravan/visitors/new_visitor_layer.h"
#include "data/sql_handler.h"
#include "game_ui/cards/topic_card_detail_dialog.h"
#include "manager/item_manager.h"
#include "manager/ruvo_manager.h"
#include "ui/afterimage.h"
#include "ui/layers/dialog.h"

#include <algorithm>

using namespace Caravan;

namespace {

constexpr float kZoomTime = 0.4f;

// Near an edge the zoom keeps that edge, so that the visitor stays in sight.
float zoomAnchorX(const Node* visitor, float margin) {
    const float x = visitor->getPositionX();
    // With a margin of 160, an x of 100 gives 0, the middle of the screen gives 0.5, and the last
    // 160 before the right edge give 1.
    return x <= margin ? 0 : x >= kScreenWidth - margin ? 1 : x / kScreenWidth;
}

// May give null, so callers check the dialog before they set a callback on it.
Dialog* createFanDialog(const std::string& title, const std::string& text, DIALOGTYPE type) {
    Dialog* dialog = Dialog::createWithTitle(title, text, type, TextHAlignment::CENTER, true, kTextColor, kTextColor);
    if (dialog) dialog->setModalMode(true);
    return dialog;
}

// Names only the first reward found for this level, and gives just the name and level when there
// is none. It describes the present and doesn't grant it.
std::string describeGreatestFan(const VisitorInfo* visitor, int level) {
    std::string text =
        formatText("%s\nファンレベル<color=F73170>%d(MAX)</color>\n\n", visitor->getName().c_str(), level);
    RecordList<RewardInfo> rewards;
    SQLHandler::getRewardMasterFromVisitorLevelReward(visitor->getVisitorId(), level, &rewards);
    if (rewards.empty()) return text;
    const RewardInfo* reward = rewards.front();
    const std::string name = ItemManager::getInstance()->getItemName(reward->getItemId(), reward->getItemType());
    return text + formatText("%s %d個\nを獲得しました。\n<color=8552BA>※プレゼントボックスに贈られました。</color>",
                             name.c_str(), reward->getNum());
}

} // namespace

// ---- coins and hearts -----------------------------------------------------------------------------------------------

void CaravanScene::collectCharin(CaravanVisitor* visitor) {
    CharinIcon* coin = CharinIcon::create(visitor);
    // Up to 49 to the right and upwards, so that coins from visitors at one spot don't all cover
    // each other.
    const Vec2 scatter{static_cast<float>(drawBelow(50)), static_cast<float>(drawBelow(50))};
    coin->setPosition(visitor->getPosition() + scatter - Vec2(340, 600));
    iconLayer_->addChild(coin);
    if (coin->getVisitorLevelUpFlg()) visitor->levelUp();
}

void CaravanScene::growHeart(CaravanVisitor* visitor) {
    auto* heart = dynamic_cast<CaravanHeartEffect*>(balloons()->createHeartEffect(visitor->getVisitorInfo()));
    // Without a heart the visitor keeps his present balloon and points.
    if (!heart) return;
    const auto add = [&](Node* effect, float x) {
        effect->setAnchorPoint(Anchor::kBottomLeft);
        effect->setPosition(x - 320, visitor->getPositionY() - 500);
        iconLayer_->addChild(effect);
    };
    const float x = visitor->getPositionX();
    add(heart, x);
    constexpr float kHalfMark = 65; // it is read whole at an edge, too
    // The second effect is held at least 65 from both edges: for a visitor at x 20 it is placed as
    // if he stood at 65, while the heart itself stays at 20.
    if (heart->getWeakPointVal() > 0) {
        add(CaravanHeartEffect::create(), std::clamp(x, kHalfMark, kScreenWidth - kHalfMark));
    }
    visitor->setTargetBalloonId(heart->getBalloonId());
    visitor->setBalloonPt(heart->getBalloonPt());
    if (heart->startsLesson()) setModalLayer(true);
}

// ---- a first meeting ------------------------------------------------------------------------------------------------

void CaravanScene::showNewVisitorWindow(int visitorId) {
    // The caravan rests from the request until the window has been dealt with, so nobody else can
    // be met meanwhile.
    pauseCaravan(true);
    const RefPtr<Node> loading = LoadingLayer::show();
    // The answer may come when the scene is gone. The loading layer has its own reference and is
    // removed in either case; alive is checked before a member of the scene is touched.
    const auto introduce = [this, visitorId, loading, alive = alive_.watch()] {
        Stage::remove(loading);
        if (!alive) return;
        VisitorInfo* visitor = RuvoManager::getInstance()->getVisitorInfo(visitorId);
        createShadeLayer(kPopupZ, 40);
        showDialog(CaravanNewVisitorLayer::create(visitor, charaLayer_->getLook(visitor)));
    };
    caravan()->callCollectNewVisitorAPI(visitorId, introduce, loading);
}

// ---- a character's cut-in -------------------------------------------------------------------------------------------

void CaravanScene::showUniqueCharaCutIn(CaravanVisitor* visitor) {
    // An earlier pause may have stopped him, and pauseAll below only spares him, it doesn't wake
    // him.
    visitor->resume();
    visitor->resumeAnimation();
    Afterimage::show(worldLayer_); // it grows with the world
    iconLayer_->setVisible(false);
    setControlsVisible(false);
    controller_->setEnabled(false);
    // While this is set, the visitors' layer lets nobody in on its tick and a swipe collects
    // nobody.
    caravan()->setSpecialProcessing(true);
    charaLayer_->pauseAll(visitor);

    const float scale = place()->getCharaScale();
    playSe(SE_ZOOM_IN);
    // The vertical anchor follows his height, less a part that shrinks with him: y 700 at scale 1
    // gives (700 - 300) / 800 = 0.5.
    worldLayer_->setAnchorPoint(Vec2(zoomAnchorX(visitor, 160), (visitor->getPositionY() - 300 * scale) / 800));
    // Makes him twice his unscaled size, however small the place draws him: at scale 0.5 the world
    // grows by 4, and 4 * 0.5 = 2. A scale of 0 would divide by zero, so the world then stays as
    // it is.
    worldLayer_->runAction(ScaleTo::create(kZoomTime, scale > 0 ? 2 / scale : 1));

    visitor->changeChatGlobalZOrder(10); // over the portrait
    // He speaks after 0.8 seconds, when the zoom of 0.4 seconds is over and the cut-in has been
    // added.
    visitor->runAction(Sequence::create(DelayTime::create(0.8f), visitor->createTalkAction(3, REMARK_ARRIVAL, true)));
    // The reference keeps him alive through the delay, even if his layer lets go of him.
    runAfter(this, kZoomTime, [this, visitor = RefPtr(visitor)] {
        setModalLayer(false);
        addChild(CaravanCutInLayer::create(visitor), kControlsZ, kCutInTag);
        playSe(SE_CUT_IN);
    });
}

void CaravanScene::zoomOutCaravan(bool instant) {
    setModalLayer(true);
    // A zoom that is still under way would work against the new one.
    worldLayer_->stopAllActions();
    const auto goOn = [this] {
        Afterimage::show();
        // Only once the scale is back at 1: moving the anchor of an enlarged world would make the
        // picture jump.
        worldLayer_->setAnchorPoint(Anchor::kMiddle);
        setControlsVisible(true);
        resumeCaravan();
    };
    // Even the instant way uses an action, so goOn runs when the action is stepped and not inside
    // this call.
    if (instant) return worldLayer_->runAction(Sequence::create(ScaleTo::create(0, 1), CallFunc::create(goOn)));
    worldLayer_->runAction(Sequence::create(ScaleTo::create(kZoomTime, 1), DelayTime::create(Afterimage::kLastStep),
                                            CallFunc::create(goOn)));
}

// ---- presents -------------------------------------------------------------------------------------------------------

void CaravanScene::showVisitorItemDrop() {
    removeShadeLayer();
    setModalLayer(true);
    auto* visitor = dynamic_cast<CaravanVisitor*>(caravan()->getDropVisitor());
    // If he does drop something, the rest is left to him and the modal layer stays. Otherwise
    // nothing would follow, so the entry is cleared and the caravan goes on.
    if (visitor && visitor->dropItem()) return;
    caravan()->setDropVisitor(nullptr);
    resumeCaravan();
}

void CaravanScene::dropVisitorItem(CaravanVisitor* visitor) {
    // Cleared before the branches, so that none of them leaves him down for a second drop.
    caravan()->setDropVisitor(nullptr);
    const DropInfo* drop = visitor->getDropInfo();
    // No drop counts as type 0 and is to reach the default branch. So rules::kCard must not be 0,
    // as its case reads the drop.
    switch (drop ? drop->getItemType() : 0) {
    case rules::kCard: return showDroppedCard(drop->getItemId());
    case rules::kPiece: return showDroppedPiece(visitor);
    default: return resumeCaravan(); // it has been booked; nothing shows it
    }
}

void CaravanScene::showDroppedCard(int cardId) {
    constexpr int kCardPage = 6;
    // Read before the dispatch below, which moves the lesson on.
    const bool isLesson = caravan()->getTutorialSubStep(STEP_FIRST_VISITORS) == kCardPage;
    playSe(SE_REWARD);
    Node* card = TopicCardDetailDialog::create(cardId, true, SCENE_CARAVAN, isLesson, 0);
    showDialog(card, kCardTag);
    // If the dialog couldn't be made, the lesson stays where it is.
    if (!card || !isLesson) return;
    createShadeLayer(kPopupZ, 0);
    Stage::dispatch(Events::kProceedTutorial, STEP_FIRST_VISITORS);
}

// A reader leaves for the story, and sees what else there is when he is back. If none opens, its message resumes.
void CaravanScene::onDroppedCardEnd() {
    const auto* card = getChildByType<TopicCardDetailDialog>();
    // A dialog that has already gone counts as unread, so the caravan resumes.
    if (!card || !card->isRead()) resumeCaravan();
}

void CaravanScene::showDroppedPiece(CaravanVisitor* visitor) {
    pauseCaravan(true);
    // Keeps the bottom edge in place, and the side edge too when he stands within 150 of it.
    worldLayer_->setAnchorPoint(Vec2(zoomAnchorX(visitor, 150), 0));
    const auto goOn = [this] {
        setControlsVisible(true);
        resumeCaravan();
    };
    Afterimage::show(); // the controls go
    runAction(createMiniGameFunc(visitor->getVisitorId(), goOn, nullptr));
}

// ---- fan levels -----------------------------------------------------------------------------------------------------

// Only a level at which the visitor stops growing is worth a dialog.
void CaravanScene::showVisitorLevelUpDialog() {
    const int visitorId = caravan()->getLevelUpVisitorId();
    // Cleared before the checks, so the level is used up even when nothing is shown.
    caravan()->setLevelUpVisitorId(0);
    const VisitorData* fan = caravan()->getVisitorData(visitorId);
    const VisitorInfo* visitor = RuvoManager::getInstance()->getVisitorInfo(visitorId);
    if (!fan || !visitor || fan->getLevel() != fan->getMaxLevel()) return resumeCaravan();

    RecordList<VisitorLevelInfo> levels;
    SQLHandler::getVisitorLevelMaster(&levels, visitor->getLevelUpId());
    if (levels.empty()) return resumeCaravan();
    playSe(SE_REWARD);
    // The last row is taken as the highest level, so the rows must come in rising order. If his
    // limit is 5 and the table ends at 10, he can still grow and a letter is proposed; at 10 he is
    // the greatest fan.
    if (fan->getLevel() != levels.back()->getLevel()) return proposeLetter(visitor);

    Dialog* dialog =
        createFanDialog("ファンレベルが最大になりました！", describeGreatestFan(visitor, fan->getLevel()), DIALOG_OK);
    if (dialog) dialog->buttonCallback = [this](Dialog::BUTTONTYPE) { resumeCaravan(); };
    showDialog(dialog, kNoTag);
}

void CaravanScene::proposeLetter(const VisitorInfo* visitor) {
    const std::string text =
        formatText("%s\nに<color=F73170>手紙</color>を送りましょう。\nもっとファンになってくれるかも？",
                   visitor->getName().c_str());
    Dialog* question = createFanDialog("ファンレベルが上がりました！", text, DIALOG_OK_CANCEL);
    showDialog(question, kQuestionTag);
    if (!question) return;
    // Keeps the id and not the record. OK goes to the visitor book and doesn't resume here; any
    // other button does.
    question->buttonCallback = [this, visitorId = visitor->getVisitorId()](Dialog::BUTTONTYPE button) {
        if (button == Dialog::YES_OK) pushVisitorBook(visitorId);
        else resumeCaravan();
    };
    if (isLessonGiven(STEP_LETTER)) return;
    // Until the letter lesson has been given, the player can't decline.
    question->setCancelButtonEnabled(false);
    question->setAppearEndCallback([this, question] {
        question->setButtonEnabled("b_ok_set", false); // only now: the lesson lets it look open
        tutorialStepC05();
    });
}
