/*
 * Runs the mascot and the fever display from one update per frame. During a fever, update only
 * lets the clock run down; otherwise it clears the fever layers, shows the mascot if no balloon
 * has appeared, and lets him stroll. startFever shows a banner first and sets the fever flag after
 * a delay. Two timers are shared by the mascot's methods: remarkWait_ keeps him standing, and
 * chatTime_ limits his words.
 */
#include "caravan/top/top_ui_layer.h"

#include "caravan/common.h"

#include <ranges>

using namespace Caravan;

Sprite* createMascotBubble(BubbleTail ending) {
    Sprite* bubble = makeSprite("caravan_hukidasi.png");
    bubble->setName("bubble");
    bubble->setAnchorPoint(Anchor::kBottomLeft);
    bubble->setPosition(160, 970);
    bubble->setVisible(false);
    constexpr float kRoundedPart = 66; // of the bubble, which the tail below it brings along
    const bool isBeside = ending == BubbleTail::BESIDE;
    Sprite* tail = makeSprite(isBeside ? "caravan_hukidasi_tail.png" : "caravan_hukidasi_tail_below.png");
    tail->setAnchorPoint(Anchor::kTopRight);
    // The tail's top right corner lies level with the bubble's top: at x 0 the tail is wholly left
    // of the bubble, at x 66 it reaches over the rounded part.
    tail->setPosition(isBeside ? 0 : kRoundedPart, bubble->getContentSize().height);
    bubble->addChild(tail);
    return bubble;
}

bool CaravanTopUILayer::init() {
    if (!BaseLayer::init()) return false;
    createMenuItems();
    // A fever that is already running gets its looping layer at once, without the banner.
    if (caravan()->getFever()) createFeverNow();
    else changePokkelVisible(balloons()->getAppearBalloonId() == 0);
    TutorialFlg_ = isLessonGiven(STEP_FEVER);
    scheduleUpdate();
    return true;
}

void CaravanTopUILayer::createMenuItems() {
    // The holder can be hidden by setPokkelAway without being undone by update, which sets the
    // visibility of the mascot himself.
    pokkelHolder_ = Node::create();
    addChild(pokkelHolder_);
    pokkel_ = CaravanPokkel::create();
    pokkelHolder_->addChild(pokkel_);
    goHomePokkel();
    bubble_ = createMascotBubble(BubbleTail::BESIDE);
    pokkelHolder_->addChild(bubble_);
    chat_ = addText(bubble_, "", 20, kTextColor, Anchor::kBottomLeft, {5, 6});
}

void CaravanTopUILayer::pause() {
    BaseLayer::pause();
    if (feverNow_) feverNow_->pauseAnimation();
}

void CaravanTopUILayer::resume() {
    BaseLayer::resume();
    if (feverNow_) feverNow_->resumeAnimation();
}

void CaravanTopUILayer::update(float dt) {
    if (!TutorialFlg_) return;
    if (caravan()->getFever()) {
        caravan()->adjustFeverTime(dt);
        // The music changes in the frame in which the fever ends; its layers go in the next
        // update.
        if (!caravan()->getFever()) playBgm(BGM_MAIN);
        return;
    }
    removeFeverLayers();
    // Set anew in each update outside a fever, so a direct call of changePokkelVisible lasts no
    // longer than that.
    changePokkelVisible(balloons()->getAppearBalloonId() == 0);
    watchFeverLesson();
    if (pokkel_->isVisible()) stroll(dt);
    else bubble_->setVisible(false);
}

// ---- fever ----------------------------------------------------------------------------------------------------------

