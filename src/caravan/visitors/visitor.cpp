// A visitor's way through the caravan, frame by frame.

#include "caravan/visitors/visitor.h"

#include "caravan/common.h"
#include "caravan/visitors/visitor_effects.h"
#include "manager/ruvo_manager.h"
#include "platform/settings.h"
#include "resource/setting_keys.h"
#include "rules/item.h"

#include <algorithm>

using namespace Caravan;

namespace {

// Five updates make a full fade: 5 x 51 = 255.
constexpr int kFadePerFrame = 51;
constexpr int kBalloonFinished = 0; // the status of one that was cast

bool isPiece(const DropInfo* drop) { return drop->getItemType() == rules::kPiece; }

// Pieces come as a surprise; of everything else a visitor may drop a hint.
bool hasPresentToHintAt(int dropId) {
    const DropInfo* drop = RuvoManager::getInstance()->checkItemDrop(dropId, false, STEP_NONE);
    return drop && !isPiece(drop);
}

// False too when the remark id has no lines.
bool knowsLine(int remarkId, RemarkTimingType timing) {
    const auto* lines = RuvoManager::getInstance()->getRemarkInfos(remarkId);
    return lines && std::ranges::any_of(*lines, [=](const auto& line) { return line->getTimingType() == timing; });
}

} // namespace

bool CaravanVisitor::init(int visitorId, CharaViewInfo* look, VisitorStatus status) {
    auto* master = RuvoManager::getInstance();
    visitorInfo_ = master->getVisitorInfo(visitorId);
    // Fails before anything is counted, so a visitor who couldn't be made leaves no trace in the
    // caravan's counts.
    if (!visitorInfo_ || !WalkingFigure::init()) return false;
    charaViewInfo_ = look;
    visitorAppearInfo_ = master->getVisitorAppearInfo(visitorId);
    VisitorStatus_ = status;
    dropInfo_ = master->checkItemDrop(getDropId(), true, STEP_NONE);
    // Only decides about hints; dropInfo_ above is what he really brings, pieces included.
    dropItemFlg_ = hasPresentToHintAt(getDropId());

    setName(formatText("visitor_%d", visitorId));
    figure_ = VisitorIcon::create(getFigureFile(visitorId, look), isUnique(), false);
    figure_->setPosition(kFigurePlace);
    addChild(figure_, 0, kFigureTag);
    playAnimation(ACTION_WALK);
    if (Settings::get().getBool(SettingKeys::kVisitorNameVisible)) {
        addText(this, visitorInfo_->getName(), 22, kBlack, Anchor::kMiddle, {100, 200});
    }

    // disappear() takes both counts back, so the conditions there must stay the same as here.
    if (isUnique()) caravan()->addUniqueVisitor(visitorInfo_->getCharaId());
    if (visitorInfo_->getVisitorType() == VISITOR_BONUS) caravan()->addBonusVisitor(visitorId);
    return true;
}

// One frame: the timer, a step, the action of the current status, then the display. A status that
// sets a new target doesn't go on to the next one at once, since the arrival was read before the
// switch. Most handlers run again every frame until they change the status, so they must bear
// repetition.
void CaravanVisitor::update(float dt) {
    const RefPtr<CaravanVisitor> self = this; // it may remove itself
    // The timer stops once it is below zero, so it can rest at a small negative value.
    if (getActionTime() >= 0) setActionTime(getActionTime() - dt);
    if (!Waiting_) step();
    const bool arrived = hasArrive();

    switch (VisitorStatus_) {
    case VISITOR_WAIT: wait(); break;
    case VISITOR_ENTER:
        if (arrived) arrive();
        break;
    case VISITOR_IDLE: idle(); break;
    case VISITOR_COLLECTED: setOutForTenant(); break;
    case VISITOR_TO_TENANT:
        if (arrived) enterTenant();
        break;
    case VISITOR_IN_TENANT: leaveTenant(); break;
    case VISITOR_DROP: // its coin makes it the caravan's drop visitor, and the scene then asks for the item
        if (arrived && !caravan()->getDropVisitor() && getActionTime() <= 0) VisitorStatus_ = VISITOR_LEAVE;
        break;
    case VISITOR_BALLOON_WAIT: waitForBalloon(arrived); break;
    case VISITOR_LEAVE:
        if (!arrived) break;
        // This status is passed twice. Coming out of the tenant he isn't available yet, and offers
        // his balloon or walks off. walkOff() makes him available, so the next arrival is at the
        // edge of the street and he is removed. The return skips the display steps below.
        if (IsAvailable_) return disappear();
        if (VisitCount_ == 1 && BalloonId_) offerBalloon();
        else walkOff();
        break;
    }
    adjustZorder();
    keepMotionPlaying();
    keepBubbleInPlace();
}

