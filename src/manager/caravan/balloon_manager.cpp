/*
 * Keeps the balloon records in memory, works out what a visitor's heart is worth to the balloon
 * that charges, and takes in the balloon lists of replies. A reload fills both record maps and
 * then finds the charging balloon, on whose id the hearts, weak values and display order depend. A
 * heart is first counted in addingHearts_; addBalloonPt then takes it off there and books it in
 * hearts_, in BalloonPt_ and on the balloon itself. BalloonPt_ outlives a new list: setBalloonData
 * puts it on top of the fresh record, or drops it when another balloon charges.
 */
#include "manager/caravan/balloon_manager.h"

#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "manager/caravan/boost_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/ruvo_manager.h"
#include "rules/condition.h"
#include "rules/visitor.h"
#include "ui/screens.h"

#include <algorithm>

namespace {

rules::Visitor toVisitor(const VisitorInfo* info) {
    return {info->getVisitorId(), info->getCharin(),     info->getExp(),     info->getBalloonPt(),
            info->getSex(),       info->getBelongType(), info->getTenantId()};
}

std::vector<rules::Trait> vitalTraits(const BalloonInfo* info) {
    return {{info->getVitalType1(), info->getVitalVal1()},
            {info->getVitalType2(), info->getVitalVal2()},
            {info->getVitalType3(), info->getVitalVal3()}};
}

std::vector<rules::Trait> weakTraits(const BalloonInfo* info) {
    return {{info->getWeakType1(), info->getWeakVal1()},
            {info->getWeakType2(), info->getWeakVal2()},
            {info->getWeakType3(), info->getWeakVal3()}};
}

} // namespace

// Starts with no unreported hearts; what an earlier session saved is brought back by
// callAddBalloonPtAPINotSend, not here. The mission data come last because they are searched for
// in the records that reloadBalloons fills.
void BalloonManager::initData(bool reload) {
    if (reload) releaseData();
    setInitializeFlg(true);
    BalloonPt_ = AppearBalloonId_ = 0;
    magicChange_ = {};
    hearts_.clear();
    addingHearts_.clear();
    SQLHandler::getBalloonCorrectionMaster(&corrections_);
    reloadBalloons();
    setBalloonMissionData();
}

void BalloonManager::releaseData() {
    balloons_.clear();
    master_.clear();
    corrections_.clear();
    displayOrder_.clear();
    hearts_.clear();
    addingHearts_.clear();
    setInitializeFlg(false);
}

// The order matters: the charging id is searched for in the fresh balloons_, and the display list
// is built from that id and from master_. Swapping the last two steps would order the list around
// the balloon that charged before.
void BalloonManager::reloadBalloons() {
    SQLHandler::getBalloonData(&balloons_);
    SQLHandler::getBalloonMasterByBalloonData(&master_);
    AppearBalloonId_ = getBalloonIdByStatus(CHARGING, true);
    setDispOrderBalloonIdList(nullptr);
}

// ---- balloons -----------------------------------------------------------------------------------

BalloonData* BalloonManager::getBalloonData(int balloonId) const { return findRecord(balloons_, balloonId); }
BalloonInfo* BalloonManager::getBalloonInfo(int balloonId) const { return findRecord(master_, balloonId); }

BalloonData* BalloonManager::getBalloonDataByStatus(int status) const {
    return getBalloonData(getBalloonIdByStatus(status, true));
}

// Searches from the back of the map, so of several balloons with the same status the last one
// wins. Without includeLoveRuvo, a balloon that has no master record is passed over too, as its
// type can't be told. 0 means none was found.
int BalloonManager::getBalloonIdByStatus(int status, bool includeLoveRuvo) const {
    for (auto balloon = balloons_.rbegin(); balloon != balloons_.rend(); ++balloon) {
        if (balloon->second->getStatus() != status) continue;
        const BalloonInfo* info = getBalloonInfo(balloon->first);
        if (includeLoveRuvo || (info && info->getBalloonType() != LOVE_RUVO_BALLOON)) return balloon->first;
    }
    return 0;
}

// Searches from the front, unlike getBalloonIdByStatus, so the first match wins. The type of the
// balloon isn't checked: its first condition value alone is compared with charaId.
int BalloonManager::getBalloonIdByCharaId(int charaId, int status) const {
    for (const auto& [balloonId, balloon] : balloons_) {
        const BalloonInfo* info = getBalloonInfo(balloonId);
        if (balloon->getStatus() == status && info && info->getCondVal1() == charaId) return balloonId;
    }
    return 0;
}

