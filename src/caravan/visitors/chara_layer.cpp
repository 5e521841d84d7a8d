/*
 * Brings visitors into the street, lets the player's finger collect them, and pauses or resumes
 * them together. On entry it puts back the one waiting with a balloon, then the saved visitors,
 * and fills up with newcomers; after that a tick lets people in, and refresh makes up for time
 * away. Each visitor comes from makeVisitor and passes through enter, either placed on the spot or
 * walking in from a side. The head count is kept by the manager: apart from addTutorialVisitor,
 * the add methods leave it to their caller to raise it.
 */
#include "caravan/visitors/chara_layer.h"

#include "caravan/common.h"
#include "manager/caravan/boost_manager.h"
#include "manager/caravan/leftovers.h"
#include "manager/ruvo_manager.h"
#include "platform/settings.h"
#include "rules/caravan.h"
#include "rules/visitor.h"

#include <algorithm>
#include <cstdlib>

using namespace Caravan;

namespace {

constexpr const char* kTick = "tick";
constexpr float kTickSeconds = 0.05f;
constexpr float kWalkInSpeed = 5;
constexpr int kInFrontOfAllZ = 10000; // visitors have 1000 at most

RuvoManager* master() { return RuvoManager::getInstance(); }

std::vector<int> idsOf(VisitorType type) {
    std::vector<int> ids;
    for (const auto& [visitorId, appearance] : master()->getVisitorAppearMap(type)) ids.push_back(visitorId);
    return ids;
}

// An unknown visitor gives 0, which restore also takes to mean that nobody is waiting.
int charaIdOf(int visitorId) {
    const VisitorInfo* visitor = master()->getVisitorInfo(visitorId);
    return visitor ? visitor->getCharaId() : 0;
}

int sumOf(const CaravanManager::CountMap& counts) {
    int sum = 0;
    for (const auto& [visitorId, count] : counts) sum += count;
    return sum;
}

// The first LOVE or RUVO balloon that the player has taken.
const BalloonInfo* findTakenLoveRuvoBalloon() {
    for (const auto& [balloonId, balloon] : balloons()->getBalloonDataMap()) {
        const BalloonInfo* info = balloons()->getBalloonInfo(balloonId);
        const bool isTaken = balloon->getStatus() == BalloonData::CHARGING || balloon->getStatus() == BalloonData::HELD;
        if (isTaken && info && info->getBalloonType() == BalloonManager::LOVE_RUVO_BALLOON) return info;
    }
    return nullptr;
}

// After a restart the managers know nobody.
void loadSavedVisitors() {
    const Settings& settings = Settings::get();
    // Text that is empty or no number gives 0, and then the visitors who had appeared are not
    // loaded.
    const int64_t savedAt = std::atoll(settings.getText(Leftovers::kSavedAt).c_str());
    // Only an empty map is filled, so counts that the manager still holds are not replaced by
    // saved ones.
    if (caravan()->getAppeardVisitorCntMap().empty() && !settings.getText(Leftovers::kAppeared).empty() && savedAt) {
        // The saved time holds until restoreVisitors has placed its newcomers and sets the present
        // one.
        UserData::getInstance()->setLastCalcDt(savedAt);
        CaravanManager::getVisitorDataFromUserDef(caravan()->getAppeardVisitorCntMap(), Leftovers::kAppeared);
    }
    if (caravan()->getCollectingVisitorCntMap().empty()) {
        CaravanManager::getVisitorDataFromUserDef(caravan()->getCollectingVisitorCntMap(), Leftovers::kCollecting);
    }
}

bool canBeCollected(const CaravanVisitor* visitor) {
    // During a fever, one who has already paid a visit can't be collected again; at other times
    // his visit count doesn't matter here.
    if (!visitor->getIsAvailable() || (caravan()->getFever() && visitor->getVisitCount() != 0)) return false;
    // A unique visitor can't be collected while he enters or poses, or the swipe would cut into
    // his introduction.
    const bool isBeingIntroduced = visitor->getEnter() || visitor->getActionType() == ACTION_POSE;
    return !(visitor->isUnique() && isBeingIntroduced);
}

// Draws all speech once more, so that nobody's hat covers another's words.
class SpeechInFront : public Node {
public:
    void visit() override {
        Renderer* renderer = Director::getInstance()->getRenderer();
        for (const auto& visitor : getParent()->getChildren()) {
            Node* bubble = dynamic_cast<CaravanVisitor*>(visitor.get()) ? visitor->getChildByName("bubble") : nullptr;
            // Skips a bubble with a global order of its own, such as the one raised over a cut-in,
            // since it isn't bound to the order of the visitors.
            if (!bubble || !visitor->isVisible() || bubble->getGlobalZOrder() != 0) continue;
            // The bubble is drawn here outside its visitor, so his transform has to be supplied by
            // hand and taken off again afterwards.
            renderer->pushTransform(visitor->getNodeToParentTransform());
            bubble->visit();
            renderer->popTransform();
        }
    }
};

} // namespace

