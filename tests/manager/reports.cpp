// What the caravan tells the server, and what becomes of it when things go wrong.

#include "engine/engine.h"
#include "manager/caravan/caravan_reports.h"
#include "manager/caravan/leftovers.h"
#include "net/sdk/pellora_zymo3_manager.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "tests/manager/traveller.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"

namespace {

constexpr int kRegular = 1001, kRegularVisits = 18, kRegularHeart = 2; // of the rich player
constexpr int kKeyBalloon = 151, kKeyPoints = 20, kGemBalloon = 3;
const std::string kReport = "collectvisitor.qvx";
// To the game both failures look alike, though after the first the server has booked nothing and
// after the second everything; several tests run through both for that reason.
const std::string kNotArrived = "path=" + kReport + " status=500";
const std::string kAnswerLost = "path=" + kReport + " close";

struct InCaravan : Traveller {
    InCaravan() {
        logIn("rich");
        enterCaravan();
    }

    // Counts visits of kRegular since the fixture began, with the key's balloon charging
    // throughout. Twelve visits, for example, make 18 + 12 = 30 on the server and 20 + 12 * 2 = 44
    // points.
    void checkBooked(int visits) {
        CHECK(getServerVisits(kRegular) == kRegularVisits + visits);
        CHECK(getServerPoints(kKeyBalloon) == kKeyPoints + visits * kRegularHeart);
        CHECK_FALSE(caravan()->existCollectData());
        requireSameAsServer("all is reported");
    }
};

// "balloonid=151&balloonpt=0": without those that every request has.
std::string parametersOf(const WebApi* request) {
    std::string own;
    const std::string address = request->makeRequestString();
    for (const std::string& pair : EnviromentUtils::split(address.substr(address.find('?') + 1), "&")) {
        const std::string name = pair.substr(0, pair.find('='));
        if (name.ends_with("ver") || name == "uid" || name == "ostype") continue;
        own += (own.empty() ? "" : "&") + EnviromentUtils::urlDecode(pair);
    }
    return own;
}

} // namespace

TEST_CASE_FIXTURE(Traveller, "the parameters of reports") {
    setMaster(R"("balloonList": [{"balloonId": 7, "balloonType": 3}])");
    SQLHandler::setBalloonData(json(R"([{"balloonId": 7, "status": 1, "balloonPtGoal": 50, "balloonPt": 20}])"), true);
    user()->setLastCalcDt(900);
    CHECK_FALSE(CollectVisitorAPI::create()->existsSendData());
    CHECK(parametersOf(CollectVisitorAPI::create()) == "lastcalcdt=900&recollectcoincnt=0&visitorinfo=");
    // balloonpt is what has been gained since the last report, not the 20 points the balloon
    // holds.
    CHECK(parametersOf(AddBalloonPtAPI::create()) ==
          "balloonid=7&balloonpt=0&balloonvisitorinfo=&lastcalcdt=900&recollectcoincnt=0&visitorinfo=");
    // The 30 points on top of the 20 held reach the goal of 50; this call with explicit values
    // also sends exitflg and a step.
    CHECK(parametersOf(AddBalloonPtAPI::create("4_2", 7, 30)) ==
          "balloonid=7&balloonpt=30&balloonvisitorinfo=4_2&exitflg=1&lastcalcdt=900&recollectcoincnt=0&stepid=13&"
          "visitorinfo=");

    auto* pieces = DropInfo::create();
    pieces->setDropId(6), pieces->setItemType(rules::kPiece), pieces->setItemId(2), pieces->setNum(3);
    // With this lesson open the step sent is 35 and all three pieces count. Once the flag of the
    // first pieces is set below, it is 8 and the same drop counts as one piece.
    caravan()->setTutorialSubStep(STEP_FIRST_VISITORS, 1);
    CHECK(parametersOf(CollectVisitorAPI::create(2, pieces)) ==
          "dropid=6&itemcnt=3&itemid=2&itemtype=12&lastcalcdt=900&lottovisitor=2&recollectcoincnt=0&stepid=35&"
          "visitorinfo=");
    caravan()->setTutorialStepFlg(STEP_FIRST_PIECES, true);
    CHECK(parametersOf(CollectVisitorAPI::create(2, pieces)) ==
          "dropid=6&itemcnt=1&itemid=2&itemtype=12&lastcalcdt=900&lottovisitor=2&recollectcoincnt=0&stepid=8&"
          "visitorinfo=");

    caravan()->setTutorialSubStep(STEP_FIRST_VISITORS, 0);
    caravan()->getCollectedVisitorCntMap() = {{3, 2}, {5, 0}};
    caravan()->getCollectingVisitorCntMap() = {{5, 1}};
    balloons()->addBalloonPt(3, 7, 4);
    // visitorinfo has the collected visits alone and leaves out visitor 5 with a count of 0.
    // balloonvisitorinfo adds up both maps: visitor 3 has 2 and none, visitor 5 has 0 + 1.
    CHECK(parametersOf(CollectVisitorAPI::create()) ==
          "balloonid=7&balloonpt=4&balloonvisitorinfo=3_2,5_1&lastcalcdt=900&recollectcoincnt=0&visitorinfo=3_2");
    // Visits, coins and time come from the arguments here, while the 4 points still come from the
    // balloons' own count.
    CHECK(parametersOf(CollectVisitorAPI::create("9_1", 2, 77)) ==
          "balloonid=7&balloonpt=4&balloonvisitorinfo=&lastcalcdt=77&recollectcoincnt=2&visitorinfo=9_1");
}

