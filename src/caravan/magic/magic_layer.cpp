/*
 * Shows the mascot with the charging magic's icon and, below it, a list of the other magics that
 * opens and closes. update() polls the balloon manager to keep mascot, gauge and speech current,
 * and stops after reporting an expired balloon. Changes to the set of magics come in through
 * showMagicLayer(), which rebuilds icons from the manager's display order. An animated opening or
 * closing ends in a delayed call named kListEnd, so whatever interrupts it has to cancel that
 * call. The main icon hangs in mascotHolder_ and moves with the mascot; the list's icons hang in
 * the layer itself.
 */
#include "caravan/magic/magic_layer.h"

#include "caravan/caravan_scene.h"
#include "caravan/common.h"
#include "caravan/magic/magic_likes.h"
#include "caravan/top/top_ui_layer.h"

#include <algorithm>

using namespace Caravan;

namespace {

// Inside mascotHolder_ the charge effect lies behind the mascot and the main icon in front of him.
enum Z { kChargeEffectZ = 1, kMascotZ = 2, kIconZ = 3 };

const Vec2 kMainIconPosition(80, 935);
const Vec2 kArrowPosition(80, 820);
constexpr float kListSpacing = 105;
constexpr float kListAnimTime = 0.3f;
constexpr float kArrivalTime = 1.3f; // of the effect before a new icon shows

constexpr const char* kListEnd = "list end";

// The first entry is left to the main icon; the list starts from the second.
const std::vector<int>& displayOrder() { return balloons()->getDispOrderBalloonIdList(); }

// An empty name means no effect, and changeChargeEffect() then keeps no actor.
const char* chargeEffectOf(const BalloonInfo* balloon) {
    if (!balloon) return "";
    if (balloon->getBalloonType() != BalloonManager::LOVE_RUVO_BALLOON) {
        return "image/effect/caravanef/caravan_pokkefe_nomal.xml";
    }
    if (balloons()->isLoveBalloon(balloon->getBalloonId())) return "image/effect/caravanef/caravan_pokkefe_love.xml";
    if (balloons()->isRuvoBalloon(balloon->getBalloonId())) return "image/effect/caravanef/caravan_pokkefe_ruvo.xml";
    return "";
}

// The four moves add up to zero, so the node ends where it began: a distance of 10 takes it to 10,
// 0, -10 and 0 within 0.2 seconds.
ActionInterval* createShake(float distance) {
    const auto move = [](float x) { return MoveBy::create(0.05f, Vec2(x, 0)); };
    return Sequence::create(EaseIn::create(move(distance), 2), EaseOut::create(move(-distance), 2),
                            EaseIn::create(move(-distance), 2), EaseOut::create(move(distance), 2));
}

ActionInterval* createSlide(float seconds, Vec2 to) { return EaseOut::create(MoveTo::create(seconds, to), 2); }

} // namespace

bool MagicLayer::init() {
    if (!BaseLayer::init()) return false;
    setEnterFinishEnabled(false);
    setTouchEnabled(true);
    // Touches are swallowed only while the list is open; otherwise they pass on to what lies
    // below.
    touchListener_->setSwallowTouches(false);
    createMascot();

    addChild(createMenu());
    menu_->setAnchorPoint(Anchor::kBottomLeft);
    openArrow_ = createArrow(false, [this](Ref* sender) { onListShowButtonClicked(sender); });
    closeArrow_ = createArrow(true, [this](Ref* sender) { onListCloseButtonClicked(sender); });
    // Needs both arrows to exist, since showArrow() goes through the pair.
    showClosedList();
    createBubble();

    if (const int charging = balloons()->getAppearBalloonId()) {
        updateMascot();
        createMagicIcon(charging, BalloonData::CHARGING, false);
    }
    setMagicVisible(mainIcon_ != nullptr);
    scheduleUpdate();
    return true;
}

void MagicLayer::update(float dt) {
    updateMascot();
    // Stopping here keeps the same time-out from being dispatched again in the next frame.
    if (reportExpiredBalloon()) return unscheduleUpdate();
    // The stage follows the true charge. With nothing charging, the comments are dropped, and
    // rotateComments() then returns at once.
    if (balloons()->getAppearBalloonId()) showChargeStage(updateChargeGauge());
    else comments_.clear();
    setMagicVisible(mainIcon_ != nullptr);
    rotateComments(dt);
}

