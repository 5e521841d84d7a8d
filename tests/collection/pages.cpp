/*
 * Visits the collection's pages for stories, pictures and visitors with an account that owns part
 * of them. Two tests build the replay list's items straight from the masters; the others open a
 * scene, send it the events or taps of a player and look at what is shown. Scene changes and
 * requests need frames to take effect, so runFrames(), settle() or runSeconds() stand between an
 * action and its check. The last test only formats a reward's line.
 */
#include "collection/collection_scene.h"
#include "collection/ending/ending_dialogs.h"
#include "collection/replay/replay_list_icon.h"
#include "collection/visitors/collection_visitor_scene.h"
#include "data/sql_handler.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "rules/item.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

#include <algorithm>

namespace {

// Logs in before the test's body begins; a test may log in again to take another account.
struct Collector : TestGame {
    Collector() { logIn("collector"); }

    CollectionScene* open(int storyId = 0) {
        Director::getInstance()->replaceScene(CollectionScene::createSceneWithStoryId(storyId));
        // The scene changes with the next frame, so the running one can be asked for only after
        // some have passed. The cast is unchecked and relies on that.
        runFrames(2);
        return static_cast<CollectionScene*>(BaseScene::getRunningBaseScene());
    }
};

} // namespace

TEST_CASE_FIXTURE(Collector, "an event's story joins the other stories when these come first") {
    CollectionMasters masters;
    SQLHandler::getStoryMaster(&masters.stories, 0, 0);
    SQLHandler::getCardMaster(&masters.cards);
    SQLHandler::getEventMaster(&masters.events);
    CHECK(ReplayListItem::createEventItems(masters).size() == 2);

    // The type is changed in the loaded master only; the database keeps its own.
    masters.stories.at(4000001)->setStoryType(ReplayListItem::OTHERS);
    const auto items = ReplayListItem::createEventItems(masters);
    REQUIRE(items.size() == 1);
    // The total includes a story that the player doesn't own, while the list holds the two he has.
    CHECK(items[0]->getTotalCount() == 3);
    CHECK(items[0]->getStories().size() == 2); // the owned ones
}

TEST_CASE_FIXTURE(Collector, "an epilogue that was never read is marked on the row of its route's endings") {
    logIn("after_love_end");
    open(); // with the pictures of the rows
    CollectionMasters masters;
    SQLHandler::getStoryMaster(&masters.stories, 0, 0);
    SQLHandler::getScenarioMaster(&masters.scenarios, 0, 0);
    const auto items = ReplayListItem::createMainItems(masters);
    // Looks for the item whose getStoryType() is ENDINGS; the result is compared with end() before
    // it is used.
    const auto endings = std::ranges::find(items, ReplayListItem::ENDINGS, &ReplayListItem::getStoryType);
    REQUIRE(endings != items.end());
    CHECK((*endings)->getPercent() == 50); // the LOVE ending and the epilogue, of four
    // The badge is found by its name, and a null result fails the check.
    CHECK(ReplayListIcon::create(*endings, 50)->getChildByName("new_badge"));
}

TEST_CASE_FIXTURE(Collector, "after a story that no entry holds the player is on the replay page") {
    for (const int storyId : {1234, 1060401}) { // unknown; of a chapter never begun
        CAPTURE(storyId);
        open(storyId);
        CHECK(shows("ポッケルとはじまりの朝"));
    }
}

TEST_CASE_FIXTURE(Collector, "a detail that can't be shown leaves the chart usable") {
    open(1010101);
    // The unknown story comes first: if it left the page locked or half open, the second event
    // would show nothing.
    Stage::dispatch(Events::kCollectionShowReplayDetailOpen, 1234);
    Stage::dispatch(Events::kCollectionShowReplayDetailOpen, 1010101);
    runSeconds(1);
    CHECK(shows("1話"));
}

TEST_CASE_FIXTURE(Collector, "the top menu can fetch a page's list before it opens the page") {
    // Five pictures remain and four are owned, which makes the 80% expected below.
    rows("DELETE FROM mst_still WHERE chara_id = 1 AND still_id NOT IN (2, 3, 4, 14, 15)"); // four of them are owned
    const struct {
        // A pointer to a member function, so that one loop can call three different requests.
        void (CollectionTopUILayer::*open)();
        const char* path;
        const char* shown;
    } pages[] = {
        {&CollectionTopUILayer::getReplayListAPI, "getreplaylist.qvx", "ポッケルとはじまりの朝"},
        {&CollectionTopUILayer::getStillListAPI, "getstilllist.qvx", "80%"},
        {&CollectionTopUILayer::getVisitorListAPI, "getvisitorlist.qvx", "7人"},
    };
    for (const auto& page : pages) {
        CAPTURE(page.path);
        (open()->getChildByType<CollectionTopUILayer>()->*page.open)();
        settle();
        runSeconds(1.5);
        // Exactly one request: the page that opens afterwards uses the list and doesn't fetch it a
        // second time.
        CHECK(getServerLog(page.path).size() == 1);
        CHECK(shows(page.shown));
        // A loading layer left behind would keep covering the page.
        CHECK(countLoadingLayers() == 0);
    }
}

