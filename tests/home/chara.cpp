/*
 * Checks the three steps that decide who is seen at home: choose() picks the character and his
 * LOVE, findPoses() the entries for that stage, and drawPose() one that is due at the given time.
 * All of them work on values passed in, so the tests need neither a player nor a clock.
 */
#include "home/home_chara.h"

#include <doctest/doctest.h>

namespace {

RefPtr<HomeInfo> pose(int charaId, int loveVal) {
    RefPtr<HomeInfo> pose = HomeInfo::create();
    pose->setCharaId(charaId);
    pose->setLoveVal(loveVal);
    return pose;
}

RecordMap<CharacterData> withLove(const std::map<int, int>& loves) {
    RecordMap<CharacterData> characters;
    for (const auto& [charaId, love] : loves) (characters[charaId] = CharacterData::create())->setLovePt(love);
    return characters;
}

} // namespace

TEST_CASE("Who stands at home follows the setting, the route and LOVE") {
    constexpr int kRoute = HomeCharaSetting::kOfTheRoute, kMost = HomeCharaSetting::kMostLoved;
    constexpr int kOwn = HomeCharaSetting::kOwnLove, kShared = 0;
    struct Case {
        HomeCharaSetting setting;
        int routeChara, chapterNo;
        std::map<int, int> loves;
        int charaId, love;
    };
    // A LOVE value in the setting counts only for a character named there: 30 wins over his 70,
    // but the 90 set for the route's one gives way to his 20. On the shared route the most loved
    // one stands in, except in chapter 0.
    const Case cases[] = {
        {{kRoute, 90}, 2, 5, {{1, 50}, {2, 20}}, 2, 20},
        {{kRoute, kOwn}, kShared, 0, {{1, 50}}, HomeCharaSetting::kHeroine, 0},
        {{kRoute, kOwn}, kShared, 1, {{1, 5}, {2, 9}, {3, 7}}, 2, 9},
        {{kMost, kOwn}, 2, 5, {{1, 50}, {2, 20}}, 1, 50},
        {{kMost, kOwn}, 2, 5, {{1, 0}, {2, 0}}, HomeCharaSetting::kPokkel, 0},
        {{3, 30}, 2, 5, {{3, 70}}, 3, 30},
        {{3, kOwn}, 2, 5, {{3, 70}}, 3, 70},
    };
    for (const Case& c : cases) {
        CAPTURE(&c - cases);
        const RefPtr<RouteInfo> route = RouteInfo::create();
        route->setCharaId(c.routeChara);
        const auto resident = HomeChara::choose(c.setting, route, c.chapterNo, withLove(c.loves));
        CHECK(resident.charaId == c.charaId);
        CHECK(resident.love == c.love);
    }
}

TEST_CASE("He speaks the lines of the stage that his LOVE has reached") {
    // Character 1 has four stages, 2 has three and 10 just one. A stage starts at its own value,
    // so 30 already finds both entries for 30.
    const RecordList<HomeInfo> master{pose(1, 0), pose(1, 30), pose(1, 30), pose(1, 60), pose(1, 90),
                                      pose(2, 0), pose(2, 30), pose(2, 60), pose(10, 0), pose(10, 0)};
    const auto stagesOf = [&](int charaId, int love) {
        std::string stages;
        for (const auto& found : HomeChara::findPoses(master, {charaId, love})) {
            stages += std::to_string(found->getLoveVal()) + " ";
        }
        return stages;
    };
    CHECK(stagesOf(1, 29) == "0 ");
    CHECK(stagesOf(1, 30) == "30 30 ");
    CHECK(stagesOf(1, 89) == "60 ");
    CHECK(stagesOf(1, 100) == "90 ");
    CHECK(stagesOf(2, 40) == ""); // three stages are not provided for
    CHECK(stagesOf(10, 70) == "0 0 ");
}

TEST_CASE("A pose keeps to its hours and its season") {
    struct Case {
        const char *firstDay, *lastDay, *from, *until;
        int date, time; // MMDD, HHMM
        bool isDue;
    };
    // Hours include their last minute and may run past midnight, as seasons may run past New Year.
    // Without hours a season ends as its last day begins, so 0707 to 0707 is never due. With both,
    // it is one span: from 1700 on the 24th to 0900 on the 26th, noon on the 25th included. The
    // row of 1000 to 1030 is due even at 1800.
    const Case cases[] = {
        {"", "", "0500", "1059", 601, 1059, true},
        {"", "", "0500", "1059", 601, 1100, false},
        {"", "", "2200", "0300", 601, 2330, true},
        {"", "", "2200", "0300", 601, 259, true},
        {"", "", "2200", "0300", 601, 301, false},
        {"", "", "2200", "0300", 601, 2159, false},
        {"", "", "1000", "1030", 601, 1800, true},
        {"1220", "0110", "", "", 1219, 2359, false},
        {"1220", "0110", "", "", 1220, 0, true},
        {"1220", "0110", "", "", 105, 1200, true},
        {"1220", "0110", "", "", 110, 0, false},
        {"0213", "0215", "", "", 601, 1200, false},
        {"1224", "1226", "1700", "0900", 1224, 1659, false},
        {"1224", "1226", "1700", "0900", 1225, 1200, true},
        {"1224", "1226", "1700", "0900", 1226, 900, true},
        {"0707", "0707", "", "", 707, 1200, false},
        {"0707", "0707", "1100", "1300", 707, 1200, true},
    };
    for (const Case& c : cases) {
        CAPTURE(&c - cases);
        const RefPtr<HomeInfo> limited = pose(1, 0);
        limited->setDateSt(c.firstDay);
        limited->setDateEd(c.lastDay);
        limited->setTimeSt(c.from);
        limited->setTimeEd(c.until);
        limited->setRate(10);
        std::tm now{};
        // tm_mon counts from 0: 1224 gives month 11 and day 24. Dates such as 601 are written
        // without a leading 0, which would make them octal.
        now.tm_mon = c.date / 100 - 1;
        now.tm_mday = c.date % 100;
        now.tm_hour = c.time / 100;
        now.tm_min = c.time % 100;
        // With a single candidate, null can only mean that it is not due.
        CHECK((HomeChara::drawPose({limited}, now) != nullptr) == c.isDue);
    }
}
