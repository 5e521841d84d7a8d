// What the sample content never has: offers that are missing, and prices of nothing.

#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "map/map_scene.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"

namespace {

constexpr int kPaidStory = 1030306, kKeyLockedStory = 1030305, kLoveLockedStory = 1030316;

// Without charin and items.
struct PoorReader : Player {
    PoorReader() {
        logIn("before_love_locks");
        director->replaceScene(MapScene::createScene(false, true));
        runSeconds(2);
    }

    void goOnTo(int storyId) {
        Value story(storyId);
        send(Events::kMapShowDetailOpen, &story);
        runSeconds(3);
        tapButton("b_susumu2_set");
    }

    void pressAndWait(const std::string& button) {
        tapButton(button);
        runSeconds(1.5);
    }

    bool isOnChart() const { return all<MapDialogLayer>().empty() && canPress("story_1030304"); }
};

} // namespace

TEST_CASE_FIXTURE(PoorReader, "a lock whose offer is missing says so, and can be left") {
    rows("DELETE FROM mst_shopitem");
    ItemManager::getInstance()->initData(true);
    for (const int storyId : {kKeyLockedStory, kLoveLockedStory}) {
        CAPTURE(storyId);
        goOnTo(storyId);
        pressAndWait("b_jclear2_set");
        CHECK(shows("現在、購入できません。"));
        pressAndWait("b_kau_set");
        pressAndWait("b_tojiru_l_set");
        CHECK(isOnChart());
    }
    CHECK(getServerLog("buyitem.qvx").empty());
}

TEST_CASE_FIXTURE(PoorReader, "LOVE that is no longer missing isn't bought, and opens the lock") {
    noteEvents({Events::kMapShowTopUnlock});
    goOnTo(kLoveLockedStory);
    runSeconds(1.5);
    rows("UPDATE character_data SET love_pt = 25");
    pressAndWait("b_jclear2_set");
    CHECK(shows("ロックを解除しました！"));
    pressAndWait("b_kau_set");
    CHECK(read() == Events::kMapShowTopUnlock);
    CHECK(getServerLog("buyitem.qvx").empty());
}

TEST_CASE_FIXTURE(PoorReader, "where gems can't pay for stories, the charin dialog stays usable") {
    rows("UPDATE mst_gameenv SET value = 0 WHERE env_type = " + std::to_string(GAME_ENV_MAP_PRICE_DIVISOR));
    CaravanManager::getInstance()->initData(true);
    goOnTo(kPaidStory);
    runSeconds(1);
    pressAndWait("b_jtukau_set");
    CHECK(countDialogs() == 0);
    pressAndWait("b_tojiru_l_set");
    CHECK(isOnChart());
}
