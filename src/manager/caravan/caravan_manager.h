#pragma once

#include "engine/base/types.h"
#include "manager/state_manager.h"
#include "manager/types.h"

#include <array>
#include <set>

class CaravanReport;
class Node;

// A visitor on screen who may have dropped something for the player.
class DroppingVisitor {
public:
    virtual ~DroppingVisitor(); // the caravan forgets one who is gone
    virtual int getVisitorId() const = 0;
    virtual DropInfo* getDropInfo() const = 0; // null: nothing
};

// The caravan: its level and look, tenants and decorations, who is in it, and what the server has yet
// to hear about. One caravan or balloon report is under way at a time (`callingFlg`).
class CaravanManager : public StateManager<CaravanManager> {
public:
    using CountMap = std::map<int, int>; // by visitor id
    static constexpr int kTenantSlots = 6;

    void initData(bool reload);
    void releaseData();
    // The account is another one now: nothing of the old visitors may be reported for it.
    void forgetCollectData();

    // ---- level and look -------------------------------------------------------------------------
    int getNextLevelExp() const; // between this level and the next; -1 at the top
    int getCurrentExp() const;   // since this level began
    float getExpRate() const;    // percent
    bool checkLevelUp(int addExp) const;
    int getPendingLevel() const { return pendingLevel_; } // announced, and yet to be shown
    void levelUpCaravan();                                // applies what the last report announced
    CaravanExtendInfo* getCaravanInfo(int extensionId) const;
    int getTenantCapacity() const;
    bool checkExtendCaravan(int filledSlots) const;
    bool extendCaravan(CaravanExtendInfo* extension); // null: by one slot
    const RecordMap<CaravanPositionInfo>& getCurrentCaravanPositionMap() const { return positions_; }
    const RecordList<PokkelRemarkInfo>& getPokkelRemarkMaster() const { return remarks_; }

    FIELD(RefPtr<CaravanInfo>, CurrentCaravanInfo)
    FIELD(RefPtr<CaravanInfo>, NextCaravanInfo) // null at the top level
    FIELD(RefPtr<CaravanExtendInfo>, CurrentCaravanExtendInfo)
    FIELD(RefPtr<CaravanPlaceInfo>, CurrentCaravanPlaceInfo)
    FIELD(int, CurrentCaravanPosId)
    FIELD(int, CurrentTenantCapa, 1) // slots the caravan has; the id of its extension
    FIELD(bool, LevelUpFlg)

    // ---- timers ---------------------------------------------------------------------------------
    int getGameEnvValue(GAME_ENV_TYPE type) const;
    float getVisitInterval() const;
    float getFeverVisitInterval() const;
    float getOutCaravanVisitInterval() const;  // at least a second
    int getInitialPlacementCustNumber() const; // who came while nobody looked
    bool getFever() const { return fever_; }
    void setFever(bool fever);
    void adjustFeverTime(float dt);
    float getRemainingFeverTime() const;
    FIELD(bool, FeverUnique)

    // ---- tenants: six slots, numbered from 0 ----------------------------------------------------
    int getSettingTenantId(int slot) const;
    int getSettingIndex(int tenantId) const; // -1: not placed
    int getSettingTenantCnt() const;
    bool isSettingTenant(int tenantId) const { return getSettingIndex(tenantId) >= 0; }
    int getTempTenantId(int slot) const;
    void setTempTenantPositionId(int slot);
    void changeTempTenantPositionId(int slot);
    void updateSettingTenantPosition(bool commit); // false: the edited arrangement is given up
    void setTenantPosition(int slot, Vec2 position);

    // ---- decorations in front of the caravan ----------------------------------------------------
    const std::vector<int>& getSettingDecoIdList() const { return decoIds_; }
    const std::vector<float>& getSettingDecoPositionList() const { return decoPositions_; }
    float getSettingDecoPosition(int index) const;
    int getSettingDecoCount(int decoId) const;
    bool canSetDeco(int decoId) const;
    bool canSetDeco() const;
    void setDeco(int decoId, float x);
    void setDecoPosition(int index, float x);
    void removeDeco(int index);
    void updateSettingDecoPosition(bool commit);
    bool areDecosUnconfirmed() const { return decoIds_ != backupDecoIds_ || decoPositions_ != backupDecoPositions_; }
    void reloadLayout(); // tenants and decorations, from their tables

    // What the layout editor has selected.
    FIELD(int, TargetTenantId)
    FIELD(int, TargetDecoId)
    FIELD(int, TargetPositionId)
    FIELD(bool, BackCaravanFlg)

    // ---- tutorial -------------------------------------------------------------------------------
    bool getIsTutorialStep(TUTORIAL_STEP step); // done
    void setTutorialStepFlg(TUTORIAL_STEP step, bool done);
    int getTutorialSubStep(TUTORIAL_STEP step) const;
    void setTutorialSubStep(TUTORIAL_STEP step, int subStep);

    // ---- visitors: walking about (appeared), being served (collecting), served (collected) ------
    void initCustNumber();
    int getNowCustNumber() const { return nowCustNumber_; }
    int getMaxCustNumber() const { return maxCustNumber_; }
    void addCustNumber() { ++nowCustNumber_; }
    void subCustNumber() { --nowCustNumber_; }

