/*
 * Plays the stories of the master data, and short scenarios written here on the same shared
 * scripts, by touching the screen and choosing answers. The fixture logs in, adds the downloaded
 * files and offers two ways: one plays a story through to its end, the other begins a scenario
 * whose pages the test turns itself. The checks look at the nodes on the stage, the texts shown
 * and the script's own state. The list of rewards at the end is composed from JSON without a
 * story.
 */
#include "adv/adv_user_data.h"
#include "adv/adventure_scene.h"
#include "adv/reward_text.h"
#include "adv/stage/lit_sprite.h"
#include "data/sql_handler.h"
#include "engine/app/player_script.h"
#include "manager/item_manager.h"
#include "resource/audio_manager.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tests/adv/story_game.h"

#include <algorithm>
#include <filesystem>

namespace {

struct Library : StoryGame {
    Library() {
        logIn("rich");
        Files::get().addSearchPath(std::filesystem::absolute("build/hosts/download").string() + "/");
        AudioManager::getInstance()->loadAudioCpk();
    }

    // Touches the screen once in every frame. The limit on frames makes a story that hangs a
    // failed check and not an endless test.
    void read(const StoryInfo& story, bool lastAnswers) {
        constexpr int kMostFrames = 2000;
        AdventureScene::loadCpk(story.getStoryId());
        REQUIRE(engine()->initWithCheckFunc(AdventureScene::stageIdToLuaFileName(story.getScriptCode()),
                                            "mainStartCheck", true));
        engine()->startAdv();
        for (int frame = 0; frame < kMostFrames && engine()->isRunning(); ++frame) {
            answer(lastAnswers);
            Director::getInstance()->touchDown(0, Vec2(320, 130));
            Director::getInstance()->touchUp(0);
            Director::getInstance()->runFrame(1);
            // Once false it stays false, so a single bad frame is still known when the story is
            // over.
            fitsWindow = fitsWindow && std::ranges::all_of(stage->getChildren(), isInsideWindow);
        }
        CHECK_FALSE(engine()->isRunning());
        // Reads the finding and sets it back to true in one go, since the same fixture plays the
        // next story.
        CHECK(std::exchange(fitsWindow, true));
        CHECK(errors() == "");
        // The next story gets the same stage, so neither nodes nor listeners of this one may stay.
        stage->removeAllChildren();
        stage->getEventDispatcher()->removeEventListenersForTarget(stage.get());
    }

    // So that the later stories which recall the answer say their lines.
    static void remember(int storyId, bool lastAnswer) {
        std::vector<int> answers;
        SQLHandler::getChoiceInfoFromStoryId(&answers, storyId, 1);
        if (answers.empty()) return;
        // All answers of the story are switched off first, so that a second round, which chooses
        // differently, doesn't leave two of them on.
        for (const int id : answers) SQLHandler::setIsLastOffChoice(id);
        SQLHandler::setIsLastChoice({lastAnswer ? answers.back() : answers.front()});
    }

    // Plays a scenario of the test's own with the scripts that all stories share.
    void begin(const std::string& scenario) {
        AdventureScene::loadCpk(1010003);
        REQUIRE(engine()->initWithCheckFunc(AdventureScene::stageIdToLuaFileName("m_01_00_00_00_03"), "mainStartCheck",
                                            true));
        // Defined after the load and before the start, so that this scenario takes the place of
        // the loaded story's own.
        engine()->executeString(scenario.c_str());
        engine()->startAdv();
        runSeconds(1);
    }

    void turnPage(float seconds = 1) {
        Director::getInstance()->touchDown(0, Vec2(320, 130));
        Director::getInstance()->touchUp(0);
        runSeconds(seconds);
    }

    static bool showsSomebody(const Node* node) {
        return dynamic_cast<const LitSprite*>(node) || std::ranges::any_of(node->getChildren(), showsSomebody);
    }

