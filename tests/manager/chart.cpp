// Characters, missions, their banners and the LOVE x RUVO chance.

#include "engine/engine.h"
#include "tests/manager/traveller.h"
#include "ui/screens.h"

namespace {

// Character 1 has two views, and route 5 belongs to that character, which makes it the route with
// an ending. The missions are worth 10, 20, 40 and 80, so a sum of points tells which ones were
// counted.
struct SmallChart : Traveller {
    SmallChart() {
        setMaster(R"(
            "routeList": [{"routeId": 1}, {"routeId": 3, "belongType": 2}, {"routeId": 4, "belongType": 3},
                          {"routeId": 5, "belongType": 2, "charaId": 1}],
            "charaViewList": [{"charaViewId": 1, "charaId": 1, "firstAppearStoryId": 100},
                              {"charaViewId": 11, "charaId": 1, "firstAppearStoryId": 200},
                              {"charaViewId": 3, "charaId": 3, "firstAppearStoryId": 300},
                              {"charaViewId": 5, "charaId": 5, "firstAppearStoryId": 500}],
            "scenarioList": [{"routeId": 5, "chapterNo": 8, "storyId": 801, "isProceed": 3},
                             {"routeId": 5, "chapterNo": 8, "storyId": 802, "isProceed": 4},
                             {"routeId": 5, "chapterNo": 8, "storyId": 803, "isProceed": 5}],
            "scenarioProceedList": [
                {"storyId": 802, "switchType": 1, "opeGroup": 1, "condType": 11, "condVal1": 1, "condVal2": 30, "condVal3": 3}],
            "paramControlList": [{"chapterNo": 7, "paramType": 1, "paramLimit": 100},
                                 {"chapterNo": 7, "paramType": 2, "paramLimit": 20},
                                 {"charaId": 2, "chapterNo": 7, "paramType": 1, "paramLimit": 60}],
            "missionList": [{"missionId": 1, "charaId": 1, "clearCondId": 91, "conquestPt": 10, "storyId": 801},
                            {"missionId": 2, "charaId": 1, "clearCondId": 92, "conquestPt": 20},
                            {"missionId": 3, "charaId": 1, "clearCondId": 404, "conquestPt": 40},
                            {"missionId": 4, "charaId": 1, "clearCondId": 91, "conquestPt": 80}],
            "missionClearList": [{"clearCondId": 91, "condType": 5}, {"clearCondId": 92, "condType": 16},
                                 {"clearCondId": 77, "condType": 5}])");
        user()->setRouteId(5);
    }

    // Sends the statuses the way a server reply would. Missions left out keep the status they had,
    // so a test can change one at a time.
    static void setStatuses(const std::map<int, int>& statuses) {
        std::string list;
        for (const auto& [id, status] : statuses) {
            list += formatText(R"(%s{"missionId": %d, "status": %d})", list.empty() ? "" : ",", id, status);
        }
        chart()->setMissionInfoList(json(R"({"missionList": [)" + list + "]}"));
    }
};

// Stays until it is told to end.
struct Banner : Node {
    static Banner* onStage() { return Director::getInstance()->getRunningScene()->getChildByType<Banner>(); }
    // The RefPtr keeps the banner alive after it leaves its parent; without it, calling onEnd and
    // reading missionId could touch a deleted node. The banner is gone before onEnd runs, because
    // onEnd may put the next one on stage.
    static int end() {
        const RefPtr<Banner> banner = onStage();
        REQUIRE(banner);
        banner->removeFromParent();
        REQUIRE_FALSE(onStage()); // one at a time
        banner->onEnd(banner);
        return banner->missionId;
    }

    int missionId = 0;
    std::function<void(Ref*)> onEnd;
};

} // namespace

