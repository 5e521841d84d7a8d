/*
 * Each test logs an account in, puts a new map scene on the director and lets time pass before it
 * dispatches events or looks for buttons. What the scene did is then read from a stubbed screen,
 * from buttons that can be pressed, or from ScenarioManager.
 */
#include "manager/scenario_manager.h"
#include "map/map_scene.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

TEST_CASE_FIXTURE(Player, "asked for the item shop, the map leaves for the special offers") {
    logIn("before_love_locks");
    // Notes the requested page and returns no scene, so no shop has to be built.
    screens().shop = [this](int page, int, int) -> Scene* { return note(std::to_string(page)), nullptr; };
    director->replaceScene(MapScene::createScene(false, true));
    runSeconds(2);
    Stage::dispatch(Events::kMapGoItemshop);
    runFrames();
    CHECK(read() == std::to_string(SCENE_SHOP_SPECIAL));
}

TEST_CASE_FIXTURE(Player, "gems open locks once the story behind the first one was read, with or without its lesson") {
    const auto askFor = [this](const char* account, int storyId) {
        logIn(account);
        // Makes the lesson outstanding for both accounts; only their story progress differs.
        rows("DELETE FROM tutorial_data WHERE step_id = " + std::to_string(STEP_LOCK_OPENED));
        director->replaceScene(MapScene::createScene(false, true));
        runSeconds(2);
        Stage::dispatch(Events::kMapShowDetailOpen, storyId);
        runSeconds(3);
        tapButton("b_susumu2_set");
        runSeconds(1.5);
        // Without an open dialog, a missing gem button would prove nothing.
        REQUIRE(canPress("b_tojiru_l_set"));
        return canPress("b_jclear2_set");
    };
    SUBCASE("the first lock") { CHECK_FALSE(askFor("before_first_key", 1010106)); }
    SUBCASE("a later one") { CHECK(askFor("before_love_locks", 1030305)); }
}

TEST_CASE_FIXTURE(Player, "the end of a chapter is still to be shown, unless an update has moved it") {
    logIn("rich"); // in chapter 5
    auto* scenarios = ScenarioManager::getInstance();
    for (const int chapterNo : {4, 5}) {
        scenarios->initCurrentStoryData(5, 4, false);
        scenarios->setGoalScenarioFlg(true);
        director->replaceScene(MapScene::createScene(false, true));
        runSeconds(1);
        CHECK(scenarios->getCurrentChapterNo() == chapterNo);
        // Runs after the first check: 4 is expected before it, 5 after.
        rows("UPDATE mst_scenario SET is_proceed = 0 WHERE story_id = 1050406");
    }
}
