/*
 * Knows the stories of the current chapter, what has been read and which ending is due, and leads
 * the player into a story and back. initData loads routes, chapters and read marks;
 * initCurrentStoryData then loads one chapter, and the lookups of stories, conditions, missions
 * and locks answer for that chapter. goAdventureScene notes the story and the scene it was called
 * from, asks the server and opens the story; goBackScene picks the next screen from that note. The
 * ending is derived from the loaded chapter and the read marks, so it has to be worked out again
 * after either changes.
 */
#include "manager/scenario_manager.h"

#include "data/sql_handler.h"
#include "data/unseen_ending.h"
#include "engine/app/director.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/condition_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "rules/chapter.h"
#include "rules/condition.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"
#include "ui/screens.h"

#include <algorithm>

namespace {

constexpr const char* kGoalFlag = "GoalScenarioFlg";
constexpr const char* kLastRead = "LastReadStoryId";
constexpr int kEndingTypes = 3;

// A value that was never stored reads as 0.
int readStored(const char* name) {
    int value = 0;
    SQLHandler::getLocalConstIntData(name, &value);
    return value;
}

bool requiresStory(const ScenarioProceedInfo* condition) { return condition->getCondType() == rules::kStoryRead; }

// Relies on the endings having consecutive numbers from ENDING_1 to ENDING_3.
bool isEnding(const ScenarioInfo* scenario) {
    return scenario && scenario->getIsProceed() >= ScenarioManager::ENDING_1 &&
           scenario->getIsProceed() <= ScenarioManager::ENDING_3;
}

// An ending that was read stays the one until its film has been seen, whatever the player wins meanwhile. 0: none.
int findUnseenEndingType(const ScenarioManager& scenarios) {
    if (!UnseenEnding::isUnderWay()) return 0;
    for (int type = 1; type <= kEndingTypes; ++type) {
        if (scenarios.checkAlreadyRead(scenarios.getEndingStoryId(type))) return type;
    }
    return 0;
}

bool isHeld(const ScenarioManager::Conditions* conditions) {
    return ConditionManager::getInstance()->checkScenarioProceed(conditions, 0);
}

// For screens that hear no error events: the title, whose loading layer starts the prologue, and a story's.
void showErrorThenTitle(const std::string& message) {
    // The loading layer goes first, so it does not stay behind when this returns early.
    LoadingLayer::removeAll();
    // If the player has already been told, no second dialog opens, and the return to the title
    // does not start from here.
    if (WebApi::hasToldPlayer()) return;
    EnviromentUtils::showModalDialogWithMessage(
        message, [](int) { EnviromentUtils::replaceScene(screens().title(false)); }, 0);
}

} // namespace

void ScenarioManager::initData(bool reload, sqlite3* db) {
    // Release comes before the flag is set, since it clears that flag.
    if (reload) releaseData();
    setInitializeFlg(true);
    playing_ = {};
    ReplayFlg_ = false;
    CurrentChapterNo_ = CurrentRouteId_ = 0;
    endingState_ = endingType_ = 0;

    int goal = 0;
    // The first start writes the flag as 0, so that later reads find it.
    if (!SQLHandler::getLocalConstIntData(kGoalFlag, &goal, db)) SQLHandler::setLocalConstIntData(kGoalFlag, 0, db);
    goalScenarioFlg_ = goal == 1;
    // After a goal story the chapter and route stored with it are restored. Otherwise both stay 0
    // until a chapter is loaded.
    if (goalScenarioFlg_) {
        CurrentChapterNo_ = readStored(kChapterAtGoal);
        CurrentRouteId_ = readStored(kRouteAtGoal);
        LastRegionId_ = 0;
    }
    lastReadStoryId_ = readStored(kLastRead);

    SQLHandler::getRouteMaster(&routes_, db);
    SQLHandler::getChapterMaster(&chapters_, db);
    reloadStories(db);
}

void ScenarioManager::reloadStories(sqlite3* db) { SQLHandler::getStoryStatusData(&statuses_, db); }

void ScenarioManager::releaseData() {
    routes_.clear();
    chapters_.clear();
    statuses_.clear();
    replayNew_.clear();
    releaseChapter();
    setInitializeFlg(false);
}

