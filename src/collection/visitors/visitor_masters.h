#pragma once

#include "data/records.h"

#include <map>
#include <string>

// What the pages of the visitor book share. The scene owns it.
struct VisitorMasters {
    RecordMap<VisitorInfo> visitors;
    RecordGroups<VisitorLevelInfo> levels;  // by level-up id
    RecordGroups<CharaViewInfo> charaViews; // by character: the looks that the player knows, never none
    std::map<int, int> collected;           // visits by visitor, of those who have come
};
