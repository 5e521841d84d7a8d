#pragma once

#include "data/record.h"
#include "rules/chapter.h"

// A story; its character is that of its chara view.
class StoryInfo : public Record<StoryInfo> {
    COLUMN(0, int, StoryId)
    COLUMN(1, std::string, Name)
    COLUMN(2, int, StoryType) // 1 and 3 main stories, 2, 4 and 5 event stories
    COLUMN(3, int, RouteId)
    COLUMN(4, int, CharaId)
    COLUMN(5, int, CharaViewId)
    COLUMN(6, bool, IsStill)
    COLUMN(7, bool, IsVoice)
    COLUMN(8, int, TextVolume)
    COLUMN(9, std::string, ScriptCode)
};

// A story's node in the chart of its route and chapter.
class ScenarioInfo : public Record<ScenarioInfo> {
public:
    // A story's id tells its chapter; the stored one counts only for nodes without a story.
    virtual int getChapterNo() const { return getStoryId() > 0 ? getStoryId() / 100 % 100 : chapterNo_; }
    virtual void setChapterNo(int chapterNo) { chapterNo_ = chapterNo; }
    int& at(At<0>) { return chapterNo_; }
    COLUMN(1, int, RouteId)
    COLUMN(2, int, EpisodeId)
    COLUMN(3, int, StoryId)
    COLUMN(4, int, RegionId)
    COLUMN(5, int, PlaceId)
    COLUMN(6, int, IconId)
    COLUMN(7, int, IsProceed) // 1 branch, 2 goal, 3 to 5 endings, 6 the chapter's end
    COLUMN(8, int, NextRouteId)
    COLUMN(9, int, SubscriptionVal) // price in charin
    COLUMN(10, int, IndexX)
    COLUMN(11, int, IndexY)
    COLUMN(12, int, MissionId)
    COLUMN(13, int, IsMapChange)
    COLUMN(14, int, CaravanPosId)

    bool isEnding() const { return getChapterNo() == rules::kEndingChapter; }

private:
    int chapterNo_ = 0;
};

// One condition that opens or closes a story.
class ScenarioProceedInfo : public Record<ScenarioProceedInfo> {
    COLUMN(0, int, StoryId)
    COLUMN(1, int, SwitchType) // 1 opens, 2 closes
    COLUMN(2, int, Seq)
    COLUMN(3, int, OpeGroup)
    COLUMN(4, int, CondType)
    COLUMN(5, int, CondVal1)
    COLUMN(6, int, CondVal2)
    COLUMN(7, int, CondVal3)
    COLUMN(8, int, ExposeFlg)
};

class RouteInfo : public Record<RouteInfo> {
    COLUMN(0, int, RouteId)
    COLUMN(1, std::string, RouteName)
    COLUMN(2, int, BelongType)
    COLUMN(3, int, CharaId)
};

class ChapterInfo : public Record<ChapterInfo> {
    COLUMN(0, int, ChapterId)
    COLUMN(1, int, ChapterNo)
    COLUMN(2, int, RouteId)
    COLUMN(3, std::string, ChapterName)
    COLUMN(4, int, RegionId)
};

// A region of the map.
class RegionInfo : public Record<RegionInfo> {
    COLUMN(0, int, RegionId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, RegionImgFile)
    COLUMN(3, std::string, WordImgFile)
    COLUMN(4, int, RegionGroup)
    COLUMN(5, int, RegionPriority)
};

// A place on the map, in pixels of its picture.
class MapInfo : public Record<MapInfo> {
    COLUMN(0, int, RegionId)
    COLUMN(1, int, PlaceId)
    COLUMN(2, std::string, Name)
    COLUMN(3, int, PosX)
    COLUMN(4, int, PosY)
};

// A story that was read in any playthrough; the flag tells whether in this one.
class StoryStatusData : public Record<StoryStatusData> {
    COLUMN(0, int, StoryId)
    COLUMN(1, bool, NowFlg)
};

// A choice once taken; the flag tells whether it was the last of its group.
class ChoiceData : public Record<ChoiceData> {
    COLUMN(0, int, ChoiceId)
    COLUMN(1, bool, IsLast)
};