// Drops only what belongs to one chapter. Routes, chapters and read marks cover the whole game and
// survive a change of chapter.
void ScenarioManager::releaseChapter() {
    stories_.clear();
    scenarios_.clear();
    openConditions_.clear();
    closeConditions_.clear();
    missions_.clear();
    locked_.clear();
}

// ---- current chapter ----------------------------------------------------------------------------

void ScenarioManager::initCurrentStoryData() {
    const auto* user = UserData::getInstance();
    // Nothing is reloaded while the player stays in the loaded chapter, so locks and the ending
    // state are not refreshed here either.
    if (user->getRouteId() == CurrentRouteId_ && user->getChapterNo() == CurrentChapterNo_ && !stories_.empty()) return;
    initCurrentStoryData(user->getRouteId(), user->getChapterNo(), false);
}

void ScenarioManager::initCurrentStoryData(int routeId, int chapterNo, bool keepLocks) {
    CurrentRouteId_ = routeId;
    CurrentChapterNo_ = chapterNo;
    releaseChapter();
    SQLHandler::getStoryMaster(&stories_, routeId, chapterNo);
    SQLHandler::getScenarioMaster(&scenarios_, routeId, chapterNo);
    SQLHandler::getScenarioProceedMaster(&openConditions_, routeId, chapterNo, true);
    SQLHandler::getScenarioProceedMaster(&closeConditions_, routeId, chapterNo, false);
    SQLHandler::getMissionMaster(&missions_, routeId, chapterNo);

    if (!keepLocks) loadLocks();
    // Must come last: it searches the scenarios and open conditions loaded above.
    setEndingState();
}

// A lock that the map shows is shut until the map has stored otherwise.
void ScenarioManager::loadLocks() {
    std::map<int, bool> stored;
    SQLHandler::getStoryLockData(&stored);
    // A stored value wins over the default. A story with an exposed condition and no stored value
    // is locked, one stored as false is not, and one with neither gets no entry.
    for (const auto& [storyId, conditions] : openConditions_) {
        const bool shown = std::any_of(conditions.begin(), conditions.end(),
                                       [](const auto& condition) { return condition->getExposeFlg() == 1; });
        if (stored.contains(storyId)) locked_[storyId] = stored[storyId];
        else if (shown) locked_[storyId] = true;
    }
}

StoryInfo* ScenarioManager::getCurrentStoryInfo(int storyId) const { return findRecord(stories_, storyId); }
ScenarioInfo* ScenarioManager::getCurrentScenarioInfo(int storyId) const { return findRecord(scenarios_, storyId); }
const ScenarioManager::Conditions* ScenarioManager::getCurrentOpenScenarioProceedInfos(int storyId) const {
    return findGroup(openConditions_, storyId);
}
const ScenarioManager::Conditions* ScenarioManager::getCurrentCloseScenarioProceedInfos(int storyId) const {
    return findGroup(closeConditions_, storyId);
}

// Missions are keyed by their own id, so the story is searched for; the first match counts.
MissionInfo* ScenarioManager::getCurrentMissionInfo(int storyId) const {
    for (const auto& [missionId, mission] : missions_) {
        if (mission->getStoryId() == storyId) return mission;
    }
    return nullptr;
}

// Appends to the list without clearing it, so results of several calls can be gathered.
void ScenarioManager::getCurrentMissionInfos(int chapterNo, int routeId, RecordList<MissionInfo>* missions) const {
    for (const auto& [missionId, mission] : missions_) {
        if (mission->getChapterNo() == chapterNo && mission->getRouteId() == routeId) missions->push_back(mission);
    }
}

MissionInfo* ScenarioManager::getMissionMasterInfo(int missionId) const { return findRecord(missions_, missionId); }
bool ScenarioManager::getLockStatus(int storyId) const { return valueOf(locked_, storyId); }

// ---- routes and chapters ------------------------------------------------------------------------

RouteInfo* ScenarioManager::getRouteInfo(int routeId) const { return findRecord(routes_, routeId); }
RouteInfo* ScenarioManager::getCurrentRouteInfo() const { return getRouteInfo(CurrentRouteId_); }