TEST_CASE_FIXTURE(InCaravan, "a failed report is booked exactly once, whatever the player does next") {
    int visits = 0;
    for (const std::string& failure : {kNotArrived, kAnswerLost}) {
        // The map sorts its keys, so the ways run in alphabetical order and not as written. Each
        // one starts from what the way before it left, which is why visits goes on counting.
        const std::map<std::string, std::function<void()>> ways{
            {"tries again", [&] { retry(); }},
            {"plays on", [&] { serve(kRegular), ++visits, report(); }},
            {"comes back later", [&] { goHome(), enterCaravan(); }},
            {"is killed", [&] { startAgain(), enterCaravan(); }},
            {"is killed, and fails again at home", [&] { setServer(failure), startAgain(), enterCaravan(); }},
        };
        for (const auto& way : ways) {
            INFO(failure << ", and the player " << way.first);
            serve(kRegular), ++visits;
            setServer(failure);
            report();
            REQUIRE(takeEvents().ends_with("caravan_pause error"));
            // A report that is built anew now has another lastcalcdt than the failed one, so a
            // repeat can't be told by equal parameters.
            user()->setLastCalcDt(user()->getLastCalcDt() + 8); // the next visitor is due meanwhile
            way.second();
            checkBooked(visits);
        }
    }
}

TEST_CASE_FIXTURE(InCaravan, "a report that the server refuses twice is given up, and the next one counts") {
    const std::string refused = "path=" + kReport + " retCode=900 retMsg=no";
    serve(kRegular);
    SUBCASE("in the caravan") {
        // The failure between the two refusals neither counts as one nor starts the count again.
        for (const std::string& failure : {refused, kNotArrived}) {
            setServer(failure);
            report();
            REQUIRE(takeEvents().ends_with("error"));
        }
        setServer(refused);
        retry();
        CHECK(takeEvents().ends_with("caravan_resume"));
    }
    SUBCASE("on the way home once is enough") {
        setServer(kNotArrived);
        report();
        takeEvents();
        setServer(refused);
        goHome();
        CHECK(takeEvents() == "");
        CHECK_FALSE(caravan()->existCollectData());
        enterCaravan();
    }
    CHECK_FALSE(caravan()->existCollectData());
    // The refused visit takes its hearts with it: the gauge falls back to the 20 that the server
    // knows, and checkBooked(1) then finds the next visit alone.
    CHECK(balloons()->getBalloonData(kKeyBalloon)->getBalloonPt() == kKeyPoints);
    serve(kRegular);
    report();
    checkBooked(1);
}

TEST_CASE_FIXTURE(InCaravan, "a report is kept for as long as the server wants something else first") {
    serve(kRegular);
    // 205 comes twice in a row, which would be the end of a report after retCode 900; these codes
    // don't count as refusals.
    for (const char* code : {"203", "205", "205"}) {
        setServer("path=" + kReport + " retCode=" + code);
        report();
    }
    report();
    checkBooked(1);
}