void CaravanVisitor::send(const Events::Event<CaravanVisitor*>& event) { Stage::dispatch(event, this); }

// ---- in the street --------------------------------------------------------------------------------------------------

void CaravanVisitor::waitThen(float seconds, VisitorStatus next) {
    // The timer holds him in VISITOR_WAIT, and wait() then switches to the given status. A walk
    // already begun goes on meanwhile.
    setActionTime(seconds);
    VisitorStatus_ = VISITOR_WAIT;
    NextStatus_ = next;
}

void CaravanVisitor::wait() {
    // He is made to stand only when he has no speed, or the idle stroll would lose its walking
    // motion.
    if (getActionTime() <= 0) VisitorStatus_ = NextStatus_;
    else if (getSpeedX() == 0 && getSpeedY() == 0) setActionType(ACTION_STAND);
}

void CaravanVisitor::arrive() {
    if (!isUnique()) {
        say(3, REMARK_ARRIVAL);
        setActionType(ACTION_STAND);
        VisitorStatus_ = VISITOR_IDLE;
        return;
    }
    // A unique visitor stays in VISITOR_ENTER, so this runs every frame. He holds back while
    // something special is going on, and the pose keeps the cut-in from starting twice.
    if (getActionType() == ACTION_POSE || caravan()->getSpecialProcessing()) return;
    setActionType(ACTION_POSE);
    Stage::dispatch(Events::kCaravanPause);
    // Must follow the pause, which would otherwise stop him as well. The end of his pose then
    // leads to idling, in onMotionEnded().
    resume(); // he alone moves on
    resumeAnimation();
    send(Events::kCaravanUniqueCutIn);
}

void CaravanVisitor::idle() {
    constexpr int kWalkPercent = 15, kLookAroundPercent = 5;
    // Of 100 draws, 0 to 14 make him stroll, 15 to 19 look around, and 20 to 99 chat.
    const int percent = drawBelow(100);
    if (TutorialStep_ != STEP_NONE) {
        setActionType(ACTION_STAND);
        // Visitors of a lesson stay where they are; when the time is up, idle() only renews it.
        waitThen(100, VISITOR_IDLE);
    } else if (percent < kWalkPercent) {
        const float speed = (3 + drawBelow(3)) * place()->getCharaScale();
        // The result of setMovePoint() counts as seconds here, and 3 more are spent standing.
        waitThen(setMovePoint(getFreePoint(getParent()), speed) + 3, VISITOR_IDLE);
        playAnimation(ACTION_WALK);
    } else if (percent < kWalkPercent + kLookAroundPercent) {
        setActionType(ACTION_LOOK_AROUND);
        runAction(createLookAroundAction());
        waitThen(6, VISITOR_IDLE);
    } else {
        chat();
    }
}

void CaravanVisitor::chat() {
    // Once the present can't be had any more, the flag stays off and is not asked about again.
    dropItemFlg_ = dropItemFlg_ && hasPresentToHintAt(getDropId());
    const bool hints = dropItemFlg_ && knowsLine(getRemarkId(), REMARK_DROP_HINT);
    setActionType(ACTION_STAND);
    say(2, hints ? REMARK_DROP_HINT : REMARK_IDLE);
    waitThen(3, VISITOR_IDLE);
}

// ---- to a tenant and back -------------------------------------------------------------------------------------------