int ScenarioManager::getCurrentRouteCharaId() const {
    const RouteInfo* route = getCurrentRouteInfo();
    // -1 means no route, so it cannot be mistaken for a character.
    return route ? route->getCharaId() : -1;
}

ChapterInfo* ScenarioManager::getChapterInfo(int chapterId) const { return findRecord(chapters_, chapterId); }

ChapterInfo* ScenarioManager::getChapterInfo(int routeId, int chapterNo) const {
    for (const auto& [chapterId, chapter] : chapters_) {
        if (chapter->getRouteId() == routeId && chapter->getChapterNo() == chapterNo) return chapter;
    }
    return nullptr;
}

ChapterInfo* ScenarioManager::getChapterInfo(ScenarioInfo* scenario) const {
    return scenario ? getChapterInfo(scenario->getRouteId(), scenario->getChapterNo()) : nullptr;
}

// ---- read or not --------------------------------------------------------------------------------

bool ScenarioManager::checkAlreadyRead(int storyId) const {
    const StoryStatusData* status = findRecord(statuses_, storyId);
    return status && status->getNowFlg();
}
bool ScenarioManager::checkAlreadyTotalRead(int storyId) const { return statuses_.contains(storyId); }
bool ScenarioManager::checkAlreadyReplayRead(int) const { return false; }

// Makes the record on the first reading and saves it at once. With keepNow the now flag is left as
// it is, yet the story counts as read ever from here on.
void ScenarioManager::updateStoryStatus(int storyId, bool keepNow) {
    // A reference to the map's own entry, so a record created below is stored in the map too.
    RefPtr<StoryStatusData>& status = statuses_[storyId];
    if (!status) {
        status = StoryStatusData::create();
        status->setStoryId(storyId);
    }
    if (!keepNow) status->setNowFlg(true);
    SQLHandler::updateStoryStatusData(status);
}

// Looks at readings of any time, so a chapter finished earlier still counts after the now flags
// are gone.
bool ScenarioManager::checkAlreadyTotalClearedCurrentChapter() const {
    return std::any_of(scenarios_.begin(), scenarios_.end(), [&](const auto& scenario) {
        return scenario.second->getIsProceed() > 1 && checkAlreadyTotalRead(scenario.first);
    });
}

// Replaces the whole list. It also decides which cards the player has, since haveCard only asks
// whether a story is in it.
void ScenarioManager::setReplayNew(const json11::Json& list) {
    replayNew_.clear();
    for (const auto& story : list.array_items()) {
        replayNew_.emplace(story["storyId"].int_value(), story["isNew"].int_value() > 0);
    }
}
// Adds the story if it is not listed, so from then on haveCard answers yes for it.
void ScenarioManager::setReplayNew(int storyId) { replayNew_[storyId] = false; }
// A story whose card the player does not have counts as new.
bool ScenarioManager::isReplayNew(int storyId) const { return !haveCard(storyId) || valueOf(replayNew_, storyId); }
bool ScenarioManager::haveCard(int storyId) const { return replayNew_.contains(storyId); }

// ---- locks and order ----------------------------------------------------------------------------

bool ScenarioManager::checkScenarioClosed(int storyId) const {
    std::map<int, bool> known;
    return isClosed(storyId, known);
}

// A story closes with those it builds on. Whatever has been asked is remembered: chapters are a web.
bool ScenarioManager::isClosed(int storyId, std::map<int, bool>& known) const {
    // The story is entered as not closed before its requirements are followed, so a circle of
    // stories ends here instead of recursing forever.
    const auto [entry, first] = known.emplace(storyId, false);
    if (!first) return entry->second;
    const Conditions* closing = getCurrentCloseScenarioProceedInfos(storyId);
    // Its own closing conditions settle the matter before any story it builds on is asked.
    if (closing && isHeld(closing)) return known[storyId] = true;

    bool closed = false;
    if (const Conditions* opening = getCurrentOpenScenarioProceedInfos(storyId)) {
        // Group 1 is needed as a whole, and each story of a later group is a way round it; group 1
        // has to be listed first. Say group 1 names A and B and group 2 names C. If A is closed, B
        // is skipped, and an open C makes the story reachable again. If A and B are both open, the
        // loop stops at C.
        for (const auto& condition : *opening) {
            if (!requiresStory(condition)) continue;
            const bool firstGroup = condition->getOpeGroup() == 1;
            if (firstGroup && closed) continue;
            if (!firstGroup && !closed) break;
            closed = isClosed(condition->getCondVal1(), known);
        }
    }
    return known[storyId] = closed;
}

