/*
 * Checks animated figures: stepping through their motions, changing motion without leaving sprites
 * behind, and coping with files that can't be used.
 */
#include "game_ui/visitor_icon.h"

#include "tests/ui/player.h"

TEST_CASE_FIXTURE(Player, "a figure steps through its motions round both ends") {
    VisitorIcon* visitor = put(VisitorIcon::create("ruvo_vn_1001.xml", false, true));
    VisitorIcon* character = put(VisitorIcon::create("ruvo_vu_01_001.xml", true, true));
    CHECK(visitor->getMotionName(-1) == "walk2");
    CHECK(visitor->getMotionName(1) == "stand");
    CHECK(character->getMotionName(-1) == "walk3");

    visitor->playAnimation(VisitorIcon::kWalk);
    // A motion that the figure lacks is ignored, and the current one stays.
    visitor->playAnimation(VisitorIcon::kWalk3); // he has none
    CHECK(visitor->getMotionName(0) == "walk");
}

TEST_CASE_FIXTURE(Player, "the shared skeleton is dressed anew for every motion, with eyes that blink") {
    VisitorIcon* figure = put(VisitorIcon::create("ruvo_vn_1003.plist", false, false));
    constexpr size_t kShadowBodyAndEyes = 1 + 9 + 3;
    CHECK(all<Sprite>(figure).size() == kShadowBodyAndEyes);
    figure->playAnimation(VisitorIcon::kWalk);
    runSeconds(3);
    // The same count as before: the sprites of the old motion must go when the new one is dressed,
    // and blinking must not add any.
    CHECK(all<Sprite>(figure).size() == kShadowBodyAndEyes);
}

TEST_CASE_FIXTURE(Player, "a figure without files is empty and harmless") {
    // No name, two incomplete ones and a well-formed one without a file: each still gives a figure
    // that can be called, only without sprites.
    for (const char* file : {"", "a.plist", "ruvo_vu_1", "ruvo_vn_9999.xml"}) {
        for (const bool unique : {false, true}) {
            CAPTURE(file);
            VisitorIcon* figure = put(VisitorIcon::create(file, unique, true));
            figure->playRandomAnimation();
            figure->showShadow(false);
            runFrames();
            CHECK(all<Sprite>(figure).empty());
        }
    }
}
