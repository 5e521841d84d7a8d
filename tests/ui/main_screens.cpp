/*
 * Checks the bars and dialogs that stay with the player from screen to screen, through events sent
 * to the stage and taps on the bars. The fixture replaces factories in screens() with empty
 * screens, so the name of the running scene or a note tells where a button has led.
 * BaseUIController is one shared object, removed with the fixture; within a test its tutorial
 * step, its ribbon and the header's parents carry over from step to step, and some cases rely on
 * that.
 */
#include "app/base_scene.h"
#include "app/base_ui_controller.h"
#include "app/charin_short_dialog.h"
#include "data/sql_handler.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/dialog.h"
#include "ui/screens.h"

namespace {

struct Screen : BaseScene {
    // type_ is set first, so that getSceneType() already answers rightly while BaseScene::init()
    // runs.
    bool init(SCENE_TYPE type) { return type_ = type, BaseScene::init(); }
    using BaseScene::init;
    SCENE_TYPE getSceneType() const override { return type_; }
    SCENE_TYPE type_ = SCENE_NONE;
};

Scene* createScreen(SCENE_TYPE type, const std::string& name = "Screen") {
    return Scene::createWithScreen(createObject<Screen>(type), name);
}

// A player at home, where the bars lead everywhere.
struct Resident : Player {
    Resident() {
        logIn("home");
        screens().home = [] { return createScreen(SCENE_HOME, "home"); };
        screens().map = [](bool, bool) { return createScreen(SCENE_MAP, "map"); };
        screens().caravan = [] { return createScreen(SCENE_CARAVAN, "caravan"); };
        screens().shop = [](int, int, int) { return createScreen(SCENE_SHOP_TOP, "shop"); };
        // purchased is kept so that a test can act as the shop and report a purchase.
        screens().jemShop = [this](std::function<void()> purchased) {
            onPurchased = purchased;
            return note("gem shop"), createObject<BaseLayer>();
        };
        screens().charinShop = [this] { return note("coin shop"), createObject<BaseLayer>(); };
        enter(SCENE_OPTION);
    }
    // Runs before Player's destructor, so the bars go while the rest of the fixture still exists,
    // and the next test starts with a new controller.
    ~Resident() { BaseUIController::removeInstance(); }

    // A replaced scene takes over with the next frame, hence the frame run here.
    void enter(SCENE_TYPE type) { director->replaceScene(createScreen(type)), runFrames(); }
    std::string openButtons() const {
        std::string open;
        for (const std::string name : {"home", "story", "caravan", "shop", "plusjem", "pluscharin"}) {
            if (canPress("b_" + name + "_set")) open += (open.empty() ? "" : " ") + name;
        }
        return open;
    }
    // The event is given pointers to locals, which end with this method, and to the caller's
    // retry. A dialog that stays open has to copy what it needs.
    void sendError(int code, std::function<void()>* retry) {
        Value message("エラー"), codeText(std::to_string(code));
        EventCustomEx event(Events::kErrorMessageDialog);
        event.setUserData(&message, Events::kMsg);
        event.setUserData(&codeText, Events::kCode);
        if (retry) event.setUserData(retry, Events::kCallback);
        Stage::dispatch(event);
    }

    // Initialised before the constructor's body, so it exists when enter() builds the first
    // screen.
    BaseUIController* const bars = BaseUIController::getInstance();
    std::function<void()> onPurchased;
};

} // namespace

TEST_CASE_FIXTURE(Resident, "each kind of screen has its music, its background and its own button at rest") {
    // A screen closes the button of its own group: the caravan layout closes "caravan", the
    // special shop closes "shop", while replay and ending close none.
    const std::tuple<SCENE_TYPE, std::string, size_t, std::string> cases[] = {
        {SCENE_HOME, "ruvo_bgm_0008", 1, "story caravan shop"},
        {SCENE_MAP, "ruvo_bgm_0008", 0, "home caravan shop"},
        {SCENE_CARAVAN_LAYOUT, "ruvo_bgm_0008", 0, "home story shop"},
        {SCENE_SHOP_SPECIAL, "ruvo_bgm_0009", 1, "home story caravan"},
        {SCENE_REPLAY, "ruvo_bgm_0008", 1, "home story caravan shop"},
        {SCENE_ENDING, "", 0, "home story caravan shop"},
    };
    for (const auto& [type, music, backgrounds, open] : cases) {
        // Stopped so that music which two screens in a row share is started, and heard, again.
        AudioManager::getInstance()->stopAll();
        heard();
        enter(type);
        CHECK(BaseScene::getCurrentSceneType() == type);
        CHECK(heard() == music);
        CHECK(all<BaseBackLayer>().size() == backgrounds);
        CHECK(openButtons() == open + " plusjem pluscharin");
    }
}

