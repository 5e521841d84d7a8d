// What a player script can't see: odd master data, what reaches the disk, and what is let go.
#include "app/download_scene_ui.h"
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "engine/app/on_screen.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "option/help_layer.h"
#include "option/name_set_top_layer.h"
#include "platform/media/sound.h"
#include "platform/settings.h"
#include "resource/audio_manager.h"
#include "resource/resource_handler.h"
#include "tests/support/game.h"
#include "title/download_scene.h"
#include "title/first_downloads.h"
#include "title/placeholder_scenes.h"
#include "title/title_loading_layer.h"
#include "title/title_scene.h"
#include "title/video_play_scene.h"
#include "ui/screens.h"

#include <doctest/doctest.h>

#include <algorithm>
#include <filesystem>

namespace {

// Puts the real download scene in place of the empty one of `TestGame`, and starts each test
// logged in as "home".
struct FirstScreens : TestGame {
    FirstScreens() {
        screens().download = [](auto first, auto urls, auto onEnd, bool autoEnd) {
            return DownloadScene::createScene(first, urls, onEnd, autoEnd);
        };
        logIn("home");
    }

    // The two frames let the new scene become the running one before the caller looks at it.
    void open(Scene* scene) {
        Director::getInstance()->replaceScene(scene);
        runFrames(2);
    }

    // Leftwards by 300. It runs no frame itself, so the caller must do so before checking what it
    // did.
    void swipe() {
        Director::getInstance()->touchDown(0, Vec2(500, 700));
        Director::getInstance()->touchMove(0, Vec2(200, 700));
        Director::getInstance()->touchUp(0, Vec2(200, 700));
    }

    static std::string dataVersion() { return SQLHandler::getVersionData()->getDataVersion(); }
};

} // namespace

TEST_CASE_FIXTURE(FirstScreens, "the title's music and call are not heard again when it follows itself") {
    // In the first round the title follows the scene that the login left, in the second it follows
    // the title of the first.
    for (const bool isHeard : {true, false}) {
        // Both rounds start without music and with an empty list of cues, so only the scene before
        // the title differs.
        AudioManager::getInstance()->stopBgm(0);
        Sound::forgetAskedCues();
        open(TitleScene::createScene(false));
        runUntil([&] { return shows("Ver"); });
        // Compares a count with a bool: exactly one when heard, none otherwise. The second cue of
        // the first round is the call.
        CHECK(Sound::countAskedCue("ruvo_bgm_0002", 0) == isHeard);
        CHECK(Sound::getAskedCues().size() == (isHeard ? 2 : 0));
    }
}

TEST_CASE_FIXTURE(FirstScreens, "only who goes home is greeted by the voice that the login named") {
    bool goesHome = true;
    SUBCASE("the map's lessons are over") {}
    SUBCASE("they are not") {
        rows("DELETE FROM tutorial_data");
        goesHome = false;
    }
    TitleLoadingLayer::create()->loginVoiceProcess();
    settle();
    // Once if he goes home, not at all if he doesn't; a greeting said twice fails as well.
    CHECK(Sound::countAskedCue(UserAccInfoData::getInstance()->getLoginVoice(), 0) == goesHome);
}

