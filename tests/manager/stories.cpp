// What is open, closed and locked on the map, which ending waits, and the way into a story and back.

#include "engine/base/log.h"
#include "tests/manager/traveller.h"

namespace {

// Chapter 4 of route 5, story by story.
class SmallChapter : public Traveller {
public:
    // after() writes these numbers into switchType as they are, so their values matter and not
    // just their names.
    enum Switch { OPENS = 1, CLOSES = 2 };

    // members is spliced into the row as raw JSON after a comma, so it must hold at least one
    // member. Passing it replaces the default, and isProceed is then 0 unless it is named.
    void add(int storyId, const std::string& members = R"("isProceed": 0)") {
        append(stories_, formatText(R"({"storyId": %d})", storyId));
        append(scenarios_,
               formatText(R"({"routeId": 5, "chapterNo": 4, "storyId": %d, %s})", storyId, members.c_str()));
    }
    // Conditions of one group must all hold, while a second group is another way in. That is how
    // story 5 below can be reached by 4 or by 3.
    void after(int required, Switch what, int storyId, int group = 1, int exposed = 0) {
        append(conditions_, formatText(R"({"storyId": %d, "switchType": %d, "seq": %d, "opeGroup": %d, "condType": 2,
                                           "condVal1": %d, "isExpose": %d})",
                                       storyId, what, ++seq_, group, required, exposed));
    }
    // The order matters: setMaster ends by releasing the managers, so route and chapter are set
    // after it, and the story data is built last, from the new tables and the chosen chapter.
    void load() {
        setMaster(R"("routeList": [{"routeId": 5, "charaId": 1}], "storyList": [)" + stories_ +
                  R"(], "scenarioList": [)" + scenarios_ + R"(], "scenarioProceedList": [)" + conditions_ + "]");
        user()->setRouteId(5);
        user()->setChapterNo(4);
        stories()->initCurrentStoryData();
    }
    static void read(int storyId) { stories()->updateStoryStatus(storyId, false); }

private:
    // The comma goes in front of each row but the first, so the list fits between brackets as it
    // stands, even when it is empty.
    static void append(std::string& list, const std::string& row) { list += (list.empty() ? "" : ",") + row; }

    std::string stories_, scenarios_, conditions_;
    // Runs on across all stories and is raised before use, so the first condition gets 1 and rows
    // keep the order of the calls.
    int seq_ = 0;
};

} // namespace

// Stories 2 and 3 both follow 1 and shut each other out. Story 4 hangs on 2 alone, while 5 can be
// reached through 4 or, by its second group, through 3.
TEST_CASE_FIXTURE(SmallChapter, "a branch not taken closes, with all that builds on it alone") {
    add(1, R"("episodeNo": 1, "regionId": 10)");
    add(2, R"("regionId": 20, "isMapChange": 1)");
    add(3, R"("regionId": 30, "isMapChange": 1)");
    add(4), add(5, R"("isProceed": 2)"), add(6), add(7);
    after(1, OPENS, 2), after(3, CLOSES, 2);
    after(1, OPENS, 3), after(2, CLOSES, 3);
    after(2, OPENS, 4);
    after(4, OPENS, 5), after(3, OPENS, 5, 2);
    // Neither of the two can ever be opened, yet the search for closed stories has to come to an
    // end and must not count them as closed.
    after(7, OPENS, 6), after(6, OPENS, 7); // a circle
    load();
    CHECK(stories()->getCurrentRegionId(true) == 10);
    read(1);
    // Both 2 and 3 are open once 1 is read, and the first of them is named.
    CHECK(stories()->getNextScenarioInfo(1)->getStoryId() == 2);
    CHECK_FALSE(stories()->isBeforeChapterEnd());

    // Reading 3 closes 2, and with it 4, which has no other way in. Story 5 loses its first group
    // but keeps the second, so the goal stays within reach.
    read(3);
    std::vector<int> closed, required;
    for (int storyId = 1; storyId <= 7; ++storyId) {
        if (stories()->checkScenarioClosed(storyId)) closed.push_back(storyId);
    }
    CHECK(closed == std::vector{2, 4});
    CHECK(stories()->getNextScenarioInfo(1)->getStoryId() == 3);
    CHECK(stories()->getCurrentRegionId(true) == 30);
    CHECK(stories()->isBeforeChapterEnd());

    const auto* goal = stories()->getCurrentOpenScenarioProceedInfos(5);
    // Without story 3 neither group holds: the first still lacks 4, and the second has nothing but
    // 3. This tells whether the goal was opened by the story read last.
    CHECK_FALSE(conditions()->checkScenarioProceed_excludeLastReadStory(goal, 3));
    // The list names the stories of both groups in the order of their rows, including 4, which is
    // closed by now.
    CHECK(stories()->getPreStoryIdList(goal, &required));
    CHECK(required == std::vector{4, 3});
}