TEST_CASE_FIXTURE(InCaravan, "the points of a failed report stay on the gauge, once") {
    int visits = 0;
    for (const std::string& failure : {kNotArrived, kAnswerLost}) {
        serve(kRegular), ++visits;
        setServer(failure);
        report();
        serve(kRegular), ++visits;
        balloons()->callGetBalloonListAPI(nullptr);
        settle();
        // In the second round the server already has 26 points, with the lost answer's visit among
        // them, and one visit is unreported. The gauge must show 28, not 30 as it would if the
        // failed report were added once more.
        CHECK(balloons()->getBalloonData(kKeyBalloon)->getBalloonPt() == kKeyPoints + visits * kRegularHeart);
        report();
    }
    checkBooked(visits);
}

TEST_CASE_FIXTURE(InCaravan, "two visits whose reports differ only in a lesson both count") {
    // The same visitor with the same count goes out twice. If the second report were taken for a
    // repeat of the first, one visit would be missing.
    for (int subStep : {1, 0}) {
        caravan()->setTutorialSubStep(STEP_FIRST_VISITORS, subStep);
        serve(kRegular);
        report();
    }
    checkBooked(2);
}

TEST_CASE_FIXTURE(InCaravan, "what was never sent is reported after a kill") {
    serve(kRegular);
    caravan()->setRecollectCharinCnt(2);
    caravan()->saveCollectData();
    const int charin = inventory()->getCharin() + 2;

    SUBCASE("on the way home and into the caravan") {
        startAgain();
        CHECK(caravan()->getCollectCnt(kRegular) == kRegularVisits + 1);
        enterCaravan();
        CHECK(getLastParameters(kReport)["exitflg"].string_value() == "1");
    }
    SUBCASE("or, when both fail, with the next report") {
        // One failure for the way home and one for the way into the caravan; both pass without an
        // error on the screen.
        setServer(kNotArrived + " times=2");
        startAgain();
        enterCaravan();
        CHECK(takeEvents() == "");
        CHECK(balloons()->getBalloonData(kKeyBalloon)->getBalloonPt() == kKeyPoints + kRegularHeart);
        // This tap is not collected before the report, so neither its visit nor its hearts are in
        // the checkBooked(1) below.
        tap(kRegular);
        report();
    }
    CHECK(inventory()->getCharin() == charin);
    checkBooked(1);
}

TEST_CASE_FIXTURE(InCaravan, "hearts on their way at a kill arrive, also two of one visitor") {
    // These are taps only, without the visits being completed. Their hearts are counted per
    // visitor, so the same visitor twice gives 1001_2 and 2 * 2 points.
    for (int i = 0; i < 2; ++i) tap(kRegular);
    startAgain();
    enterCaravan();
    CHECK(getServerPoints(kKeyBalloon) == kKeyPoints + 2 * kRegularHeart);
    CHECK(getLastParameters(kReport)["balloonvisitorinfo"].string_value() == std::to_string(kRegular) + "_2");
}

TEST_CASE_FIXTURE(InCaravan, "coins that are picked up without a visit are booked once") {
    const int charin = inventory()->getCharin() + 2;
    caravan()->setRecollectCharinCnt(2);
    for (int i = 0; i < 2; ++i) report();
    CHECK(inventory()->getCharin() == charin);
    checkBooked(0);
}

TEST_CASE_FIXTURE(InCaravan, "visits during a report, and the same visit twice in a moment, all count") {
    serve(kRegular);
    setServer("path=" + kReport + " delay=1");
    bool wentOn = false;
    caravan()->callAddBalloonPtAndCollectvisitorAPI([&] { wentOn = true; }, nullptr);
    serve(kRegular);
    // The answer speaks of the first visit alone. Taking its amount as it is would remove the
    // coins of the second from the screen.
    const int shown = inventory()->getCharin();
    runUntil([&] { return wentOn; });
    CHECK(inventory()->getCharin() == shown);
    CHECK(countLoadingLayers() == 0);
    report();
    checkBooked(2);
}

TEST_CASE_FIXTURE(InCaravan, "a drop is reported once, and forgotten with its visitor") {
    constexpr int kFinn = 2;
    {
        // Destroyed at the closing brace, after which the manager must not hold its address any
        // more.
        Dropper dropper(kFinn, visitors()->getDropInfos(kFinn)->front());
        serve(kRegular);
        caravan()->setDropVisitor(&dropper);
        setServer(kAnswerLost);
        report();
        serve(kRegular);
        retry();
    }
    CHECK_FALSE(caravan()->getDropVisitor());
    // One piece, though the drop went out twice: the first answer was lost and the retry repeats
    // it.
    CHECK(SQLHandler::getCharacterData(kFinn)->getPieceCount() == 1);
    checkBooked(2);
}