// ---- entering the caravan -------------------------------------------------------------------------------------------

bool CaravanCharaLayer::init(const Looks* looks) {
    if (!Layer::init()) return false;
    // Only the pointer is kept, so the map must outlive this layer. It has to be set before
    // preloadFigures, which looks up the looks.
    charaViewMap_ = looks;
    addChild(createObject<SpeechInFront>(), kInFrontOfAllZ);
    setTouchEnabled(true);
    // A touch also goes on to whatever lies behind the visitors.
    touchListener_->setSwallowTouches(false);
    visitInterval_ = caravan()->getVisitInterval();
    feverVisitInterval_ = caravan()->getFeverVisitInterval();
    tenantVisitorIds_ = idsOf(VISITOR_TENANT);
    // Must come before anyone is put back, as each of them is added to this count.
    caravan()->initCustNumber();
    preloadFigures();

    const int waitingCharaId = restoreBalloonWaiter();
    // refresh and resumeAll go by this flag too, so neither brings in visitors of its own during
    // the first lessons.
    SchedulingFlg_ = isLessonGiven(STEP_FEVER); // until then the lessons bring their own visitors
    if (!SchedulingFlg_) return true;
    restoreVisitors(waitingCharaId);
    startTicking();
    return true;
}

void CaravanCharaLayer::preloadFigures() {
    for (const int visitorId : idsOf(VISITOR_ALL)) {
        // Relies on the appearance table listing only visitors who have a record.
        const VisitorInfo* visitor = master()->getVisitorInfo(visitorId);
        const auto files = VisitorIcon::getFiles(CaravanVisitor::getFigureFile(visitorId, getLook(visitor)),
                                                 visitor->getVisitorType() == VISITOR_UNIQUE);
        // The sheets are held in a member, so figures stay loaded while no visitor uses them.
        if (!files.sheet.empty()) figureSheets_.emplace_back(files.sheet);
        FlashMotion::getActorManager()->loadFile(files.document);
    }
}

CharaViewInfo* CaravanCharaLayer::getLook(const VisitorInfo* visitor) const {
    // Null is a normal result: for no visitor, a character id of 0, or a character without looks.
    // Of several looks the first counts.
    const auto* looks = visitor && visitor->getCharaId() ? findGroup(*charaViewMap_, visitor->getCharaId()) : nullptr;
    return looks && !looks->empty() ? looks->front().get() : nullptr;
}

// Gives his character, or 0 when nobody waits.
int CaravanCharaLayer::restoreBalloonWaiter() {
    const BalloonInfo* balloon = findTakenLoveRuvoBalloon();
    if (!balloon || balloon->getCondVal1() == 0) return 0;
    for (const int visitorId : idsOf(VISITOR_UNIQUE)) {
        // The balloon names a character and not a visitor, so the unique visitors are searched for
        // the one who plays him.
        if (charaIdOf(visitorId) != balloon->getCondVal1()) continue;
        addBalloonWaitVisitor(visitorId, balloon->getBalloonId());
        caravan()->addCustNumber();
        return balloon->getCondVal1();
    }
    return 0;
}