void CaravanTopUILayer::startFever() {
    constexpr float kBannerTime = 3;
    // Otherwise the rest of an old remark would go on when he strolls again.
    remarkWait_ = chatTime_ = 0;
    bubble_->setVisible(false);
    changePokkelVisible(false);
    goHomePokkel();

    playBgm(BGM_FEVER);
    removeFeverLayers();
    feverBanner_ = CaravanFeverLayer::create();
    addChild(feverBanner_);
    Stage::dispatch(Events::kTouchDisable);
    runAfter(this, kBannerTime, [this] {
        // Comes before the layer is made and the caravan resumes: an update that found no fever
        // would remove the new layer.
        caravan()->setFever(true);
        createFeverNow();
        Stage::dispatch(Events::kCaravanResume);
    });
}

void CaravanTopUILayer::createFeverNow() {
    removeFeverLayers();
    feverNow_ = CaravanFeverNowLayer::create();
    addChild(feverNow_);
    changePokkelVisible(false);
}

void CaravanTopUILayer::removeFeverLayers() {
    // The members are emptied as their layers go, so pause, resume and setPokkelAway can't reach a
    // removed one. Often both are null already.
    Stage::remove(std::exchange(feverBanner_, nullptr));
    Stage::remove(std::exchange(feverNow_, nullptr));
}

void CaravanTopUILayer::watchFeverLesson() {
    constexpr int kSwiping = 7, kVisitsToPractise = 12;
    // Nothing here remembers the dispatch; it is sent again in the next update unless the sub-step
    // has moved on from 7.
    if (caravan()->getTutorialSubStep(STEP_FEVER) == kSwiping && caravan()->getCollectCnt(0) >= kVisitsToPractise) {
        Stage::dispatch(Events::kProceedTutorial, STEP_FEVER);
    }
}

// ---- the mascot -----------------------------------------------------------------------------------------------------

void CaravanTopUILayer::goHomePokkel() {
    pokkel_->standAt(CaravanPokkel::kHome);
    pokkel_->changeDirection(true);
}

void CaravanTopUILayer::setPokkelAway(bool away) {
    pokkelHolder_->setVisible(!away);
    if (feverNow_) feverNow_->setMascotAway(away);
}

void CaravanTopUILayer::setChatString(const std::string& text, float seconds) {
    chat_->setString(text);
    bubble_->setVisible(true);
    chatTime_ = seconds;
}

void CaravanTopUILayer::stroll(float dt) {
    constexpr int kFramesPerRemark = 200, kFramesPerWhim = 100;
    constexpr float kSpeed = 3;
    enum Whim { kGoHome, kLook, kWhims = 10 }; // all the others are walks

    if (chatTime_ > 0) chatTime_ -= dt;
    // Both timers must be running, so the bubble goes with whichever ends first.
    bubble_->setVisible(chatTime_ > 0 && remarkWait_ > 0);
    if (remarkWait_ > 0) {
        remarkWait_ -= dt;
        return;
    }
    pokkel_->step();
    if (!pokkel_->hasArrive()) return;
    // The chances count per frame: at 60 frames a second, one in 200 means a remark about every
    // 3.3 seconds at home. One frame in 100 brings a whim, and eight whims in ten are walks.
    if (pokkel_->isHomePosition() && drawBelow(kFramesPerRemark) == 0) return remark();
    if (drawBelow(kFramesPerWhim) != 0) return;
    switch (drawBelow(kWhims)) {
    case kGoHome: pokkel_->goHomePoint(kSpeed); break;
    case kLook: pokkel_->lookAction(); break;
    default: pokkel_->setMovePoint(pokkel_->getMovePoint(), kSpeed);
    }
}

void CaravanTopUILayer::remark() {
    // He stands still for this second even if no line is chosen below.
    remarkWait_ = 1;
    for (const auto& line : caravan()->getPokkelRemarkMaster() | std::views::reverse) {
        // The lines are tried from the last to the first, each with its own draw, and the first to
        // pass is spoken. A rate of 30 passes on the draws 0 to 30.
        if (line->getRate() < drawBelow(100)) continue;
        setChatString(line->getMessage(), 1);
        return playRemarkVoice(line->getRemarkVoiceFile());
    }
}