TEST_CASE_FIXTURE(InCaravan, "a full balloon is cast once") {
    // Each subcase ends here. The report after the checks must not cast again or bring the reward
    // a second time.
    const auto checkCast = [&] {
        CHECK(inventory()->getItemCount(151) == 1);
        CHECK(balloons()->getAppearBalloonId() == kGemBalloon);
        CHECK(getServerPoints(kGemBalloon) == 0);
        report();
        requireSameAsServer("the magic");
    };
    SUBCASE("and the coins not yet reported stay on the screen") {
        while (!serve(kRegular)) continue;
        const int shown = inventory()->getCharin();
        // The visits served before aren't reported by this call. The answer therefore lacks their
        // coins, and the shown amount must not drop to it.
        balloons()->callAddBalloonPtAPI();
        settle();
        CHECK(takeEvents() == "caravan_pause caravan_resume");
        CHECK(inventory()->getCharin() == shown);
        startAgain();
        enterCaravan();
        checkCast();
    }
    SUBCASE("and its reward is shown after a lost answer") {
        setServer(kAnswerLost);
        fillAndCast(kRegular);
        CHECK(countLoadingLayers() == 0);
        retry();
        CHECK(balloons()->getBalloonItemFlg());
        CHECK(rows("SELECT item_id FROM balloon_item_data") == "151");
        checkCast();
    }
    SUBCASE("and the first one of a mission is a lesson") {
        // Without this row step 13 is a lesson still to come, so the cast goes on with the
        // tutorial instead of resuming the caravan.
        rows("DELETE FROM tutorial_data WHERE step_id = 13");
        enterCaravan();
        fillAndCast(kRegular);
        CHECK(takeEvents() == "caravan_pause proceed_tutorial");
        CHECK(getLastParameters(kReport)["stepid"].string_value() == "13");
        checkCast();
    }
}

TEST_CASE_FIXTURE(InCaravan, "points not yet reported go with their balloon") {
    // Five points that the server doesn't know, held in memory and, after saveCollectData(), also
    // in the settings. Both must be emptied, or the gem balloon would get hearts meant for the
    // key's.
    balloons()->addBalloonPt(kRegular, kKeyBalloon, 5);
    caravan()->saveCollectData();
    SUBCASE("another one charges") { balloons()->changeMainBalloon(kGemBalloon, kKeyBalloon); }
    SUBCASE("it is given up") { balloons()->callCancelBalloonAPI(kKeyBalloon); }
    runUntil([] { return balloons()->getMagicChange().kind != MagicChange::NONE; });
    CHECK(balloons()->getAppearBalloonId() == kGemBalloon);
    CHECK(balloons()->getBalloonPt() == 0);
    CHECK(Settings::get().getInt(Leftovers::kBalloonPt) == 0);
    requireSameAsServer("the change");
}

TEST_CASE_FIXTURE(InCaravan, "a refusal is shown with its sub-code, and its retry ends with a running caravan") {
    // A call with a continuation leaves it to the caller to resume the caravan, while one without
    // it resumes by itself. The retry has to end the same way for both kinds.
    const auto resume = [] { Stage::dispatch(Events::kCaravanResume); };
    const std::pair<std::string, std::function<void()>> calls[] = {
        {kReport, [&] { serve(kRegular), balloons()->callAddBalloonPtAndCollectvisitorAPI(nullptr, nullptr); }},
        {kReport,
         [&] { serve(kRegular), balloons()->callAddBalloonPtAndCollectvisitorAPI(resume, LoadingLayer::show()); }},
        {kReport, [] { balloons()->callAddBalloonPtAPI(); }},
        {"collectnewvisitor.qvx", [&] { caravan()->callCollectNewVisitorAPI(1004, resume, LoadingLayer::show()); }},
        {"selectballoon.qvx", [] { balloons()->callSelectBalloonAPI(kGemBalloon, 0); }},
        {"cancelballoon.qvx", [] { balloons()->callCancelBalloonAPI(kGemBalloon); }},
        {"getballoonlist.qvx", [&] { balloons()->callGetBalloonListAPI(resume); }},
    };
    // The calls share one game. A calling flag that stayed set would make the next one skip its
    // request, so each is checked to clear it.
    for (const auto& call : calls) {
        INFO(call.first);
        setServer("path=" + call.first + " retCode=900 retSubCode=7 retMsg=no");
        call.second();
        runSeconds(0.5);
        CHECK(takeEvents().ends_with("error"));
        CHECK(errorMessage == "no");
        CHECK(errorCode == 7);
        CHECK(countLoadingLayers() == 0);
        CHECK_FALSE(caravan()->getCallingFlg());
        retry();
        runSeconds(0.5);
        CHECK(takeEvents().ends_with("caravan_resume"));
        CHECK(countLoadingLayers() == 0);
    }
    requireSameAsServer("all retries");
}

