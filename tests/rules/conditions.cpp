/*
 * Checks the rules that decide whether conditions hold, what it costs to clear missions without
 * meeting them, and how conditions are worded. The rules ask for the state of the game through
 * Facts and for names through Names, so Player and Words answer with fixed values and no game has
 * to run. Most tests are tables whose rows give an input and the expected result.
 */
#include <doctest/doctest.h>

#include "rules/caption.h"
#include "rules/condition.h"
#include "rules/mission_price.h"

using rules::Condition;

namespace {

// Chapter 3 on route 4, caravan level 10 with one slot filled of three; story 100 read now, 101 once.
struct Player : rules::Facts {
    int chapterNo() const override { return 3; }
    int routeId() const override { return 4; }
    int caravanLevel() const override { return 10; }
    bool isReadNow(int id) const override { return id == 100; }
    bool isReadEver(int id) const override { return id == 100 || id == 101; }
    bool isChosen(int id) const override { return id == 11 || id == 12; }
    // Choices 11 and 12 are both taken, but 11 belongs to story 100, which is read now, and 12 to
    // story 101, which was read once. That separates the two ways of asking for a choice.
    int storyOfChoice(int id) const override { return id == 11 ? 100 : 101; }
    // An unknown character gives no value instead of 0, so "at least 0 points" fails for character
    // 9.
    std::optional<int> lovePt(int id) const override { return id == 1 ? std::optional(50) : std::nullopt; }
    std::optional<int> ruvoPt(int id) const override { return id == 1 ? std::optional(80) : std::nullopt; }
    int conquestPt(int) const override { return 30; }
    bool isTenantPlaced(int id) const override { return id == 7; }
    int placedDecoCount(int id) const override { return id == 5 ? 1 : 0; }
    bool canExtendCaravan(int filled) const override { return filled == 1; }
    int itemCount(int id) const override { return id == 8 ? 4 : 0; }
    bool hasCard(int id) const override { return id == 20; }
    int storyOfCard(int id) const override { return id == 21 ? 101 : 0; }
    int fanLevel(int id) const override { return id == 3 ? 5 : 1; }
};

struct Words : rules::Names {
    // The brackets show in a caption which numbers went through this method and which were written
    // as plain digits.
    std::string number(int n) const override { return "<" + std::to_string(n) + ">"; }
    std::string character(int id) const override { return "C" + std::to_string(id); }
    std::string belongType(int) const override { return "国"; }
    std::string tenant(int) const override { return "T"; }
    std::string deco(int) const override { return "D"; }
    std::string item(int) const override { return "I"; }
    std::string card(int) const override { return "K"; }
    std::string visitor(int) const override { return "V"; }
    // Story 51 becomes chapter 5, episode 1, route 5. Route 5 in turn names character 2, which is
    // why its caption begins with C2.
    Story story(int id) const override { return {id / 10, id % 10, id / 10}; }
    Route route(int id) const override {
        if (id == 5) return {2, 1};
        return {0, id == 3 ? 1 : 0};
    }
    Choice choice(int id) const override {
        // Choice 1 lowers the RUVO of character 4 by 5, and its caption says so. Choice 2 has
        // charin in both effects, so its caption stays general.
        return {23, {{rules::kCharin, 0, 1}, {id == 1 ? rules::kRuvo : rules::kCharin, 4, -5}}};
    }
};

} // namespace

