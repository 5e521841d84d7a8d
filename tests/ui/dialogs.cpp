/*
 * Puts dialogs on a running scene through the Player fixture, presses their buttons by node name
 * and checks what can be seen, heard and touched. Callbacks leave short texts with note(); read()
 * returns them joined by commas and empties the list. Time moves on with the fixture's run calls
 * and with helpers that tap or close, so a check between two of them looks at one moment of a
 * dialog's entrance, rest or departure.
 */
#include "app/charin_short_dialog.h"
#include "tests/ui/player.h"
#include "ui/enviroment_utils.h"
#include "ui/input/command_sheet.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"
#include "ui/screens.h"

namespace {

// The first row is there before the loop, so the count is lowered before it is tested: lines(2)
// gives two rows with one line break, and zero or less still gives one row.
std::string lines(int count) {
    std::string text = "あ";
    while (--count > 0) text += "\nあ";
    return text;
}

Dialog* titled(const std::string& title, const std::string& message) {
    return Dialog::createWithTitle(title, message, DIALOG_OK, TextHAlignment::CENTER, true, kTextColor, kTextColor);
}

} // namespace

TEST_CASE_FIXTURE(Player, "a dialog grows with its text") {
    // The cases stand on both sides of a limit: without a title six rows fit the small background
    // and seven don't, with one it is four and five. The 300 letters have no line break, so they
    // pass only if wrapped rows count too.
    const std::tuple<std::string, std::string, bool> cases[] = {
        {"", lines(6), false},  {"", lines(7), true},   {"題", lines(4), false},
        {"題", lines(5), true}, {lines(2), "あ", true}, {"", std::string(300, 'W'), true},
    };
    for (const auto& [title, message, large] : cases) {
        CHECK(titled(title, message)->getBackGroundNode()->getName() == (large ? "puw_mm" : "puw_m"));
    }
    const Dialog* small = titled("", "あいう");
    CHECK(small->getMessageMargin() == doctest::Approx((small->getDialogSize().width - 66) / 2).epsilon(0.01));
    CHECK(small->getTitleMargin() == 0);
}

TEST_CASE_FIXTURE(Player, "a dialog tells its button when it has left") {
    const std::tuple<DIALOGTYPE, const char*, const char*, const char*> cases[] = {
        {DIALOG_YES_NO, "b_yes_set", "0", "ruvo_ui_0003"},       {DIALOG_YES_NO, "b_no_set", "1", "ruvo_ui_0004"},
        {DIALOG_OK, "b_kau_set", "0", "ruvo_ui_0003"},           {DIALOG_OK_CANCEL, "b_ok_set", "0", "ruvo_ui_0003"},
        {DIALOG_OK_CANCEL, "b_cancel_set", "1", "ruvo_ui_0004"},
    };
    for (const auto& [type, button, answer, cue] : cases) {
        Dialog* dialog = put(Dialog::create("行きますか", type));
        dialog->buttonCallback = [&](Dialog::BUTTONTYPE pressed) { note(std::to_string(pressed)); };
        dialog->addAppearEndCallback([&] { note("there"); });
        dialog->addAppearEndCallback([&] { note("too"); });
        // The dialog is still appearing here. tapButton() waits until the button can be pressed,
        // which is why both entrance callbacks have been noted when it returns.
        CHECK_FALSE(canPress(button));
        tapButton(button);
        CHECK(heard() == cue);
        // The answer isn't among the notes yet: buttonCallback waits until the dialog has left,
        // within the second that runs below.
        CHECK(read() == "there, too");
        CHECK_FALSE(canPress(button));
        dialog->setButtonEnabled(button, false); // its menu has gone with the tap
        runSeconds(1);
        CHECK(read() == answer);
        CHECK(countDialogs() == 0);
    }
}

