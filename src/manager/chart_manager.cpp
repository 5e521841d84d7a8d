/*
 * Keeps the characters' limits, looks and missions in memory and answers from them how far each
 * character may go, which look he was last seen in, and how his conquest stands. initData must
 * fill the tables before the other methods can find anything, and releaseData empties them again.
 * LOVE and RUVO points are not held here: the methods that need them fetch the record through
 * SQLHandler. Mission news enters through setMissionInfoList, which stores the reply, compares it
 * with the statuses held so far and collects new clears in justCleared_. From there
 * checkClearMissionIds hands them out, by type of condition.
 */
#include "manager/chart_manager.h"

#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "rules/condition.h"

#include <algorithm>

namespace {

// Character ids run from 1 to this number without gaps; the wrap-around in getChangedCharaId and
// the loop in canChangeCharaInDetail count on it.
constexpr int kCharacters = 7;

// A mission without a status counts as not cleared, and one cleared by jem counts like one that
// was played.
bool isCleared(const MissionStatusInfo* mission) {
    return mission &&
           (mission->getStatus() == ChartManager::CLEARED || mission->getStatus() == ChartManager::CLEARED_BY_JEM);
}

} // namespace

void ChartManager::initData(bool reload, sqlite3* db) {
    if (reload) releaseData();
    setInitializeFlg(true);
    SQLHandler::getParamControlMaster(&limitRows_, db);
    limits_.clear();
    // limits_ gets one entry for each row, in the same order. getParamControlInfo turns a position
    // in one into a position in the other, so no row may be skipped or sorted here.
    for (const auto& row : limitRows_) {
        limits_.push_back({row->getCharaId(), row->getChapterNo(), row->getParamType(), row->getParamLimit()});
    }
    SQLHandler::getConquestCharaViewMaster(&views_, db);
    loadMissions(db);
    SQLHandler::getMissionStatusData(&statuses_, db);
}

// Clears that nobody has been told about yet are lost with justCleared_. The queue of banners and
// the time of the last mission list are left as they are.
void ChartManager::releaseData() {
    limitRows_.clear();
    limits_.clear();
    views_.clear();
    missions_.clear();
    missionsByChara_.clear();
    clearConditions_.clear();
    statuses_.clear();
    justCleared_.clear();
    chances_.clear();
    setInitializeFlg(false);
}

void ChartManager::loadMissions(sqlite3* db) {
    const auto route = SQLHandler::getRouteInfo(UserData::getInstance()->getRouteId());
    const int charaId = route ? route->getCharaId() : 0;
    // On a route that belongs to no single character missions_ stays empty, and so do the clear
    // conditions. setMissionInfoList therefore tries again with each mission list until a
    // character is fixed.
    if (charaId <= 0) return;
    SQLHandler::getMissionMaster(&missions_, charaId, db);
    SQLHandler::getMissionClearMaster(&clearConditions_, db);
}

// ---- LOVE and RUVO ------------------------------------------------------------------------------

ParamControlInfo* ChartManager::getParamControlInfo(int charaId, int chapterNo, int paramType) const {
    const rules::ParamLimit* limit = rules::findLimit(limits_, charaId, chapterNo, paramType);
    // The found limit points into limits_, so the subtraction gives its index: a pointer to the
    // third limit gives 2, and limitRows_[2] is the row it was made from.
    return limit ? limitRows_[limit - limits_.data()].get() : nullptr;
}

int ChartManager::getMaxLovePt(int charaId) const {
    // The chapter is read at each call, so the limit follows the player without a reload.
    return rules::maxLovePt(limits_, charaId, UserData::getInstance()->getChapterNo());
}

int ChartManager::getMinRuvoPt(int charaId) const {
    return rules::minRuvoPt(limits_, charaId, UserData::getInstance()->getChapterNo());
}

