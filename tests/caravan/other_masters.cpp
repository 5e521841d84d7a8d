// What the sample content never has: no milk on sale, odd tables of the chance, a mission about a tenant.

#include "caravan/chance/game_layer.h"
#include "caravan/editor/layout_scene.h"
#include "caravan/editor/result_dialogs.h"
#include "caravan/panels/fever_dialog.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

TEST_CASE_FIXTURE(Player, "without milk, and none on sale, the fever's dialog can only be closed") {
    logIn("rich");
    // The tables change before initData(true), so that the manager is filled from rows without
    // milk.
    rows("DELETE FROM item_data");
    rows("DELETE FROM mst_shopitem");
    ItemManager::getInstance()->initData(true);
    const HeldSheet sheet("image/ui/caravan.plist");
    put(CaravanFeverDialog::create());
    runSeconds(1);
    CHECK_FALSE(canPress("b_tukau_set"));
    CHECK_FALSE(canPress("b_jtukau_set"));
    tapButton("b_tojiru_set");
    runSeconds(1);
    // The dialog must be gone from the stage, not merely hidden.
    CHECK(all<CaravanFeverDialog>().empty());
}

TEST_CASE_FIXTURE(Player, "a layout without any effect says so below the heading") {
    logIn("home");
    put(LayoutResult::createForDecos(nullptr));
    runSeconds(1);
    CHECK(shows("[効果]\nなし"));
    // The dot stands before each effect in a list, so its absence shows that no empty entry
    // follows the heading.
    CHECK_FALSE(shows("・"));
}

TEST_CASE_FIXTURE(Player, "the chance's game ends with what its table gives, however odd that is") {
    logIn("rich");
    const struct {
        const char* what;
        CHANGE_PARAM mode;
        // Four taps make four points. The last row reached gives the change: with rows at 0, 2 and
        // 3 it is the third, -40. With no row reached it is 1 for LOVE and -1 for RUVO.
        std::vector<std::pair<int, int>> table; // from so many points on, this change
        int change, percent;
    } kCases[] = {
        {"empty", CHANGE_LOVE, {}, 1, 100},
        {"empty, for RUVO", CHANGE_RUVO, {}, -1, 100},
        {"one row", CHANGE_LOVE, {{0, 3}}, 3, 100},
        {"no row reached", CHANGE_LOVE, {{8, 2}}, 1, 50},
        {"beyond the gauge's numbers", CHANGE_RUVO, {{0, -1}, {2, -5}, {3, -40}}, -40, 100},
    };
    for (const auto& row : kCases) {
        CAPTURE(row.what);
        // The game gets the table by its address. The table lives until the end of this round, and
        // the round waits until no game layer is left.
        LoveRuvoGameLayer::Table table;
        for (const auto& [points, change] : row.table) {
            LoveRuvoChanceInfo* step = table.emplace_back(LoveRuvoChanceInfo::create());
            step->setChancePt(points);
            step->setAddVal(change);
        }
        auto* game = put(LoveRuvoGameLayer::create(row.mode, 2, 1, &table));
        game->setEndCallback([&](int change, int points) { note(formatText("%d by %d", change, points)); });
        for (int i = 0; i < 4; ++i) tap(Vec2(320, 500));
        // The percentage is measured against the table's last row: 4 points of 8 are 50, while a
        // last row at 0 or 3 is already passed and gives 100.
        CHECK(game->getLoveRuvoPercentage() == row.percent);
        runUntil([&] { return all<LoveRuvoGameLayer>().empty(); });
        // The whole text has to match, so an end callback that came twice would show here too.
        CHECK(read() == formatText("%d by 4", row.change));
    }
}

TEST_CASE_FIXTURE(Player, "a mission that a tenant has cleared gets its banner over the editor's list") {
    logIn("rich");
    // The condition is rewritten before the manager is filled again, so the mission in memory has
    // it as well.
    rows("UPDATE mst_missionclear SET cond_type = 8, cond_val1 = 1 WHERE id = 551");
    ChartManager::getInstance()->initData(true);
    // The banner is replaced by an empty node and a note of its mission, so the test can tell when
    // it was asked for without looking at pictures.
    screens().missionEffect = [this](int, MissionInfo* mission, int, Node*, std::function<void(Ref*)>) {
        note(formatText("mission %d", mission->getMissionId()));
        return Node::create();
    };
    director->replaceScene(CaravanLayoutScene::createScene(LAYOUT_TENANT_LIST, kNoTenant, kNoDeco, 2));
    runSeconds(1);
    tapButton("b_sechi2_set");
    runSeconds(1);
    // The reply has to be in place before the button is tapped that sends the request.
    setServer(R"(path=settenant.qvx reply={"missionList": [{"missionId": 551, "status": 1}]})");
    tapButton("b_confilm_set");
    runSeconds(2);
    // Two seconds after the reply nothing has been noted yet: the banner waits until the result is
    // closed with its button.
    CHECK(read() == "");
    tapButton("b_ok_set");
    runSeconds(1);
    CHECK(read() == "mission 551");
}
