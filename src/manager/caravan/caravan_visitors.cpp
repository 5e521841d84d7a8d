// The caravan's book of visitors: who is here, who was served, and how fond of it they are.

#include "manager/caravan/caravan_manager.h"

#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/leftovers.h"
#include "manager/chart_manager.h"
#include "manager/ruvo_manager.h"
#include "platform/settings.h"
#include "rules/visitor.h"
#include "ui/enviroment_utils.h"

#include <algorithm>
#include <cstdlib>

namespace {

// One fewer; nobody left is no entry.
void takeOne(CaravanManager::CountMap& counts, int visitorId) {
    // Erasing at zero keeps the map free of empty entries: a count of 2 becomes 1, a count of 1
    // removes the visitor, and an unknown visitor leaves the map as it is.
    const auto found = counts.find(visitorId);
    if (found != counts.end() && --found->second <= 0) counts.erase(found);
}

// The level table is chosen by the visitor's level-up id, not by the visitor's own id. The pointer
// is used unchecked, so callers rule out null first.
rules::FanLevels fanLevelsOf(const VisitorInfo* visitor) {
    return toFanLevels(RuvoManager::getInstance()->getVisitorLevelMaster(visitor->getLevelUpId()));
}

} // namespace

// Without a current caravan the capacity is 0, so nobody fits in.
void CaravanManager::initCustNumber() {
    nowCustNumber_ = 0;
    maxCustNumber_ = CurrentCaravanInfo_ ? CurrentCaravanInfo_->getVisitorCapa() : 0;
}

// ---- counts -------------------------------------------------------------------------------------

void CaravanManager::addAppeardVisitor(int visitorId) {
    // A visitor without an entry starts from zero here. The count is saved at once, and under its
    // own key alone, because nothing else has changed.
    ++appeared_[visitorId];
    Settings::get().setText(Leftovers::kAppeared, createVisitorCntInfoStr(appeared_));
}

// Moves one visit from waiting to being served. The balloon manager is told before the save,
// because the save also writes that manager's map of hearts still being added.
void CaravanManager::addCollectingVisitor(int visitorId) {
    takeOne(appeared_, visitorId);
    ++collecting_[visitorId];
    BalloonManager::getInstance()->addBalloonPtAddingVisitor(visitorId);
    saveCollectingData();
}

// Closes a visit in two books: the lifetime count in visitors_, which getCollectCnt reads, and
// collected_, which holds the visits still to be reported. A visitor met for the first time gets a
// record marked as new, with a count of 1.
void CaravanManager::addCollectedVisitor(int visitorId) {
    if (VisitorData* known = getVisitorData(visitorId)) {
        known->setCollectCnt(known->getCollectCnt() + 1);
    } else {
        auto* met = VisitorData::create();
        met->setVisitorId(visitorId);
        met->setIsNew(true);
        met->setCollectCnt(1);
        visitors_[visitorId] = met;
    }
    // The entry stays at 0 instead of being erased as takeOne would do. The saved text leaves
    // zeros out, but isFirstCollect asks for the key, so the visitor still counts as met there.
    collecting_[visitorId] = std::max(0, getCollectingVisitorCnt(visitorId) - 1);
    ++collected_[visitorId];
    saveCollectData();
}

// Clears the three counts in memory. The record in visitors_ stays, and the settings follow with
// the next save.
void CaravanManager::removeVisitor(int visitorId) {
    appeared_.erase(visitorId);
    collecting_.erase(visitorId);
    collected_.erase(visitorId);
}

// Keyed by character, while the bonus set below is keyed by visitor; an id of 0 is nobody and is
// never entered.
void CaravanManager::addUniqueVisitor(int charaId) {
    if (charaId) uniqueVisitors_.insert(charaId);
}
void CaravanManager::subUniqueVisitor(int charaId) { uniqueVisitors_.erase(charaId); }
void CaravanManager::addBonusVisitor(int visitorId) {
    if (visitorId) bonusVisitors_.insert(visitorId);
}
void CaravanManager::subBonusVisitor(int visitorId) { bonusVisitors_.erase(visitorId); }

// The id is a visitor id in both modes. With byChara the last test goes by the visitor's character
// instead, so another visitor who shares that character also counts as being here.
bool CaravanManager::existVisitor(int id, bool byChara) const {
    if (getAppeardVisitorCnt(id) > 0 || getCollectingVisitorCnt(id) > 0) return true;
    if (!byChara) return bonusVisitors_.contains(id);
    const VisitorInfo* visitor = RuvoManager::getInstance()->getVisitorInfo(id);
    return visitor && uniqueVisitors_.contains(visitor->getCharaId());
}

