/*
 * Settles who stands at home and how. choose gives the character together with the love value that
 * counts for him, findPoses keeps his poses for the stage which that love has reached, and
 * drawPose picks by weight among those due at the given time. The functions keep nothing between
 * calls: master data, characters and clock are passed in, and chance enters only through ties and
 * the final draw.
 */
#include "home/home_chara.h"

#include "engine/base/clock.h"
#include "manager/state_manager.h"

#include <cstdlib>
#include <optional>

namespace HomeChara {

// ---- who --------------------------------------------------------------------------------------------------------

namespace {

// Pokkel at 0 is the one to beat, so he stays while nobody has love above 0. A tie is settled by a
// coin at the moment it is met: of three equals the first and second end with a chance of 1/4, the
// third with 1/2.
Resident findMostLoved(const RecordMap<CharacterData>& characters) {
    Resident best{HomeCharaSetting::kPokkel, 0};
    for (const auto& [charaId, character] : characters) {
        const int love = character->getLovePt();
        const bool winsTie = love == best.love && love != 0 && Chance::arc4random() % 2 == 0;
        if (love > best.love || winsTie) best = {charaId, love};
    }
    return best;
}

Resident withOwnLove(int charaId, const RecordMap<CharacterData>& characters) {
    const CharacterData* character = findRecord(characters, charaId);
    return {charaId, character ? character->getLovePt() : 0};
}

} // namespace

Resident choose(HomeCharaSetting setting, const RouteInfo* route, int chapterNo,
                const RecordMap<CharacterData>& characters) {
    const bool followsRoute = setting.charaId == HomeCharaSetting::kOfTheRoute;
    if (!followsRoute && setting.charaId != HomeCharaSetting::kMostLoved) {
        if (setting.loveVal == HomeCharaSetting::kOwnLove) return withOwnLove(setting.charaId, characters);
        return {setting.charaId, setting.loveVal};
    }
    if (!route) return withOwnLove(setting.charaId, characters);
    if (followsRoute && route->getCharaId() >= 1) return withOwnLove(route->getCharaId(), characters);
    if (followsRoute && chapterNo == 0) return {HomeCharaSetting::kHeroine, 0};
    // Reached by the most-loved setting, and by the route setting when the route has no character
    // and the chapter is not 0.
    return findMostLoved(characters);
}

RecordList<HomeInfo> findPoses(const RecordList<HomeInfo>& homeMaster, Resident resident) {
    const std::vector<int> stages = findLoveStages(homeMaster, resident.charaId);
    // The stages must ascend, so that exactly one holds. With 0, 30, 60 and 100, a love of 75
    // takes the poses marked 60, and 100 already takes those marked 100.
    const auto isOfHisStage = [&](const HomeInfo& pose) {
        if (stages.size() != kMostLoveStages) return stages.size() == 1;
        const int love = resident.love;
        if (pose.getLoveVal() == stages[3]) return love >= stages[3];
        if (pose.getLoveVal() == stages[2]) return love >= stages[2] && love < stages[3];
        if (pose.getLoveVal() == stages[1]) return love >= stages[1] && love < stages[2];
        return love < stages[1];
    };
    RecordList<HomeInfo> poses;
    for (const auto& pose : homeMaster) {
        if (pose->getCharaId() == resident.charaId && isOfHisStage(*pose)) poses.push_back(pose);
    }
    return poses;
}

// ---- when -------------------------------------------------------------------------------------------------------

namespace {

// Dates are written as MMDD and times as HHMM, so that they compare as numbers.
struct Window {
    int start;
    int end;

    bool contains(int value) const { return value >= start && value <= end; }
    bool containsWrapping(int value) const { return value >= start || value <= end; }
};

std::optional<Window> readWindow(const std::string& start, const std::string& end) {
    if (start.empty() || end.empty()) return std::nullopt;
    return Window{std::atoi(start.c_str()), std::atoi(end.c_str())};
}

int hourOf(int time) { return time / 100; }
int monthOf(int date) { return date / 100; }

// Hours that end in the hour in which they start count as running over midnight.
bool isWithinHours(Window hours, int time) {
    if (hourOf(hours.start) < 0) return false;
    // From 2200 to 500, both 2300 (past the start) and 300 (before the end) are within.
    return hourOf(hours.start) < hourOf(hours.end) ? hours.contains(time) : hours.containsWrapping(time);
}

// The hours tell when the season begins on its first day and ends on its last. Without them it is over when its
// last day begins.
bool isWithinSeason(Window days, std::optional<Window> hours, int date, int time) {
    if (date == days.start && date == days.end) return hours && hours->contains(time);
    if (date == days.start) return !hours || time >= hours->start;
    if (date == days.end) return hours && time <= hours->end;
    // The first and last day are settled above, so the hours play no part here. A season from 1220
    // to 105 wraps round New Year and holds 1225 and 103.
    return days.end < days.start ? days.containsWrapping(date) : days.contains(date);
}

} // namespace

bool isPoseDue(const HomeInfo& pose, const std::tm& now) {
    const int date = (now.tm_mon + 1) * 100 + now.tm_mday, time = now.tm_hour * 100 + now.tm_min;
    const auto days = readWindow(pose.getDateSt(), pose.getDateEd());
    const auto hours = readWindow(pose.getTimeSt(), pose.getTimeEd());
    // A start below 100 has no month and means no season, which leaves the hours as a daily limit.
    if (days && monthOf(days->start) >= 1) return isWithinSeason(*days, hours, date, time);
    return !hours || isWithinHours(*hours, time);
}

HomeInfo* drawPose(const RecordList<HomeInfo>& poses, const std::tm& now) {
    std::vector<HomeInfo*> due;
    long allRates = 0;
    for (const auto& pose : poses) {
        if (!isPoseDue(*pose, now)) continue;
        due.push_back(pose);
        allRates += pose->getRate();
    }
    // Also keeps the modulo below from dividing by zero when nothing is due.
    if (allRates <= 0) return nullptr;
    // With rates 50, 30 and 20, a draw of 60 falls to 10 and then to -20, so the second pose is
    // taken.
    long drawn = Chance::lrand48() % allRates;
    for (HomeInfo* pose : due) {
        drawn -= pose->getRate();
        if (drawn < 0) return pose;
    }
    return nullptr;
}

} // namespace HomeChara
