#pragma once

#include "data/record.h"

class VisitorInfo : public Record<VisitorInfo> {
    COLUMN(0, int, VisitorId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, int, RarityType)
    COLUMN(4, int, VisitorType) // 1 common, 2 of a tenant, 3 bonus, 4 a character's figure
    COLUMN(5, int, CharaId)
    COLUMN(6, int, Exp)
    COLUMN(7, int, Charin)
    COLUMN(8, int, Sex)
    COLUMN(9, int, BelongType)
    COLUMN(10, int, BalloonPt)
    COLUMN(11, int, LevelUpId)
    COLUMN(12, int, TenantId)
};

// A fan level; exp is where it is reached.
class VisitorLevelInfo : public Record<VisitorLevelInfo> {
    COLUMN(0, int, LevelupId)
    COLUMN(1, int, Level)
    COLUMN(2, int, Exp)
    COLUMN(3, int, Coin)
    COLUMN(4, int, BalloonPt)
    COLUMN(5, int, BonusCharin)
};

class VisitorLevelRewardInfo : public Record<VisitorLevelRewardInfo> {
    COLUMN(0, int, VisitorId)
    COLUMN(1, int, Level)
    COLUMN(2, int, Cond)
    COLUMN(3, int, RewardId)
};

// When and where a visitor comes. Story ids are joined by "_"; equal dates mean always.
class VisitorAppearInfo : public Record<VisitorAppearInfo> {
    COLUMN(0, int, ApperId)
    COLUMN(1, int, VisitorId)
    COLUMN(2, int, ChapterNo)
    COLUMN(3, int, RouteId)
    COLUMN(4, std::string, StartStoryId)
    COLUMN(5, std::string, EndStoryId)
    COLUMN(6, int, BelongType) // 0 is everywhere
    COLUMN(7, std::string, StartDt)
    COLUMN(8, std::string, EndDt)
    COLUMN(9, int, AppearanceRate)
    COLUMN(10, int, RemarkId)
    COLUMN(11, int, DropId)
};

class DropInfo : public Record<DropInfo> {
    COLUMN(0, int, DropId)
    COLUMN(1, int, Seq)
    COLUMN(2, int, DropType)
    COLUMN(3, int, ItemType)
    COLUMN(4, int, ItemId)
    COLUMN(5, int, Num)
    COLUMN(6, int, Rate)
    COLUMN(7, int, DropCondId)
};

class DropCondInfo : public Record<DropCondInfo> {
    COLUMN(0, int, DropCondId)
    COLUMN(1, int, Seq)
    COLUMN(2, int, OpeGroup)
    COLUMN(3, int, CondType)
    COLUMN(4, int, CondVal1)
    COLUMN(5, int, CondVal2)
    COLUMN(6, int, CondVal3)
};

// A line of a visitor.
class RemarkInfo : public Record<RemarkInfo> {
    COLUMN(0, int, RemarkId)
    COLUMN(1, int, Seq)
    COLUMN(2, std::string, Message)
    COLUMN(3, std::string, RemarkVoiceFile)
    COLUMN(4, int, TimingType)
    COLUMN(5, int, CharaId)
    COLUMN(6, int, Rate)
};

class TributeInfo : public Record<TributeInfo> {
    COLUMN(0, int, TributeId)
    COLUMN(1, int, VisitCnt)
    COLUMN(2, int, Seq)
    COLUMN(3, std::string, Name)
    COLUMN(4, int, ItemType)
    COLUMN(5, int, ItemId)
    COLUMN(6, int, ItemNum)
};

// A visitor the player has met.
class VisitorData : public Record<VisitorData> {
    COLUMN(0, int, VisitorId)
    COLUMN(1, int, CollectCnt)
    COLUMN(2, bool, IsNew)
    COLUMN(3, int, Level)
    COLUMN(4, int, MaxLevel)
    COLUMN(5, int, Exp)
    FIELD(int, NextExp) // of the next level; kept in memory only
};