void CaravanVisitor::runCollectAction() {
    // The walk, the actions and the words of the street are dropped first, so nothing of them runs
    // into the hop. The timer of one second leaves room for the hop before setOutForTenant() moves
    // him.
    setSpeedX(0);
    setSpeedY(0);
    setActionTime(1);
    playSe(SE_VISITOR_PLEASED);
    stopAllActions();
    removeBubble();
    IsAvailable_ = false;
    VisitorStatus_ = VISITOR_COLLECTED;

    // Only the first collection counts as a visit, takes his balloon, moves the lesson on and
    // grows a heart. Later ones just send him in again for a coin.
    if (++VisitCount_ == 1) {
        caravan()->addCollectingVisitor(getVisitorId());
        if (isUnique()) takeOwnBalloon();
        if (TutorialStep_ == STEP_FIRST_PIECES) Stage::dispatch(Events::kProceedTutorial, STEP_FIRST_PIECES);
        if (balloons()->getAppearBalloonId()) send(Events::kCaravanGrowHeart);
    }

    const float scale = place()->getCharaScale();
    // Ends with ScaleTo, not a reverse ScaleBy, so that being interrupted and collected again
    // can't leave him stretched.
    auto* stretch =
        Sequence::create(ScaleBy::create(0.05f, 1, 1.3f), DelayTime::create(0.1f), ScaleTo::create(0.05f, scale));
    auto* hop = EaseBounceInOut::create(MoveBy::create(0.3f, Vec2(0, scale * 50)));
    runAction(Sequence::create(Spawn::create(stretch, hop), createTalkAction(1, REMARK_COLLECTED, false)));
}

// Between 0.5 and 1.0 seconds: a draw of 3 gives 0.8.
float CaravanVisitor::drawTimeInTenant() { return 0.5f + drawBelow(6) / 10.f; }

// Nobody waits half faded in the door: the figure isn't paused, and fades on.
void CaravanVisitor::pause() {
    constexpr float kRestOfFade = 0.1f;
    WalkingFigure::pause();
    const bool isFading = figure_->getOpacity() > 0 && figure_->getOpacity() < 255;
    if (!isFading) return;
    // The fade is finished in the direction it had. After the pause enterTenant() or leaveTenant()
    // finds 0 or 255 and goes straight on.
    const bool goesIn = VisitorStatus_ == VISITOR_TO_TENANT;
    if (goesIn) removeBubble();
    figure_->runAction(FadeTo::create(kRestOfFade, goesIn ? 0 : 255));
}

Vec2 CaravanVisitor::drawTenantDoor() { return Vec2(200 + drawBelow(250), place()->getTenantPosY()); }

void CaravanVisitor::setOutForTenant() {
    removeChildByTag(kFingerTag);
    // Waits for the second set by runCollectAction(), while the hop plays.
    if (getActionTime() >= 0) return;
    setMovePoint(drawTenantDoor(), place()->getCaravanScale() * 15);
    playAnimation(ACTION_WALK);
    VisitorStatus_ = VISITOR_TO_TENANT;
}

void CaravanVisitor::enterTenant() {
    setActionType(ACTION_STAND);
    // He stays arrived, so this is called every frame: 255, 204, 153, 102, 51, 0. Only the call
    // that finds 0 goes on to the stay inside.
    if (figure_->getOpacity() > 0) return setOpacity(std::max(0, figure_->getOpacity() - kFadePerFrame));
    removeBubble(); // words over an empty place would seem the shopkeeper's
    waitThen(drawTimeInTenant(), VISITOR_IN_TENANT);
    if (TutorialStep_ == STEP_FIRST_VISITORS && VisitCount_ == 1) {
        Stage::dispatch(Events::kProceedTutorial, STEP_FIRST_VISITORS);
    }
}

// In the first lesson one comes out when both are inside, and the other after the page about the first one's coin.
bool CaravanVisitor::isHeldBackByLesson() {
    constexpr int kBothInside = 5, kCoinExplained = 6;
    if (TutorialStep_ != STEP_FIRST_VISITORS || VisitCount_ != 1) return false;
    const int subStep = caravan()->getTutorialSubStep(STEP_FIRST_VISITORS);
    if (getVisitorId() == kFirstPayerId) return subStep < kBothInside;
    // Set anew every frame until the page is reached, so the 1.5 seconds start from there.
    if (subStep < kCoinExplained) setActionTime(1.5f);
    return getActionTime() > 0;
}