TEST_CASE_FIXTURE(Player, "title, message and pictures keep their places in all three motions") {
    Dialog* dialog = put(titled("おしらせ", "ほんぶん"));
    Sprite* picture = Sprite::createWithSpriteFrameName("parts_charin.png");
    dialog->addSprite(picture);
    dialog->setTitleOffsetX(10);
    dialog->setTitleOffsetY(-20);
    dialog->setMessageOffset(Vec2(0, 30));
    // Run on entry, at rest and just after the tap, so the offsets must hold while the dialog
    // moves. The title belongs at (292, 384), the message at (282, 274). The REQUIREs end the test
    // before a missing text is dereferenced.
    const auto check = [&] {
        REQUIRE(shows("おしらせ"));
        REQUIRE(shows("ほんぶん"));
        CHECK(picture->isVisibleInTree());
        CHECK(PlayerScript::findText("おしらせ")->getPosition() == Vec2(282 + 10, 440 - 36 - 20));
        CHECK(PlayerScript::findText("ほんぶん")->getPosition() == Vec2(282, (440 - 72 + 120) / 2 + 30));
    };
    check();
    runSeconds(1);
    check();
    tapButton("b_kau_set");
    check();
}

TEST_CASE_FIXTURE(Player, "buttons that are locked early stay locked") {
    Dialog* dialog = put(Dialog::create("買いますか", DIALOG_OK_CANCEL));
    dialog->setCancelButtonEnabled(false);
    dialog->setButtonEnabled("b_ok_set", false);
    runSeconds(1);
    // This doesn't undo the early lock of the cancel button, while setButtonEnabled() by name does
    // open b_ok_set below.
    dialog->setCancelButtonEnabled(true);
    CHECK_FALSE(canPress("b_cancel_set"));
    CHECK_FALSE(canPress("b_ok_set"));
    dialog->setButtonEnabled("b_ok_set", true);
    CHECK(canPress("b_ok_set"));
}

TEST_CASE_FIXTURE(Player, "shade and modal mode each keep touches from the screen") {
    for (const auto& [shade, modal] : {std::pair(false, false), {true, false}, {false, true}}) {
        Dialog* dialog = put(Dialog::create("あ", DIALOG_OK, TextHAlignment::CENTER, shade, kTextColor));
        // Switching on first makes the false cases prove that the mode can be taken back.
        dialog->setModalMode(true);
        dialog->setModalMode(modal);
        CHECK(getsThrough() == (!shade && !modal));
        closeDialog();
    }
}

TEST_CASE_FIXTURE(Player, "a dialog may be taken away in any frame, also by its own callbacks") {
    // Removal after 0 to 13 frames cuts the entrance at many points; the two frames that follow
    // let anything still scheduled for the dialog run.
    for (int frames = 0; frames < 14; ++frames) {
        Dialog* dialog = put(Dialog::create("あ", DIALOG_OK));
        runFrames(frames);
        dialog->removeFromParent();
        runFrames(2);
    }
    Dialog* dialog = put(Dialog::create("あ", DIALOG_OK));
    SUBCASE("when it has appeared") {
        dialog->setAppearEndCallback([=] { dialog->removeFromParent(); });
    }
    SUBCASE("when it has left") {
        dialog->buttonCallback = [=](Dialog::BUTTONTYPE) { dialog->removeFromParent(); };
        tapButton("b_kau_set");
    }
    runSeconds(1);
    CHECK(countDialogs() == 0);
}

