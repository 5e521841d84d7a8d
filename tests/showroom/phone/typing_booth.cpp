/*
 * Opens the on-screen keyboard for a short name or a longer remark. The booth is the keyboard's
 * delegate, so both buttons end in the same two methods, one for text entered and one for giving
 * up.
 */
#include "tests/showroom/phone/booth.h"
#include "tests/showroom/phone/booths.h"
#include "ui/input/x_keyboard_layer.h"

namespace {

class TypingBooth : public Booth, public XKeyboardDelegate {
public:
    bool init() override {
        if (!build("文字の入力", "名前は6文字、\nひとことは150文字までです。")) return false;
        // The limits 6 and 150 are the ones the board promises; change them together.
        addButton("名前を書く", [this] { addChild(XKeyboardLayer::create("", 6, this, false), 1); });
        addButton("ひとことを書く", [this] { addChild(XKeyboardLayer::create("", 150, this, true), 1); });
        return true;
    }

    void editBoxReturn(XEditBox* box, XKeyboardLayer*) override { say(std::string("「") + box->getText() + "」"); }
    void editBoxCancel(XEditBox*, const std::string&) override { say("書くのをやめました。"); }
};

} // namespace

Scene* Booths::createTyping() { return Booth::createScene<TypingBooth>("TypingBooth"); }