int ChartManager::addLovePt(int charaId, int add, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    // For an unknown character nothing is stored, and the amount asked for comes back unchanged.
    if (!character) return add;
    // The rules decide how much of the amount fits under the limit. From here on add is that
    // amount, which is both applied and returned.
    add = rules::addableLove(character->getLovePt(), add, getMaxLovePt(charaId));
    character->setLovePt(character->getLovePt() + add);
    // The best value ever reached only rises here, and it is compared after the points were set.
    // Points going from 80 to 90 lift a best of 85 to 90, but leave a best of 120 alone.
    character->setTotalMaxLovePt(std::max(character->getTotalMaxLovePt(), character->getLovePt()));
    // A time of 0 keeps the time already in the record; the points are stored either way.
    if (itemUseTime) character->setItemUseTime(itemUseTime);
    SQLHandler::updateCharacterData(character);
    return add;
}

// The mirror of addLovePt: RUVO is bounded from below and the lowest value reached is remembered.
// If the rules let -10 through at -40 points, a lowest value of -45 becomes -50.
int ChartManager::addRuvoPt(int charaId, int add, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return add;
    add = rules::addableRuvo(character->getRuvoPt(), add, getMinRuvoPt(charaId));
    character->setRuvoPt(character->getRuvoPt() + add);
    character->setTotalMinRuvoPt(std::min(character->getTotalMinRuvoPt(), character->getRuvoPt()));
    if (itemUseTime) character->setItemUseTime(itemUseTime);
    SQLHandler::updateCharacterData(character);
    return add;
}

// Overwrites all four values as they come, without asking the limits. Unlike the add methods, it
// can also lower the best LOVE or raise the lowest RUVO.
void ChartManager::updateCharacterData(int charaId, int lovePt, int ruvoPt, int maxLovePt, int minRuvoPt) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return;
    character->setLovePt(lovePt);
    character->setRuvoPt(ruvoPt);
    character->setTotalMaxLovePt(maxLovePt);
    character->setTotalMinRuvoPt(minRuvoPt);
    SQLHandler::updateCharacterData(character);
}

// Neither the chapter's limit nor the best value is looked at here; a caller that needs them has
// to see to both.
int ChartManager::setLovePt(int charaId, int value, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return 0;
    // Taken before the record is overwritten: going from 30 to 50 gives 20, and going back gives
    // -20.
    const int change = value - character->getLovePt();
    character->setLovePt(value);
    if (itemUseTime) {
        character->setItemUseTime(itemUseTime);
        SQLHandler::updateCharacterData(character);
    }
    return change;
}

// Works like setLovePt and leaves the lowest RUVO reached untouched.
int ChartManager::setRuvoPt(int charaId, int value, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return 0;
    const int change = value - character->getRuvoPt();
    character->setRuvoPt(value);
    if (itemUseTime) {
        character->setItemUseTime(itemUseTime);
        SQLHandler::updateCharacterData(character);
    }
    return change;
}

// To keep the new value, the caller passes the record on to SQLHandler::updateCharacterData.
CharacterData* ChartManager::setMaxLovePt(int charaId, int value) const {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (character) character->setTotalMaxLovePt(value);
    return character;
}

CharacterData* ChartManager::setMinRuvoPt(int charaId, int value) const {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (character) character->setTotalMinRuvoPt(value);
    return character;
}

// ---- looks --------------------------------------------------------------------------------------

CharaViewInfo* ChartManager::getCharaViewInfo(int charaViewId) const { return findRecord(views_, charaViewId); }

// Among the character's looks whose first story was read, the one with the highest story id wins.
// With first stories 10, 50 and 90, of which 10 and 50 were read, it is the look of story 50. A
// look whose story id is 0 or less never counts, because latestStory starts at 0.
int ChartManager::getAppearedViewId(int charaId, bool total) const {
    const auto* stories = ScenarioManager::getInstance();
    int latest = -1, latestStory = 0;
    for (const auto& [viewId, view] : views_) {
        const int storyId = view->getFirstStoryId();
        // Looks that could not win are passed over before the question whether their story was
        // read.
        if (view->getCharaId() != charaId || storyId <= latestStory) continue;
        if (!(total ? stories->checkAlreadyTotalRead(storyId) : stories->checkAlreadyRead(storyId))) continue;
        latest = viewId;
        latestStory = storyId;
    }
    return latest;
}

