#pragma once

#include "manager/state_manager.h"
#include "ui/scene_type.h"

// How far the stories have been read, what is open on the map, which ending waits; and the way into
// a story and back.
class ScenarioManager : public StateManager<ScenarioManager> {
public:
    using Conditions = RecordList<ScenarioProceedInfo>;
    enum IsProceed { BRANCH = 1, CHAPTER_GOAL = 2, ENDING_1 = 3, ENDING_2 = 4, ENDING_3 = 5, CHAPTER_END = 6 };
    enum EndingState { NO_ENDING = 0, ENDING_READ = 4 }; // 1 to 3: an ending of that type is open and unread
    // The names under which the database keeps the chapter whose goal was reached last.
    static constexpr const char *kRouteAtGoal = "CurrentRouteId", *kChapterAtGoal = "CurrentChapterNo";

    void initData(bool reload, sqlite3* db = nullptr);
    void releaseData();

    // ---- current chapter ------------------------------------------------------------------------
    void initCurrentStoryData(int routeId, int chapterNo, bool keepLocks);
    void initCurrentStoryData(); // the player's, when it isn't loaded
    const RecordMap<StoryInfo>& getCurrentStoryMaster() const { return stories_; }
    const RecordMap<ScenarioInfo>& getCurrentScenarioMaster() const { return scenarios_; }
    const RecordGroups<ScenarioProceedInfo>& getCurrentOpenScenarioProceedMaster() const { return openConditions_; }
    const RecordGroups<ScenarioProceedInfo>& getCurrentCloseScenarioProceedMaster() const { return closeConditions_; }
    const RecordMap<MissionInfo>& getCurrentMissionMaster() const { return missions_; }
    StoryInfo* getCurrentStoryInfo(int storyId) const;
    ScenarioInfo* getCurrentScenarioInfo(int storyId) const;
    const Conditions* getCurrentOpenScenarioProceedInfos(int storyId) const;
    const Conditions* getCurrentCloseScenarioProceedInfos(int storyId) const;
    MissionInfo* getCurrentMissionInfo(int storyId) const;
    void getCurrentMissionInfos(int chapterNo, int routeId, RecordList<MissionInfo>* missions) const;
    MissionInfo* getMissionMasterInfo(int missionId) const;
    std::map<int, bool>& getLockDataMap() { return locked_; }
    bool getLockStatus(int storyId) const;

    // ---- routes and chapters --------------------------------------------------------------------
    const RecordMap<RouteInfo>& getRouteMaster() const { return routes_; }
    RouteInfo* getRouteInfo(int routeId) const;
    RouteInfo* getCurrentRouteInfo() const;
    int getCurrentRouteCharaId() const; // -1: unknown route
    ChapterInfo* getChapterInfo(int chapterId) const;
    ChapterInfo* getChapterInfo(int routeId, int chapterNo) const;
    ChapterInfo* getChapterInfo(ScenarioInfo* scenario) const;

    // ---- read or not ----------------------------------------------------------------------------
    bool checkAlreadyRead(int storyId) const;      // in this playthrough
    bool checkAlreadyTotalRead(int storyId) const; // in any
    bool checkAlreadyReplayRead(int storyId) const;
    void updateStoryStatus(int storyId, bool keepNow);
    void reloadStories(sqlite3* db = nullptr); // those read, from their table
    bool checkAlreadyTotalClearedCurrentChapter() const;
    void setReplayNew(const json11::Json& list);
    void setReplayNew(int storyId); // no longer new
    bool isReplayNew(int storyId) const;
    bool haveCard(int storyId) const;

    // ---- locks and order ------------------------------------------------------------------------
    bool checkScenarioClosed(int storyId) const;
    bool getPreStoryIdList(const Conditions* conditions, std::vector<int>* storyIds) const;
    ScenarioInfo* getNextScenarioInfo(int storyId) const;
    int getCurrentRegionId(bool ignoreLastRead) const;
    bool isBeforeChapterEnd() const;
    bool isGoalRead() const; // of the current chapter
    bool existsBranchToEnding(int storyId) const;

    // ---- endings --------------------------------------------------------------------------------
    void setEndingState();
    int getEndingState();
    int getEndingType();
    bool isEndingState();
    int getEndingStoryId(int type) const;
    void goToEndingScene();
    bool isClearRuvoEnd() const;

    // ---- into a story and back ------------------------------------------------------------------
    void goAdventureScene(int storyId, SCENE_TYPE scene, int value);
    void goBackScene();

    int getLastReadStoryId() const { return lastReadStoryId_; }
    void setLastReadStoryId(int storyId); // stored
    bool getGoalScenarioFlg() const { return goalScenarioFlg_; }
    void setGoalScenarioFlg(bool goal); // stored
    FIELD(int, CurrentRouteId)
    FIELD(int, CurrentChapterNo)
    FIELD(bool, ReplayFlg) // the story being played has been read before
    FIELD(int, LastRegionId)

private:
    friend class StateManager<ScenarioManager>;
    ScenarioManager() = default;

    void releaseChapter();
    void loadLocks();
    ScenarioInfo* getEndingScenario(int type) const; // the last one of the chapter
    bool isOpen(int storyId) const;
    bool isClosed(int storyId, std::map<int, bool>& known) const;
    bool buildsOn(int storyId, int requiredStoryId) const;

    RecordMap<RouteInfo> routes_;
    RecordMap<ChapterInfo> chapters_;
    RecordMap<StoryStatusData> statuses_;
    RecordMap<StoryInfo> stories_;
    RecordMap<ScenarioInfo> scenarios_;
    RecordGroups<ScenarioProceedInfo> openConditions_, closeConditions_;
    RecordMap<MissionInfo> missions_;
    std::map<int, bool> locked_;
    std::map<int, bool> replayNew_;
    int lastReadStoryId_ = 0;
    bool goalScenarioFlg_ = false;
    int endingState_ = 0, endingType_ = 0;

    struct Playing {
        int storyId = 0;
        SCENE_TYPE scene = SCENE_NONE;
        int value = 0;
    } playing_;
};