void CaravanCharaLayer::restoreVisitors(int waitingCharaId) {
    loadSavedVisitors();
    // Those being served come first and so have first claim on the room; those who had appeared
    // share what is left.
    const int served = restore(caravan()->getCollectingVisitorCntMap(), true, waitingCharaId);
    const int appeared = restore(caravan()->getAppeardVisitorCntMap(), false, waitingCharaId);
    placeVisitors(rules::visitorsThatFit(caravan()->getInitialPlacementCustNumber(), appeared, served,
                                         caravan()->getMaxCustNumber()));
    // Set after the placing, so that the time which brought these newcomers isn't counted again.
    UserData::getInstance()->setLastCalcDt(Clock::seconds());
    caravan()->saveCollectData();
}

// Gives how many were put back. The counts come from a file, and are cut down to what the street can hold.
int CaravanCharaLayer::restore(CaravanManager::CountMap& counts, bool serving, int waitingCharaId) {
    // Visitors who are no longer in the appearance table are dropped from the manager's map before
    // anyone is made.
    std::erase_if(counts, [](const auto& entry) { return !master()->getVisitorAppearInfo(entry.first); });
    int restored = 0;
    for (auto& [visitorId, count] : counts) {
        // He already stands in the street with his balloon. He is not part of the number given
        // back.
        if (waitingCharaId && charaIdOf(visitorId) == waitingCharaId) continue;
        // Worked out anew for each visitor, since the count grows in the loop. With a maximum of
        // 20 and 35 present, 2 * 20 - 35 leaves room for 5.
        const int room = std::max(0, 2 * caravan()->getMaxCustNumber() - caravan()->getNowCustNumber());
        // The entry itself is changed: a saved 9 with room for 5 becomes 5 in the manager's map,
        // and a negative count becomes 0.
        count = std::clamp(count, 0, room);
        for (int i = 0; i < count; ++i) {
            if (serving) addCollectingVisitor(visitorId);
            else addVisitor(visitorId, true);
            caravan()->addCustNumber();
        }
        restored += count;
    }
    return restored;
}

void CaravanCharaLayer::placeVisitors(int count) {
    for (int i = 0; i < count; ++i) {
        if (createVisitor(true)) caravan()->addCustNumber();
    }
}

void CaravanCharaLayer::refresh() {
    if (!SchedulingFlg_) return;
    auto* user = UserData::getInstance();
    const int64_t away = Clock::seconds() - user->getLastCalcDt();
    // Moved on at once, so a second refresh counts only the seconds since this one.
    user->setLastCalcDt(Clock::seconds());
    placeVisitors(rules::visitorsThatFit(rules::visitorsInBackground(away, caravan()->getOutCaravanVisitInterval()),
                                         sumOf(caravan()->getAppeardVisitorCntMap()),
                                         sumOf(caravan()->getCollectingVisitorCntMap()),
                                         caravan()->getMaxCustNumber()));
    caravan()->saveCollectData();
}

// ---- who comes, and when --------------------------------------------------------------------------------------------

void CaravanCharaLayer::startTicking() {
    // The key lets pauseAll stop the arrivals alone, and resumeAll start them again.
    schedule([this](float dt) { update(dt); }, kTickSeconds, kTick);
}

// One who finds no room comes as soon as there is some.
void CaravanCharaLayer::update(float dt) {
    elapsed_ += dt;
    if (!isArrivalDue()) return;
    // Set even when nobody fits in, so that refresh later counts only the time without ticks.
    UserData::getInstance()->setLastCalcDt(Clock::seconds());
    if (caravan()->getNowCustNumber() >= caravan()->getMaxCustNumber() || caravan()->getSpecialProcessing()) return;
    elapsed_ = 0;
    if (createVisitor(false)) caravan()->addCustNumber();
}