    // How much of whoever stands behind a counter it hides: 0 nothing, 1 all.
    float coverOfCounter() const {
        // Takes the first child of the stage with somebody anywhere inside it as the place. Its
        // children lie in drawing order, so those after the one that holds the person are in
        // front.
        const auto place = std::ranges::find_if(stage->getChildren(), showsSomebody);
        REQUIRE(place != stage->getChildren().end());
        float cover = 0;
        bool isBefore = false;
        for (const Node* child : (*place)->getChildren()) {
            // Each layer hides its share of what is still seen: two at half opacity give 0.5 + 0.5
            // * 0.5 = 0.75. The flag is set only after this line, so the person's own layer
            // doesn't count.
            if (isBefore) cover += (1 - cover) * child->getOpacity() / 255;
            isBefore = isBefore || showsSomebody(child);
        }
        return cover;
    }

    // Takes at most one item from each child of the stage, in their order, and does nothing on a
    // page without a question.
    void answer(bool last) const {
        std::vector<MenuItem*> answers;
        for (const Node* child : stage->getChildren()) {
            if (MenuItem* item = child->getChildByType<MenuItem>()) answers.push_back(item);
        }
        if (!answers.empty()) (last ? answers.back() : answers.front())->activate();
    }

    // Only labels are measured, and only at the right and lower edges, where text that is too long
    // runs out.
    static bool isInsideWindow(const Node* node) {
        const Rect box = node->getBoundingBox();
        return !dynamic_cast<const Label*>(node) || (box.maxX() <= 606 && box.minY() >= 40);
    }

    HeldSheet sheet{"image/ui/adv.plist"};
    bool fitsWindow = true;
};

} // namespace

TEST_CASE_FIXTURE(Library, "every story plays to its end with first and last answers, and its pages fit the window") {
    // The name appears in the stories' lines, so a name of six full-width letters tries the fit
    // with long ones.
    UserData::getInstance()->userName = "ミレミレミレ";
    RecordMap<StoryInfo> stories;
    SQLHandler::getStoryMaster(&stories, 0, 0);
    // Guards against an empty list, with which the loops below would pass without playing
    // anything.
    REQUIRE(stories.size() > 100);
    for (const bool lastAnswers : {false, true}) {
        for (const auto& [storyId, story] : stories) {
            INFO(story->getScriptCode());
            read(*story, lastAnswers);
            remember(storyId, lastAnswers);
        }
    }
}

TEST_CASE_FIXTURE(Library, "a script tells what was read on this journey from what was read on an earlier one") {
    // A wrong answer would show as a script error. With no page to turn, the story is over by the
    // time begin returns.
    begin("function scenario() assert(has_read(1010203)) assert(not has_read(1040301)) end");
    CHECK(errors() == "");
    CHECK_FALSE(engine()->isRunning());
}

TEST_CASE_FIXTURE(Library, "a mood lasts for its line and the page after it, sleep until the next line") {
    begin(R"(function scenario()
        emi.happy "1" tell "2" tell "3" emi.sad "4" emi "5" emi.shy() tell "6" tell "7" emi.asleep "8" tell "9" tell "10"
    end)");
    // One mood for each of the ten pages. emi.shy() has no words of its own, so page 6 counts as
    // its line and page 7 as the page after. On page 5 emi speaks without a mood, which brings
    // calm back.
    for (const std::string mood :
         {"happy", "happy", "calm", "sad", "calm", "shy", "shy", "asleep", "asleep", "asleep"}) {
        // The second argument makes the mood that was found the text of the error.
        engine()->executeString(("assert(Adv.actors[1].mood == '" + mood + "', Adv.actors[1].mood)").c_str());
        CHECK(errors() == "");
        turnPage();
    }
    CHECK_FALSE(engine()->isRunning());
}

