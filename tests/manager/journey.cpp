// A day of a rich player, without any screen. After every step the game holds what the server holds.

#include "net/requests.h"
#include "platform/settings.h"
#include "tests/manager/traveller.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

namespace {

constexpr const char* kFolderVariable = "JOURNEY_FOLDER";
constexpr int kRegular = 1001, kFarmer = 1002, kStranger = 1004, kAshel = 1;
constexpr int kGemBalloon = 3;

// Each step starts from what the ones before it left, so the order in the test cases is part of
// the test. The first three steps run in a child process that dies; the rest go on in a new
// process with the same folder.
class Journey : public Traveller {
public:
    using Traveller::Traveller;

    void collectVisitors() {
        for (int visitorId : {kRegular, kFarmer, kFarmer, kStranger}) serve(visitorId);
        // The coins were already added when the visitors were served, so the answer to the report
        // must not add them again.
        const int shown = inventory()->getCharin();
        report();
        REQUIRE(inventory()->getCharin() == shown);
        requireSameAsServer("the first visitors");
    }

    void castKeyBalloon() {
        // The cast brings item 151, clears mission 552 and lets the gem balloon take over as the
        // one that charges, so hearts from now on go to that one.
        fillAndCast(kFarmer);
        REQUIRE(balloons()->getBalloonItemFlg());
        REQUIRE(inventory()->getItemCount(151) == 1);
        REQUIRE(chart()->checkClearMissionIds({rules::kBalloonCast}) == std::list{552});
        REQUIRE(balloons()->getAppearBalloonId() == kGemBalloon);
        report();
        requireSameAsServer("the key's magic");
    }

    // One report is booked but its answer never read; more visitors are served, and one is just being served.
    void beKilled() {
        serve(kRegular);
        serve(kRegular);
        // The answer takes 20 seconds and only 2 pass, so the server has booked the two visits
        // while the game still counts them as unanswered.
        setServer("path=collectvisitor.qvx delay=20");
        balloons()->callAddBalloonPtAndCollectvisitorAPI([] {}, nullptr);
        runSeconds(2);
        // This visit is complete but in no report yet; the tap after it starts one that isn't even
        // complete.
        serve(kRegular);
        tap(kRegular);
        // 18 visits of the rich player, 1 from collectVisitors() and the 2 of the open report; the
        // two latest are missing.
        REQUIRE(getServerVisits(kRegular) == 18 + 1 + 2);
        // No destructor and no exit handler runs after this signal, so what isn't on disk by now
        // is gone.
        raise(SIGKILL);
    }

    void loseNothing() {
        skip(600);
        logInAgain();
        goHome();
        enterCaravan();
        // The visit served after the report has now been booked, and the two in it weren't booked
        // a second time.
        CHECK(getServerVisits(kRegular) == 18 + 1 + 3);
        // The hearts of four visits: two from the open report, one served after it and the tapped
        // one. The first visit of the day charged the key's balloon instead.
        CHECK(getServerPoints(kGemBalloon) == 4 * balloons()->getHeartPt(visitors()->getVisitorInfo(kRegular)));
        // The tapped visit gave its hearts but was not collected, so it is still noted as one of
        // visitor 1001.
        CHECK(Settings::get().getText("collectingvisitorinfo") == "1001_1");
        CHECK_FALSE(caravan()->existCollectData());
        requireSameAsServer("the kill");
    }

    void exchangeBalloons() {
        while (balloons()->getDispOrderBalloonIdList().size() < 4) {
            balloons()->callSelectBalloonAPI(waitForBalloon(), 0);
            finishRequests("a balloon is taken");
        }
        const int offered = waitForBalloon(), givenUp = balloons()->getDispOrderBalloonIdList()[2];
        balloons()->changeMainBalloon(givenUp, offered);
        finishRequests("the fifth balloon takes another's place");
        CHECK_FALSE(balloons()->getBalloonData(givenUp));
        CHECK(balloons()->getBalloonData(offered)->getStatus() == BalloonManager::HELD);

        serve(kRegular);
        balloons()->changeMainBalloon(offered, balloons()->getAppearBalloonId());
        finishRequests("another one charges");
        CHECK(balloons()->getAppearBalloonId() == offered);

        balloons()->callCancelBalloonAPI(offered);
        finishRequests("it is given up");
        CHECK(balloons()->getDispOrderBalloonIdList().size() == 3);
    }