TEST_CASE_FIXTURE(Resident, "blocker and shade come once however often they are asked for") {
    // One enable undoes both requests, so blocking is a state and not a count. The same goes for
    // the shade below, where 5 is its z-order.
    Stage::dispatch(Events::kTouchDisable), Stage::dispatch(Events::kTouchDisable);
    CHECK_FALSE(getsThrough());
    Stage::dispatch(Events::kTouchEnable);
    CHECK(getsThrough());

    Stage::dispatch(Events::kCommonCreateShade, 5), Stage::dispatch(Events::kCommonCreateShade, 5);
    REQUIRE(all<ShadeLayer>().size() == 1);
    CHECK(all<ShadeLayer>()[0]->getLocalZOrder() == 5);
    Stage::dispatch(Events::kCommonRemoveShade);
    CHECK(getsThrough());
}

TEST_CASE_FIXTURE(Resident, "messages lift the blocker, and do without a title, a code or any words") {
    const auto close = [this] {
        tapButton("b_kau_set");
        runSeconds(1);
        CHECK(getsThrough());
    };
    // The blocker is put up first so that close() can show that the dialog has lifted it.
    Stage::dispatch(Events::kTouchDisable);
    Stage::dispatch(Events::kCommonMessageDialog, "ことば");
    CHECK(shows("ことば"));
    close();
    for (const auto& event : {Events::kCommonMessageDialogWithTitle, Events::kErrorMessageDialog}) {
        Stage::dispatch(Events::kTouchDisable);
        Stage::dispatch(event, "ことば");
        CHECK(shows("ことば"));
        close();

        // Without any data the dialog must still come with its button, as close() has to tap it.
        EventCustomEx empty(event);
        Stage::dispatch(Events::kTouchDisable);
        Stage::dispatch(empty);
        close();
    }
}

TEST_CASE_FIXTURE(Resident, "an error's code decides what follows its dialog") {
    noteEvents(Events::kCaravanResume);
    // Code 0 calls the retry if there is one and otherwise resumes the caravan; 2 resumes it even
    // with a retry at hand; 3 does neither and leads to the title. It stands last because it
    // replaces the screen that the others expect.
    const std::tuple<int, bool, std::string, std::string> cases[] = {
        {0, true, "retry", "Screen"},
        {0, false, "caravan_resume", "Screen"},
        {2, true, "caravan_resume", "Screen"},
        {3, true, "", "TitleScene"},
    };
    for (const auto& [code, withRetry, happened, sceneName] : cases) {
        auto retry = std::make_unique<std::function<void()>>([this] { note("retry"); });
        sendError(code, withRetry ? retry.get() : nullptr);
        // Destroyed before the button is pressed, so the retry can run only from a copy made
        // during the dispatch.
        retry.reset();
        tapButton("b_kau_set");
        runSeconds(1.5);
        CHECK(read() == happened);
        CHECK(getSceneName() == sceneName);
    }
}

TEST_CASE_FIXTURE(Resident, "a covered screen opens no dialogs, and keeps its bars when it comes back") {
    director->pushScene(EnviromentUtils::createTransitionScene(createScreen(SCENE_COLLECTION)));
    settle();
    sendError(0, nullptr);
    // Two screens exist, but just one dialog opens. It belongs to the upper scene, since it is
    // gone after the pop.
    CHECK(countDialogs() == 1);
    director->popScene();
    runFrames(2);
    CHECK(countDialogs() == 0);
    CHECK(all<BaseUnderUILayer>().size() == 1);
    CHECK(all<BaseTopUILayer>().size() == 1);
    CHECK(all<TouchSoundLayer>().size() == 1);
    CHECK(all<TouchEffectLayer>().size() == 1);
    bars->setHeaderText("もどった");
    CHECK(shows("もどった"));
}

TEST_CASE_FIXTURE(Resident, "shortages offer what the player can reach") {
    Stage::dispatch(Events::kJemShortageDialog);
    tapButton("b_ok_set");
    runSeconds(1);
    CHECK(read() == "gem shop");

    for (const int step : {7, 8}) {
        bars->setTutorialStep(step);
        Stage::dispatch(Events::kCharinShortageDialog);
        // At step 7 a plain message with b_kau_set takes the place of the shortage dialog, so the
        // expected size is 0 there and 1 at step 8.
        CHECK(all<CharinShortDialog>().size() == (step == 8));
        tapButton(step == 8 ? "b_cancel_set" : "b_kau_set");
        runSeconds(1);
    }
}

