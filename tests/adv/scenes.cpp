#include "adv/adventure_scene.h"
#include "manager/scenario_manager.h"
#include "platform/settings.h"
#include "tests/adv/story_game.h"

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
    CHECK(Settings::get().getInt("EpilogueBannerCharaId", 0) == (isOffered ? scenarios->getCurrentRouteCharaId() : 0));
    AdvEngine::deleter();
}
