#pragma once

#include "manager/state_manager.h"
#include "rules/condition.h"

// Evaluates the conditions in the master data against the player's state, and words them for the player.
class ConditionManager : public StateManager<ConditionManager> {
public:
    void initData(bool reload);
    void releaseData();

    bool check(int condType, int condVal1, int condVal2, int condVal3) const;

    // A condition with another expose flag counts as met.
    bool checkScenarioProceed(ScenarioProceedInfo* condition, int exposeFlg) const;
    bool checkScenarioProceed(const RecordList<ScenarioProceedInfo>* conditions, int exposeFlg) const;
    // As if this story were unread.
    bool checkScenarioProceed_excludeLastReadStory(const RecordList<ScenarioProceedInfo>* conditions,
                                                   int storyId) const;
    bool checkDrop(DropCondInfo* condition) const;
    bool checkDrop(const RecordList<DropCondInfo>* conditions) const;
    bool checkMissionClear(MissionClearInfo* condition) const;
    bool checkMissionClear(const RecordList<MissionClearInfo>* conditions) const;

    const RecordList<SaleConditionInfo>* getSaleConditionInfos(ShopItemInfo* shopItem);
    std::vector<RecordList<SaleConditionInfo>> getOpeGroupSaleCondInfos(ShopItemInfo* shopItem);
    bool checkSaleCondition(ShopItemInfo* shopItem);

    std::string getCondtionStr(ShopItemInfo* shopItem);
    std::string getCondtionStr(int condType, int condVal1, int condVal2, int condVal3) const;
    std::string getCondtionStr(const RecordList<SaleConditionInfo>* conditions, const std::string& separator) const;
    // The route as captions name it: "プロローグ", a character, "共通" or a side.
    std::string getCCName(int chapterNo, int routeId) const;

private:
    friend class StateManager<ConditionManager>;
    ConditionManager() = default;

    int saleShopId_ = -1; // whose conditions are held
    RecordGroups<SaleConditionInfo> saleConditions_;
};
