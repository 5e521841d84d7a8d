/*
 * Checks the layers that fetch files: what they tell their callback, what they show meanwhile and
 * what they leave behind. The first two tests run until a download has ended, while the front of
 * the download scene is driven by taps and by progress passed in by hand.
 */
#include "app/download_layers.h"
#include "app/download_scene_ui.h"
#include "platform/services/phone.h"
#include "tests/ui/player.h"

TEST_CASE_FIXTURE(Player, "a download layer uncovers its bar, tells the result and keeps the screen on meanwhile") {
    std::string second = "sound/fin.cpk", expected = "done at 640";
    SUBCASE("all there") {}
    SUBCASE("one missing") { second = "sound/nobody.cpk", expected = "failed"; }
    const auto tell = [&](bool ok) {
        for (const Sprite* cover : all<Sprite>()) {
            // The cover is found as the sprite of this size without a texture. Its x tells how far
            // it has moved off the bar: 640 is its full width.
            if (!cover->getTexture() && cover->getContentSize() == Size(640, 270))
                note(formatText("%s at %g", ok ? "done" : "failed", cover->getPositionX()));
        }
        LoadingLayer::removeAll();
    };
    put(DownLoadLayer::create(std::vector<std::string>{"sound/ash.cpk", second}, tell));
    CHECK(Phone::isScreenKeptOn());
    runUntil([&] { return countLoadingLayers() == 0; });
    runFrames();
    CHECK(read().starts_with(expected));
    CHECK_FALSE(Phone::isScreenKeptOn());
}

TEST_CASE_FIXTURE(Player, "a download in the background goes on before its layer is shown and after it has left") {
    bool done = false;
    // Held here, as in the first subcase no scene ever owns the layer.
    const RefPtr<Node> layer = BackDownLoadLayer::create("sound/ash.cpk", [&](bool ok) { done = ok; });
    SUBCASE("never shown") {}
    SUBCASE("shown for a moment") {
        put(layer.get());
        CHECK(SpriteFrameCacheManager::getInstance()->exists("IMAGE/UI/DOWNLOAD.PLIST"));
        layer->removeFromParent();
    }
    runUntil([&] { return done; });
    CHECK_FALSE(SpriteFrameCacheManager::getInstance()->exists("IMAGE/UI/DOWNLOAD.PLIST"));
}

TEST_CASE_FIXTURE(Player, "the download scene's front leafs in a circle, and offers the start at the end") {
    bool busy = false;
    auto* front = put(DownLoadSceneUI::create(
        0, 5, [&](int point, int) { note(std::to_string(point)); }, [&] { note("start"); }, &busy));
    // Five points 25 apart, centred on x = 320, run from 270 to 370.
    CHECK(front->getGraphPointPosition(0) == Vec2(270, 223));
    CHECK(front->getGraphPointPosition(4) == Vec2(370, 223));
    const Node* left = PlayerScript::findButton("b_left_p_set");
    const float rest = left->getPositionX();
    runSeconds(0.6);
    CHECK(left->getPositionX() == doctest::Approx(rest + 4));
    for (const char* arrow : {"b_left_p_set", "b_right_p_set", "b_right_p_set"}) tapButton(arrow);
    busy = true;
    tapButton("b_right_p_set");
    // Left from 0 wraps to 4, then right gives 0 and 1. The fourth tap notes nothing, because the
    // front looks at busy through its pointer when it is tapped.
    CHECK(read() == "4, 0, 1");

    front->updateDownLoadFile(0, 12.34f);
    CHECK(shows("Loading...12.3%"));
    CHECK_FALSE(canPress("b_gamestrt_set"));
    front->setGameStartBtnVisible(true);
    CHECK_FALSE(shows("Loading"));
    tapButton("b_gamestrt_set");
    // busy is still true: it stops the arrows but not the start.
    CHECK(read() == "start");

    front->removeFromParent();
    put(DownLoadSceneUI::create(0, 0, nullptr, nullptr, nullptr));
    CHECK_FALSE(canPress("b_left_p_set"));
}
