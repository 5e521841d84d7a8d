/*
 * Builds small tables of fan levels by hand and checks what is derived from them: which bonuses a
 * fan has brought, what a letter's result says, and how full the level's bar is. makeTable() and
 * makeFan() supply the two sides, the levels of a visitor and the player's standing with him. The
 * first two tests need no game; the bar needs its sheet and so runs in TestGame.
 */
#include "collection/visitors/fan_table.h"

#include "collection/visitors/visitor_panels.h"
#include "engine/engine.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

namespace {

// One level; its number is its place in the table, counted from 1.
struct Row {
    int exp, letterPrice, hearts, charin;
};

FanTable makeTable(const std::vector<Row>& rows) {
    FanTable table;
    table.visitor = VisitorInfo::create();
    table.visitor->setCharin(5);
    for (const Row& row : rows) {
        VisitorLevelInfo* level = table.levels.emplace_back(VisitorLevelInfo::create());
        // The new level is in the list already, so the size is its own number: 1 for the first
        // row.
        level->setLevel(static_cast<int>(table.levels.size()));
        level->setExp(row.exp);
        level->setCoin(row.letterPrice);
        level->setBalloonPt(row.hearts);
        level->setBonusCharin(row.charin);
    }
    return table;
}

VisitorData* makeFan(int level, int cap) {
    VisitorData* fan = VisitorData::create();
    fan->setLevel(level);
    fan->setMaxLevel(cap);
    return fan;
}

// Searches depth first and returns the first bar it meets, or null when the branch has none.
ProgressTimer* findBar(Node* node) {
    if (auto* bar = dynamic_cast<ProgressTimer*>(node)) return bar;
    for (const auto& child : node->getChildren()) {
        if (ProgressTimer* bar = findBar(child)) return bar;
    }
    return nullptr;
}

} // namespace

TEST_CASE("a bonus at a cap is the player's once the cap is raised, the top level's once it is reached") {
    // Three bonuses come out: level 3 has the same 2 hearts as level 2, so only its charin is new.
    const std::vector<FanBonus> bonuses = makeTable({{0, 0, 0, 0}, {3, 100, 2, 10}, {7, 0, 2, 15}}).getBonuses();
    const struct {
        int level, cap;
        const char* marks; // hearts and charin of level 2, charin of level 3
    } fans[] = {{1, 2, "---"}, {2, 2, "---"}, {2, 3, "xx-"}, {3, 3, "xxx"}};
    // At level 2 with cap 2 nothing is obtained yet; with cap 3 the two bonuses of level 2 are.
    // Level 3 is the top, so there reaching it is enough.
    for (const auto& fan : fans) {
        std::string marks;
        for (const FanBonus& bonus : bonuses) marks += bonus.isObtainedBy(*makeFan(fan.level, fan.cap)) ? "x" : "-";
        CHECK(marks == fan.marks);
    }
}

TEST_CASE("a letter's result is told whatever the table of fan levels is like") {
    const std::string opening = "以下のものを獲得しました。\n\n";
    const struct {
        std::vector<Row> rows;
        int level, cap;
        // (MAX) appears when the new cap is the table's last level, as 2 is in the first case. Cap
        // 10 lies beyond a table of two rows and goes without it; an empty table leaves just the
        // opening.
        const char* told;
    } letters[] = {
        {{{0, 100, 1, 4}, {3, 0, 2, 8}}, 1, 2, "ファンレベル上限 1 → <color=F73170>2</color>(MAX)"}, // no row before it
        {{{0, 0, 0, 0}, {3, 100, 0, 0}}, 9, 10, "ファンレベル上限 9 → <color=F73170>10</color>"},
        {{}, 4, 7, ""},
    };
    for (const auto& letter : letters)
        CHECK(makeTable(letter.rows).describeLetterResult(*makeFan(letter.level, letter.cap)) == opening + letter.told);
}

TEST_CASE_FIXTURE(TestGame, "two fan levels that begin at the same visit show a full bar") {
    const HeldSheet sheet("image/ui/collection_visitor.plist");
    // The last two numbers are equal, so there is no distance to divide by, and the bar has to be
    // full.
    ProgressTimer* bar = findBar(CollectionVisitorLevelSprite::create(makeFan(2, 4), 10, 0, 0));
    REQUIRE(bar);
    CHECK(bar->getPercentage() == 100);
}
