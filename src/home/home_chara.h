#pragma once

#include "data/records/chara.h"
#include "data/records/story.h"
#include "game_ui/home_chara_setting.h"

#include <ctime>

// Who stands at home, and in which of his poses.
namespace HomeChara {

struct Resident {
    int charaId;
    int love; // chooses the stage of his lines
};

// `route` is the player's, null when unknown. Chance decides among those who are loved equally.
Resident choose(HomeCharaSetting setting, const RouteInfo* route, int chapterNo,
                const RecordMap<CharacterData>& characters);

// Those of the stage that his LOVE has reached. A character with two or three stages has none.
RecordList<HomeInfo> findPoses(const RecordList<HomeInfo>& homeMaster, Resident resident);

// A pose may be limited to a season and to hours of the day.
bool isPoseDue(const HomeInfo& pose, const std::tm& now);

// One of those that are due, by their rates; null when there is none.
HomeInfo* drawPose(const RecordList<HomeInfo>& poses, const std::tm& now);

} // namespace HomeChara