bool CaravanCharaLayer::isArrivalDue() {
    const bool fever = caravan()->getFever();
    // Also remembers the present state, so the end of a fever is reported by one call only. A
    // second call in the same tick would miss it.
    const bool feverJustEnded = std::exchange(wasFever_, fever) && !fever;
    return feverJustEnded || elapsed_ >= (fever ? feverVisitInterval_ : visitInterval_);
}

// Tries the unique visitors, then those with a bonus, then a tenant's, then the common ones; the
// first kind that yields somebody wins. The result tells the caller whether to raise the head
// count.
bool CaravanCharaLayer::createVisitor(bool placed) {
    int visitorId = 0;
    if (isLessonGiven(STEP_FEVER)) {
        // Between the lesson of the first balloon and that of the first heart, no unique visitor
        // is tried.
        const bool awaitsFirstHeart = isLessonGiven(STEP_FIRST_BALLOON) && !isLessonGiven(STEP_FIRST_HEART);
        if (!awaitsFirstHeart && checkUniqueVisitorAppear(placed)) return true;
        if (checkBonusVisitorAppear(placed)) return true;
        visitorId = rules::drawTenantVisitor(tenantVisitorIds_, caravan()->getSettingTenantCnt(), Chance::arc4random);
    }
    if (!visitorId) visitorId = rules::drawCommonVisitor(idsOf(VISITOR_COMMON), Chance::arc4random);
    if (visitorId) letAppear(visitorId, placed);
    return visitorId != 0;
}

bool CaravanCharaLayer::rollFor(VisitorType type, bool placed) {
    const auto& bonuses = BoostManager::getInstance()->getVisitorAppearRateBonus();
    std::vector<rules::Candidate> candidates;
    for (const auto& [visitorId, appearance] : master()->getVisitorAppearMap(type)) {
        // The bonus is added to the rate and doesn't multiply it: a rate of 3 with a bonus of 2
        // enters the draw as 5.
        candidates.push_back({visitorId, appearance->getAppearanceRate() + valueOf(bonuses, visitorId)});
    }
    const int visitorId = rules::drawVisitor(candidates, Chance::arc4random);
    // If the one drawn is already here there is no second draw; the caller goes on to the next
    // kind.
    if (!visitorId || caravan()->existVisitor(visitorId, type == VISITOR_UNIQUE)) return false;
    letAppear(visitorId, placed);
    return true;
}

// Puts him in the street and in the appeared counts together. restore calls addVisitor directly,
// because its visitors are in those counts already.
void CaravanCharaLayer::letAppear(int visitorId, bool placed) {
    addVisitor(visitorId, placed);
    caravan()->addAppeardVisitor(visitorId);
}

bool CaravanCharaLayer::checkAppearance(int percent) const {
    // A full street fails before any draw. With room, 30 passes on the draws 0 to 29, 0 never and
    // 100 always.
    return caravan()->getNowCustNumber() < caravan()->getMaxCustNumber() && drawBelow(100) < percent;
}

// ---- into the street ------------------------------------------------------------------------------------------------

CaravanVisitor* CaravanCharaLayer::addVisitor(int visitorId, bool placed) {
    CaravanVisitor* visitor = makeVisitor(visitorId, placed ? VISITOR_IDLE : VISITOR_ENTER);
    if (!visitor) return nullptr;
    Vec2 point = visitor->getFreePoint(this);
    if (placed) {
        putInStreet(visitor, point);
        return visitor;
    }
    const bool fromLeft = drawBelow(2);
    // A unique visitor keeps the height of the free point but stops near the side he came from: at
    // a scale of 0.5, 80 from the edge.
    if (visitor->isUnique()) {
        const float fromEdge = place()->getCharaScale() * 160;
        point.x = fromLeft ? fromEdge : kScreenWidth - fromEdge;
    }
    // In a fever the speed of 5 becomes 10 for a unique visitor and 15 for the others.
    const int haste = !caravan()->getFever() ? 1 : visitor->isUnique() ? 2 : 3;
    letWalkIn(visitor, fromLeft, kWalkInSpeed * haste, point);
    return visitor;
}