// ---- keeping up with the balloons -----------------------------------------------------------------------------------

bool MagicLayer::showMagicLayer(const MagicChange& change) {
    // The result is true if showMagicAppearEffect() was started, whose last effect dispatches
    // kCaravanResume.
    const int charging = balloons()->getAppearBalloonId();
    bool playsArrival = false;
    if (!charging) {
        closeMagicIconList(0);
        removeMainIcon();
        setMagicVisible(false);
    } else if (change.kind == MagicChange::ARRIVED) {
        playsArrival = showNewMagic(change.chosenIds);
    } else if (change.kind == MagicChange::EXCHANGED) {
        // An exchange slides the list out in its new order. The branch below rebuilds it without
        // motion, also when the main icon no longer matches the charging balloon.
        rebuildIcons(kListAnimTime);
    } else if (change.kind == MagicChange::CANCELLED || !mainIcon_ || mainIcon_->getBalloonId() != charging) {
        rebuildIcons(0);
    }
    // Brings back the arrow that showMagicIconListForChange() hid while the list stayed open.
    if (listOpen_) showArrow(closeArrow_);
    return playsArrival;
}

// The list has to be closed first: showMagicIconList() keeps icons it finds and would only mark
// the list as open.
void MagicLayer::rebuildIcons(float listSeconds) {
    closeMagicIconList(0);
    createMagicIcon(balloons()->getAppearBalloonId(), BalloonData::CHARGING, false);
    showMagicIconList(listSeconds);
}

bool MagicLayer::showNewMagic(const std::set<int>& newIds) {
    // Places run on from the main icon into the list, so index 0 of listIcons_ is place 2.
    constexpr int kMainPlace = 1;
    const int charging = balloons()->getAppearBalloonId();
    std::vector<int> places;
    // The main icon counts as new only if it isn't already that of the charging balloon.
    if (!mainIcon_ || mainIcon_->getBalloonId() != charging) {
        createMagicIcon(charging, BalloonData::CHARGING, true);
        places.push_back(kMainPlace);
    }
    closeMagicIconList(0);
    showMagicIconList(0);
    for (size_t i = 0; i < listIcons_.size(); ++i) {
        if (!newIds.contains(listIcons_[i]->getBalloonId())) continue;
        listIcons_[i]->setVisible(false);
        listIcons_[i]->runAction(Sequence::create(DelayTime::create(kArrivalTime), Show::create()));
        places.push_back(kMainPlace + 1 + i);
    }

    CaravanScene* scene = CaravanScene::of(this);
    if (places.empty() || !scene) return false;
    scene->showMagicAppearEffect(places);
    return true;
}

// May be called with true only while mainIcon_ exists, because the second line then reads it. An
// icon still hidden for its arrival keeps the menu with the arrows hidden as well.
void MagicLayer::setMagicVisible(bool visible) {
    mascotHolder_->setVisible(visible);
    menu_->setVisible(visible && mainIcon_->isVisible());
}

bool MagicLayer::reportExpiredBalloon() {
    for (const auto& [balloonId, balloon] : balloons()->getBalloonDataMap()) {
        const bool isHeld = balloon->getStatus() == BalloonData::CHARGING || balloon->getStatus() == BalloonData::HELD;
        // Skips balloons that aren't held, have no limit, or whose limit isn't past yet.
        if (!isHeld || balloon->getTimeLeft() == 0 || balloon->getTimeLimit() >= Clock::seconds()) continue;
        // Reports one balloon and returns, which also keeps the loop from going on over a map that
        // a handler may have changed.
        Stage::dispatch(Events::kTimeoutBalloon, balloonId);
        return true;
    }
    return false;
}

// ---- the magic that charges -----------------------------------------------------------------------------------------

void MagicLayer::createMagicIcon(int balloonId, BalloonData::BalloonStatus status, bool delayed) {
    comments_.clear();
    if (status != BalloonData::CHARGING) return;
    BalloonInfo* info = balloons()->getBalloonInfo(balloonId);
    // The old icon goes before the new one is made, so an unknown balloon leaves no main icon at
    // all.
    removeMainIcon();
    mainIcon_ = MagicIcon::createWithBalloonInfo(info);
    if (!mainIcon_) return;

    mainIcon_->setPosition(kMainIconPosition);
    mascotHolder_->addChild(mainIcon_, kIconZ);
    updateChargeGauge();
    // Sets the first charge stage whatever the charge; the next update() corrects it.
    changeChargeEffect(info);
    createMagicTypeComments(info);
    commentTimer_ = 0;
    // Hidden before setMagicVisible(), so that the menu stays hidden until update() finds the icon
    // visible again.
    if (delayed) {
        mainIcon_->setVisible(false);
        mainIcon_->runAction(Sequence::create(DelayTime::create(kArrivalTime), Show::create()));
    }
    setMagicVisible(true);
}

