// What the sample content never has: offers that are missing, prices of nothing, locks with two conditions, and locks
// that nothing on sale opens.

#include "manager/caravan/caravan_manager.h"
#include "manager/scenario_manager.h"
#include "map/locks/map_dialog_layer2.h"
#include "map/locks/scenario_effect_layer.h"
#include "map/locks/story_lock.h"
#include "map/map_scene.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"

namespace {

constexpr int kPaidStory = 1030306, kKeyLockedStory = 1030305, kLoveLockedStory = 1030316;

// Without charin and items.
struct PoorReader : Player {
    // Enters the map right after logging in, so each test starts on the chart.
    PoorReader() {
        logIn("before_love_locks");
        enterMap();
    }

    void enterMap() {
        director->replaceScene(MapScene::createScene(false, true));
        runSeconds(2);
    }

    // Sends the event that opens the story's details and doesn't look for its button on the map,
    // which might be out of sight. The wait gives the details time to arrive before their button
    // is pressed.
    void goOnTo(int storyId) {
        Stage::dispatch(Events::kMapShowDetailOpen, storyId);
        runSeconds(3);
        tapButton("b_susumu2_set");
    }

    void pressAndWait(const std::string& button) {
        tapButton(button);
        runSeconds(1.5);
    }

    // The story that is locked by LOVE.
    void alsoAskFor(int condType) {
        const std::string lock =
            " FROM mst_scenarioproceed WHERE is_expose = 1 AND id = " + std::to_string(kLoveLockedStory);
        // Copies the existing lock with the next seq but the same group, so both conditions have
        // to be met. The new one asks for 90.
        rows("INSERT INTO mst_scenarioproceed SELECT id, switch_type, seq + 1, ope_group, " + std::to_string(condType) +
             ", cond_val1, 90, 2, 1" + lock);
        // The manager must read the changed rows before the map is built from it.
        ScenarioManager::getInstance()->initData(true);
        enterMap();
    }

    // No dialog may be left, and a story on the chart must take presses; a leftover layer could
    // block them even if nothing is seen.
    bool isOnChart() const { return all<MapDialogLayer>().empty() && canPress("story_1030304"); }
};

} // namespace

TEST_CASE_FIXTURE(PoorReader, "a lock whose offer ends while it is looked at says so, and can be left") {
    for (const int storyId : {kKeyLockedStory, kLoveLockedStory}) {
        CAPTURE(storyId);
        goOnTo(storyId);
        // Deleted while the dialog is open, so the offer is gone by the time it is asked for. For
        // the second story the table is already empty when the dialog opens.
        rows("DELETE FROM mst_shopitem");
        pressAndWait("b_jclear2_set");
        CHECK(shows("現在、購入できません。"));
        pressAndWait("b_kau_set");
        pressAndWait("b_tojiru_l_set");
        CHECK(isOnChart());
    }
    // Neither attempt may have reached the server.
    CHECK(getServerLog("buyitem.qvx").empty());
}

TEST_CASE_FIXTURE(PoorReader, "LOVE that is no longer missing isn't bought, and opens the lock") {
    noteEvents(Events::kMapShowTopUnlock);
    goOnTo(kLoveLockedStory);
    runSeconds(1.5);
    // The lock asks for 20. The value changes behind the open dialog, so the press has to look at
    // the current LOVE and not at what was shown.
    rows("UPDATE character_data SET love_pt = 25");
    pressAndWait("b_jclear2_set");
    CHECK(shows("ロックを解除しました！"));
    pressAndWait("b_kau_set");
    CHECK(read() == Events::kMapShowTopUnlock.text);
    CHECK(getServerLog("buyitem.qvx").empty());
}

TEST_CASE_FIXTURE(PoorReader, "a lock that asks for more or less than a value opens with what is bought") {
    const struct {
        int condType, value, comparison;
    } kLocks[] = {{rules::kLovePoints, 9, rules::kMore}, {rules::kRuvoPoints, 95, rules::kLess}};
    for (const auto& lock : kLocks) {
        CAPTURE(lock.condType);
        rows(formatText("UPDATE mst_scenarioproceed SET cond_type = %d, cond_val2 = %d, cond_val3 = %d "
                        "WHERE is_expose = 1 AND id = %d",
                        lock.condType, lock.value, lock.comparison, kLoveLockedStory));
        ScenarioManager::getInstance()->initData(true);
        enterMap();
        goOnTo(kLoveLockedStory);
        pressAndWait("b_jclear2_set");
        // The first button merely leads to the offer; the lock opens once the purchase is
        // confirmed.
        CHECK_FALSE(StoryLock::isMet(kLoveLockedStory));
        pressAndWait("b_ok_set");
        CHECK(StoryLock::isMet(kLoveLockedStory));
    }
}