void CaravanVisitor::leaveTenant() {
    if (isHeldBackByLesson()) return;
    // The reverse of the fade in enterTenant(); he walks only when fully visible.
    if (figure_->getOpacity() < 255) return setOpacity(std::min(255, figure_->getOpacity() + kFadePerFrame));
    setMovePoint(Vec2(getPosX(), getMovePoint(dropInfo_ != nullptr).y), place()->getCaravanScale() * 10);
    playAnimation(ACTION_WALK);
    // A present belongs to the first visit only. Settled before dropCharin(), because the coin
    // takes over the visitor's drop info.
    if (VisitCount_ != 1) dropInfo_ = nullptr;
    if (dropInfo_) setActionTime(1.5f); // longer than its coin flies
    VisitorStatus_ = dropInfo_ ? VISITOR_DROP : VISITOR_LEAVE;
    dropCharin();
}

void CaravanVisitor::dropCharin() { send(Events::kCaravanCollectCharin); }

void CaravanVisitor::levelUp() {
    runAfter(this, 0.4f, [this] {
        Node* effect = VisitorLevelUpEffect::create();
        // Cancels the visitor's own scale: at 0.5 the effect gets 2 and shows at its normal size.
        effect->setScale(1 / place()->getCharaScale());
        effect->setPosition(-220, -348);
        effect->setGlobalZOrder(10);
        addChild(effect);
        playSe(SE_EXCLAMATION);
        if (!isLessonGiven(STEP_FAN_LEVEL)) send(Events::kCaravanVisitorLevelup);
    });
}

// ---- a present ------------------------------------------------------------------------------------------------------

bool CaravanVisitor::dropItem() {
    // False tells the caller that there is no present and no motion will follow.
    if (!dropInfo_) return false;
    say(1, REMARK_DROP);
    resumeAnimation();
    // A second call during the drop must not store ACTION_DROP itself, or onMotionEnded() would
    // put him back into the drop instead of what he did before.
    if (getActionType() != ACTION_DROP) actionBeforeDrop_ = getActionType();
    setActionType(ACTION_DROP);
    playAnimation(isPiece(dropInfo_) ? "drop2" : "drop");
    if (!isPiece(dropInfo_)) playSe(SE_DROP_FALLS);
    runAfter(this, isPiece(dropInfo_) ? 0.4f : 1.3f, [] { playSe(SE_DROP_LANDS); });
    return true;
}

// Only the pose and the drop have a sequel; the end of any other motion changes nothing.
void CaravanVisitor::onMotionEnded() {
    if (getActionType() == ACTION_POSE) {
        setActionType(ACTION_STAND);
        waitThen(2, VISITOR_IDLE);
    } else if (getActionType() == ACTION_DROP) {
        // The status is set before he is paused, so that he leaves as soon as he is resumed. The
        // event goes last, when he already stands still.
        VisitorStatus_ = VISITOR_LEAVE;
        setActionType(actionBeforeDrop_);
        setPlayActionType(ACTION_DROP);
        pauseAnimation();
        pause();
        send(Events::kDropVisitorItem);
    }
}

// ---- a character's own balloon --------------------------------------------------------------------------------------

void CaravanVisitor::takeOwnBalloon() {
    // Only an arrived balloon of the love type is taken. Otherwise BalloonId_ is left alone, and
    // with 0 there he walks off without an offer.
    const int balloonId = balloons()->getBalloonIdByCharaId(visitorInfo_->getCharaId(), BalloonData::ARRIVED);
    const BalloonInfo* balloon = balloons()->getBalloonInfo(balloonId);
    if (balloon && balloon->getBalloonType() == BalloonManager::LOVE_RUVO_BALLOON) BalloonId_ = balloonId;
}

// Called on his way out and again from waitForBalloon(), every 3 seconds while the balloon stays
// merely arrived. The event follows the words by 0.3 seconds.
void CaravanVisitor::offerBalloon() {
    constexpr float kPatience = 3; // before he offers it again
    say(1, REMARK_BALLOON_BROUGHT);
    VisitorStatus_ = VISITOR_BALLOON_WAIT;
    setActionTime(kPatience);
    runAfter(this, 0.3f, [this] { send(Events::kCreateLoveRuvoBalloon); });
}