void MagicLayer::removeMainIcon() { Stage::remove(std::exchange(mainIcon_, nullptr)); }

// Returns the true percentage, not the raised one the icon shows, because showChargeStage() sets
// its limits by it.
float MagicLayer::updateChargeGauge() {
    const float percent = MagicIcon::chargeOf(balloons()->getBalloonDataByStatus(BalloonData::CHARGING));
    if (mainIcon_) mainIcon_->setPercentage(percent);
    return percent;
}

void MagicLayer::chargeHeartAction() {
    // One shake at a time: a heart that comes while the mascot still shakes starts none.
    if (std::exchange(shaking_, true)) return;
    const float distance = drawBelow(2) ? 10 : -10;
    mascot_->runAction(Sequence::create(createShake(distance), CallFunc::create([this] { shaking_ = false; })));
    if (mainIcon_) mainIcon_->runAction(createShake(distance));
}

void MagicLayer::castMagic() {
    // Updating has to stop first, or rotateComments() could bring the bubble back after it has
    // been hidden.
    stopUntilResumed();
    closeMagicIconList(0);
    removeMainIcon();
    setMagicVisible(false);
    setChatVisible(false);
    mascotHolder_->setPosition(0, 0);
    if (CaravanScene* scene = CaravanScene::of(this)) scene->createBalloonGetLayer();
}

// An open list stays in sight until the answer tells what is left of it.
void MagicLayer::timeOutMagic(int balloonId) {
    stopUntilResumed();
    balloons()->callCancelBalloonAPI(balloonId);
}

void MagicLayer::stopUntilResumed() {
    unscheduleUpdate();
    setEnabled(false);
}

// ---- the mascot -----------------------------------------------------------------------------------------------------

void MagicLayer::createMascot() {
    mascotHolder_ = Layer::create();
    addChild(mascotHolder_);
    mascot_ = createActorIn(mascotHolder_, "image/effect/caravanef/caravan_pokkanime.xml");
    mascot_->setLoop(true);
    mascot_->play("main");
    mascot_->setLocalZOrder(kMascotZ);
}

void MagicLayer::updateMascot() {
    // Compared first, so that play() is called only when fever begins or ends and not in each
    // frame.
    if (feverShown_ != caravan()->getFever()) {
        feverShown_ = !feverShown_;
        mascot_->play(feverShown_ ? "fever" : "main");
    }
    const bool missionRuns = balloons()->getMissionBalloonId() != 0 && balloons()->getMissionTimeLeft() > 0;
    mascot_->getNode("hata")->setVisible(missionRuns);
}

void MagicLayer::setPokkLayerMove(bool moves) {
    // The moves below are relative, so he first returns to his origin; stopped halfway and started
    // again, he would otherwise bob around a shifted place.
    mascotHolder_->stopAllActions();
    mascotHolder_->setPosition(0, 0);
    if (!moves) return;
    mascotHolder_->runAction(
        RepeatForever::create(Sequence::create(MoveBy::create(1.5f, Vec2(0, -20)), DelayTime::create(0.8f),
                                               MoveBy::create(1.5f, Vec2(0, 20)), DelayTime::create(0.8f))));
}

void MagicLayer::setPokkelAway(bool away) {
    mascot_->setVisible(!away);
    bubbleHolder_->setVisible(!away);
}

void MagicLayer::changeChargeEffect(BalloonInfo* balloon) {
    const std::string file = chargeEffectOf(balloon);
    // The new name is stored and compared with the old one in one step. Two magics with the same
    // effect file keep the running actor, and only its stage is set back.
    if (file != std::exchange(chargeEffectFile_, file)) {
        if (chargeEffect_) chargeEffect_->stop();
        chargeEffect_ = file.empty() ? nullptr : createActorIn(mascotHolder_, file);
        if (!chargeEffect_) return;
        chargeEffect_->setIsAutoCacheDelete(true);
        chargeEffect_->setLoop(true);
        chargeEffect_->play("main");
        chargeEffect_->setLocalZOrder(kChargeEffectZ);
    }
    showChargeStage(0);
}