// Goes by the lowest first story id, whether that story was read or not; -1 means the character
// has no look at all.
int ChartManager::getEarlytAppearedViewId(int charaId) const {
    const CharaViewInfo* earliest = nullptr;
    for (const auto& [viewId, view] : views_) {
        if (view->getCharaId() == charaId && (!earliest || view->getFirstStoryId() < earliest->getFirstStoryId()))
            earliest = view;
    }
    return earliest ? earliest->getCharaViewId() : -1;
}

bool ChartManager::isFirstAppeared(int charaId, bool byCard) const {
    if (getAppearedViewId(charaId, true) >= 0) return true;
    static constexpr int kFirstMeetingCards[] = {3010001, 3010002, 3010003, 3010004};
    // The range is tested before the array is indexed with charaId - 1. Characters above 4 have no
    // such card, so for them only a story counts.
    return byCard && charaId >= 1 && charaId <= 4 &&
           ItemManager::getInstance()->haveCard(kFirstMeetingCards[charaId - 1]);
}

int ChartManager::getChangedCharaId(int charaId, int direction) const {
    // One step back in a ring of seven is six steps forward, which keeps the left side of % from
    // going negative. From character 1 backwards the first try is (0 + 6) % 7 + 1 = 7 and the
    // second (0 + 12) % 7 + 1 = 6. A direction of 0 goes back as well.
    const int step = direction < 1 ? kCharacters - 1 : 1;
    // Six tries reach everyone but the character himself; if none of them has appeared, he stays.
    for (int tried = 1; tried < kCharacters; ++tried) {
        const int next = (charaId - 1 + tried * step) % kCharacters + 1;
        if (isFirstAppeared(next, true)) return next;
    }
    return charaId;
}

bool ChartManager::canChangeCharaInDetail() const {
    int appeared = 0;
    for (int charaId = 1; charaId <= kCharacters; ++charaId) appeared += isFirstAppeared(charaId, true);
    // With a single character there would be nobody to change to.
    return appeared >= 2;
}

// ---- conquest -----------------------------------------------------------------------------------

ChartManager::ChartConquestState ChartManager::getConquestState(int charaId, sqlite3* db) const {
    // A character with two or fewer ending scenarios is never open to conquest, whatever the route
    // says.
    if (SQLHandler::getEndingScenarioNum(charaId, db) <= 2) return NOT_CONQUERED;
    auto* scenarios = ScenarioManager::getInstance();
    const RouteInfo* route = scenarios->getRouteInfo(UserData::getInstance()->getRouteId());
    if (!route) return NOT_CONQUERED;
    const bool isOnRoute = route->getCharaId() == charaId;
    // Once an ending runs, only the character of the route has a part in it. This must come before
    // the next test, which would call him BEING_CONQUERED.
    if (scenarios->getEndingState() != ScenarioManager::NO_ENDING) return isOnRoute ? ENDING_PLAYS : NOT_CONQUERED;
    if (route->getCharaId() >= 1) return isOnRoute ? BEING_CONQUERED : NOT_CONQUERED;

    // The route is still shared: everybody met so far, or everybody of this side.
    if (route->getBelongType() < 1) {
        // One look whose first story was read in this playthrough is enough.
        const bool met = std::any_of(views_.begin(), views_.end(), [&](const auto& view) {
            return view.second->getCharaId() == charaId && scenarios->checkAlreadyRead(view.second->getFirstStoryId());
        });
        return met ? BEING_CONQUERED : NOT_CONQUERED;
    }
    // The character's side is taken from the first of his own routes that the loop meets; later
    // ones are not looked at. A character without a route of his own ends up as NOT_CONQUERED.
    for (const auto& [routeId, own] : scenarios->getRouteMaster()) {
        if (own->getCharaId() != charaId) continue;
        return own->getBelongType() == route->getBelongType() ? BEING_CONQUERED : NOT_CONQUERED;
    }
    return NOT_CONQUERED;
}

