#pragma once

#include "manager/state_manager.h"
#include "manager/types.h"
#include "rules/limit.h"

#include <deque>
#include <list>

class Node;

// The seven characters: LOVE and RUVO within the limits of the chapter, looks, conquest, missions and
// the LOVE x RUVO chance.
class ChartManager : public StateManager<ChartManager> {
public:
    enum ChartConquestState { NOT_CONQUERED = 1, ENDING_PLAYS = 2, BEING_CONQUERED = 3 };
    enum MissionStatus { OPEN = 0, CLEARED = 1, FAILED = 2, CLEARED_BY_JEM = 3 };
    enum MissionEffect { MISSION_STARTS = 0, MISSION_CLEARED = 1 };
    using MissionMap = RecordMap<MissionInfo>;

    void initData(bool reload, sqlite3* db = nullptr);
    void releaseData();

    // ---- LOVE and RUVO --------------------------------------------------------------------------
    ParamControlInfo* getParamControlInfo(int charaId, int chapterNo, int paramType) const;
    int getMaxLovePt(int charaId) const;
    int getMinRuvoPt(int charaId) const;
    // Give what was really added.
    int addLovePt(int charaId, int add, int64_t itemUseTime);
    int addRuvoPt(int charaId, int add, int64_t itemUseTime);
    void updateCharacterData(int charaId, int lovePt, int ruvoPt, int maxLovePt, int minRuvoPt);
    // Give the change; stored only with a time.
    int setLovePt(int charaId, int value, int64_t itemUseTime);
    int setRuvoPt(int charaId, int value, int64_t itemUseTime);
    // Give the changed record, which is not stored; null for an unknown character.
    CharacterData* setMaxLovePt(int charaId, int value) const;
    CharacterData* setMinRuvoPt(int charaId, int value) const;

    // ---- looks ----------------------------------------------------------------------------------
    CharaViewInfo* getCharaViewInfo(int charaViewId) const;
    int getAppearedViewId(int charaId, bool total) const; // total: in any playthrough; -1: none
    int getEarlytAppearedViewId(int charaId) const;
    bool isFirstAppeared(int charaId, bool byCard) const;
    int getChangedCharaId(int charaId, int direction) const;
    bool canChangeCharaInDetail() const;

    // ---- conquest -------------------------------------------------------------------------------
    ChartConquestState getConquestState(int charaId, sqlite3* db = nullptr) const;
    int getFirstCharaIdAbleToConquest() const;
    void getEndingScenarioMap(ScenarioInfo* scenario, RecordMap<ScenarioInfo>* endings) const;
    ScenarioInfo* getEndingScenario(const RecordMap<ScenarioInfo>& endings, int isProceed) const;
    // Without a map the character's missions are read.
    int getConquestPt(int charaId, const MissionMap* missions = nullptr) const;
    bool isGotoLoveEnd(int charaId, const MissionMap* missions, ScenarioInfo* scenario) const;
    float getConquestPer(int charaId, const MissionMap* missions = nullptr) const;

    // ---- missions -------------------------------------------------------------------------------
    const MissionMap& getMissionMaster() const { return missions_; }
    MissionStatusInfo* getMissionStatus(int missionId) const;
    RecordMap<MissionStatusInfo> getMissionStatusList() const { return statuses_; }
    bool isClearedMission(int missionId) const;
    int64_t getMissionTimeLeft(int64_t secondsLeft) const; // what was told with the list, by now
    bool canClearMissionWithJem(MissionStatusInfo* status) const;
    int checkStartMissionId(int storyId) const;
    void setMissionInfoList(const json11::Json& reply);                     // every reply that has "missionList"
    std::list<int> checkClearMissionIds(const std::vector<int>& condTypes); // just cleared; each is told once
    void forgetClearedMissions() { justCleared_.clear(); }                  // none of them is told
    bool checkClearVisitorMission(int visitorId, int level, int collectCnt, int totalCollectCnt) const;
    void missionListReceived(); // the times left count from now

    // Banners over the running scene, one after another. A list that comes while another one plays waits.
    void playMissionEffect(int type, int missionId, Callback callback);
    void playMissionStartEffect(int missionId, Callback callback);
    void playMissionClearEffect(int missionId, Callback callback);
    void beginPlayMissionClearEffect(const std::list<int>& missionIds, Callback callback);

    // ---- LOVE x RUVO chance ---------------------------------------------------------------------
    void loadLoveRuvoChanceCharaIdList();
    std::list<int> getLoveRuvoChanceCharaIdList() const { return chances_; }
    bool isLoveRuvoChance() const { return !chances_.empty(); }
    void finishLoveRuvoChance(int charaId);
    void startLoveRuvoChance(Node* homeScene);
    Callback createNoCancelCallback();

private:
    friend class StateManager<ChartManager>;
    ChartManager() = default;

    struct Banners {
        std::list<int> missionIds;
        Callback callback;
    };
    struct BannerStage;

    void loadMissions(sqlite3* db); // of the character of the player's route
    const RecordList<MissionClearInfo>* getClearInfos(int missionId) const;
    const MissionMap& getMissionsOf(int charaId) const;
    void playNextBanner();
    void askAboutChance();
    void declineChance(int charaId);

    RecordList<ParamControlInfo> limitRows_;
    std::vector<rules::ParamLimit> limits_; // the same, as the rules take them
    RecordMap<CharaViewInfo> views_;
    MissionMap missions_;
    mutable std::map<int, MissionMap> missionsByChara_; // read when first asked for
    RecordGroups<MissionClearInfo> clearConditions_;
    RecordMap<MissionStatusInfo> statuses_;
    std::vector<int> justCleared_;
    std::deque<Banners> banners_;
    bool bannerPlays_ = false;
    std::list<int> chances_;
    int64_t missionListRecvTime_ = 0; // seconds
};
