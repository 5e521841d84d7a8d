/*
 * Plays a change of player and a new game on the managers, the local database and the settings, to
 * see what is wiped. One test marks all three as one player, logs in as another and expects the
 * text speed alone to survive. The other lets the answer to a new game get lost and looks for the
 * wiped rows after the next login.
 */
#include "data/sql_handler.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/scenario_manager.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

// A move to this device whose end nobody heard of: the next login names another player.
TEST_CASE_FIXTURE(TestGame, "another player's login forgets the one before, but not what the person has set") {
    logIn("rich");
    const int before = UserData::getInstance()->getUserId();
    // doctest runs the whole body once for each subcase, so the first, empty one stands for the
    // plain login.
    SUBCASE("at any time") {}
    SUBCASE("under review without a server of its own") { UserAccInfoData::getInstance()->setReviewMode(1); }
    CaravanManager::getInstance()->setFever(true);
    CaravanManager::getInstance()->setLevelUpVisitorId(1001);
    ScenarioManager::getInstance()->setLastRegionId(3);
    SQLHandler::setReadInfoData(7, true, "");
    Settings::get().set(
        {{"HomeCharaId", 4}, {"specialshopopen", true}, {"EpilogueBannerCharaId", 2}, {"TextSpeed", 2}});

    logIn("new");
    CHECK(UserData::getInstance()->getUserId() != before);
    CHECK_FALSE(CaravanManager::getInstance()->getFever());
    CHECK(CaravanManager::getInstance()->getLevelUpVisitorId() == 0);
    CHECK(ScenarioManager::getInstance()->getLastRegionId() == 0);
    CHECK_FALSE(SQLHandler::getIsReadStory(1010001, false));
    CHECK(SQLHandler::getReadInfoData(7) == nullptr);
    CHECK(Settings::get().getInt("HomeCharaId") == 0);
    CHECK_FALSE(Settings::get().getBool("specialshopopen"));
    CHECK(Settings::get().getInt("EpilogueBannerCharaId") == 0);
    CHECK(Settings::get().getInt("TextSpeed") == 2);
}

TEST_CASE_FIXTURE(TestGame, "what waited for an ending is forgotten with the story, even when that answer is lost") {
    logIn("rich");
    std::string error;
    SQLHandler::setEventRewardData(json11::Json::parse(R"([{"eventId": 1, "itemId": 5}])", error));
    logInAgain();
    // The row outlives a plain login, so its absence at the end is owed to the new game.
    CHECK(rows("SELECT item_id FROM event_reward_data") == "5");
    setServer("path=startnewgame.qvx close");
    ask(StartNewGameAPI::create());
    logInAgain();
    CHECK(rows("SELECT item_id FROM event_reward_data") == "");
}