TEST_CASE_FIXTURE(SmallChapter, "a web of stories is walked once") {
    for (int storyId = 1; storyId <= 80; ++storyId) { // 2 to the 40th roads lead back from the last one
        add(storyId);
        // Integer division finds the end of the pair before: stories 5 and 6 both give 4 and so
        // need 3 and 4, while 1 and 2 give 0 and need nothing. A search that forgot where it had
        // been would not finish in useful time.
        const int pairBefore = (storyId - 1) / 2 * 2;
        if (pairBefore > 0) after(pairBefore - 1, OPENS, storyId), after(pairBefore, OPENS, storyId);
    }
    load();
    CHECK_FALSE(stories()->checkScenarioClosed(80));
}

TEST_CASE_FIXTURE(SmallChapter, "a lock that the map shows is shut until it is stored as open") {
    add(1), add(2), add(3);
    // Story 9 is not in the tables and is never read, so none of these conditions can be met.
    // Story 1 has the same lock as the others, but not exposed, and therefore does not appear in
    // the lock map.
    after(9, OPENS, 1), after(9, OPENS, 2, 1, 1), after(9, OPENS, 3, 1, 1);
    // Stored before load(), so that the story data finds it: story 3 keeps its false although its
    // condition is still unmet.
    const std::map<int, bool> stored{{3, false}};
    SQLHandler::updateStoryLockData(&stored);
    load();
    CHECK(stories()->getLockDataMap() == std::map<int, bool>{{2, true}, {3, false}});
    // The one condition of story 2 is exposed. Asked with 0 it doesn't stand in the way; asked
    // with 1 it fails, because 9 is unread.
    CHECK(conditions()->checkScenarioProceed(stories()->getCurrentOpenScenarioProceedInfos(2), 0));
    CHECK_FALSE(conditions()->checkScenarioProceed(stories()->getCurrentOpenScenarioProceedInfos(2), 1));
    // The same route and chapter, but with the last argument true no locks are collected.
    stories()->initCurrentStoryData(5, 4, true);
    CHECK(stories()->getLockDataMap().empty());
}

TEST_CASE_FIXTURE(SmallChapter, "the first open ending that is unread waits") {
    // isProceed 3, 4 and 5 mark the endings of type 1, 2 and 3, which is why type 3 leads to story
    // 13.
    add(1), add(11, R"("isProceed": 3)"), add(12, R"("isProceed": 4)"), add(13, R"("isProceed": 5)");
    after(1, OPENS, 11), after(1, OPENS, 12);
    load();
    CHECK(stories()->existsBranchToEnding(1));
    CHECK(stories()->getEndingStoryId(3) == 13);
    CHECK_FALSE(stories()->isEndingState());
    // The steps build on each other. Reading 1 opens 11 and 12, and 11 waits first; reading 11
    // moves on to type 2; reading 12 changes the state to 4 but leaves the type at 2.
    const struct { int read, state, type; } steps[] = {{1, 1, 1}, {11, 2, 2}, {12, 4, 2}};
    for (const auto& step : steps) {
        read(step.read);
        CHECK(stories()->getEndingState() == step.state);
        CHECK(stories()->getEndingType() == step.type);
    }
    stories()->goToEndingScene();
    settle();
    // Character 1 comes from route 5 in the tables, followed by the type and state of the last
    // step.
    CHECK(getSceneName() == "Ending 1 2 4");
    CHECK(user()->getIsEnded() == 1);
}

