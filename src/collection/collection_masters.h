#pragma once

#include "data/records.h"

// The master data that the collection's pages share, by id. The scene owns it.
struct CollectionMasters {
    RecordMap<StoryInfo> stories;
    RecordMap<ScenarioInfo> scenarios;
    RecordMap<RegionInfo> regions;
    RecordMap<MapInfo> places;
    RecordMap<GachaInfo> gachas;
    RecordGroups<GachaPrizeInfo> gachaPrizes;
    RecordMap<TopicCardInfo> cards;
    RecordMap<EventInfo> events;
    RecordMap<CharaInfo> charas;
    RecordMap<CharaViewInfo> charaViews;
    RecordGroups<StillInfo> mainStills, eventStills; // by character; 0 for those of nobody
};