TEST_CASE_FIXTURE(SmallChart, "LOVE and RUVO stop at the chapter's limits, and their records are kept") {
    SQLHandler::setCharacterData(
        json(R"([{"charaId": 1, "lovePt": 90, "maxLovePt": 90, "ruvoPt": 30, "minRuvoPt": 25}])"));
    // There are no limits for chapter 8, so those of chapter 7 still hold: 90 + 20 stops at 100
    // and gives 10, and 30 - 15 stops at 20 and gives -10. Character 2 has a LOVE limit of its own
    // but falls back to the common one for RUVO.
    user()->setChapterNo(8);
    CHECK(chart()->getMaxLovePt(2) == 60);
    CHECK(chart()->getParamControlInfo(2, 7, 2)->getParamLimit() == 20);
    CHECK(chart()->addLovePt(1, 20, 1234) == 10);
    CHECK(chart()->addRuvoPt(1, -15, 0) == -10);
    CHECK(chart()->addLovePt(404, 500, 0) == 500); // no such record
    // The difference is still worked out, 5 - 100, but without a time the record keeps its 100.
    // The checks on the stored record at the end depend on that.
    CHECK(chart()->setLovePt(1, 5, 0) == -95);     // not stored without a time
    CHECK(chart()->setRuvoPt(1, 5, 0) == -15);
    CHECK(chart()->setMaxLovePt(1, 7)->getTotalMaxLovePt() == 7); // never stored
    CHECK(chart()->setMinRuvoPt(1, 7)->getTotalMinRuvoPt() == 7);
    const CharacterData* stored = SQLHandler::getCharacterData(1);
    CHECK(stored->getLovePt() == 100);
    CHECK(stored->getTotalMaxLovePt() == 100);
    CHECK(stored->getTotalMinRuvoPt() == 20);
    CHECK(stored->getItemUseTime() == 1234);
}

TEST_CASE_FIXTURE(SmallChart, "characters appear with their stories or cards") {
    CHECK(chart()->getAppearedViewId(1, true) == -1);
    stories()->updateStoryStatus(100, false);
    // True marks a story as read in an earlier playthrough. View 11 is therefore found only when
    // earlier ones are allowed, while view 1 is found either way.
    stories()->updateStoryStatus(200, true); // in an earlier playthrough
    CHECK(chart()->getAppearedViewId(1, false) == 1);
    CHECK(chart()->getAppearedViewId(1, true) == 11);
    CHECK(chart()->getEarlytAppearedViewId(1) == 1);
    CHECK(chart()->getChangedCharaId(1, 0) == 1);
    CHECK_FALSE(chart()->canChangeCharaInDetail());

    // Character 5 appears through a story and 3 through a card. The order is now 1, 3, 5 and runs
    // in a circle: 0 steps back from 1 to 5, and 1 steps forward from 5 to 1.
    stories()->updateStoryStatus(500, false);
    inventory()->addCard(3010003);
    CHECK_FALSE(chart()->isFirstAppeared(3, false));
    CHECK(chart()->getChangedCharaId(1, 0) == 5);
    CHECK(chart()->getChangedCharaId(1, 1) == 3);
    CHECK(chart()->getChangedCharaId(5, 1) == 1);
}

TEST_CASE_FIXTURE(SmallChart, "who can be conquered follows the route") {
    // The route stays set after the call, so a plain getConquestState further down is still asked
    // on the route named last.
    const auto stateOn = [](int routeId) {
        user()->setRouteId(routeId);
        return chart()->getConquestState(1);
    };
    CHECK(stateOn(1) == ChartManager::NOT_CONQUERED);
    stories()->updateStoryStatus(100, false);
    stories()->updateStoryStatus(300, false);
    CHECK(stateOn(1) == ChartManager::BEING_CONQUERED);
    CHECK(chart()->getConquestState(3) == ChartManager::NOT_CONQUERED); // has no endings
    CHECK(stateOn(3) == ChartManager::BEING_CONQUERED);
    CHECK(stateOn(4) == ChartManager::NOT_CONQUERED);
    CHECK(stateOn(404) == ChartManager::NOT_CONQUERED);
    CHECK(stateOn(5) == ChartManager::BEING_CONQUERED);

    stories()->initCurrentStoryData(5, 8, false);
    // The ending needs 30 points. Status 1 counts as cleared and gives the 10 of mission 1; status
    // 2 gives nothing yet. Once mission 2 goes to 3, its 20 are added and the ending can play.
    setStatuses({{1, 1}, {2, 2}, {3, 0}});
    CHECK_FALSE(chart()->isGotoLoveEnd(1, nullptr, nullptr));
    CHECK(chart()->canClearMissionWithJem(chart()->getMissionStatus(2)));
    CHECK_FALSE(chart()->canClearMissionWithJem(chart()->getMissionStatus(3)));
    setStatuses({{2, 3}, {3, 2}});
    CHECK(chart()->getConquestPt(1) == 30);
    CHECK(chart()->getConquestPer(1) == 50);
    CHECK(chart()->isGotoLoveEnd(1, nullptr, nullptr));
    CHECK(stateOn(5) == ChartManager::ENDING_PLAYS);
    CHECK_FALSE(chart()->canClearMissionWithJem(chart()->getMissionStatus(3)));
}