// Collects the required stories of all groups into one list. The result tells whether there are
// alternatives, that is, a story in group 2 or later; having no conditions at all also gives true.
bool ScenarioManager::getPreStoryIdList(const Conditions* conditions, std::vector<int>* storyIds) const {
    storyIds->clear();
    if (!conditions || conditions->empty()) return true;
    bool hasAlternatives = false;
    for (const auto& condition : *conditions) {
        if (!requiresStory(condition)) continue;
        storyIds->push_back(condition->getCondVal1());
        hasAlternatives = hasAlternatives || condition->getOpeGroup() >= 2;
    }
    return hasAlternatives;
}

// The group does not matter here: a story that is merely one of several alternatives counts too.
bool ScenarioManager::buildsOn(int storyId, int requiredStoryId) const {
    const Conditions* conditions = getCurrentOpenScenarioProceedInfos(storyId);
    return conditions && std::any_of(conditions->begin(), conditions->end(), [&](const auto& condition) {
               return requiresStory(condition) && condition->getCondVal1() == requiredStoryId;
           });
}

// Finds the first story that follows this one, has its conditions met, changes the map and is not
// closed.
ScenarioInfo* ScenarioManager::getNextScenarioInfo(int storyId) const {
    for (const auto& [nextId, conditions] : openConditions_) {
        if (!buildsOn(nextId, storyId) || !isHeld(&conditions)) continue;
        ScenarioInfo* next = getCurrentScenarioInfo(nextId);
        if (next && next->getIsMapChange() && !checkScenarioClosed(nextId)) return next;
    }
    return nullptr;
}

// The story that follows the last one read decides, if it has a region; otherwise the chapter is
// walked in order.
int ScenarioManager::getCurrentRegionId(bool ignoreLastRead) const {
    if (!ignoreLastRead && lastReadStoryId_) {
        const ScenarioInfo* next = getNextScenarioInfo(lastReadStoryId_);
        if (next && next->getRegionId()) return next->getRegionId();
    }
    int regionId = 0;
    // Shared by the whole walk, so a story that many others build on is examined once.
    std::map<int, bool> closed;
    for (const auto& [storyId, scenario] : scenarios_) {
        if (scenario->getRegionId() == 0 || isClosed(storyId, closed)) continue;
        if (scenario->getEpisodeId() == 1 || scenario->getIsMapChange()) regionId = scenario->getRegionId();
        // The walk ends at the first unread story, after that story has had its say. If 101 is
        // read and opens episode 1 in region 2, and 102 is unread with a map change to region 5,
        // the answer is 5. Closed stories are skipped above and do not end it.
        if (!checkAlreadyRead(storyId)) break;
    }
    return regionId;
}

bool ScenarioManager::isBeforeChapterEnd() const {
    if (CurrentChapterNo_ < rules::kFirstCharacterChapter) return false;
    // Goes from the back, so the last goal or chapter end in the chapter decides alone.
    for (auto scenario = scenarios_.rbegin(); scenario != scenarios_.rend(); ++scenario) {
        const int proceed = scenario->second->getIsProceed();
        if (proceed == CHAPTER_GOAL || proceed == CHAPTER_END) return isOpen(scenario->first);
    }
    return false;
}

bool ScenarioManager::isGoalRead() const {
    return std::ranges::any_of(scenarios_, [this](const auto& scenario) {
        return scenario.second->getIsProceed() == CHAPTER_GOAL && checkAlreadyRead(scenario.first);
    });
}

bool ScenarioManager::isOpen(int storyId) const {
    const Conditions* conditions = getCurrentOpenScenarioProceedInfos(storyId);
    // A story without open conditions counts as not open.
    return conditions && isHeld(conditions);
}