// Picks the character with the most LOVE among those being conquered, or 0 if there is none. On
// equal points the one met later in the map wins, because only a lower value is passed over.
// Points are compared first, which spares the queries of getConquestState.
int ChartManager::getFirstCharaIdAbleToConquest() const {
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    int best = 0, bestLove = 0;
    for (const auto& [charaId, character] : characters) {
        if (character->getLovePt() < bestLove || getConquestState(charaId) != BEING_CONQUERED) continue;
        best = charaId;
        bestLove = character->getLovePt();
    }
    return best;
}

// Without a scenario the caller's map is left as it was.
void ChartManager::getEndingScenarioMap(ScenarioInfo* scenario, RecordMap<ScenarioInfo>* endings) const {
    if (scenario) SQLHandler::getEndingScenarioMaster(endings, scenario->getRouteId());
}

ScenarioInfo* ChartManager::getEndingScenario(const RecordMap<ScenarioInfo>& endings, int isProceed) const {
    for (const auto& [storyId, scenario] : endings) {
        if (scenario->getIsProceed() == isProceed) return scenario;
    }
    return nullptr;
}

// The first question about a character reads his missions, and later ones are answered from memory
// until releaseData. An empty result is remembered too. The reference stays valid while other
// characters are added, since a std::map does not move its entries.
const ChartManager::MissionMap& ChartManager::getMissionsOf(int charaId) const {
    const auto [entry, isNew] = missionsByChara_.try_emplace(charaId);
    if (isNew) SQLHandler::getMissionMaster(&entry->second, charaId);
    return entry->second;
}

// Adds up the points of the cleared missions only: of missions worth 10, 20 and 30 with the first
// and last cleared, the sum is 40.
int ChartManager::getConquestPt(int charaId, const MissionMap* missions) const {
    if (!missions) missions = &getMissionsOf(charaId);
    int points = 0;
    for (const auto& [missionId, mission] : *missions) {
        if (isClearedMission(missionId)) points += mission->getConquestPt();
    }
    return points;
}

bool ChartManager::isGotoLoveEnd(int charaId, const MissionMap* missions, ScenarioInfo*) const {
    return getConquestPt(charaId, missions) >= SQLHandler::getLoveEndConquestPt(charaId);
}

// Counts missions, not their points: 3 cleared out of 8 give 37.5.
float ChartManager::getConquestPer(int charaId, const MissionMap* missions) const {
    if (!missions) missions = &getMissionsOf(charaId);
    // Keeps the division below from dividing by zero.
    if (missions->empty()) return 0;
    const auto cleared = std::count_if(missions->begin(), missions->end(),
                                       [&](const auto& mission) { return isClearedMission(mission.first); });
    return static_cast<float>(cleared * 100.0 / static_cast<double>(missions->size()));
}

// ---- missions -----------------------------------------------------------------------------------

MissionStatusInfo* ChartManager::getMissionStatus(int missionId) const { return findRecord(statuses_, missionId); }
bool ChartManager::isClearedMission(int missionId) const { return isCleared(getMissionStatus(missionId)); }

void ChartManager::missionListReceived() { missionListRecvTime_ = Clock::seconds(); }

// If 600 seconds were told and 45 have passed since the list came, 555 are left. The result is not
// cut at zero, so it turns negative once the time is over.
int64_t ChartManager::getMissionTimeLeft(int64_t secondsLeft) const {
    return secondsLeft - (Clock::seconds() - missionListRecvTime_);
}