int CaravanManager::getAppeardVisitorCnt(int visitorId) const { return valueOf(appeared_, visitorId); }
int CaravanManager::getCollectingVisitorCnt(int visitorId) const { return valueOf(collecting_, visitorId); }
int CaravanManager::getCollectedVisitorCnt(int visitorId) const { return valueOf(collected_, visitorId); }

// A new visitor with a drop starts out unreported, and so does the empty place after null.
void CaravanManager::setDropVisitor(DroppingVisitor* visitor) {
    dropVisitor_ = visitor;
    dropReported_ = false;
}

// Clears the manager's pointer only while it still points here, so the end of an older visitor
// does not wipe out a newer one.
DroppingVisitor::~DroppingVisitor() {
    CaravanManager* caravan = CaravanManager::instance();
    if (caravan->getDropVisitor() == this) caravan->setDropVisitor(nullptr);
}

// ---- everybody ever met -------------------------------------------------------------------------

VisitorData* CaravanManager::getVisitorData(int visitorId) const { return findRecord(visitors_, visitorId); }

bool CaravanManager::isFirstCollect(int visitorId) const {
    return !isCollected(visitorId) && !collecting_.contains(visitorId);
}

bool CaravanManager::existNewVisitor() const {
    return std::any_of(visitors_.begin(), visitors_.end(),
                       [](const auto& visitor) { return visitor.second->getIsNew(); });
}

// An id of 0 asks for the visits of everybody together; a visitor never met has 0.
int CaravanManager::getCollectCnt(int visitorId) const {
    if (visitorId) {
        const VisitorData* visitor = getVisitorData(visitorId);
        return visitor ? visitor->getCollectCnt() : 0;
    }
    int all = 0;
    for (const auto& [id, visitor] : visitors_) all += visitor->getCollectCnt();
    return all;
}

// ---- fan levels ---------------------------------------------------------------------------------

bool CaravanManager::doesVisitorLevelUp(VisitorInfo* visitor) {
    // Growth is worked out on a copy of the record and then written back even if no level was
    // gained, since experience may have moved all the same. An unknown visitor cannot rise.
    VisitorData* known = visitor ? getVisitorData(visitor->getVisitorId()) : nullptr;
    if (!known) return false;
    rules::Fan fan = toFan(known);
    const bool rose = rules::growFan(fan, fanLevelsOf(visitor));
    known->setLevel(fan.level);
    known->setExp(fan.exp);
    return rose;
}

int CaravanManager::getNeedVisitorLevelUpExp(VisitorInfo* visitor) const {
    const VisitorData* known = visitor ? getVisitorData(visitor->getVisitorId()) : nullptr;
    return known ? rules::visitsToNextLevel(toFan(known), fanLevelsOf(visitor)) : 0;
}

// Tells whether reaching this level brings something to show. The level is the one reached, so
// level 1 is refused: it has no level before it to compare with.
bool CaravanManager::isVisitorBonusUp(VisitorInfo* visitor, int level) {
    const VisitorData* fan = visitor ? getVisitorData(visitor->getVisitorId()) : nullptr;
    if (!fan || level <= 1) return false;
    RecordList<VisitorLevelInfo> levels;
    SQLHandler::getVisitorLevelMaster(&levels, visitor->getLevelUpId());
    // Levels count from 1 and rows from 0: level 3 is compared as levels[2] against levels[1].
    // This bound keeps the index inside the table, and the comparison relies on the rows standing
    // in level order.
    if (level > static_cast<int>(levels.size())) return false;

    const auto& reached = levels[level - 1];
    const auto& before = levels[level - 2];
    bool worthTelling = level == static_cast<int>(levels.size()) || level == fan->getMaxLevel() ||
                        reached->getBalloonPt() != before->getBalloonPt() ||
                        reached->getBonusCharin() != before->getBonusCharin();
    // The rewards are read from the database only when the level table has not already settled the
    // matter. A reward counts here if its condition is 0.
    if (!worthTelling) {
        RecordMap<VisitorLevelRewardInfo> rewards;
        SQLHandler::getVisitorLevelRewardMaster(&rewards, visitor->getVisitorId());
        const VisitorLevelRewardInfo* reward = findRecord(rewards, level);
        worthTelling = reward && reward->getCond() == 0;
    }
    // Set only on success, so after a false answer the id of an earlier visitor is still there.
    if (worthTelling) LevelUpVisitorId_ = visitor->getVisitorId();
    return worthTelling;
}