TEST_CASE_FIXTURE(Library, "two who come or go together set out from where they are seen") {
    begin(R"(function scenario()
        place "mill" tell "1" emi() pok() tell "2" leave(pok) leave(emi) tell "3"
    end)");
    const auto check = [](const std::string& condition) {
        engine()->executeString(("assert(" + condition + ")").c_str());
        CHECK(errors() == "");
    };
    // After a tenth of a second emi has barely set out, so a place beyond 500 shows an entry from
    // the right.
    turnPage(0.1f);
    check("Adv.actors[1].stand:getPosition().x > 500");
    runSeconds(1);
    // Keeps the node and its place under names of their own, so that both can be asked for once
    // emi is leaving.
    engine()->executeString("Adv.emi = Adv.actors[1].stand  Adv.place_of_emi = Adv.emi:getPosition().x");
    turnPage(0.2f);
    check("Adv.emi:getPosition().x < Adv.place_of_emi");
}

TEST_CASE_FIXTURE(Library, "who is there fades with the place, and who has spoken in a still isn't there after it") {
    begin(R"(function scenario()
        place "mill" emi "1" place "garden" tell "2" still(1) emi "3" end_still() tell "4" emi "5"
    end)");
    // fadesFrom asks for somebody 0.2 s after the page is turned, while the old place is still
    // fading; showsSomebody is for when the change is over.
    const struct {
        const char* page;
        bool fadesFrom, showsSomebody;
    } steps[] = {{"2", true, false}, {"3", false, true}, {"4", false, false}, {"5", false, true}};
    for (const auto& [page, fadesFrom, somebody] : steps) {
        INFO(page);
        turnPage(0.2f);
        if (fadesFrom) CHECK(showsSomebody(stage));
        runSeconds(2);
        CHECK(shows(page));
        CHECK(showsSomebody(stage) == somebody);
    }
    // The last page has been turned, yet emi must stay in sight while the story closes.
    turnPage(0.2f);
    CHECK(showsSomebody(stage));
    runSeconds(1);
    CHECK_FALSE(engine()->isRunning());
    CHECK(errors() == "");
}

TEST_CASE_FIXTURE(Library, "the prince's legs are never seen through the crowd, not even while its arms go up or down") {
    begin(R"(function scenario()
        place "palace_front" sep "1" change "palace_front_cheering" tell "2" change "palace_front" tell "3"
    end)");
    for (const char* page : {"2", "3"}) {
        // No time is let pass here, so that the loop sees the change from its first frame.
        turnPage(0);
        for (int frame = 0; frame < 45; ++frame) {
            runFrames();
            // Two pictures that fade into each other at half strength would hide only three
            // quarters, so one of them has to stay opaque throughout.
            CHECK(coverOfCounter() == doctest::Approx(1));
        }
        CHECK(shows(page));
    }
    CHECK(errors() == "");
}

TEST_CASE_FIXTURE(Library, "a story may begin with a still") {
    begin(R"(function scenario() still(1) tell "1" end)");
    runSeconds(1);
    CHECK(shows("1"));
    CHECK(errors() == "");
}

TEST_CASE_FIXTURE(Library, "answers lie in front of the comments, and pages have the same comments after all of them") {
    ADVUserData* playData = ADVUserData::share();
    playData->setReplayFlg(true);
    playData->setReplayInfo(json11::Json::parse(R"({"commentList": [
        {"pageNo": 2, "comment": "before"}, {"pageNo": 4, "comment": "behind"}]})"));
    // Answer 11 passes through two pages that answer 12 leaves out, yet both have to find the same
    // comment on the last page.
    for (const char* answer : {"choice_11", "choice_12"}) {
        INFO(answer);
        begin(R"(function scenario()
            tell "1"
            if ask(11, "a", 12, "b") == 11 then tell "2" tell "3" end
            tell "4"
        end)");
        turnPage();
        const Node* button = PlayerScript::findButton(answer);
        REQUIRE(button);
        Node* comment = PlayerScript::findText("before")->getParent()->getParent()->getParent();
        // The comment moves by itself and has to stand still to stay where it is put.
        comment->stopAllActions();
        const Size size = button->getContentSize();
        // The comment now covers the middle of the button, so the tap reaches the answer only if
        // that lies in front.
        comment->setPosition(button->convertToWorldSpace(Vec2(size.width / 2, size.height / 2)));
        tapButton(answer);
        runSeconds(1);
        // Turns as many pages as the answer calls for: two after 11, none after 12.
        for (int page = 0; page < 3 && !shows("4"); ++page) turnPage();
        CHECK(shows("behind"));
        turnPage();
        CHECK_FALSE(engine()->isRunning());
        stage->removeAllChildren();
    }
    playData->clear();
}