TEST_CASE_FIXTURE(FirstScreens, "the download screen leafs through entries that lack name, picture, motion or figure") {
    rows("DELETE FROM mst_download");
    int entries = 0;
    SUBCASE("none at all") {}
    SUBCASE("odd ones") {
        for (const char* entry : {"-3, 'a.png'", "0, ''", "5, 'download/dl_a0.png'", "7, 'download/dl_unknown.png'",
                                  "8, 'map/ruvo_map_word_001.png'", "15, 'download/dl_a1.png'"}) {
            // An entry fills the first two columns, id and picture. All six share the display
            // order 1, an empty name and the voice "nobody".
            rows(formatText("INSERT INTO mst_download (id, view_imgfile, disp_order, name, view_voicefile) "
                            "VALUES (%s, 1, '', 'nobody')",
                            entry));
            ++entries;
        }
    }
    bool ended = false;
    open(DownloadScene::createScene(
        {}, {"sound/ash.cpk"}, [&](bool ok) { ended = ok; }, false));
    runSeconds(2);
    auto* ui =
        Director::getInstance()->getRunningScene()->getChildByType<DownloadScene>()->getChildByType<DownLoadSceneUI>();
    // One turn more than there are entries, to see it wrap: six entries give 1, 2, 3, 4, 5, 0, 1.
    // With none, the single swipe must leave it at 0.
    for (int turn = 1; turn <= entries + 1; ++turn) {
        swipe();
        runSeconds(2);
        CHECK(ui->getNowGraphPoint() == (entries ? turn % entries : 0));
    }
    runSeconds(11);
    tapButton("b_gamestrt_set");
    runFrames(15);
    // `ended` takes the value that the callback was given, so this fails both when it never came
    // and when it reported a failure.
    CHECK(ended);
}

TEST_CASE_FIXTURE(FirstScreens, "a character pushed aside comes back when another window takes the finger") {
    open(DownloadScene::createScene({}, {"sound/ash.cpk"}, nullptr, false));
    runSeconds(2);
    const Node* character = nullptr;
    OnScreen::forEachNode([&](const Node* node) {
        if (node->getName() == "karalayer") character = node;
    });
    REQUIRE(character);
    const float rest = character->getPositionX();
    Director::getInstance()->touchDown(0, Vec2(300, 700));
    Director::getInstance()->touchMove(0, Vec2(400, 700));
    runFrames(2);
    // He follows the finger one to one: from 300 to 400 is 100 to the right.
    CHECK(character->getPositionX() == rest + 100);
    // A cancel in place of an up: the finger is taken away without being lifted, and he must still
    // return to `rest`.
    Director::getInstance()->touchCancel(0);
    runSeconds(0.5);
    CHECK(character->getPositionX() == rest);

    // Touched again while he is on his way back.
    for (const float x : {400.f, 300.f}) {
        // The first round pushes him 100 aside and lets go. The second catches him two frames
        // later and doesn't move, 300 to 300. If the place where he was caught were taken for his
        // rest, the last check would fail.
        Director::getInstance()->touchDown(0, Vec2(300, 700));
        Director::getInstance()->touchMove(0, Vec2(x, 700));
        runFrames(2);
        Director::getInstance()->touchUp(0, Vec2(x, 700));
        runFrames(2);
    }
    runSeconds(0.5);
    CHECK(character->getPositionX() == rest);
}

TEST_CASE_FIXTURE(FirstScreens, "whoever is tapped during the download says one line at a time, and none beyond it") {
    open(DownloadScene::createScene({}, {"sound/ash.cpk"}, nullptr, false));
    runSeconds(2);
    swipe(); // the heroine, who comes first, has no voice
    runSeconds(2);
    // Counts the lines being spoken: a cue that was asked for but got no playback, or that has
    // ended, is left out.
    const auto countVoices = [] {
        return std::ranges::count_if(Sound::getAskedCues(), [](const Sound::AskedCue& cue) {
            return cue.name.ends_with("_dl_01") && cue.id != Sound::kNoPlayback && !cue.ended;
        });
    };
    for (int taps = 0; taps < 3; ++taps) {
        Director::getInstance()->touchDown(0, Vec2(300, 700));
        Director::getInstance()->touchUp(0);
        runFrames(3);
        // Exactly one after each tap, three frames apart: a further tap neither silences the line
        // nor lays a second one over it.
        CHECK(countVoices() == 1);
    }
    tapButton("b_gamestrt_set");
    runFrames(15);
    CHECK(countVoices() == 0);
}