// The balloon's status is asked every frame, as nothing here is told when it changes. A balloon
// that no longer exists counts as failed.
void CaravanVisitor::waitForBalloon(bool arrived) {
    const BalloonData* balloon = balloons()->getBalloonData(BalloonId_);
    if (!balloon) return stopWaitingForBalloon(true);
    switch (balloon->getStatus()) {
    case BalloonData::CHARGING:
    case BalloonData::HELD:
        if (arrived) setActionType(ACTION_STAND);
        // Repeated whenever his last words are gone, for as long as the balloon is being filled.
        if (arrived && !Talking_) say(2, REMARK_BALLOON_FILLING);
        return showWaitingEffect();
    case kBalloonFinished:
        // Failed when it ended short of its goal, or had none: 80 of 100 points send him away sad,
        // 100 of 100 don't.
        return stopWaitingForBalloon(balloon->getBalloonPtGoal() == 0 ||
                                     balloon->getBalloonPtGoal() > balloon->getBalloonPt());
    case BalloonData::ARRIVED:
        // After having been filled: it was cast, and waits for his next visit already.
        if (getChildByTag(kWaitingEffectTag)) stopWaitingForBalloon(false);
        // Neither taken nor refused: no room was made for it, or the server couldn't be asked.
        else if (getActionTime() <= 0) offerBalloon();
    }
}

void CaravanVisitor::showWaitingEffect() {
    const bool isLove = balloons()->isLoveBalloon(BalloonId_);
    // Called every frame of the waiting, so the tag keeps it to one effect. The same tag later
    // tells waitForBalloon() that the balloon had been filling.
    if (getChildByTag(kWaitingEffectTag) || !(isLove || balloons()->isRuvoBalloon(BalloonId_))) return;
    Node* effect = VisitorLoveRuvoEffect::create(isLove);
    effect->setName("waiting_for_balloon");
    effect->setAnchorPoint(Anchor::kBottomLeft);
    effect->setPosition(100, -112);
    addChild(effect, -1, kWaitingEffectTag);
}

void CaravanVisitor::stopWaitingForBalloon(bool failed) {
    if (failed) {
        removeBubble();
        say(2, REMARK_BALLOON_FAILED);
        SadFlg_ = true;
    }
    // With the id cleared, VISITOR_LEAVE makes him walk off instead of offering the balloon again.
    BalloonId_ = 0;
    VisitorStatus_ = VISITOR_LEAVE;
    removeChildByTag(kWaitingEffectTag);
}

// ---- leaving --------------------------------------------------------------------------------------------------------

void CaravanVisitor::walkOff() {
    constexpr float kFarLeft = -300, kFarRight = 1000;
    // Lets him be collected once more on his way, and tells update() that the next arrival is the
    // end of the street.
    IsAvailable_ = true;
    // A sad visitor who is still talking keeps his words about the failed balloon.
    if (!BalloonId_ && !(SadFlg_ && Talking_)) say(1, REMARK_LEAVING);
    // Faster with every collection: speed 5 after the first, 10 after the second.
    setMovePoint(Vec2(drawBelow(2) ? kFarRight : kFarLeft, getPosY()), VisitCount_ * 5);
    playAnimation(SadFlg_ ? ACTION_LEAVE_SADLY : ACTION_LEAVE);
}

void CaravanVisitor::disappear() {
    if (TutorialStep_ == STEP_FIRST_VISITORS && getVisitorId() == kCardGiverId) {
        Stage::dispatch(Events::kProceedTutorial, STEP_FEVER);
    }
    // Gives back what init() counted for him. The removal comes last; update() holds a reference,
    // so he outlives it until that call returns.
    if (isUnique()) caravan()->subUniqueVisitor(visitorInfo_->getCharaId());
    if (visitorInfo_->getVisitorType() == VISITOR_BONUS) caravan()->subBonusVisitor(getVisitorId());
    caravan()->subCustNumber();
    removeFromParent();
}