TEST_CASE_FIXTURE(Library, "a comment is begun only on a page, and goes on with the next place") {
    ADVUserData::share()->setReplayFlg(true);
    // The wait at the beginning is a stretch of story without a page, where the field for a
    // comment must not be offered yet.
    begin(R"(function scenario() wait_for(2) place "mill" tell "1" place "garden" tell "2" end)");
    CHECK_FALSE(PlayerScript::findButton("comment_field"));
    runSeconds(2);
    engine()->executeString("Adv.draft:setString('begun')");
    for (const char* page : {"1", "2"}) {
        CHECK(shows(page));
        CHECK(shows("begun"));
        CHECK(PlayerScript::findButton("comment_field"));
        // Early in the change the field and its button are already gone, though the words begun
        // are kept for the next page. After the last page the same moment shows that the story
        // isn't over at once.
        turnPage(0.2f);
        CHECK(engine()->isRunning());
        for (const char* button : {"comment_field", "comment_send"}) CHECK_FALSE(PlayerScript::findButton(button));
        runSeconds(1);
    }
    CHECK_FALSE(engine()->isRunning());
    CHECK(errors() == "");
    ADVUserData::share()->clear();
}

TEST_CASE_FIXTURE(Library, "the rewards of a story are listed") {
    ItemManager::getInstance()->initData(true);
    const std::string owned = "\n\n<color=F73170>※取得済みです。</color>";
    const std::string sent = "\n<color=8552BA>※上限を超えるものは\n プレゼントボックスに配布されました。</color>";
    const auto entry = [](int type, int id, int count, int over = 0) {
        return formatText(R"({"itemType": %d, "itemId": %d, "itemCnt": %d, "overCnt": %d})", type, id, count, over);
    };
    // With 1 received and 1 over the limit the line says 1; with 0 and 2 it says 2, so what went
    // elsewhere is still counted. A card over the limit is marked as owned and not as sent on,
    // while a decoration gets both notes. Types 9 and 10 add no text, nor does a still whose id
    // has no name to show.
    const std::pair<std::string, std::string> kCases[] = {
        {entry(9, 1, 2) + "," + entry(10, 1, -1, 1), ""},
        {entry(1, 5, 300) + "," + entry(2, 1, 2), "\n・チャリン 300枚\n・ジェム 2個"},
        {entry(3, 8, 1, 1), "\n・しあわせミルク 1個" + sent},
        {entry(3, 8, 0, 2), "\n・しあわせミルク 2個" + sent},
        {entry(4, 102, 1), "\n・キーアイテム「歯車のカギ」"},
        {entry(5, 3010010, 0, 1), "\n<color=F73170>※</color>ネタカード「ポッケルのひみつ」" + owned},
        {entry(6, 7, 1), "\n・テナント「旅する本屋」"},
        {entry(7, 5, 2), "\n・デコ「風見どり」2個"},
        {entry(7, 5, 0, 1), "\n<color=F73170>※</color>デコ「風見どり」" + owned + "\n" + sent},
        {entry(8, 7, 1, 1), "\n・コレクションにユアンのスチルが\n 登録されました。"},
        {entry(8, 5, 1), "\nコレクションにフィンのスチルが\n 登録されました。"},
        {entry(8, 12, 1), ""},
    };
    for (const auto& [entries, text] : kCases)
        CHECK(composeRewardText(json11::Json::parse("[" + entries + "]")) == text);
}