bool ChartManager::canClearMissionWithJem(MissionStatusInfo* status) const {
    auto* scenarios = ScenarioManager::getInstance();
    if (!status || scenarios->getEndingState() != ScenarioManager::NO_ENDING) return false;
    // A failed mission can be cleared with jem at any time outside an ending, an open one only
    // before the end of the chapter. Those already cleared fall through to false.
    if (status->getStatus() == FAILED) return true;
    return status->getStatus() == OPEN && scenarios->isBeforeChapterEnd();
}

// Gives the first mission tied to the story, or 0 if there is none.
int ChartManager::checkStartMissionId(int storyId) const {
    for (const auto& [missionId, mission] : missions_) {
        if (mission->getStoryId() == storyId) return missionId;
    }
    return 0;
}

void ChartManager::setMissionInfoList(const json11::Json& reply) {
    // A reply without the list changes nothing, not even the time from which the times left are
    // counted.
    if (!reply["missionList"].is_array()) return;
    SQLHandler::setMissionStatusData(reply["missionList"]);
    RecordMap<MissionStatusInfo> now = statuses_; // they stay when the table can't be read
    SQLHandler::getMissionStatusData(&now);
    missionListReceived();
    // Walks the old statuses, so a mission that appears for the first time is not reported, even
    // if it is already cleared. One that goes from OPEN or FAILED to a cleared status is.
    // statuses_ may be replaced only after this comparison.
    for (const auto& [missionId, before] : statuses_) {
        const MissionStatusInfo* status = findRecord(now, missionId);
        if (isCleared(status) && status->getStatus() != before->getStatus()) justCleared_.push_back(missionId);
    }
    // Rows on screen keep the records they hold.
    statuses_ = std::move(now);
    if (missions_.empty()) loadMissions(nullptr);
}

const RecordList<MissionClearInfo>* ChartManager::getClearInfos(int missionId) const {
    const MissionInfo* mission = findRecord(missions_, missionId);
    // A mission that is not in missions_ is looked up by its own id instead of the id of its
    // condition.
    const auto* conditions = findGroup(clearConditions_, mission ? mission->getClearCondId() : missionId);
    // An empty group is given as null too, so callers may use front() after a null check alone.
    return conditions && !conditions->empty() ? conditions : nullptr;
}

// Only the first condition of a mission decides its type. If 11 is of type 3 and 12 of type 5,
// asking for {5} gives 12 and leaves 11 waiting for a later call.
std::list<int> ChartManager::checkClearMissionIds(const std::vector<int>& condTypes) {
    std::list<int> cleared;
    std::erase_if(justCleared_, [&](int missionId) {
        const auto* conditions = getClearInfos(missionId);
        // Without conditions the type can't be told, so the id stays in the list.
        if (!conditions) return false;
        const int type = conditions->front()->getCondType();
        if (std::find(condTypes.begin(), condTypes.end(), type) == condTypes.end()) return false;
        cleared.push_back(missionId);
        return true;
    });
    return cleared;
}

bool ChartManager::checkClearVisitorMission(int visitorId, int level, int collectCnt, int totalCollectCnt) const {
    const rules::VisitorProgress progress{visitorId, level, collectCnt, totalCollectCnt};
    for (const auto& [missionId, status] : statuses_) {
        // Only open missions of the loaded character count. The look into missions_ also keeps
        // getClearInfos from falling back to the mission id.
        if (status->getStatus() != OPEN || !findRecord(missions_, missionId)) continue;
        const auto* conditions = getClearInfos(missionId);
        if (!conditions) continue;
        const auto& first = conditions->front();
        const rules::Condition condition{first->getOpeGroup(), first->getCondType(), first->getCondVal1(),
                                         first->getCondVal2(), first->getCondVal3()};
        // One cleared mission is enough for the answer; which one it was is not told.
        if (rules::visitorMissionCleared(condition, progress, status->getBeforeCnt())) return true;
    }
    return false;
}