void CaravanCharaLayer::addCollectingVisitor(int visitorId) {
    CaravanVisitor* visitor = makeVisitor(visitorId, VISITOR_TO_TENANT);
    if (!visitor) return;
    visitor->setNextStatus(VISITOR_IN_TENANT);
    visitor->setActionTime(CaravanVisitor::drawTimeInTenant());
    // He was collected before the save, so he comes back with his visit counted and can't be
    // collected by a swipe.
    visitor->setIsAvailable(false);
    visitor->setVisitCount(1);
    putInStreet(visitor, CaravanVisitor::drawTenantDoor());
}

CaravanVisitor* CaravanCharaLayer::addBalloonWaitVisitor(int visitorId, int balloonId) {
    CaravanVisitor* visitor = makeVisitor(visitorId, VISITOR_BALLOON_WAIT);
    if (!visitor) return nullptr;
    visitor->setBalloonId(balloonId);
    visitor->setIsAvailable(false);
    visitor->setVisitCount(2); // he has paid, and has offered it
    putInStreet(visitor, visitor->getFreePoint(this));
    return visitor;
}

CaravanVisitor* CaravanCharaLayer::addTutorialVisitor(int visitorId, TUTORIAL_STEP step) {
    // Any other step gives null, and the head count stays as it is.
    CaravanVisitor* visitor = step == STEP_FIRST_VISITORS ? addFirstVisitor(visitorId)
                              : step == STEP_FIRST_PIECES ? addFirstPieceGiver(visitorId)
                                                          : nullptr;
    if (!visitor) return nullptr;
    visitor->setTutorialStep(step);
    // Counted here, so the caller must not count him again.
    caravan()->addCustNumber();
    return visitor;
}

CaravanVisitor* CaravanCharaLayer::addFirstVisitor(int visitorId) {
    CaravanVisitor* visitor = makeVisitor(visitorId, VISITOR_ENTER);
    if (!visitor) return nullptr;
    // Odd ids come from the left and even ones from the right, so in this lesson the side is fixed
    // and not drawn.
    const bool fromLeft = visitorId % 2 == 1;
    const float fromEdge = place()->getCharaScale() * 150;
    visitor->setIsAvailable(false);
    letWalkIn(visitor, fromLeft, kWalkInSpeed,
              Vec2(fromLeft ? fromEdge : kScreenWidth - fromEdge, visitor->getMovePoint(false).y));
    return visitor;
}

CaravanVisitor* CaravanCharaLayer::addFirstPieceGiver(int visitorId) {
    // The list is a copy with references of its own, so he can be removed from the layer inside
    // the loop.
    for (const auto& present : getVisitors()) {
        if (present->getVisitorId() != visitorId) continue;
        present->removeFromParent();
        caravan()->subCustNumber();
    }
    // Taken out of the manager's records as well, so that the one added next doesn't stand beside
    // an old entry.
    caravan()->removeVisitor(visitorId);
    CaravanVisitor* visitor = addVisitor(visitorId, true);
    if (visitor) visitor->setDropInfo(master()->checkItemDrop(visitor->getDropId(), false, STEP_FIRST_PIECES));
    return visitor;
}

CaravanVisitor* CaravanCharaLayer::makeVisitor(int visitorId, VisitorStatus status) const {
    return CaravanVisitor::create(visitorId, getLook(master()->getVisitorInfo(visitorId)), status);
}

void CaravanCharaLayer::putInStreet(CaravanVisitor* visitor, Vec2 point) {
    visitor->standAt(point);
    if (drawBelow(2) == 0) visitor->changeDirection();
    enter(visitor);
}