TEST_CASE_FIXTURE(Resident, "the header counts, and opens the shops") {
    noteEvents(Events::kShowJemShop, Events::kShowCharinShop);
    // The header shows free and charged coins added, 1,234,000 + 567 = 1,234,567, once the refresh
    // event has been sent.
    UserData::getInstance()->setCoinFree(1'234'000);
    UserData::getInstance()->setCoinCharge(567);
    Stage::dispatch(Events::kCommonMenuRefresh);
    CHECK(shows("1,234,567"));

    tapButton("b_pluscharin_set");
    tapButton("b_plusjem_set");
    CHECK(read() == "coin shop, show_charin_shop, gem shop, show_jem_shop");
    CHECK(getsThrough());
    UserData::getInstance()->setDiaFree(7000);
    UserData::getInstance()->setDiaCharge(77);
    // The purchase refreshes the header without an event from the test: 7000 + 77 is shown as
    // 7,077.
    onPurchased();
    CHECK(shows("7,077"));
}

TEST_CASE_FIXTURE(Resident, "the tutorial locks the bars step by step") {
    const std::pair<int, std::string> fresh[] = {
        {5, ""}, {6, "home story shop plusjem pluscharin"}, {7, "caravan"}, {8, "caravan"}};
    for (const auto& [step, open] : fresh) {
        enter(SCENE_OPTION);
        bars->setTutorialStep(step);
        CHECK(openButtons() == open);
    }
    // What is open also depends on the steps before: step 6 opens five buttons on a fresh screen,
    // but none after step 8. Step 9 frees the footer and leaves the header's two shut.
    bars->setTutorialStep(6);
    CHECK(openButtons() == "");
    bars->setTutorialStep(9);
    CHECK(openButtons() == "home story caravan shop");
}

TEST_CASE_FIXTURE(Resident, "the ribbon tells route and chapter") {
    const auto showsRibbon = [&](const char* name) {
        // Texture and rectangle are both compared, since pictures of one sheet share the texture.
        const SpriteFrame* frame = director->getFrameCache()->getSpriteFrameByName(name);
        return std::ranges::count_if(all<Sprite>(), [&](Sprite* sprite) {
            return sprite->getTexture() == frame->getTexture() && sprite->getTextureRect() == frame->getRect();
        });
    };
    // The order matters: route 0 changes neither ribbon nor text, so its row expects what the row
    // before has set.
    const std::tuple<int, int, const char*, const char*> cases[] = {
        {1, 0, "panel_ribon_a0.png", "プロローグ"}, {2, 3, "panel_ribon_a.png", "第 3 章"},
        {0, 5, "panel_ribon_a.png", "第 3 章"},     {8, 8, "panel_ribon_c2.png", "E N D"},
        {9, 7, "panel_ribon_a0.png", "第 7 章"},
    };
    for (const auto& [route, chapter, ribbon, text] : cases) {
        bars->setRouteVisible(route, chapter);
        CHECK(showsRibbon(ribbon) == 1);
        CHECK(shows(text));
    }
}

TEST_CASE_FIXTURE(Resident, "notices run through the header, over and over") {
    rows("DELETE FROM notice_data");
    for (int id = 1; id <= 3; ++id) {
        rows(formatText("INSERT INTO notice_data VALUES (%d, -%d, '', '%s', '', '')", id, id,
                        std::string(30, char('0' + id)).c_str()));
    }
    bars->setHeaderNotice();
    bars->setNoticeLabels();
    const auto labels = all<Label>(all<ClippingNode>().at(0));
    REQUIRE(labels.size() == 3);
    CHECK(labels[2]->getString().front() == '3');
    // The last label starts at 1820, and the first one jumps to that same place in the frame after
    // it has reached -665.
    CHECK(labels[2]->getPositionX() == 1820);
    runFrames(233);
    CHECK(labels[0]->getPositionX() == -665);
    runFrames();
    CHECK(labels[0]->getPositionX() == 1820);
}