TEST_CASE_FIXTURE(SmallChart, "a mission that has just been cleared is told once, to whoever shows its kind") {
    setStatuses({{1, 0}, {2, 0}, {3, 0}, {77, 0}});
    // A copy taken before the next reply. It must still show status 0 afterwards, so a reply may
    // not change records that somebody already holds.
    const RecordMap<MissionStatusInfo> shown = chart()->getMissionStatusList();
    setStatuses({{1, 3}, {2, 1}, {3, 1}, {4, 1}, {77, 1}}); // 3 has no conditions, 4 is new, 77 not in the master
    CHECK(shown.at(1)->getStatus() == 0);
    // Asking takes out just the missions of the given kinds. Mission 2 is of kind 16 and waits for
    // the second question. 77 is told without a master row, since there are clear conditions under
    // the same number.
    CHECK(chart()->checkClearMissionIds({5, 6}) == std::list{1, 77});
    CHECK(chart()->checkClearMissionIds({5, 16}) == std::list{2});
    // Mission 1 goes from 3 to 1 and is told again, while mission 2 stays at 1 and is not.
    setStatuses({{1, 1}, {2, 1}});
    CHECK(chart()->checkClearMissionIds({5, 16}) == std::list{1});

    skip(25);
    CHECK(chart()->getMissionTimeLeft(60) == 35);
    CHECK(chart()->checkStartMissionId(801) == 1);
}

TEST_CASE_FIXTURE(SmallChart, "banners play one after another") {
    screens().missionEffect = [](int, MissionInfo* mission, int, Node*, std::function<void(Ref*)> onEnd) {
        auto* banner = createObject<Banner>();
        banner->missionId = mission->getMissionId();
        banner->onEnd = std::move(onEnd);
        return banner;
    };
    std::string told;
    const auto play = [&](std::list<int> ids, char name) {
        chart()->beginPlayMissionClearEffect(ids, [&told, name] { told += name; });
    };
    // The unknown 404 is passed over, b waits for a to finish, and the empty list of c is done at
    // once, even with a banner on stage.
    play({1, 404, 2}, 'a');
    play({3}, 'b');
    play({}, 'c');
    CHECK(told == "c");
    CHECK(Banner::end() == 1);

    SUBCASE("to their end") {
        CHECK(Banner::end() == 2);
        CHECK(told == "ca");
        CHECK(Banner::end() == 3);
        CHECK(told == "cab");
    }
    // Leaving the screen drops what was waiting: mission 2 and the list of b never play, and
    // neither a nor b is told. Calling them could reach into a screen that is gone.
    SUBCASE("until the screen changes; the next screen has its own") {
        goHome();
        play({4}, 'd');
        CHECK(Banner::end() == 4);
        CHECK(told == "cd");
    }
    CHECK_FALSE(Banner::onStage());
}

TEST_CASE_FIXTURE(SmallChart, "three pieces of somebody met in this journey are a chance, whatever the route") {
    SQLHandler::setCharacterData(json(R"([{"charaId": 1, "pieceCnt": 2}, {"charaId": 3, "pieceCnt": 3},
                                          {"charaId": 5, "pieceCnt": 3}])"));
    stories()->updateStoryStatus(100, false);
    stories()->updateStoryStatus(300, true); // in an earlier playthrough
    stories()->updateStoryStatus(500, false);
    // Loading twice must not list anybody twice. Character 1 has one piece too few, and 3 was met
    // only in an earlier playthrough.
    for (int time = 0; time < 2; ++time) {
        chart()->loadLoveRuvoChanceCharaIdList();
        CHECK(chart()->getLoveRuvoChanceCharaIdList() == std::list{5});
    }
}

TEST_CASE_FIXTURE(Traveller, "at home a chance is taken up again, or declined") {
    logIn("rich");
    enterCaravan();
    // A local object whose address the caravan is given, so the caravan has to let go of it before
    // the test ends; going home does that.
    Dropper ashel(1, visitors()->checkItemDrop(1, false, STEP_NONE));
    serve(1);
    caravan()->setDropVisitor(&ashel);
    report();
    goHome();
    CHECK_FALSE(caravan()->getDropVisitor());
    chart()->startLoveRuvoChance(nullptr);

    SUBCASE("taken up") {
        tapButton("b_ok_set");
        runUntil([&] { return getSceneName() == "CaravanScene"; });
        CHECK(chart()->isLoveRuvoChance());
    }
    SUBCASE("declined") {
        tapButton("b_cancel_set");
        runUntil([&] { return shows("チャンスを終了しました"); });
        closeDialog();
        CHECK(countDialogs() + countLoadingLayers() == 0);
        CHECK_FALSE(chart()->isLoveRuvoChance());
        // Declining costs the pieces as well, or the same chance would come up again.
        CHECK(SQLHandler::getCharacterData(1)->getPieceCount() == 0);
    }
}
