#pragma once

#include "data/record.h"

// A balloon that visitors' hearts charge. Weak and vital pairs name a property of the visitor (1 sex,
// 2 belong type, 3 tenant, 4 visitor) and its value.
class BalloonInfo : public Record<BalloonInfo> {
    COLUMN(0, int, BalloonId)
    COLUMN(1, std::string, Caption)
    COLUMN(2, int, BalloonType) // 3 mission, 4 LOVE or RUVO, 5 event
    COLUMN(3, int, BalloonPt)
    COLUMN(4, int, CondType) // of type 4: 5 LOVE, 6 RUVO
    COLUMN(5, int, CondVal1)
    COLUMN(6, int, CondVal2)
    COLUMN(7, int, CondVal3)
    COLUMN(8, int, TimeLimit)
    COLUMN(9, int, WeakType1)
    COLUMN(10, int, WeakVal1)
    COLUMN(11, int, WeakType2)
    COLUMN(12, int, WeakVal2)
    COLUMN(13, int, WeakType3)
    COLUMN(14, int, WeakVal3)
    COLUMN(15, int, VitalType1)
    COLUMN(16, int, VitalVal1)
    COLUMN(17, int, VitalType2)
    COLUMN(18, int, VitalVal2)
    COLUMN(19, int, VitalType3)
    COLUMN(20, int, VitalVal3)
};

// What a number of matched weak points (cond) adds, in per cent.
class BalloonCorrectionInfo : public Record<BalloonCorrectionInfo> {
    COLUMN(0, int, Type)
    COLUMN(1, int, Cond)
    COLUMN(2, int, Val)
};

// A balloon of the player.
class BalloonData : public Record<BalloonData> {
public:
    // One that has arrived waits for the player's choice.
    enum BalloonStatus { CHARGING = 1, ARRIVED = 2, HELD = 3 };

    COLUMN(0, int, BalloonId)
    COLUMN(1, int, Status)
    COLUMN(2, int, SortOrder)
    COLUMN(3, int, BalloonPtGoal)
    COLUMN(4, int, BalloonPt)
    COLUMN(5, int, TimeLeft)
    COLUMN(6, int64_t, TimeLimit) // when it ends, 0 for never
};

class BalloonItemData : public Record<BalloonItemData> {
    COLUMN(0, int, ItemType)
    COLUMN(1, int, ItemId)
    COLUMN(2, int, ItemCnt)
    COLUMN(3, int, OverCnt)
};

// From how many points on the chance game changes the parameter by how much.
class LoveRuvoChanceInfo : public Record<LoveRuvoChanceInfo> {
public:
    enum PARAM_TYPE { LOVE = 1, RUVO = 2 };

    COLUMN(0, int, CharaId)
    COLUMN(1, PARAM_TYPE, ParamType)
    COLUMN(2, int, ChancePt)
    COLUMN(3, int, AddVal)
};