    void addAppeardVisitor(int visitorId);
    void addCollectingVisitor(int visitorId);
    void addCollectedVisitor(int visitorId);
    void removeVisitor(int visitorId);
    void addUniqueVisitor(int charaId);
    void subUniqueVisitor(int charaId);
    void addBonusVisitor(int visitorId);
    void subBonusVisitor(int visitorId);
    bool existVisitor(int id, bool byChara) const;
    int getAppeardVisitorCnt(int visitorId) const;
    int getCollectingVisitorCnt(int visitorId) const;
    int getCollectedVisitorCnt(int visitorId) const;
    CountMap& getAppeardVisitorCntMap() { return appeared_; }
    CountMap& getCollectingVisitorCntMap() { return collecting_; }
    CountMap& getCollectedVisitorCntMap() { return collected_; }

    bool isCollected(int visitorId) const { return getVisitorData(visitorId) != nullptr; }
    VisitorData* getVisitorData(int visitorId) const;
    RecordMap<VisitorData>& getVisitorDataMap() { return visitors_; }
    bool isFirstCollect(int visitorId) const;
    bool existNewVisitor() const;
    int getCollectCnt(int visitorId) const;        // 0: of all together
    bool doesVisitorLevelUp(VisitorInfo* visitor); // one more visit
    int getNeedVisitorLevelUpExp(VisitorInfo* visitor) const;
    bool isVisitorBonusUp(VisitorInfo* visitor, int level);
    bool doesClearVisitorMission(VisitorInfo* visitor, bool levelUp) const;

    DroppingVisitor* getDropVisitor() const { return dropVisitor_; }
    void setDropVisitor(DroppingVisitor* visitor); // the drop goes with the next report
    FIELD(int, LevelUpVisitorId)
    FIELD(int, CollectCharinCnt) // since the last report
    FIELD(int, RecollectCharinCnt)

    // ---- reports --------------------------------------------------------------------------------
    bool existCollectData() const;
    void addUnreportedCharin(); // to a wallet that the server has told
    // "12_3,15_1": visitor 12 three times, visitor 15 once.
    static std::string createVisitorCntInfoStr(const CountMap& counts);
    static void getVisitorDataFromUserDef(CountMap& counts, const char* key);
    void saveCollectData();
    void saveCollectingData();

    // When the server can't be asked, the player is told and `onFailure` makes the screen usable again. It may
    // come after that screen has gone.
    void transitCaravanScene(std::function<void()> onFailure = nullptr);
    void transitHomeScene();
    void callAddBalloonPtAndCollectvisitorAPI(Callback callback, Node* loadingLayer);
    void callCollectNewVisitorAPI(int visitorId, Callback callback, Node* loadingLayer);

    // Sends first a report that was never answered, if there is one, then the one made, unless that is null.
    // One that the server refuses a second time is given up. Without `failed` the player is never told: `done`
    // comes in any case, and the first refusal is the last.
    using ReportMaker = std::function<CaravanReport*()>;
    using ReportFailed = std::function<void(const std::string& message, long subCode)>;
    void report(ReportMaker make, Callback done, ReportFailed failed);

    FIELD(bool, SpecialProcessing) // the caravan plays something that nothing may interrupt
    FIELD(bool, CallingFlg)
    int64_t getCallAPITime() const { return callAPITime_; }

private:
    friend class StateManager<CaravanManager>;
    friend class DroppingVisitor;
    CaravanManager() = default;

    void loadLeftoverVisits();
    void takeLevel(int level);
    void takeExtension(int id);
    void enterCaravan(const json11::Json& reply);
    CaravanReport* makeVisitReport();
    void sendNextReport(ReportMaker make, Callback done, ReportFailed failed);
    void handOver(const CaravanReport* request);
    void takeReportReply(const json11::Json& reply, bool ofVisits);
    void takeLevelReply(const json11::Json& reply, bool ofVisits);
    void takeVisitorList(const json11::Json& list);

    RecordMap<CaravanExtendInfo> extensions_;
    RecordMap<CaravanPlaceInfo> places_;
    RecordMap<GameEnvInfo> gameEnv_;
    RecordMap<VisitorData> visitors_;
    RecordList<PokkelRemarkInfo> remarks_;
    RecordMap<CaravanPositionInfo> positions_;
    CountMap appeared_, collecting_, collected_;
    std::set<int> uniqueVisitors_, bonusVisitors_; // by character, by visitor
    DroppingVisitor* dropVisitor_ = nullptr;
    bool dropReported_ = false;

    std::array<int, kTenantSlots> tenantIds_{}, tempTenantIds_{};
    std::array<Vec2, kTenantSlots> tenantPositions_;
    std::vector<int> decoIds_, backupDecoIds_;
    std::vector<float> decoPositions_, backupDecoPositions_;

    std::set<TUTORIAL_STEP> tutorialSteps_; // known to be done
    std::map<int, int> tutorialSubSteps_;   // by step
    bool fever_ = false;
    float feverTime_ = 0;
    int pendingLevel_ = 0, pendingExp_ = 0;
    int nowCustNumber_ = 0, maxCustNumber_ = 0;
    int64_t callAPITime_ = 0;
};