    void gainLevelAndPiece() {
        const int level = user()->getCaravanLevel();
        while (!caravan()->checkLevelUp(0)) serve(kAshel);
        // The manager gets the address of this local object, so the report has to be over before
        // the function returns.
        Dropper ashel(kAshel, visitors()->checkItemDrop(1, false, STEP_NONE));
        caravan()->setDropVisitor(&ashel);
        report();
        CHECK(user()->getCaravanLevel() == level + 1);
        requireSameAsServer("a new level and the third piece");
        goHome();
        CHECK(chart()->getLoveRuvoChanceCharaIdList() == std::list{kAshel});
        REQUIRE(ask(LoveRuvoChanceAPI::create(kAshel, 1, -2, 10, 0)).ok);
        CHECK(chart()->checkClearMissionIds({rules::kRuvoPoints}) == std::list{551});
        requireSameAsServer("the chance");
    }

    void goShopping() {
        buy(3, 104, "a tenant");
        caravan()->setTargetTenantId(4);
        caravan()->setTempTenantPositionId(2);
        REQUIRE(ask(SetTenantAPI::create(3, 4)).ok);
        caravan()->updateSettingTenantPosition(true);
        requireSameAsServer("the tenant moves in");

        buy(4, 7, "a decoration");
        // The request below takes pointers to the setting lists, so the decoration has to be in
        // them before it is made. The update with true follows only after the server's yes.
        caravan()->setDeco(7, 0.25f);
        REQUIRE(
            ask(SyncSetDecoAPI::create(&caravan()->getSettingDecoIdList(), &caravan()->getSettingDecoPositionList()))
                .ok);
        caravan()->updateSettingDecoPosition(true);
        requireSameAsServer("it is placed");

        buy(1, 1102, "a card");
        buy(2, 1, "charin");
        REQUIRE(ask(UseItemAPI::create(3, kAshel, 1)).ok);
        requireSameAsServer("a cake");
    }

    void extendCaravan() {
        enterCaravan();
        // Goes level by level, because a report that brings two levels at once isn't taken.
        while (user()->getCaravanLevel() < 9) {
            while (!caravan()->checkLevelUp(0)) serve(kAshel);
            const int shown = inventory()->getCharin();
            report();
            CHECK(inventory()->getCharin() >= shown); // a balloon may have added to it
            requireSameAsServer("the next level");
        }
        REQUIRE(ask(BuyItemAPI::create(3, 4, 1, 0)).ok);
        inventory()->purchaseCaravan(nullptr, caravan()->getCaravanInfo(4));
        requireSameAsServer("a fourth slot");
    }

    void draw() {
        RecordMap<GachaInfo> gachas;
        SQLHandler::getGachaMaster(&gachas);
        for (int round = 0; round < 12; ++round) {
            size_t prizes = 0;
            GachaInfo* gacha = gachas.at(1 + round % 2);
            // The lambda writes into a local of this round, so finishRequests() must come before
            // the check and before the round ends.
            inventory()->purchaseGacha(gacha, {}, [&](auto won, bool, auto) { prizes = won.size(); });
            finishRequests("a draw");
            CHECK(prizes == 1);
            inventory()->gachaPrizeShown(gacha);
        }
    }

    void readChapter() {
        stories()->initCurrentStoryData();
        for (int storyId : {1050503, 1050504, 1050505, 1050511}) {
            for (int exposed : {0, 1}) {
                REQUIRE(conditions()->checkScenarioProceed(stories()->getCurrentOpenScenarioProceedInfos(storyId),
                                                           exposed));
            }
            stories()->goAdventureScene(storyId, SCENE_MAP, 0);
            settle();
            takeReply(EndStoryAPI::create(storyId, "", 0));
            stories()->updateStoryStatus(storyId, false);
            stories()->goBackScene();
            finishRequests("story " + std::to_string(storyId));
            CHECK(getSceneName() == "MapScene");
        }
        CHECK(user()->getChapterNo() == 6);
    }