TEST_CASE_FIXTURE(Player, "the screen stays dark between a question and what its answer brings") {
    constexpr int kWhite = 255, kShaded = 155;
    // Held so that isRunning() can still be asked after the scene has been replaced.
    const RefPtr<Scene> asking = scene();
    put(ColorLayer::create(Color4B(255, 255, 255, 255)));
    const auto answerWith = [&](std::function<void()> bring) {
        // bring is copied into the callback, because the dialog may answer after answerWith() has
        // returned.
        put(Dialog::create("いいですか", DIALOG_YES_NO))->buttonCallback = [=](auto) { bring(); };
        tapButton("b_yes_set");
    };
    SUBCASE("a message, a request, another scene") {
        const std::function<void()> brought[] = {
            [&] { put(Dialog::create("はい", DIALOG_OK)); },
            [] { LoadingLayer::show(); },
            [] { EnviromentUtils::replaceScene(Scene::create()); },
        };
        for (const auto& bring : brought) {
            answerWith(bring);
            for (int frame = 0; frame < 20 && asking->isRunning(); ++frame) {
                CHECK(getLight() <= kShaded);
                runFrames();
            }
            if (countDialogs() > 0) closeDialog();
            LoadingLayer::removeAll();
            runFrames();
        }
    }
    SUBCASE("a scene over it, from which the player comes back to a bright one") {
        answerWith([&] { director->pushScene(EnviromentUtils::createTransitionScene(Scene::create())); });
        while (asking->isRunning()) {
            CHECK(getLight() <= kShaded);
            runFrames();
        }
        director->popScene();
        runFrames(3);
        CHECK(getLight() == kWhite);
    }
    SUBCASE("and brightens softly when that is nothing") {
        answerWith([] {});
        int last = getLight();
        while (last < kWhite) {
            runFrames();
            const int light = getLight();
            // From 155 to 255 at less than 30 a frame takes at least four frames, so a sudden jump
            // fails.
            CHECK(light - last < 30);
            last = light;
        }
    }
    SUBCASE("and a quick answer to no question doesn't let it flash") {
        // After 0.2 seconds the loading layer still hasn't darkened anything, so a short request
        // goes by unseen.
        LoadingLayer::show();
        runSeconds(0.2f);
        CHECK(getLight() == kWhite);
    }
}

TEST_CASE_FIXTURE(Player, "error codes 1 and 3 lead to the title, once") {
    // The counted reference keeps the title scene alive, so the last comparison can't match a new
    // scene at a reused address.
    const auto sceneAfter = [&](long code) {
        EnviromentUtils::showModalDialogWithErrorMsg("エラー", code, 0);
        closeDialog();
        return RefPtr<Scene>(scene());
    };
    CHECK(sceneAfter(2)->getName() == "Stage");
    const auto title = sceneAfter(3);
    CHECK(title->getName() == "TitleScene");
    CHECK(sceneAfter(1) == title);
}

TEST_CASE_FIXTURE(Player, "the shortage dialog leads to the caravan, or leaves everything to its callback") {
    SUBCASE("cancelled") {
        put(CharinShortDialog::create(nullptr, "不足"));
        runSeconds(1);
        tapButton("b_cancel_set");
        runSeconds(0.5);
        CHECK(getsThrough());
    }
    SUBCASE("a caravan") {
        logIn("home");
        screens().caravan = [] { return Scene::createWithScreen(Node::create(), "CaravanScene"); };
        put(CharinShortDialog::create(nullptr, "不足"));
        tapButton("b_zerokara_set");
        runUntil([&] { return getSceneName() == "CaravanScene"; });
    }
    SUBCASE("a callback") {
        for (const char* button : {"b_cancel_set", "b_zerokara_set"}) {
            // With a callback the dialog doesn't close itself: it is still there a second after
            // the tap, and the caller removes it. Here cancel is 0, while in a Dialog with OK and
            // cancel it is 1.
            auto* dialog = put(CharinShortDialog::create([&](auto pressed) { note(std::to_string(pressed)); }, "不足"));
            tapButton(button);
            runSeconds(1);
            REQUIRE(all<CharinShortDialog>().size() == 1);
            dialog->removeFromParent();
        }
        CHECK(read() == "0, 1");
    }
}

TEST_CASE_FIXTURE(Player, "a command sheet stacks its rows from the top, and a tap beside them closes it") {
    CommandSheet* sheet = CommandSheet::create();
    for (const char* row : {"一", "二", "三"})
        sheet->addItem(CommandTextItem::create(row, [=, this](Ref*) { note(row); }));
    sheet->addItem(CommandCancel::create([&](Ref*) { note("やめる"); }));
    put(Dialog::create("うしろ", DIALOG_OK), 999);
    sheet->open();
    runSeconds(0.5);
    // The first four taps hit one row each: 135 and 125 are only ten apart, yet belong to the
    // third row and the cancel row. 405 lies above the first row, so it notes nothing and closes
    // the sheet.
    for (const float y : {395, 305, 135, 125, 405}) tap({20, y});
    CHECK(read() == "一, 二, 三, やめる");
    runSeconds(0.5);
    CHECK(all<CommandSheet>().empty());
}