// ---- endings ------------------------------------------------------------------------------------

ScenarioInfo* ScenarioManager::getEndingScenario(int type) const {
    ScenarioInfo* last = nullptr;
    for (const auto& [storyId, scenario] : scenarios_) {
        if (scenario->getIsProceed() == CHAPTER_GOAL + type) last = scenario;
    }
    return last;
}

bool ScenarioManager::existsBranchToEnding(int storyId) const {
    for (int type = 1; type <= kEndingTypes; ++type) {
        const ScenarioInfo* ending = getEndingScenario(type);
        if (ending && buildsOn(ending->getStoryId(), storyId)) return true;
    }
    return false;
}

void ScenarioManager::setEndingState() {
    endingState_ = NO_ENDING;
    endingType_ = 0;
    // An ending whose film is still to be seen comes before whatever the conditions now say.
    if (const int type = findUnseenEndingType(*this)) {
        endingType_ = type;
        endingState_ = ENDING_READ;
        return;
    }
    for (int type = 1; type <= kEndingTypes; ++type) {
        const ScenarioInfo* ending = getEndingScenario(type);
        if (!ending || !isOpen(ending->getStoryId())) continue;
        endingType_ = type;
        // An unread ending has its type as its state and ends the search. A read one is only
        // noted, and a later type may replace it: with 1 read and 2 open but unread, the result is
        // type 2, state 2. If only 1 is open, it is type 1 with ENDING_READ.
        endingState_ = checkAlreadyRead(ending->getStoryId()) ? static_cast<int>(ENDING_READ) : type;
        if (endingState_ != ENDING_READ) return;
    }
}

// Marking a story as read does not touch the state, so this and getEndingType derive it anew on
// each call.
int ScenarioManager::getEndingState() {
    setEndingState();
    return endingState_;
}

int ScenarioManager::getEndingType() {
    setEndingState();
    return endingType_;
}

bool ScenarioManager::isEndingState() {
    // Route and chapter are both 0 before a chapter has been loaded, and without its scenarios no
    // open ending could be found.
    if (CurrentRouteId_ == 0 && CurrentChapterNo_ == 0) initCurrentStoryData();
    return getEndingState() != NO_ENDING;
}

int ScenarioManager::getEndingStoryId(int type) const {
    if (type < 1 || type > kEndingTypes) return -1;
    for (const auto& [storyId, scenario] : scenarios_) {
        if (scenario->getIsProceed() == CHAPTER_GOAL + type) return storyId;
    }
    return -1;
}

// Uses the stored type and state as they are, so setEndingState or one of its getters must run
// first.
void ScenarioManager::goToEndingScene() {
    Stage::open(screens().ending, getCurrentRouteCharaId(), endingType_, endingState_);
    // The player is marked as ended only when the ending was read and its film is no longer
    // outstanding.
    if (endingState_ == ENDING_READ && !UnseenEnding::isUnderWay()) UserData::getInstance()->setIsEnded(1);
}

// Asks the database on each call and covers all characters, not only the one of the current route.
bool ScenarioManager::isClearRuvoEnd() const {
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    return std::any_of(characters.begin(), characters.end(),
                       [](const auto& character) { return character.second->getRuvoEndCount() > 0; });
}

// ---- into a story and back ----------------------------------------------------------------------

void ScenarioManager::setLastReadStoryId(int storyId) {
    // Kept in memory and in the database, so the region of the next story is still found after a
    // restart.
    lastReadStoryId_ = storyId;
    SQLHandler::setLocalConstIntData(kLastRead, storyId);
}

void ScenarioManager::setGoalScenarioFlg(bool goal) {
    goalScenarioFlg_ = goal;
    SQLHandler::setLocalConstIntData(kGoalFlag, goal ? 1 : 0);
    if (!goal) return;
    // Stores the chapter and route that are loaded now, so the flag must be set before another
    // chapter is loaded. initData restores them.
    SQLHandler::setLocalConstIntData(kChapterAtGoal, CurrentChapterNo_);
    SQLHandler::setLocalConstIntData(kRouteAtGoal, CurrentRouteId_);
}