TEST_CASE_FIXTURE(Resident, "the footer leads to the other screens, and blocks touches on the way") {
    noteEvents(Events::kCaravanPause);
    tapButton("b_shop_set");
    // Touches are blocked from the tap on, although the old scene is still there six frames later.
    CHECK_FALSE(getsThrough());
    runFrames(6);
    CHECK(getSceneName() == "Screen");
    runSeconds(1);
    CHECK(getSceneName() == "shop");
    for (const auto& [button, name] :
         {std::pair("b_story_set", "map"), {"b_home_set", "home"}, {"b_caravan_set", "caravan"}}) {
        tapButton(button);
        runUntil([&] { return getSceneName() == name; });
        settle();
        CHECK(getsThrough());
    }
    // Four taps have changed the screen, but one of these changes sends no pause.
    CHECK(read() == "caravan_pause, caravan_pause, caravan_pause");

    // Once this is set the story button explains instead of leading on; the player stays where he
    // is, with touches freed.
    UserData::getInstance()->setIsEnded(1);
    tapButton("b_story_set");
    CHECK(shows("新しくストーリーをはじめるには"));
    closeDialog();
    CHECK(getSceneName() == "caravan");
    CHECK(getsThrough());
}

TEST_CASE_FIXTURE(Resident, "what the caravan has collected is reported before it is left") {
    tapButton("b_caravan_set");
    runUntil([&] { return getSceneName() == "caravan"; });
    settle();
    // With collected data the footer waits for the server before it leaves, so the answer decides
    // when and whether the scene changes.
    CaravanManager::getInstance()->addCollectedVisitor(1001);
    REQUIRE(CaravanManager::getInstance()->existCollectData());
    SUBCASE("a slow answer") {
        setServer("delay=2");
        tapButton("b_home_set");
        runSeconds(1.5);
        CHECK(getSceneName() == "caravan");
        runSeconds(2);
        CHECK(getSceneName() == "home");
    }
    SUBCASE("an answer when the footer is gone") {
        setServer("delay=2");
        // The screen is replaced while the request is under way; its answer comes within the four
        // seconds, when the footer that asked is gone.
        tapButton("b_home_set");
        enter(SCENE_MAP);
        runSeconds(4);
    }
    SUBCASE("a refusal") {
        setServer("retCode=2 retSubCode=2 retMsg=だめ");
        tapButton("b_home_set");
        tapButton("b_kau_set");
        runSeconds(1);
        CHECK(getSceneName() == "caravan");
    }
    CHECK(getsThrough());
}

TEST_CASE_FIXTURE(Resident, "the header hangs in whatever owns the screen") {
    const Node* header = all<BaseTopUILayer>().at(0);
    const Node* footer = header->getParent();
    Node *page = put(Node::create()), *popup = put(Node::create());
    // Pushing page again moves it to the top rather than adding it twice: the first pop uncovers
    // popup, and the second goes to the footer, not to page.
    for (Node* owner : {page, popup, page}) bars->pushBaseUITopParentNode(owner);
    CHECK(header->getParent() == page);
    bars->popBaseUITopParentNode();
    CHECK(header->getParent() == popup);
    SUBCASE("popped") { bars->popBaseUITopParentNode(); }
    SUBCASE("all popped") {
        bars->pushBaseUITopParentNode(page);
        bars->popAllBaseUITopParentNode();
    }
    SUBCASE("popped after its end") {
        // popup ends while the header hangs in it, and the header still has to come back to the
        // footer with the pop.
        popup->removeFromParent();
        runFrames();
        bars->popBaseUITopParentNode();
    }
    SUBCASE("gone without a word") {
        bars->pushBaseUITopParentNode(page);
        // Here popup ends beneath page, so removing page has to pass over it.
        popup->removeFromParent();
        runFrames();
        bars->removeBaseUITopParentNode(page);
    }
    CHECK(header->getParent() == footer);
}

TEST_CASE_FIXTURE(Resident, "going to the background tells the screens first, and saves the player") {
    // Notes "late" if the director was already paused when the event went out.
    Stage::listen(
        Events::kEnterBackground, [this] { note(director->isPaused() ? "late" : "in time"); }, 1,
        static_cast<Player*>(this));
    UserData::getInstance()->setCoinFree(4321);
    Application::getInstance()->applicationDidEnterBackground();
    CHECK(read() == "in time");
    CHECK(director->isPaused());
    // Read from the table itself, to show that the change was written and not just kept in memory.
    CHECK(rows("SELECT coin_free FROM user_data") == "4321");
    Application::getInstance()->applicationWillEnterForeground();
    CHECK((director->isAnimating() && !director->isPaused()));
}
