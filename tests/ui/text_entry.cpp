/*
 * Types into the keyboard overlay through the focused receiver, closes it by answering its dialog
 * or by a tap beside it, and compares the order of the delegate's calls. The fixture is that
 * delegate and writes each call in the diary. Closing takes time, so half a second passes before
 * the checks that the overlay is gone.
 */
#include "platform/services/text_dialog.h"
#include "tests/ui/player.h"
#include "ui/input/x_keyboard_layer.h"

namespace {

struct Typist : Player, XKeyboardDelegate {
    XKeyboardLayer* open(const std::string& typed, bool multiLine = false) {
        auto* overlay = put(XKeyboardLayer::create("ミ", 6, this, multiLine));
        TextInputReceiver::getFocused()->insertText(typed);
        runSeconds(0.5); // a tap before that is the second of a double tap
        return overlay;
    }
    void answer(bool confirmed) { answerXEditTextDialog(confirmed), runSeconds(0.5); }

    void editBoxEditingDidBegin(XEditBox*, XKeyboardLayer*) override { note("begin"); }
    void editBoxEditingDidEnd(XEditBox*, XKeyboardLayer*) override { note("end"); }
    void editBoxTextChanged(XEditBox*, const std::string& text, XKeyboardLayer* overlay) override {
        note(text);
        // Removes the overlay in the middle of its own call; the end and the return must still be
        // reported, with a box whose text can be read.
        if (impatient) overlay->removeFromParent();
    }
    void editBoxReturn(XEditBox* box, XKeyboardLayer*) override { note("return " + box->getText()); }
    void editBoxCancel(XEditBox*, const std::string& text) override { note("cancel " + text); }

    bool impatient = false;
};

const Vec2 kBeside(320, 100);

} // namespace

TEST_CASE_FIXTURE(Typist, "the overlay reports the answer and closes") {
    SUBCASE("confirmed") {
        open("レ");
        answer(true);
        CHECK(read() == "begin, ミレ, end, return ミレ");
    }
    SUBCASE("cancelled") {
        open("レ");
        answer(false);
        CHECK(read() == "begin, cancel ミレ");
    }
    SUBCASE("in several lines the return key begins a new one") {
        open("", true);
        // The return key adds a line break here instead of closing the dialog, so there is still
        // something to cancel.
        TextInputReceiver::getFocused()->confirm();
        answer(false);
        CHECK(read() == "begin, cancel ミ\n");
    }
    SUBCASE("taken away by the first word of its report") {
        impatient = true;
        open("レ");
        answer(true);
        CHECK(read() == "begin, ミレ, end, return ミレ");
    }
    // Runs after each subcase: an overlay left behind would swallow this tap.
    CHECK(getsThrough(kBeside));
}

TEST_CASE_FIXTURE(Typist, "an overlay that is tapped away") {
    const auto tapBeside = [this] {
        tap(kBeside);
        runSeconds(0.5);
        CHECK_FALSE(isXEditTextDialogOpen());
        CHECK(getsThrough(kBeside));
    };
    SUBCASE("takes the text, with what an input method still shows") {
        open("レ");
        // Text not yet committed: ミレ and ーユ must arrive as one.
        TextInputReceiver::getFocused()->setComposition("ーユ");
        tapBeside();
        CHECK(read() == "begin, ミレーユ, end, return ミレーユ");
    }
    SUBCASE("has no return to report when nothing was typed") {
        open("");
        tapBeside();
        CHECK(read() == "begin, ミ, end");
    }
    SUBCASE("keeps a draft when it was told so") {
        // With the flag set, a tap beside reports no return and keeps ミレ, and the next overlay
        // begins with that instead of ミ. The confirmed answer uses the draft up, so the last
        // overlay starts from ミ again.
        open("レ")->setRetuenStatus(true);
        tapBeside();
        open("")->setRetuenStatus(true);
        tapBeside();
        CHECK(read() == "begin, ミレ, end, begin, ミレ, end");
        open("ナ");
        answer(true);
        CHECK(read() == "begin, ミレナ, end, return ミレナ");
        open("");
        answer(false);
        CHECK(read() == "begin, cancel ミ");
    }
}

TEST_CASE_FIXTURE(Player, "a password is a star for each character") {
    XEditBox* box = put(XEditBox::create(Size(300, 50)));
    box->setInputFlag(0);
    box->setText("あa");
    // あ takes three bytes in UTF-8 but gets one star.
    CHECK(all<Label>().front()->getString() == "**");
    CHECK(box->getText() == "あa");
}