TEST_CASE_FIXTURE(FirstScreens, "a file name from the server leads neither out of the folder nor onto the database") {
    // Taken before the first bad reply, to be compared with what is on disk after the restart.
    const std::string before = rows("SELECT * FROM mst_download"), version = dataVersion();
    // The name goes through C++ and then JSON, each of which halves the backslashes: four here are
    // two in the reply and one in the name that the game reads.
    for (const char* name : {"../outside.cpk", "sound/../../outside.cpk", "//tmp/outside.cpk", "sound\\\\ash.cpk", "",
                             "zelkora.db", "/zelkora.db", "./zelkora.db", "zelkora.db-wal"}) {
        CAPTURE(std::string(name));
        setServer(
            formatText(R"(path=getdownloaddest.qvx reply={"version": "9", "dldataList": [{"url": "%s"}]})", name));
        bool wentOn = false;
        fetchMissingFiles([&] { wentOn = true; }, nullptr);
        settle();
        // Counted once the list has been answered; the dialog must then come up without another
        // request.
        const size_t requests = getServerLog().size();
        runUntil([&] { return shows("通信が不安定なため"); });
        CHECK_FALSE(wentOn);
        CHECK(getServerLog().size() == requests);
        // An empty scene in place of the old one, so that the next name has to bring up a dialog
        // of its own.
        open(Scene::create());
    }
    CHECK(std::filesystem::exists(DatabaseManager::getInstance()->getDBPath()));
    // Drops what is held in memory, so that the two checks below speak of the database on disk.
    restart();
    CHECK(rows("SELECT * FROM mst_download") == before);
    CHECK(dataVersion() == version);
}

TEST_CASE_FIXTURE(FirstScreens, "the data version is stored only when every file has come") {
    Settings::get().setBool("firstDownload", false);
    const std::string version = dataVersion();
    // Refused three times, served from the fourth request on.
    setServer("path=sound/kai.cpk status=500 times=3");
    bool wentOn = false;
    fetchMissingFiles([&] { wentOn = true; }, nullptr);
    runUntil([&] { return shows("通信が不安定なため"); });
    // While the dialog stands, one file is still missing, so the old version must remain.
    CHECK(dataVersion() == version);

    // Closing the dialog makes the game try again, and this time the file comes.
    closeDialog();
    runUntil([&] { return wentOn; });
    CHECK(dataVersion() != version);
    CHECK(Files::get().exists(ResourceHandler::getDownloadFilePath("sound/kai.cpk")));
}

TEST_CASE_FIXTURE(FirstScreens, "a movie scene that waited for the background download is let go") {
    setServer("path=zelkora.usm status=500 times=1");
    // Started before the scene opens, so that the scene finds the download under way and has to
    // wait for it.
    VideoPlayScene::backDonwloadMovie();
    open(VideoPlayScene::createScene("zelkora.usm", true));
    // Held here so that the node outlives its scene and its reference count can still be read.
    const RefPtr<Node> waiting = Director::getInstance()->getRunningScene()->getChildByType<VideoPlayScene>();
    runUntil([&] { return !waiting->isRunning(); });
    runSeconds(1);
    // The one reference is `waiting` itself. A higher count would mean that something, such as a
    // callback, still holds the scene.
    CHECK(waiting->getReferenceCount() == 1);
    CHECK(Director::getInstance()->getRunningScene()->getChildByType<VideoPlayScene>());
    // The refused request and one more; the scene that took over didn't fetch the movie again.
    CHECK(getServerLog("sp/zelkora/real/zelkora.usm").size() == 2);
}

TEST_CASE_FIXTURE(FirstScreens, "a damaged movie counts as over") {
    // Lies where a finished download would, so the scene has a file to play, but not one that can
    // be played.
    Files::get().write(ResourceHandler::getDownloadFilePath("zelkora.usm"), "no movie");
    open(VideoPlayScene::createScene("zelkora.usm", false));
    runUntil([&] { return getSceneName() == "TitleScene"; }, 5);
}

