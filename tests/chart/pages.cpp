/*
 * Opens the chart on accounts in unusual states and checks which buttons and missions it offers.
 * The tests shape the master tables with SQL and, where a manager holds the rows already, fill it
 * again before the scene is made. Then they tap through the pages and compare what is shown, which
 * events were sent and what reached the server.
 */
#include "chart/chart_scene.h"
#include "chart/missions/mission_list_layer.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"

TEST_CASE_FIXTURE(Player, "the page of the only character who has appeared can't be turned") {
    logIn("rich");
    // Neither a card nor a first story may count as an appearance of anyone but character 1.
    rows("DELETE FROM card_data");
    rows("UPDATE mst_charaview SET first_story_id = 1080801 WHERE chara_id <> 1");
    ItemManager::getInstance()->initData(true);
    ChartManager::getInstance()->initData(true);
    director->replaceScene(ChartScene::createScene());
    runSeconds(2);
    REQUIRE(canPress("b_profile_set"));
    CHECK_FALSE(canPress("b_left_p_set"));
    CHECK_FALSE(canPress("b_right_p_set"));

    // Listening starts before the drag, so the empty text means that the swipe asked for no other
    // page.
    noteEvents(Events::kChartChangeCharaDetail);
    drag(Vec2(150, 500), Vec2(60, 0), 5);
    CHECK(read() == "");
    tapButton("b_profile_set");
    runSeconds(1);
    CHECK(canPress("b_tojiru_m_set"));
    CHECK_FALSE(canPress("b_left_p_set"));
}

TEST_CASE_FIXTURE(Player, "before a RUVO ending, too, the missions of the last chapter can be looked at") {
    logIn("ending_ruvo");
    REQUIRE(ScenarioManager::getInstance()->isEndingState());
    director->replaceScene(ChartScene::createScene());
    runSeconds(2);
    tapButton("b_illust_mission_set");
    runSeconds(1.5);
    CHECK(shows("鼻歌のお客さま"));
}

TEST_CASE_FIXTURE(Player, "a failed mission whose key isn't on sale any more can't be cleared with gems") {
    logIn("five_missions");
    rows("DELETE FROM mst_shopitem WHERE item_type = " + std::to_string(rules::kKeyItem));
    director->replaceScene(ChartScene::createScene());
    runSeconds(2);
    for (const char* button : {"b_illust_mission_set", "tab_list5_set", "b_jclear_set"}) {
        tapButton(button);
        runSeconds(1.5);
    }
    CHECK(shows("現在、購入できません。"));
    tapButton("b_kau_set");
    runSeconds(1.5);
    CHECK(canPress("b_jclear_set"));
    // The empty log proves that no request went out, which the button's state alone wouldn't tell.
    CHECK(getServerLog("clearmission.qvx").empty());
}

TEST_CASE_FIXTURE(Player, "clearing all missions costs only what is left of them") {
    logIn("before_love_end");
    rows("DELETE FROM mst_mission WHERE id NOT IN (541, 573)"); // a cleared and an open one
    ChartManager::getInstance()->initData(true);
    director->replaceScene(ChartScene::createScene());
    runSeconds(2);
    // The event opens the list directly, without the taps that lead to it.
    Stage::dispatch(Events::kChartShowMissionList, {1, MissionListLayer::ON_LAST_CHAPTER});
    runSeconds(1.5);
    tapButton("b_mclear_red_set");
    runSeconds(1.5);
    // The price comes from the open mission alone; the cleared one must add nothing.
    CHECK(shows("消費ジェム：9個"));
}
