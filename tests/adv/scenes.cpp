/*
 * Plays a story scene inside the whole game and checks what its end leaves behind: the banner's
 * setting after an ending, or the title after a script error. The tests log in, wait until the
 * engine has a current scene, and then replace the script's update function to bring the end about
 * at once.
 */
#include "adv/adventure_scene.h"
#include "manager/scenario_manager.h"
#include "platform/settings.h"
#include "tests/adv/story_game.h"
#include "ui/enviroment_utils.h"

TEST_CASE_FIXTURE(TestGame, "only a LOVE ending makes its epilogue the one that the banners offer") {
    std::string account;
    bool isOffered = false;
    SUBCASE("LOVE") { account = "ending", isOffered = true; }
    SUBCASE("RUVO") { account = "ending_ruvo"; }
    logIn(account);
    ScenarioManager* scenarios = ScenarioManager::getInstance();
    REQUIRE(scenarios->isEndingState());
    const int storyId = scenarios->getEndingStoryId(scenarios->getEndingType());

    Director::getInstance()->replaceScene(AdventureScene::createWithType(0, SCENE_HOME, storyId, "prologue"));
    runUntil([] { return AdvEngine::share()->getCurrScene() != nullptr; });
    AdvEngine::share()->executeString("function advUpdate() return true end  function advEndStatus() end");
    runUntil([=] { return scenarios->checkAlreadyRead(storyId); });
    // The other ending has to leave the setting unwritten, so the default of 0 comes back.
    CHECK(Settings::get().getInt("EpilogueBannerCharaId", 0) == (isOffered ? scenarios->getCurrentRouteCharaId() : 0));
    // The engine is shared, so it is dropped here lest the replaced functions reach another test.
    AdvEngine::deleter();
}

TEST_CASE_FIXTURE(TestGame, "a prologue that broke off leads to the title, where it begins again") {
    logIn("new");
    Director::getInstance()->replaceScene(AdventureScene::createWithType(0, SCENE_OPENING_MOVIE, 1010001, "prologue"));
    runUntil([] { return AdvEngine::share()->getCurrScene() != nullptr; });
    AdvEngine::share()->executeString("function advUpdate() error('broken') end");
    runUntil([] { return EnviromentUtils::isTitleRunning(); });
    CHECK_FALSE(UserData::getInstance()->checkPrologueSaw());
    AdvEngine::deleter();
}