TEST_CASE_FIXTURE(InCaravan, "nobody can take a magic again while the game asks what became of it") {
    balloons()->callGetBalloonListAPI(nullptr);
    CHECK(countLoadingLayers() == 1);
    settle();
    CHECK(countLoadingLayers() == 0);
}

TEST_CASE_FIXTURE(InCaravan, "while a report is under way others are skipped, and nothing stays paused or covered") {
    serve(kRegular);
    caravan()->setCallingFlg(true);
    bool wentOn = false;
    caravan()->callAddBalloonPtAndCollectvisitorAPI([&] { wentOn = true; }, nullptr);
    caravan()->callAddBalloonPtAndCollectvisitorAPI(nullptr, nullptr);
    caravan()->callCollectNewVisitorAPI(1004, nullptr, LoadingLayer::show());
    balloons()->callAddBalloonPtAPI();
    runFrames(2);
    CHECK(wentOn);
    // Four calls are skipped: the first runs its continuation, the other three each resume the
    // caravan. The layer handed to the third has to go as well, though no answer will come to
    // remove it.
    CHECK(takeEvents() == "caravan_pause caravan_resume caravan_resume caravan_resume");
    CHECK(countLoadingLayers() == 0);
    CHECK(getServerLog(kReport).empty());
}

TEST_CASE_FIXTURE(InCaravan, "a first meeting takes no visit away that the server hasn't heard of") {
    constexpr int kStranger = 1004;
    serve(kRegular);
    // The server still has 18 visits of kRegular when it answers about the stranger; the game must
    // keep its 19.
    serve(kStranger);
    CHECK(caravan()->getCollectCnt(kRegular) == kRegularVisits + 1);
    CHECK(caravan()->getVisitorData(kStranger)->getMaxLevel() == 4);
    report();
    requireSameAsServer("both visits");
}

TEST_CASE_FIXTURE(InCaravan, "a new level waits for the screen, and a jump of two is not taken") {
    while (!caravan()->checkLevelUp(0)) serve(1);
    SUBCASE("one level") {
        const int bonus = boosts()->getCharinBonus();
        caravan()->callAddBalloonPtAndCollectvisitorAPI(nullptr, nullptr);
        settle();
        CHECK(user()->getCaravanLevel() == 7);
        REQUIRE(caravan()->getLevelUpFlg());
        caravan()->levelUpCaravan();
        CHECK(caravan()->getCurrentCaravanInfo()->getCaravanLevel() == 8);
        CHECK(boosts()->getCharinBonus() == bonus + 1);
    }
    SUBCASE("at home nobody waits") {
        startAgain();
        CHECK(user()->getCaravanLevel() == 8);
        CHECK(user()->getExp() == getServerAccount()["exp"].int_value());
    }
    SUBCASE("two levels") {
        user()->setCaravanLevel(6);
        report();
        CHECK(user()->getCaravanLevel() == 6);
    }
}

TEST_CASE_FIXTURE(InCaravan, "nothing of the old account is reported for a new one") {
    // Leaves a failed report, a visit not yet sent, a tap not collected and a visitor who has
    // appeared, so that forgetting is tested on all of them.
    serve(kRegular);
    setServer(kNotArrived);
    report();
    serve(kRegular);
    tap(kRegular);
    caravan()->addAppeardVisitor(kRegular);
    SUBCASE("a new game") { caravan()->forgetCollectData(); }
    SUBCASE("an account moves here") {
        PelloraZymo3Manager::getSharedInstance()->onMoveCompleted();
        runFrames();
    }
    CHECK_FALSE(caravan()->existCollectData());
    CHECK_FALSE(caravan()->existVisitor(kRegular, false));

    logIn("rich");
    goHome();
    enterCaravan();
    report();
    // A second entry would mean that something left over had been sent.
    CHECK(getServerLog(kReport).size() == 1);
}