void MagicLayer::showChargeStage(float percent) {
    // The limits belong to the lower stage: 30 is still the first, 70 still the second. Keep the
    // digits in the names as they are, a half-width 1 but full-width ２ and ３, since the effect's
    // layers are looked up by them.
    const char* stage = percent <= 30 ? "1段階目" : percent <= 70 ? "２段階目" : "３段階目";
    if (chargeEffect_) chargeEffect_->getFLNode()->setVisibleLayerOnly(stage, true);
}

// ---- what he says ---------------------------------------------------------------------------------------------------

void MagicLayer::createBubble() {
    bubbleHolder_ = Node::create();
    addChild(bubbleHolder_);
    bubble_ = createMascotBubble(BubbleTail::BELOW);
    bubbleHolder_->addChild(bubble_);
    chatLabel_ = addText(bubble_, "", 20, kTextColor, Anchor::kBottomLeft, {10, 6});
    commentLabel_ = addText(bubble_, "", 20, kTextColor, Anchor::kBottomLeft, {10, 6});
}

// With 0 seconds no hiding is scheduled, as for the prompt during a change of magic.
void MagicLayer::setChatString(const std::string& text, float seconds) {
    chatLabel_->setString(text);
    // Both labels have the same place in the bubble, so the comment has to make way for the chat
    // text.
    commentLabel_->setVisible(false);
    setChatVisible(true);
    if (seconds > 0) runAfter(bubble_, seconds, [this] { setChatVisible(false); });
}

void MagicLayer::setChatVisible(bool visible) {
    bubble_->setVisible(visible);
    chatLabel_->setVisible(visible);
}

void MagicLayer::createMagicTypeComments(BalloonInfo* balloon) { comments_ = MagicLikes::commentsOfMascot(balloon); }

void MagicLayer::rotateComments(float dt) {
    // A round is ten seconds of silence and two for each comment. With three comments it lasts 16
    // seconds; at 13.5 the index is (13 - 10) / 2 = 1, the second comment.
    constexpr int kSilence = 10, kSecondsEach = 2;
    if (comments_.empty()) return;
    commentTimer_ += dt;
    // Starting over before the index is worked out keeps it below the number of comments.
    if (commentTimer_ >= kSilence + kSecondsEach * comments_.size()) commentTimer_ = 0;
    const bool speaks = commentTimer_ >= kSilence;
    bubble_->setVisible(speaks);
    commentLabel_->setVisible(speaks);
    if (!speaks) return;

    const std::string& comment = comments_[(static_cast<int>(commentTimer_) - kSilence) / kSecondsEach];
    // The label's own text tells whether the comment has changed, so each slides in once instead
    // of in every frame. It starts at 90 and moves 80 to the left, to its usual place at 10.
    if (comment == commentLabel_->getString()) return;
    commentLabel_->setString(comment);
    commentLabel_->setPositionX(90);
    commentLabel_->setOpacity(0);
    commentLabel_->runAction(
        Spawn::create(EaseOut::create(MoveBy::create(0.05f, Vec2(-80, 0)), 2), FadeIn::create(0.05f)));
}

// ---- the list -------------------------------------------------------------------------------------------------------

MenuItem* MagicLayer::createArrow(bool closes, Handler clicked) {
    Sprite* picture = makeSprite("caravan_yajirusi.png");
    picture->setFlippedY(closes);
    MenuItem* arrow = MenuItemSprite::create(picture, picture, createMenuCallBack(BUTTON_DETAIL, clicked, false));
    arrow->setName(closes ? "close_magic_list" : "open_magic_list");
    menu_->addChild(arrow);
    return arrow;
}

void MagicLayer::showArrow(MenuItem* arrow) {
    // Null hides both arrows. A slide still running is stopped first, or it would carry the arrow
    // away from its new position.
    for (MenuItem* each : {openArrow_.get(), closeArrow_.get()}) {
        each->stopAllActions();
        each->setPosition(arrowPosition());
        each->setVisible(each == arrow);
        each->setEnabled(each == arrow);
    }
}

// Just below the last icon of the list: with two icons the height is 820 - 210 = 610.
Vec2 MagicLayer::arrowPosition() const { return kArrowPosition - Vec2(0, kListSpacing * listIcons_.size()); }

