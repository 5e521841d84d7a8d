/*
 * Taps a lock's effect twice at several moments before and after the lock lands, and checks that
 * its end is told once and that the effect stays in place for its owner to remove.
 */
#include "map/locks/scenario_effect_layer.h"

#include "tests/ui/player.h"

TEST_CASE_FIXTURE(Player, "a lock's effect tells its end once, whenever it is tapped") {
    logIn("home");
    for (const double tapAt : {0.1, 1.0, 1.7, 1.8, 2.5}) {
        CAPTURE(tapAt);
        auto* effect = put(ScenarioEffectLayer::createWithEndCallback(ScenarioEffectLayer::LOVE_LOCK,
                                                                      [this](Ref*) { note("ended"); }));
        // Empties the list of sounds, so the search below finds this effect's alone.
        heard();
        runSeconds(tapAt);
        tap(Vec2(320, 568));
        tap(Vec2(320, 568));
        runSeconds(3);
        CHECK(read() == "ended");
        const bool lockHasLanded = tapAt > 0.4;
        CHECK((heard().find("ruvo_ui_0020_b") != std::string::npos) == lockHasLanded);
        REQUIRE(effect->getParent()); // a lesson may still speak over it
        effect->removeFromParent();
    }
}