TEST_CASE_FIXTURE(FirstScreens, "names that a slow server has yet to take can't be changed or confirmed again") {
    int reports = 0;
    Director::getInstance()->getRunningScene()->addChild(NameSetTopLayer::create([&] { ++reports; }));
    // The second tap, at about 1.4 s, sends the names, so the answer is due at about 6.4 s. The
    // last two taps and the search for buttons, at 3.5 s, fall into the wait; the 6 s after them
    // go past it.
    setServer("path=setname.qvx delay=5");
    for (const char* button : {"b_ok_l_set", "b_ok_set", "panel_usercode_2", "b_ok_l_set"}) {
        runSeconds(0.7);
        tapButton(button);
    }
    runSeconds(0.7);
    for (const char* opened : {"b_text_ok", "b_ok_set"}) CHECK_FALSE(PlayerScript::findButton(opened));
    runSeconds(6);
    CHECK(reports == 1);
    // Must hold before the first entry is read below. Two would mean that the last tap had sent
    // the names again.
    REQUIRE(getServerLog("setname.qvx").size() == 1);
    const json11::Json sent = getServerLog("setname.qvx")[0]["parameters"];
    CHECK(sent["name"].string_value() == "ミレ");
    CHECK(sent["playername"].string_value() == "たびびと");
}

TEST_CASE_FIXTURE(FirstScreens, "a movie from the title that can't be had leads back to the title") {
    // More refusals than the game will use up, so that it gives up and shows the dialog.
    setServer("path=zelkora.usm status=500 times=99");
    open(VideoPlayScene::createScene("zelkora.usm", false));
    runUntil([&] { return shows("通信が不安定なため"); });
    closeDialog();
    CHECK(getSceneName() == "TitleScene");
}

TEST_CASE_FIXTURE(FirstScreens, "names of the wrong length never reach the server") {
    struct Case {
        const char *user, *hero;
        bool asks; // the heroine's name is looked at only after the question
    };
    // One name of each pair is too long: eleven characters for the player, then seven for the
    // heroine. The other name is fine, so the refusal can only come from the long one.
    for (const Case& names :
         {Case{"あいうえおかきくけこさ", "ミレ", false}, Case{"たびびと", "あいうえおかき", true}}) {
        CAPTURE(names.asks);
        UserAccInfoData::getInstance()->setUserName(names.user);
        UserData::getInstance()->userName = names.hero;
        open(Scene::createWithScreen(NameSetTopLayer::create(nullptr)));
        runSeconds(0.5);
        tapButton("b_ok_l_set");
        runSeconds(0.7);
        // Only the second case gets as far as the question, which has to be confirmed before the
        // heroine's name is refused.
        if (names.asks) tapButton("b_ok_set");
        runSeconds(1);
        CHECK(shows("その名前は使用出来ません。"));
    }
    // Looks at the log after both cases, so it covers the two of them.
    CHECK(getServerLog("setname.qvx").empty());
}

TEST_CASE_FIXTURE(FirstScreens, "a help page without an address closes at the first press") {
    Scene* stage = Director::getInstance()->getRunningScene();
    stage->addChild(HelpLayer::create("", 0.5f));
    runSeconds(1);
    tapButton("b_modoru_s_set");
    runSeconds(1);
    // Asks the scene that was there before the press, as the layer was its child.
    CHECK_FALSE(stage->getChildByType<HelpLayer>());
}

TEST_CASE_FIXTURE(FirstScreens, "the plain lists begin with their last row") {
    open(NoticeScene::createScene());
    CHECK(shows("お知らせ 10"));
    // The old notices replace the others: once 20 can be seen, 10 no longer can.
    Director::getInstance()->getRunningScene()->getChildByType<NoticeScene>()->showOldNotices();
    CHECK(shows("お知らせ 20"));
    CHECK_FALSE(shows("お知らせ 10"));
    open(PresentScene::createScene());
    CHECK(shows("プレゼント 10"));
    CHECK(shows("受け取る"));
}
