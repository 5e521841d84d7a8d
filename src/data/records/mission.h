/*
 * Holds rows about missions, their clear conditions and states, album pictures and events.
 * readRecord fills each record by position: the number in COLUMN is the index in the row, so it
 * must match the order in which a statement returns its columns. The order of the lines here
 * doesn't matter.
 */
#pragma once

#include "data/record.h"

class MissionInfo : public Record<MissionInfo> {
    COLUMN(0, int, MissionId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, int, ChapterNo)
    COLUMN(4, int, RouteId)
    COLUMN(5, int, StoryId)
    COLUMN(6, int, CharaId)
    COLUMN(7, std::string, StartDt)
    COLUMN(8, std::string, EndDt)
    COLUMN(9, int, ClearCondId)
    COLUMN(10, int, ConquestPt)
    COLUMN(11, int, RewardId)
};

// One condition that clears a mission. Here the type comes before the group.
class MissionClearInfo : public Record<MissionClearInfo> {
    // SaleConditionInfo has the group at 3 and the type at 4, so numbers can't be carried over
    // between the two.
    COLUMN(0, int, ClearCondId)
    COLUMN(1, int, Seq)
    COLUMN(2, int, CondType)
    COLUMN(3, int, OpeGroup)
    COLUMN(4, int, CondVal1)
    COLUMN(5, int, CondVal2)
    COLUMN(6, int, CondVal3)
};

class MissionStatusInfo : public Record<MissionStatusInfo> {
    COLUMN(0, int, MissionId)
    COLUMN(1, int, Status)
    COLUMN(2, int, VisitorId)
    COLUMN(3, int, BeforeCnt)
    COLUMN(4, int, TimeLeft)
};

// A picture of the album, in diffCount variants.
class StillInfo : public Record<StillInfo> {
    // No completeRow divides the scales, as CaravanPlaceInfo does: a MaxScale of 150 stays 150 and
    // means 1.5 times the covering scale.
    COLUMN(0, int, StillId)
    COLUMN(1, int, CharaId)
    COLUMN(2, int, StillNo)
    COLUMN(3, int, StillCode)
    COLUMN(4, int, DiffCount)
    COLUMN(5, int, BelongType)
    COLUMN(6, int, StoryId)
    COLUMN(7, int, InitPosX)
    COLUMN(8, int, InitPosY)
    COLUMN(9, int, MaxScale) // per cent of the scale at which the picture covers the view
    COLUMN(10, int, InitScale)
    COLUMN(11, std::string, ThumbnailFileName)
    COLUMN(12, std::string, SceneName)
    COLUMN(13, std::string, Description)
};

class EventInfo : public Record<EventInfo> {
    // Both times stay texts as stored; nothing here parses them.
    COLUMN(0, int, EventId)
    COLUMN(1, std::string, EventName)
    COLUMN(2, std::string, Caption)
    COLUMN(3, std::string, BoardImgFile)
    COLUMN(4, std::string, EventStartTime)
    COLUMN(5, std::string, EventEndTime)
};