// The server tells a last second for ever: 0 would be no limit.
bool BalloonManager::hasEnded(int balloonId) const {
    constexpr int kLastSecond = 1;
    const BalloonData* balloon = getBalloonData(balloonId);
    // A time left of 0 marks a balloon without a limit, which never ends. For the others the
    // second before the limit already counts as over: with a limit of 1000 the answer is false at
    // 998 and true at 999.
    return balloon && balloon->getTimeLeft() != 0 && balloon->getTimeLimit() <= Clock::seconds() + kLastSecond;
}

bool BalloonManager::isLoveBalloon(int balloonId) const {
    const BalloonInfo* info = getBalloonInfo(balloonId);
    return info && info->getBalloonType() == LOVE_RUVO_BALLOON && info->getCondType() == rules::kLovePoints;
}

bool BalloonManager::isRuvoBalloon(int balloonId) const {
    const BalloonInfo* info = getBalloonInfo(balloonId);
    return info && info->getBalloonType() == LOVE_RUVO_BALLOON && info->getCondType() == rules::kRuvoPoints;
}

// The charging one first, then those held, as the server has sorted them.
void BalloonManager::setDispOrderBalloonIdList(sqlite3* db) {
    displayOrder_.clear();
    // With nothing charging the list stays empty, even if balloons are held, and an empty set of
    // positions is handed on below.
    if (AppearBalloonId_) {
        std::vector<std::pair<int, int>> held;
        for (const auto& [balloonId, balloon] : balloons_) {
            // A held balloon without a master record is left out, so the ids listed after the
            // charging one can be looked up with getBalloonInfo.
            if (balloon->getStatus() == HELD && getBalloonInfo(balloonId))
                held.emplace_back(balloon->getSortOrder(), balloonId);
        }
        // Pairs compare by sort order first and by id second, which keeps the order stable when
        // two balloons share a sort order.
        std::sort(held.begin(), held.end());
        displayOrder_.push_back(AppearBalloonId_);
        for (const auto& [order, balloonId] : held) displayOrder_.push_back(balloonId);
    }
    // Positions count from 1. If 5 charges and the held ones are 9 with order 2 and 4 with order
    // 1, the list is 5, 4, 9 and the positions are 5 at 1, 4 at 2 and 9 at 3.
    std::map<int, int> positions;
    for (size_t i = 0; i < displayOrder_.size(); ++i) positions[displayOrder_[i]] = static_cast<int>(i) + 1;
    SQLHandler::setMagicOrderData(&positions, db);
}

void BalloonManager::setBalloonMissionData() {
    // Cleared first, so that when no mission balloon qualifies the fields read 0 and don't keep an
    // earlier mission.
    MissionBalloonId_ = MissionId_ = MissionClearCondId_ = 0;
    MissionTimeLeft_ = 0;
    for (const auto& [balloonId, balloon] : balloons_) {
        const BalloonInfo* info = getBalloonInfo(balloonId);
        if (balloon->getStatus() == 0 || !info || info->getBalloonType() != MISSION_BALLOON) continue;
        const MissionInfo* mission = SQLHandler::getMissionInfoByCondtion(rules::kBalloonCast, balloonId);
        const MissionStatusInfo* status =
            mission ? ChartManager::getInstance()->getMissionStatus(mission->getMissionId()) : nullptr;
        // A mission that isn't open, or has no status yet, doesn't end the search: a later balloon
        // may still qualify. The first that does fills the fields.
        if (!status || status->getStatus() != ChartManager::OPEN) continue;
        MissionBalloonId_ = balloonId;
        MissionId_ = mission->getMissionId();
        MissionClearCondId_ = mission->getClearCondId();
        MissionTimeLeft_ = status->getTimeLeft();
        return;
    }
}

// ---- hearts -------------------------------------------------------------------------------------

int BalloonManager::getVisitorBalloonPt(VisitorInfo* visitor) const {
    if (!visitor || visitor->getVisitorId() == 0) return 0;
    auto* visitors = RuvoManager::getInstance();
    const VisitorLevelInfo* level =
        visitors->getCurrentVisitorLevelInfo(CaravanManager::getInstance()->getVisitorData(visitor->getVisitorId()),
                                             visitors->getVisitorLevelMaster(visitor->getLevelUpId()));
    // A visitor without level data counts as having no extra points from the fan level; the rule
    // still gets the visitor's own values.
    const rules::FanLevel fanLevel{.balloonPt = level ? level->getBalloonPt() : 0};
    return rules::visitorBalloonPt(toVisitor(visitor), &fanLevel);
}

bool BalloonManager::checkBalloonProperty(int type, int value, VisitorInfo* visitor) const {
    return visitor && rules::hasTrait(toVisitor(visitor), {type, value});
}