    void clearMissions() {
        enterCaravan();
        for (int visit = 0; visit < 3; ++visit) {
            // Stays false before each of the three visits and turns true after the third, before
            // anything is reported.
            CHECK_FALSE(caravan()->doesClearVisitorMission(visitors()->getVisitorInfo(kAshel), false));
            serve(kAshel);
        }
        CHECK(caravan()->doesClearVisitorMission(visitors()->getVisitorInfo(kAshel), false));
        report();
        CHECK(chart()->checkClearMissionIds({rules::kFanLevel, rules::kVisitorsServed}) == std::list{562});
        requireSameAsServer("a mission by visits");

        takeReply(ClearMissionAPI::create(561, 100));
        CHECK(chart()->checkClearMissionIds({rules::kLovePoints}) == std::list{561});
        requireSameAsServer("a mission by gems");
    }

private:
    void finishRequests(const std::string& step) {
        // Two rounds, because the callback of a finished request may send another one.
        runFrames(2);
        settle();
        runFrames(2);
        settle();
        REQUIRE(errorMessage == "");
        REQUIRE(countLoadingLayers() == 0);
        // The server is already at the new level, while the game waits until it is told to take it
        // over; without this the comparison would fail.
        if (caravan()->getLevelUpFlg()) caravan()->levelUpCaravan();
        requireSameAsServer(step);
    }

    int waitForBalloon() {
        // 0 means that no balloon has arrived; the limit of 300 visits turns an endless wait into
        // a failure.
        for (int visits = 0; !balloons()->getBalloonIdByStatus(BalloonManager::ARRIVED, false); ++visits) {
            REQUIRE(visits < 300);
            serve(kStranger);
            report();
            requireSameAsServer("waiting for a balloon");
        }
        return balloons()->getBalloonIdByStatus(BalloonManager::ARRIVED, false);
    }

    void takeReply(WebApi* request) {
        const Outcome outcome = ask(request);
        REQUIRE_MESSAGE(outcome.ok, outcome.message);
        user()->setUserDataResponse(outcome.reply["userData"]);
        inventory()->updataItem(outcome.reply);
        chart()->setMissionInfoList(outcome.reply);
    }

    void buy(int shopId, int shopItemId, const std::string& what) {
        RecordGroups<ShopItemInfo> offers;
        SQLHandler::getShopItemMaster(shopId, &offers);
        REQUIRE(conditions()->checkSaleCondition(offers.at(shopItemId).front()));
        takeReply(BuyItemAPI::create(shopId, shopItemId, 1, 0));
        requireSameAsServer(what);
    }
};

// This very program, for the one case that ends in a kill.
int runUntilKilled(const std::string& folder) {
    setenv(kFolderVariable, folder.c_str(), 1);
    // The case is marked to be skipped, so the child needs --no-skip besides the filter that picks
    // it.
    const char* arguments[] = {"test-manager", "--no-skip", "--test-case=the morning of the journey", nullptr};
    pid_t child = 0;
    REQUIRE(posix_spawn(&child, "/proc/self/exe", nullptr, nullptr, const_cast<char**>(arguments), environ) == 0);
    int status = 0;
    waitpid(child, &status, 0);
    // A child that fails a check ends by itself and gives 0, which the caller can't mistake for
    // SIGKILL.
    return WIFSIGNALED(status) ? WTERMSIG(status) : 0;
}

} // namespace

TEST_CASE("the morning of the journey" * doctest::skip()) {
    REQUIRE(getenv(kFolderVariable));
    Journey journey(getenv(kFolderVariable));
    journey.logIn("after_love_end");
    journey.goHome();
    journey.enterCaravan();
    journey.requireSameAsServer("login");
    journey.collectVisitors();
    journey.castKeyBalloon();
    journey.beKilled();
}

TEST_CASE("a journey with a kill in the middle loses nothing and never differs from the server") {
    const auto folder = std::filesystem::temp_directory_path() / ("test-journey-" + std::to_string(getpid()));
    // A process number can come back, and old saves in the folder would change what the child
    // starts with.
    std::filesystem::remove_all(folder);
    REQUIRE(runUntilKilled(folder) == SIGKILL);

    // There is no login by name here: loseNothing() logs in again with what the killed process has
    // saved.
    Journey journey(folder);
    journey.loseNothing();
    journey.exchangeBalloons();
    journey.gainLevelAndPiece();
    journey.goShopping();
    journey.extendCaravan();
    journey.draw();
    journey.readChapter();
    journey.clearMissions();
    journey.startAgain();
    journey.enterCaravan();
    journey.requireSameAsServer("the next start");
}
