/*
 * Shows the heart of a collected visitor, whose look and sound depend on how the magic takes it.
 * An available heart flies for 1.6 seconds and then adds its points in charge(); the others fade
 * out where they are. The points are worked out at the start, and again on arrival if another
 * magic is charging by then.
 */
#include "caravan/visitors/heart_effect.h"

#include "caravan/common.h"
#include "game_ui/cascade_opacity.h"
#include "manager/caravan/boost_manager.h"
#include "rules/visitor.h"

using namespace Caravan;

bool CaravanHeartEffect::init() { return initWithLook("big4", SE_NONE); }

bool CaravanHeartEffect::init(VisitorInfo* visitor, int balloonId, int weakPointVal, bool available) {
    VisitorInfo_ = visitor;
    BalloonId_ = balloonId;
    WeakPointVal_ = weakPointVal;
    Available_ = available;
    // Needs the visitor, the weak value and the availability set above.
    workOutPoints();
    if (!available) return initWithLook("zero", SE_REFUSED);
    return weakPointVal < 1 ? initWithLook("pokk", SE_HEART) : initWithLook("big3", SE_BIG_HEART);
}

bool CaravanHeartEffect::initWithLook(const char* layer, AUDIO_SE_TYPE sound) {
    if (!initEffect(CARAVAN_UI_HEART)) return false;
    setName(std::string("heart_") + layer);
    mainNode_->setVisibleLayerOnly(layer, true);
    sound_ = sound;
    if (Available_) {
        const Vec2 magic(-160 - drawBelow(100), 270 + drawBelow(100));
        runAction(Sequence::create(EaseIn::create(MoveTo::create(1.6f, magic), 2),
                                   CallFunc::create([this] { charge(); }), RemoveSelf::create()));
    } else {
        if (sound != SE_NONE) runAfter(this, 0.3f, [sound] { playSe(sound); });
        // The fade-out below acts on this node, so its opacity has to reach the children.
        cascadeOpacity(this);
        runAction(Sequence::create(DelayTime::create(0.8f), FadeOut::create(0.2f), RemoveSelf::create()));
    }
    return true;
}

void CaravanHeartEffect::workOutPoints() {
    const int bonus = BoostManager::getInstance()->getBalloonPtBonus();
    BalloonPt_ = Available_ ? rules::heartPt(balloons()->getVisitorBalloonPt(VisitorInfo_), WeakPointVal_, bonus) : 0;
}

bool CaravanHeartEffect::startsLesson() const {
    const BalloonInfo* balloon = balloons()->getBalloonInfo(BalloonId_);
    return Available_ && balloon && balloon->getBalloonType() == BalloonManager::MISSION_BALLOON &&
           !isLessonGiven(STEP_FIRST_HEART);
}

void CaravanHeartEffect::charge() {
    // The mark made without a visitor has nothing to charge.
    if (!VisitorInfo_) return;
    playSe(sound_);
    const int charging = balloons()->getAppearBalloonId();
    if (charging && charging != BalloonId_) { // another magic than when it set out
        BalloonId_ = charging;
        WeakPointVal_ = balloons()->getWeakValue(VisitorInfo_);
        Available_ = balloons()->isHeartAvailable(VisitorInfo_);
        workOutPoints();
    }

    const bool isFull = balloons()->addBalloonPt(VisitorInfo_->getVisitorId(), BalloonId_, BalloonPt_);
    // A full magic isn't saved here.
    if (!isFull) caravan()->saveCollectData();
    // If no magic is charging any more, the heart keeps its old one: the points still go there,
    // but the display isn't told, since the ids differ.
    if (BalloonId_ == charging) Stage::dispatch(Events::kCaravanChargeHeart, isFull);
    // A full magic is being reported and cast: the lesson waits for another heart.
    if (startsLesson() && !isFull) Stage::dispatch(Events::kProceedTutorial, STEP_FIRST_HEART);
}
