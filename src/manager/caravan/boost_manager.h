#pragma once

#include "manager/state_manager.h"

// What the placed decorations and the caravan's level add to every visit, in percent.
class BoostManager : public StateManager<BoostManager> {
public:
    void initData(bool reload, sqlite3* db = nullptr);
    void releaseData();

    int getBoostTypeVal(int type, int condVal) const; // condVal 0: whatever it is
    std::string getBoostTypeStr(int type, int visitorId) const;
    const RecordList<BoostData>& getSettingDecoBoostList() const { return boosts_; }
    const std::map<int, int>& getVisitorAppearRateBonus() const { return appearRates_; } // by visitor

    FIELD(int, BoostTypeCnt) // lines to list
    FIELD(int, CharinBonus)
    FIELD(int, ExpBonus)
    FIELD(int, BalloonPtBonus)
    FIELD(int, VisitorAppearTimeBonus)

private:
    friend class StateManager<BoostManager>;
    BoostManager() = default;

    RecordList<BoostData> boosts_;
    std::map<int, int> appearRates_;
    int levelCharinBonus_ = 0;
};