TEST_CASE_FIXTURE(PoorReader, "a lock that nothing on sale opens says what it asks for, and sells nothing") {
    const struct {
        int condType;
        const char* asksFor;
    } kLocks[] = {{rules::kCaravanLevel, "キャラバンレベル 90以上"}, {rules::kOnRoute, "この話はまだ読めません"}};
    for (const auto& lock : kLocks) {
        // Changes both exposed locks at once, so each story is tried with each kind of condition.
        rows(formatText("UPDATE mst_scenarioproceed SET cond_type = %d, cond_val1 = 90, cond_val2 = 90, cond_val3 = %d "
                        "WHERE is_expose = 1",
                        lock.condType, rules::kAtLeast));
        ScenarioManager::getInstance()->initData(true);
        enterMap();
        for (const int storyId : {kKeyLockedStory, kLoveLockedStory}) {
            CAPTURE(lock.condType);
            CAPTURE(storyId);
            goOnTo(storyId);
            runSeconds(1.5);
            CHECK(shows(lock.asksFor));
            // Neither the button for buying nor the one for unlocking may be usable, but the way
            // to the caravan must be.
            for (const char* button : {"b_jclear2_set", "b_nowclear_set"}) CHECK_FALSE(canPress(button));
            CHECK(canPress("b_tocvn_set"));
            pressAndWait("b_tojiru_l_set");
            CHECK(isOnChart());
        }
        // The dialog for several fallen locks is made directly, to see that it names the same
        // condition.
        put(MapDialogLayer2::create(MapDialogLayer::DIALOG_LOCK_FELL, {kKeyLockedStory, kLoveLockedStory}));
        CHECK(shows(lock.asksFor));
    }
}

TEST_CASE_FIXTURE(PoorReader, "a lock sells nothing while it also asks for what isn't on sale") {
    // The LOVE condition could still be bought, but paying for it wouldn't open the lock while the
    // other one stands.
    alsoAskFor(rules::kOnRoute);
    goOnTo(kLoveLockedStory);
    runSeconds(1.5);
    CHECK(shows("この話はまだ読めません"));
    CHECK_FALSE(canPress("b_jclear2_set"));
}

TEST_CASE_FIXTURE(PoorReader, "where gems can't pay for stories, the charin dialog stays usable") {
    // With a divisor of 0 no price in gems can be worked out. The caravan manager is loaded again
    // so that it sees the change.
    rows("UPDATE mst_gameenv SET value = 0 WHERE env_type = " + std::to_string(GAME_ENV_MAP_PRICE_DIVISOR));
    CaravanManager::getInstance()->initData(true);
    goOnTo(kPaidStory);
    runSeconds(1);
    pressAndWait("b_jtukau_set");
    // Pressing to pay with gems opens no further dialog, and the one on screen can still be
    // closed.
    CHECK(countDialogs() == 0);
    pressAndWait("b_tojiru_l_set");
    CHECK(isOnChart());
}

TEST_CASE_FIXTURE(PoorReader, "a lock names the first condition that isn't met, and opens when none is left") {
    alsoAskFor(rules::kRuvoPoints);
    const struct {
        const char *asksFor, *change;
        bool opens;
    } kSteps[] = {
        {"フィンのLOVE度を20", "love_pt = 20", false},
        {"フィンのRUVO度を90", "ruvo_pt = 90", true},
    };
    // The changes add up: LOVE of 20 from the first step still holds in the second, where RUVO is
    // the one condition left.
    for (const auto& step : kSteps) {
        CAPTURE(step.asksFor);
        goOnTo(kLoveLockedStory);
        runSeconds(1.5);
        CHECK(shows(step.asksFor));
        rows(std::string("UPDATE character_data SET ") + step.change);
        Stage::dispatch(Events::kMapShowTopUnlock);
        runSeconds(2);
        // The effect is expected exactly when the lock opens: after the first step there must be
        // none, after the second there must be one.
        CHECK(all<ScenarioEffectLayer>().empty() != step.opens);
    }
}

TEST_CASE_FIXTURE(PoorReader, "LOVE whose answer was lost leaves the lock's other condition to be bought") {
    alsoAskFor(rules::kRuvoPoints);
    goOnTo(kLoveLockedStory);
    runSeconds(1.5);
    // Stands for a purchase that went through although its answer never arrived: the points are
    // there, but the dialog still asks for them until the event makes it look again.
    rows("UPDATE character_data SET love_pt = 20");
    Stage::dispatch(Events::kCaughtUp);
    CHECK(shows("フィンのRUVO度を90"));
    // The button now leads to the price of the RUVO that is still missing.
    pressAndWait("b_jclear2_set");
    CHECK(shows("消費ジェム："));
}