bool CaravanManager::doesClearVisitorMission(VisitorInfo* visitor, bool levelUp) const {
    if (!visitor) return false;
    const int visitorId = visitor->getVisitorId();
    const VisitorData* fan = getVisitorData(visitorId);
    // With levelUp the level checked is one above the recorded one: a fan at 4 is checked as 5, an
    // unknown visitor as 1. Without it the level is passed as 0.
    const int level = levelUp ? (fan ? fan->getLevel() : 0) + 1 : 0;
    return ChartManager::getInstance()->checkClearVisitorMission(visitorId, level, getCollectCnt(visitorId),
                                                                 getCollectCnt(0));
}

// ---- what a killed program must not lose --------------------------------------------------------

std::string CaravanManager::createVisitorCntInfoStr(const CountMap& counts) {
    // Counts of 3 for 2 visits, 12 for 1 and 15 for 0 give "3_2,12_1". The comma depends on the
    // text so far, not on the position, so a skipped first entry leaves no stray comma. An empty
    // result means nothing to tell.
    std::string text;
    for (const auto& [visitorId, count] : counts) {
        if (count > 0) text += formatText(text.empty() ? "%d_%d" : ",%d_%d", visitorId, count);
    }
    return text;
}

// Reads back what createVisitorCntInfoStr wrote. Entries are set over those already in the map and
// the others stay, so a caller who wants just the saved ones clears the map first.
void CaravanManager::getVisitorDataFromUserDef(CountMap& counts, const char* key) {
    const std::string text = Settings::get().getText(key);
    if (text.empty()) return;
    for (const std::string& piece : EnviromentUtils::split(text, ",")) {
        const size_t joint = piece.find('_');
        const std::string count = joint == std::string::npos ? piece : piece.substr(joint + 1);
        // The number is read up to the underscore, so "12_1" gives visitor 12 without cutting the
        // piece.
        counts[std::atoi(piece.c_str())] = std::atoi(count.c_str());
    }
}

// Both counts go in one call, so a visit that leaves the first key enters the second in the same
// write.
void CaravanManager::saveCollectingData() {
    Settings::get().set({{Leftovers::kAppeared, createVisitorCntInfoStr(appeared_)},
                         {Leftovers::kCollecting, createVisitorCntInfoStr(collecting_)},
                         {Leftovers::kAddingHearts,
                          createVisitorCntInfoStr(BalloonManager::getInstance()->getAddingBalloonPtVisitorCntMap())}});
}

// Saves the whole state of the visits and hearts. Points are written as 0 when no balloon is out,
// so they cannot be credited to a balloon that is not there. The time saved here can later date a
// report sent on the way home.
void CaravanManager::saveCollectData() {
    auto* balloons = BalloonManager::getInstance();
    const int balloonId = balloons->getAppearBalloonId();
    Settings::get().set(
        {{Leftovers::kAppeared, createVisitorCntInfoStr(appeared_)},
         {Leftovers::kCollecting, createVisitorCntInfoStr(collecting_)},
         {Leftovers::kAddingHearts, createVisitorCntInfoStr(balloons->getAddingBalloonPtVisitorCntMap())},
         {Leftovers::kHearts, createVisitorCntInfoStr(balloons->getBalloonPtVisitorCntMap())},
         {Leftovers::kCollected, createVisitorCntInfoStr(collected_)},
         {Leftovers::kSavedAt, std::to_string(Clock::seconds())},
         {Leftovers::kCoins, RecollectCharinCnt_},
         {Leftovers::kBalloonId, balloonId},
         {Leftovers::kBalloonPt, balloonId ? balloons->getBalloonPt() : 0}});
}

// Visits that the server has not heard of go with the next report.
void CaravanManager::loadLeftoverVisits() {
    // The reader only sets entries, so old ones must go first or they would be reported again.
    collected_.clear();
    getVisitorDataFromUserDef(collected_, Leftovers::kCollected);
    CollectCharinCnt_ = 0;
    RecollectCharinCnt_ = Settings::get().getInt(Leftovers::kCoins);
}

// The keys are removed before loadLeftoverVisits runs, so it finds no old visits or coins to bring
// back into memory.
void CaravanManager::forgetCollectData() {
    for (const char* key : Leftovers::kAll) Settings::get().remove(key);
    loadLeftoverVisits();
    appeared_.clear();
    collecting_.clear();
    uniqueVisitors_.clear();
    bonusVisitors_.clear();
    LevelUpFlg_ = false;
    BalloonManager::release();
}