TEST_CASE_FIXTURE(Collector, "a book pushed on an unknown visitor says so, and leads back") {
    // The name is kept before the push, to recognise the scene that has to come back.
    const std::string below = getSceneName();
    CaravanManager::getInstance()->setBackCaravanFlg(true);
    Scene* book = CollectionVisitorScene::createSceneWithVisitorId(1234);
    Director::getInstance()->pushScene(EnviromentUtils::createTransitionScene(book));
    // Long enough for the transition to end and the message to appear.
    runSeconds(2);
    REQUIRE(shows("お客さんが見つかりません。"));
    closeDialog();
    runSeconds(1);
    CHECK(getSceneName() == below);
    // The flag was set by hand above; leaving through the message has to clear it.
    CHECK_FALSE(CaravanManager::getInstance()->getBackCaravanFlg());
}

TEST_CASE_FIXTURE(Collector, "a character met before any of its stories is in the book, with one look") {
    // The first story is moved into a chapter that this account has never begun.
    rows("UPDATE mst_charaview SET first_story_id = 1060401 WHERE chara_id = 4");
    Director::getInstance()->replaceScene(CollectionVisitorScene::createScene());
    runFrames(2);
    Stage::dispatch(Events::kCollectionShowVisitorDetail, 4);
    settle();
    CHECK(shows("セオ"));
    // tapButton() throws when there is no such button to press, so this says that no other look is
    // offered.
    CHECK_THROWS(tapButton("b_change2_set"));
}

TEST_CASE_FIXTURE(Collector, "a visitor who was never served has a page too") {
    Director::getInstance()->replaceScene(CollectionVisitorScene::createSceneWithVisitorId(1003));
    settle();
    runSeconds(1);
    CHECK(shows("パン好きのマーサ"));
    CHECK(shows("あと3回"));
}

TEST_CASE_FIXTURE(Collector, "a page that is turned before it has arrived leaves nothing over the list") {
    Director::getInstance()->replaceScene(CollectionVisitorScene::createScene());
    runFrames(2);
    const Node* book = BaseScene::getRunningBaseScene();
    // Counted while only the list is there, as the measure for the end of the test.
    const size_t ofList = book->getChildren().size();
    Stage::dispatch(Events::kCollectionShowVisitorDetail, 1107);
    settle();
    // No frame runs between the two turns, so the second comes while the first page is still on
    // its way.
    for (int turn = 0; turn < 2; ++turn) Stage::dispatch(Events::kCollectionChangeVisitorDetail, -1);
    runSeconds(1);
    REQUIRE(shows("花売りのリタ"));
    tapButton("b_modoru_s_set");
    runSeconds(1);
    // A page that was overtaken and never removed would make this number larger.
    CHECK(book->getChildren().size() == ofList);
}

TEST_CASE_FIXTURE(Collector, "a visitor's page opens also when the game catches up right after the tap") {
    Director::getInstance()->replaceScene(CollectionVisitorScene::createScene());
    settle();
    tapButton("visitor_1002");
    // Sent in the same frame as the tap, before the page has had time to open.
    Stage::dispatch(Events::kCaughtUp);
    runSeconds(1);
    // The button belongs to the visitor's page, so finding it proves that the page is open.
    CHECK_NOTHROW(tapButton("b_bonus_set"));
}

TEST_CASE("a reward's line that is too long ends with a whole character") {
    std::string name;
    for (int i = 0; i < 50; ++i) name += "花";
    // The character takes three bytes in UTF-8, so 126 bytes are 42 whole ones out of 50. One or
    // two bytes more would split the next, and the rest of the sentence has no room.
    CHECK(EndingMemorialDialogLayer::describeReward(name, 1, rules::kDeco) == name.substr(0, 126));
    CHECK(EndingMemorialDialogLayer::describeReward("チャリン", 300, rules::kCharin) ==
          "チャリン 300枚 を獲得しました！");
}