TEST_CASE_FIXTURE(Traveller, "into a story and back to where it was started") {
    logIn("rich");
    stories()->initCurrentStoryData();
    constexpr int kRead = 1050501, kUnread = 1050503, kGoal = 1050511, kEpilogue = 1050901;
    // The roads run in this order within one session, so each row's lastRead and goal also depend
    // on the rows before it. The replays leave lastRead at the epilogue, whereas the prologue sets
    // it anew.
    const struct {
        int storyId;
        SCENE_TYPE from;
        const char *request, *story, *back;
        int lastRead;
        bool goal;
    } roads[] = {
        {kUnread, SCENE_MAP, "startstory.qvx", "Story 2 1050503 first", "MapScene", kUnread, false},
        {kGoal, SCENE_CARAVAN, "startstory.qvx", "Story 6 1050511 first", "CaravanScene", kGoal, true},
        {kEpilogue, SCENE_SHOP_GACHA, "startstory.qvx", "Story 11 1050901 first", "Shop 11 7 10", kEpilogue, true},
        {kUnread, SCENE_REPLAY, "replaystory.qvx", "Story 19 1050503 replay", "Collection 1050503", kEpilogue, true},
        {kRead, SCENE_NONE, "replaystory.qvx", "Story 0 1050501 replay", "HomeScene", kEpilogue, false},
        {kUnread, SCENE_OPENING_MOVIE, "startprologue.qvx", "Story 24 1050503 first", "Movie zelkora.usm 1", kUnread,
         false},
    };
    for (const auto& road : roads) {
        INFO(std::string(road.story));
        // The 7 comes back as the second number of "Shop 11 7 10"; the other ways back don't show
        // it.
        stories()->goAdventureScene(road.storyId, road.from, 7);
        settle();
        CHECK(getServerLog().back()["path"].string_value() == road.request);
        CHECK(getSceneName() == road.story);
        CHECK(stories()->getLastReadStoryId() == road.lastRead);
        CHECK(stories()->getGoalScenarioFlg() == road.goal);
        stories()->goBackScene();
        runSeconds(2);
        CHECK(getSceneName() == road.back);
    }
    // The fifth road replayed kRead, while kGoal was only read for the first time.
    CHECK_FALSE(stories()->isReplayNew(kRead));
    CHECK(stories()->isReplayNew(kGoal));
}

TEST_CASE_FIXTURE(Traveller,
                  "a story that can't be started leaves the player in place, and is remembered all the same") {
    logIn("rich");
    stories()->initCurrentStoryData();
    // The sub code and the message of the refusal are what the error dialog gets, so errorCode is
    // 2 and not 900.
    setServer("path=startstory.qvx retCode=900 retSubCode=2 retMsg=later");
    stories()->goAdventureScene(1050511, SCENE_MAP, 0);
    settle();
    CHECK(errorMessage == "later");
    CHECK(errorCode == 2);
    CHECK(getSceneName() == "Stage");
    CHECK(countLoadingLayers() == 0);

    // After a restart these answers can't come from memory, so the story must have been stored
    // although the server refused it.
    restart();
    CHECK(stories()->getLastReadStoryId() == 1050511);
    CHECK(stories()->getGoalScenarioFlg());
    CHECK(stories()->getCurrentChapterNo() == 5);
}

TEST_CASE_FIXTURE(Traveller, "from the map's last story the road leads to the ending") {
    logIn("ending");
    // Everything below asks for the waiting ending, so there is no point in going on without one.
    REQUIRE(stories()->isEndingState());
    stories()->goAdventureScene(stories()->getEndingStoryId(stories()->getEndingType()), SCENE_MAP, 0);
    settle();
    stories()->goBackScene();
    settle();
    CHECK(getSceneName() == "Ending 1 2 2");
}