TEST_CASE("single conditions") {
    // A condition is written as group, type, two values and an operator: 0 equal, 1 below, 2 at
    // most, 3 at least, 4 above. For a story, choice or card the second value picks the way of
    // asking; for a story 0 means read now and 1 read ever, and 2 never holds.
    struct {
        Condition condition;
        bool holds;
    } cases[] = {
        {{1, rules::kAlways}, true},
        {{1, rules::kInChapter, 3}, true},
        {{1, rules::kInChapter, 4}, false},
        {{1, rules::kStoryRead, 101, 0}, false},
        {{1, rules::kStoryRead, 101, 1}, true},
        {{1, rules::kStoryRead, 100, 2}, false},
        {{1, rules::kChoiceTaken, 11, 0}, true},
        {{1, rules::kChoiceTaken, 12, 0}, false}, // its story is not read in this playthrough
        {{1, rules::kChoiceTaken, 12, 1}, true},
        {{1, rules::kOnRoute, 4}, true},
        {{1, rules::kLovePoints, 1, 50, 3}, true},
        {{1, rules::kLovePoints, 1, 50, 4}, false},
        {{1, rules::kLovePoints, 9, 0, 3}, false}, // no such character
        {{1, rules::kRuvoPoints, 1, 80, 2}, true},
        {{1, rules::kCaravanLevel, 10, 0, 3}, true},
        {{1, rules::kCaravanLevel, 11, 0, 3}, false},
        {{1, rules::kTenantPlaced, 7}, true},
        {{1, rules::kDecoPlaced, 5, 3}, true}, // the wanted number is not looked at
        {{1, rules::kItemCount, 8, 4, 0}, true},
        {{1, rules::kItemCount, 8, 4, 5}, false}, // no such operator
        {{1, rules::kConquestPoints, 1, 31, 1}, true},
        {{1, rules::kCaravanExtended, 1}, true},
        {{1, rules::kCardOwned, 20, 0}, true},
        {{1, rules::kCardOwned, 21, 0}, false},
        {{1, rules::kCardOwned, 21, 1}, true},
        {{1, rules::kCardOwned, 20, 1}, false},
        {{1, rules::kBalloonCast, 1}, false},
        {{1, rules::kVisitorsServed, 0, 0, 3}, false},
        {{1, rules::kFanLevel, 3, 5, 3}, true},
        {{1, rules::kFanLevel, 4, 1, 0}, true},
        {{1, 17}, false},
    };
    for (const auto& c : cases) {
        // One CHECK serves all rows, so these values are what tells a failed row from the others.
        CAPTURE(c.condition.type);
        CAPTURE(c.condition.val1);
        CAPTURE(c.condition.val2);
        CHECK(rules::holds(c.condition, Player()) == c.holds);
    }
}

TEST_CASE("groups of conditions") {
    const auto yes = [](int group) { return Condition{group, rules::kAlways}; };
    const auto no = [](int group) { return Condition{group, rules::kBalloonCast}; };
    // Conditions of one group must hold together, and one group that holds is enough, while a
    // mission wants all of them. In the second row group 1 fails and group 2 holds: true for story
    // and sale, false for the mission. An empty list holds for all three.
    struct {
        std::vector<Condition> list;
        bool story, sale, mission;
    } cases[] = {
        {{}, true, true, true},
        {{yes(1), no(1), yes(2)}, true, true, false},
        {{yes(1), yes(1), no(2)}, true, true, false},
        {{no(1), yes(1)}, false, false, false},
        {{no(1), yes(2), no(2)}, false, false, false},
        {{no(2)}, true, false, false}, // stories and drops count from 1
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        CAPTURE(i);
        CHECK(rules::groupsHold(cases[i].list, Player()) == cases[i].story);
        CHECK(rules::anyGroupHolds(cases[i].list, Player()) == cases[i].sale);
        CHECK(rules::allHold(cases[i].list, Player()) == cases[i].mission);
    }
}

TEST_CASE("missions that count visitors") {
    // The last argument is the count from which the mission started. 14 visitors less 5 are 9, too
    // few for ten, and 15 give exactly 10. For visitor 3 the third number counts: 3 less 1 is 2,
    // not more than two, and 4 less 1 is 3.
    const Condition tenOfAny{1, rules::kVisitorsServed, 0, 10, 3};
    const Condition moreThanTwoOfThree{1, rules::kVisitorsServed, 3, 2, 4};
    const Condition fanOfThree{1, rules::kFanLevel, 3, 4, 3};
    CHECK_FALSE(rules::visitorMissionCleared(tenOfAny, {3, 0, 1, 14}, 5));
    CHECK(rules::visitorMissionCleared(tenOfAny, {3, 0, 1, 15}, 5));
    CHECK_FALSE(rules::visitorMissionCleared(moreThanTwoOfThree, {3, 0, 3, 99}, 1));
    CHECK(rules::visitorMissionCleared(moreThanTwoOfThree, {3, 0, 4, 99}, 1));
    // The same counts as above, but for visitor 4, whom the condition doesn't name.
    CHECK_FALSE(rules::visitorMissionCleared(moreThanTwoOfThree, {4, 0, 4, 99}, 1));
    CHECK(rules::visitorMissionCleared(fanOfThree, {3, 4, 0, 0}, 0));
    CHECK_FALSE(rules::visitorMissionCleared(fanOfThree, {3, 0, 0, 0}, 0));
}