bool BalloonManager::isHeartAvailable(VisitorInfo* visitor) const {
    const BalloonInfo* charging = getBalloonInfo(AppearBalloonId_);
    return charging && visitor && rules::givesHeart(toVisitor(visitor), vitalTraits(charging));
}

int BalloonManager::getWeakValue(VisitorInfo* visitor) const {
    const BalloonInfo* charging = getBalloonInfo(AppearBalloonId_);
    if (!charging || !visitor) return 0;
    std::vector<rules::WeakValue> values;
    // The key of each correction goes along as the number of matches, so the rule can pick the
    // value for the weak traits this visitor hits.
    for (const auto& [matches, correction] : corrections_) values.push_back({matches, correction->getVal()});
    return rules::weakValue(toVisitor(visitor), weakTraits(charging), values);
}

int BalloonManager::getHeartPt(VisitorInfo* visitor) const {
    // Tested before anything is added up, because the weak value and the decoration bonus must not
    // give points to a visitor whose traits don't suit the charging balloon.
    if (!isHeartAvailable(visitor)) return 0;
    return rules::heartPt(getVisitorBalloonPt(visitor), getWeakValue(visitor),
                          BoostManager::getInstance()->getBalloonPtBonus());
}

Node* BalloonManager::createHeartEffect(VisitorInfo* visitor) const {
    if (!getBalloonInfo(AppearBalloonId_)) return nullptr;
    return screens().heartEffect(visitor, AppearBalloonId_, getWeakValue(visitor), isHeartAvailable(visitor));
}

// Counts a heart that is on its way. saveHearts stores these counts, so a heart still under way
// when the game ends can be turned into points by readLeftoverHearts.
void BalloonManager::addBalloonPtAddingVisitor(int visitorId) {
    if (isHeartAvailable(RuvoManager::getInstance()->getVisitorInfo(visitorId))) ++addingHearts_[visitorId];
}

bool BalloonManager::addBalloonPt(int visitorId, int balloonId, int points) {
    const auto adding = addingHearts_.find(visitorId);
    // Done before the balloon is checked: the heart is no longer on its way even if its balloon
    // has stopped charging. An entry that reaches 0 is erased, so the map holds just visitors with
    // hearts pending.
    if (adding != addingHearts_.end() && --adding->second <= 0) addingHearts_.erase(adding);
    BalloonData* charging = getBalloonDataByStatus(CHARGING);
    // Points meant for a balloon that no longer charges are dropped and not given to its
    // successor.
    if (balloonId != AppearBalloonId_ || !charging) return false;
    // The balloon's own points and the unreported sum grow together, so a later reply can replace
    // the first and have the second added again. With 95 of 100 points, a heart worth 5 makes the
    // result true.
    charging->setBalloonPt(charging->getBalloonPt() + points);
    BalloonPt_ += points;
    ++hearts_[visitorId];
    return charging->getBalloonPt() >= charging->getBalloonPtGoal();
}

// Touches neither the hearts still on their way nor the saved settings; a caller who wants the
// latter emptied must call saveHearts as well.
void BalloonManager::forgetHearts() {
    BalloonPt_ = 0;
    hearts_.clear();
}

// ---- replies ------------------------------------------------------------------------------------

void BalloonManager::setBalloonData(const json11::Json& reply, sqlite3* db, bool dropFirst) {
    // Until this step is done the reply's list is ignored as a whole, and the records in memory
    // stay as they are.
    if (!CaravanManager::getInstance()->getIsTutorialStep(STEP_FEVER)) return;
    // Kept before the reload overwrites it, to tell whether the same balloon still charges
    // afterwards.
    const int charged = AppearBalloonId_;
    SQLHandler::setBalloonData(reply["balloonList"], dropFirst, db);
    reloadBalloons();
    if (BalloonPt_ <= 0) return;
    // Points not yet reported stay visible on their balloon, and go with it.
    if (BalloonData* charging = charged == AppearBalloonId_ ? getBalloonData(charged) : nullptr) {
        // The fresh record lacks the unreported points. If it says 40 and BalloonPt_ is 15, the
        // balloon shows 55.
        charging->setBalloonPt(charging->getBalloonPt() + BalloonPt_);
    } else {
        forgetHearts();
        // Without this the saved points would outlast the ones just dropped in memory. The hearts
        // on their way are written again as they stand.
        saveHearts({});
    }
}

void BalloonManager::setBalloonItemData(const json11::Json& reply, sqlite3* db) {
    const json11::Json items = reply["balloonItemList"];
    if (!items.is_array()) return;
    SQLHandler::setBalloonItemData(items, db);
    // An empty list clears the flag, while a reply without a list leaves it alone. After a points
    // report, callAddBalloonPtAPI reads it to decide whether the lesson goes on.
    BalloonItemFlg_ = items.size() > 0;
}