void CaravanCharaLayer::letWalkIn(CaravanVisitor* visitor, bool fromLeft, float speed, Vec2 target) {
    constexpr float kLeftStart = -250, kRightStart = 790;
    // He starts outside the street at the height of his target, so he walks in on a level line.
    visitor->setPosition(fromLeft ? kLeftStart : kRightStart, target.y);
    visitor->setTarget(target);
    visitor->setSpeedX(fromLeft ? speed : -speed);
    // Visitors are made facing right, so one who comes from the right has to be turned.
    if (!fromLeft) visitor->changeDirection();
    enter(visitor);
}

void CaravanCharaLayer::enter(CaravanVisitor* visitor) {
    visitor->setScale(place()->getCharaScale());
    visitor->adjustZorder();
    visitor->scheduleUpdate();
    addChild(visitor);
    // One who enters during a pause has to be stopped as well, or he would walk about alone.
    // resumeAll wakes him with the others.
    if (!isPaused_) return;
    visitor->pauseAnimation();
    visitor->pause();
}

// Gives a copy, so that visitors may leave the layer while a caller goes through it. The
// SpeechInFront child is left out.
std::vector<RefPtr<CaravanVisitor>> CaravanCharaLayer::getVisitors() const {
    std::vector<RefPtr<CaravanVisitor>> visitors;
    for (const auto& child : getChildren()) {
        if (auto* visitor = dynamic_cast<CaravanVisitor*>(child.get())) visitors.emplace_back(visitor);
    }
    return visitors;
}

void CaravanCharaLayer::removeAll() {
    // Removes the SpeechInFront child too, and leaves the manager's head count untouched.
    pause();
    removeAllChildren();
}

// ---- the player's finger --------------------------------------------------------------------------------------------

bool CaravanCharaLayer::onTouchBegan(Touch* touch, Event* event) {
    // A touch refused here brings no moves either, so the player has to put his finger down anew.
    if (caravan()->getSpecialProcessing()) return false;
    onTouchMoved(touch, event);
    return true;
}

void CaravanCharaLayer::onTouchMoved(Touch* touch, Event*) {
    collectVisitorByTouch(convertToNodeSpace(touch->getLocation()));
}

void CaravanCharaLayer::collectVisitorByTouch(Vec2 point) {
    // Lives until the end of the call, so it spans all the visitors that this touch collects.
    const Settings::OneWrite ofAllVisitors(Settings::get());
    for (const auto& visitor : getVisitors()) {
        // A swipe may go on under a dialog that has opened meanwhile.
        if (isPaused_ || caravan()->getSpecialProcessing()) return;
        if (!canBeCollected(visitor) || !visitor->getBoundingBox().contains(point)) continue;
        // Asked before the collecting, which could change the answer.
        const bool isNew = caravan()->isFirstCollect(visitor->getVisitorId());
        visitor->runCollectAction();
        if (!isNew) continue;
        // Set before the message goes out. The loop ends here, so only one first meeting starts at
        // a time and others under the finger can be collected later.
        caravan()->setSpecialProcessing(true);
        return Stage::dispatch(Events::kCaravanNewVisitor, visitor->getVisitorId());
    }
}

// ---- pausing --------------------------------------------------------------------------------------------------------

void CaravanCharaLayer::pauseAll(CaravanVisitor* except) {
    isPaused_ = true;
    // elapsed_ keeps its value, so after the pause the wait for the next visitor goes on from
    // where it was.
    unschedule(kTick);
    for (const auto& child : getChildren()) {
        if (child.get() == except) continue;
        if (auto* visitor = dynamic_cast<CaravanVisitor*>(child.get())) visitor->pauseAnimation();
        child->pause();
    }
}

void CaravanCharaLayer::resumeAll() {
    isPaused_ = false;
    // Started only if arrivals are allowed at all; in the first lessons a pause must not end with
    // strangers walking in.
    if (SchedulingFlg_) startTicking();
    // Covers the one whom pauseAll spared, too.
    for (const auto& child : getChildren()) child->resume();
    for (const auto& visitor : getVisitors()) visitor->resumeAnimation();
}