TEST_CASE("clearing missions costs what each of their conditions still lacks") {
    const rules::Reward keys{rules::kKeyItem, 8, 9};       // the player has 4
    const rules::Reward otherKeys{rules::kKeyItem, 9, 2};  // none
    const Condition love{1, rules::kLovePoints, 1, 53, 3}; // 50
    const Condition ruvo{1, rules::kRuvoPoints, 1, 75, 2}; // 80
    const Condition magic{1, rules::kBalloonCast, 4}, level{1, rules::kCaravanLevel, 99, 0, 3};
    // An offer is an amount and its price in gems: one LOVE point for 2, three keys for 10. RUVO
    // has no offer, so a mission that lacks it can't be bought.
    const auto findOffer = [](rules::ItemType type, int) -> std::optional<rules::Offer> {
        if (type == rules::kRuvo) return std::nullopt;
        return type == rules::kLove ? rules::Offer{1, 2} : rules::Offer{3, 10};
    };
    // The first number of a mission is its own price, the second its story. LOVE lacks 53 - 50 = 3
    // points, hence 6 gems. Keys lack 9 - 4 = 5, which takes two packs, hence 20; they are charged
    // when a balloon condition is there and the story isn't read now.
    struct {
        std::vector<rules::MissionToPay> missions;
        int gems;
        // Stays true unless a row says otherwise. The last row sets false, yet its total still
        // holds the 6 gems for LOVE.
        bool isOnSale = true;
    } cases[] = {
        {{{7, 0, {}, {level}}}, 7},
        {{{7, 0, {}, {love, level}}}, 7 + 6},
        {{{7, 101, keys, {level, magic, love}}}, 7 + 20 + 6},                            // five keys, in packs of three
        {{{7, 100, keys, {magic}}}, 7},                                                  // its story is read
        {{{7, 101, keys, {love}}}, 7 + 6},                                               // not about the key
        {{{7, 101, keys, {magic}}, {8, 101, otherKeys, {magic}}}, 15 + 20 + 10},         // each has its own
        {{{7, 0, {}, {love}}, {8, 0, {}, {{1, rules::kLovePoints, 1, 52, 3}}}}, 15 + 6}, // the points count once
        {{{7, 0, {}, {love, ruvo}}}, 7 + 6, false},
    };
    for (const auto& c : cases) {
        const rules::MissionPrice price = rules::priceOfMissions(c.missions, 1, Player(), findOffer);
        CHECK(price.total() == c.gems);
        CHECK(price.isOnSale == c.isOnSale);
    }
}

TEST_CASE("captions") {
    struct {
        Condition condition;
        const char* text;
    } cases[] = {
        {{1, rules::kAlways}, "条件なし"},
        {{1, rules::kStoryRead, 3}, "プロローグ<0>章<3>話を読む"},
        {{1, rules::kStoryRead, 23}, "共通<2>章<3>話を読む"},
        {{1, rules::kStoryRead, 34}, "国<3>章<4>話を読む"},
        {{1, rules::kStoryRead, 51}, "C2<5>章<1>話を読む"},
        {{1, rules::kChoiceTaken, 1}, "共通<2>章<3>話で\nC4のRUVO度が下がる選択肢を選ぶ"},
        {{1, rules::kChoiceTaken, 2}, "共通<2>章<3>話で\n特定の選択肢を選ぶ"},
        {{1, rules::kCaravanLevel, 10, 0, 3}, "キャラバンレベル 10以上"},
        {{1, rules::kLovePoints, 2, 20, 1}, "C2のLOVE度 20未満"},
        {{1, rules::kRuvoPoints, 2, 40, 2}, "C2のRUVO度 40以下"},
        {{1, rules::kRuvoPoints, 2, 10, 4}, "C2のRUVO度 10超過"},
        {{1, rules::kVisitorsServed, 0, 5, 3}, "お客さんを接客 <5>回以上"},
        {{1, rules::kFanLevel, 3, 2, 9}, "V ファンレベル<2>"},
        {{1, rules::kBalloonCast, 3}, ""},
    };
    for (const auto& c : cases) CHECK(rules::caption(c.condition, Words()) == c.text);

    // The first two share group 1 and are joined by "and"; the third is alone in group 2 and
    // follows after "or".
    const Condition level{1, rules::kCaravanLevel, 2, 0, 3}, chapter{1, rules::kInChapter, 4},
        always{2, rules::kAlways};
    CHECK(rules::saleCaption({level, chapter, always}, Words()) ==
          "キャラバンレベル 2以上 かつ\n現在の章が4章\nまたは\n条件なし");
}