void MagicLayer::onListShowButtonClicked(Ref*) { showMagicIconList(kListAnimTime); }

void MagicLayer::onListCloseButtonClicked(Ref*) {
    // If the list is already closed, no listButtonEndFunc() will follow, so touches are enabled
    // here.
    if (listOpen_) closeMagicIconList(kListAnimTime);
    else Stage::dispatch(Events::kTouchEnable);
}

bool MagicLayer::onTouchBegan(Touch*, Event*) {
    if (listOpen_) closeMagicIconList(kListAnimTime);
    return true;
}

void MagicLayer::showMagicIconList(float seconds) {
    // Icons already there are kept, and opening only restores the open state.
    if (!listIcons_.empty()) return listButtonEndFunc(true);
    for (size_t place = 1; place < displayOrder().size(); ++place) {
        MagicIcon* icon = MagicIcon::createWithBalloonInfo(balloons()->getBalloonInfo(displayOrder()[place]));
        // A balloon without info is skipped. The positions below count the icons made, not the
        // places, so this leaves no gap.
        if (!icon) continue;
        listIcons_.emplace_back(icon);
        addChild(icon, kIconZ, icon->getBalloonId());
        // The icon is already counted here: the first comes to 935 - 105 = 830, the second to 725.
        const Vec2 inList = kMainIconPosition - Vec2(0, kListSpacing * listIcons_.size());
        icon->setPosition(inList);
        if (seconds <= 0) continue;
        icon->setPosition(kMainIconPosition);
        icon->setOpacity(0);
        icon->runAction(Spawn::create(createSlide(seconds, inList), FadeIn::create(seconds)));
    }
    if (listIcons_.empty()) return listButtonEndFunc(false);

    // The list's icons don't bob, so the mascot and the main icon stand still as long as the list
    // is out.
    setPokkLayerMove(false);
    touchListener_->setSwallowTouches(true);
    if (seconds <= 0) return listButtonEndFunc(true);
    // Disabled against a second tap while it slides down with the list; at the end the closing
    // arrow takes over in the same place.
    openArrow_->setEnabled(false);
    openArrow_->runAction(createSlide(seconds, arrowPosition()));
    menu_->scheduleOnce([this](float) { listButtonEndFunc(true); }, seconds, kListEnd);
}

void MagicLayer::showMagicIconListForChange() {
    // Opened without motion, so that listButtonEndFunc() has already run; run later, it would show
    // the closing arrow again.
    showMagicIconList(0);
    showArrow(nullptr);
}

void MagicLayer::closeMagicIconList(float seconds) {
    listOpen_ = false;
    touchListener_->setSwallowTouches(false);
    // The member is emptied before the icons are gone, so that arrowPosition() and a new opening
    // don't count those still fading out.
    for (const auto& icon : std::exchange(listIcons_, {})) {
        if (seconds <= 0) {
            icon->removeFromParent();
            continue;
        }
        icon->setMenuEnabled(false);
        // Ends a slide from the opening, which would otherwise pull the icon the other way.
        icon->stopAllActions();
        icon->runAction(Sequence::create(
            Spawn::create(createSlide(seconds, kMainIconPosition), FadeOut::create(seconds)), RemoveSelf::create()));
    }
    // An opening cut short must not report the list as open afterwards.
    menu_->unschedule(kListEnd);
    // A closing without motion goes past listButtonEndFunc() and so sends no kTouchEnable.
    if (seconds <= 0) return showClosedList();
    closeArrow_->setEnabled(false);
    closeArrow_->runAction(createSlide(seconds, kArrowPosition));
    menu_->scheduleOnce([this](float) { listButtonEndFunc(false); }, seconds, kListEnd);
}

void MagicLayer::listButtonEndFunc(bool opened) {
    menu_->unschedule(kListEnd);
    Stage::dispatch(Events::kTouchEnable);
    listOpen_ = opened;
    if (opened) showArrow(closeArrow_);
    else showClosedList();
}

void MagicLayer::showClosedList() {
    touchListener_->setSwallowTouches(false);
    // The opening arrow needs two magics or more, since a single one is the main icon and leaves
    // the list empty.
    showArrow(displayOrder().size() >= 2 ? openArrow_ : nullptr);
    setPokkLayerMove(true);
}