void ScenarioManager::goAdventureScene(int storyId, SCENE_TYPE scene, int value) {
    // goBackScene has only this to go by when the story ends.
    playing_ = {storyId, scene, value};
    // Both records must come from the loaded chapter; if either is missing, both are fetched from
    // the database.
    const bool isCurrent = getCurrentStoryInfo(storyId) && getCurrentScenarioInfo(storyId);
    const RefPtr<StoryInfo> story = isCurrent ? getCurrentStoryInfo(storyId) : SQLHandler::getStoryInfo(storyId);
    const RefPtr<ScenarioInfo> scenario =
        isCurrent ? getCurrentScenarioInfo(storyId) : SQLHandler::getScenarioInfo(storyId);

    // A story already read is a replay even when it is opened from the map. This flag decides the
    // request, what is stored and where the player goes afterwards.
    ReplayFlg_ = scene == SCENE_REPLAY || checkAlreadyRead(storyId);
    if (scene != SCENE_REPLAY) {
        // Written before the server answers, so it stands even if the request fails.
        if (!ReplayFlg_) setLastReadStoryId(storyId);
        const bool isOnChart = scenario && scenario->getStoryId() == storyId; // a card's is not
        // Any other story on the chart turns the goal flag off again, while a card's story leaves
        // it alone.
        if (isOnChart) setGoalScenarioFlg(scenario->getIsProceed() == CHAPTER_GOAL);
        // Only the first reading of an ending starts the wait for its film; a replay does not.
        if (!ReplayFlg_ && isEnding(scenario)) UnseenEnding::begin();
    }

    WebApi* request;
    // Replay is tested first, so a prologue that was already read is sent as a replay too.
    if (ReplayFlg_) request = ReplayStoryAPI::create(storyId);
    else if (scene == SCENE_OPENING_MOVIE) request = StartPrologueAPI::create(storyId);
    else request = StartStoryAPI::create(storyId);

    const RefPtr<LoadingLayer> loading = LoadingLayer::show(); // goes with the scene
    // The handler holds its own reference to the story, since the chapter's records may be
    // released before the answer comes.
    request->setJsonResponseHandler([this, storyId, scene, story](json11::Json reply) {
        if (ReplayFlg_) setReplayNew(storyId);
        const std::string script = story ? story->getScriptCode() : "";
        // Only a replay hands the server's answer to the story's screen; a first reading passes an
        // empty one.
        Director::getInstance()->replaceScene(
            screens().story(scene, storyId, script, ReplayFlg_ ? reply : json11::Json()));
    });
    request->setErrorMsgHandler([loading, scene](long, std::string message, long subCode) {
        // On failure no new scene comes to take the layer away, so it is removed by hand.
        loading->removeFromParent();
        if (scene == SCENE_OPENING_MOVIE) return showErrorThenTitle(message);
        Stage::showError(message, subCode);
    });
    request->send();
}

void ScenarioManager::goBackScene() {
    switch (playing_.scene) {
    case SCENE_MAP:
        // After a first reading an ending may have become due, and it goes before the map. Asking
        // for the state also refreshes the fields that goToEndingScene uses.
        if (!ReplayFlg_ && getEndingState() != NO_ENDING) return goToEndingScene();
        return Stage::open(screens().map, false, false);
    case SCENE_CARAVAN: // a failure leaves the player on the story's screen, which has ended
        return CaravanManager::getInstance()->transitCaravanScene([] { showErrorThenTitle("タイトルに戻ります。"); });
    case SCENE_SHOP_GACHA:
    case SCENE_SHOP_SPECIAL: return Stage::open(screens().shop, playing_.scene, playing_.value, SCENE_SHOP_TOP);
    case SCENE_REPLAY: return Stage::open(screens().collectionAtStory, playing_.storyId);
    // The state is worked out first, because the story just left may have been the ending itself.
    case SCENE_ENDING: setEndingState(); return goToEndingScene();
    case SCENE_OPENING_MOVIE: return Stage::open(screens().movie, "zelkora.usm", true);
    default: return Stage::open(screens().home);
    }
}
