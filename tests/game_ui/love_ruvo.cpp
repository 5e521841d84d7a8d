/*
 * Checks the layer that shows the result of a change, the choice of a character's view and the
 * gauge's percentages. Conqueror puts up the layer with a cleared mission and replaces the
 * mission's banner with one that ends only when a test calls endBanner(). The tests can thus pick
 * any order for the banner, the tutorial and the layer's own end.
 */
#include "data/sql_handler.h"
#include "game_ui/love_ruvo/change_love_ruvo_result_layer.h"
#include "game_ui/love_ruvo/chart_param_detail.h"
#include "manager/chara_views.h"
#include "manager/scenario_manager.h"
#include "tests/ui/player.h"
#include "ui/enviroment_utils.h"
#include "ui/screens.h"

namespace {

// A player who has just cleared the RUVO mission of his chapter.
struct Conqueror : Player {
    Conqueror() {
        logIn("rich");
        ChartManager::getInstance()->initData(true);
        std::string error;
        ChartManager::getInstance()->setMissionInfoList(
            json11::Json::parse(R"({"missionList": [{"missionId": 551, "status": 1}]})", error));
        screens().missionEffect = [this](int, MissionInfo*, int, Node* shade, std::function<void(Ref*)> onEnd) {
            // Kept for later instead of being run here. The shade is a plain pointer, so it must
            // still exist when a test ends the banner.
            endBanner = [shade, onEnd] { shade->removeFromParent(), onEnd(nullptr); };
            return Node::create();
        };
        result = put(
            ChangeLoveRuvoResultLayer::create(CHANGE_RUVO, 2, 52, findLatestCharaView(1), nullptr, false, -1, true));
        result->setOnOkCallBack(CallFunc::create([this] { note("ok"); }));
        // Until the layer has asked for its banner, endBanner is empty and calling it would throw.
        runUntil([this] { return endBanner != nullptr; });
    }

    ChangeLoveRuvoResultLayer* result = nullptr;
    std::function<void()> endBanner;
};

} // namespace

TEST_CASE_FIXTURE(Conqueror, "the result's button waits for the mission's banner") {
    CHECK(!canPress("b_kau_set"));

    SUBCASE("and for the tutorial") {
        // Banner and tutorial lock the button separately: the banner's end alone does not free it.
        result->setCloseBtnEnabled(false);
        endBanner();
        CHECK(!canPress("b_kau_set"));
        result->setCloseBtnEnabled(true);
        tapButton("b_kau_set");
        runSeconds(1.5);
        CHECK(read() == "ok");
        CHECK(all<ChangeLoveRuvoResultLayer>().empty());
    }
    SUBCASE("which may outlive it") {
        result->removeFromParent();
        runFrames(2);
        // The layer is gone by now, yet the banner's end still has to lift the shade so that
        // touches get through.
        endBanner();
        CHECK(getsThrough());
    }
}

TEST_CASE_FIXTURE(Conqueror, "a scene that ends with the result stays dark until it has faded out") {
    constexpr int kShaded = 80;
    endBanner();
    // White beneath the result: any gap in its shade would show up as light above kShaded.
    put(ColorLayer::create(Color4B(255, 255, 255, 255)), -1);
    // Held, since the loop below still asks this scene after it has been replaced.
    const RefPtr<Scene> ending = scene();
    result->setOnOkCallBack(CallFunc::create([] { EnviromentUtils::replaceScene(Scene::create()); }));
    tapButton("b_kau_set");
    while (ending->isRunning()) {
        CHECK(getLight() <= kShaded);
        runFrames();
    }
}

TEST_CASE_FIXTURE(Player, "in every playthrough the masked one wears his mask until its story") {
    constexpr int kUnmaskingStory = 1080408;
    logIn("merchants_route");
    ScenarioManager::getInstance()->updateStoryStatus(kUnmaskingStory, true); // read in an earlier one
    CHECK(findLatestCharaView(kMaskedCharaId)->getCharaViewId() == kMaskedViewId);
    ScenarioManager::getInstance()->updateStoryStatus(kUnmaskingStory, false);
    CHECK(findLatestCharaView(kMaskedCharaId)->getCharaViewId() == kUnmaskedViewId);
}

TEST_CASE("only 0 is an empty gauge and only 100 a full one") {
    // The int cast cuts fractions. 50 lies midway between 1 and 99: 52 is midway between 13 and
    // 91, and 51.5, midway between 13 and 90, becomes 51. Values below 0 count as 0.
    const struct {
        int value, love, ruvo;
    } cases[] = {{-5, 0, 0}, {0, 0, 0}, {1, 13, 13}, {50, 52, 51}, {99, 91, 90}, {100, 100, 100}};
    for (const auto& one : cases) {
        CAPTURE(one.value);
        CHECK(static_cast<int>(ChartParamDetail::getIconPercent(true, one.value)) == one.love);
        CHECK(static_cast<int>(ChartParamDetail::getIconPercent(false, one.value)) == one.ruvo);
    }
}
