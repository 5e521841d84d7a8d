#include "platform/services/phone.h"
#include "engine/app/player_script.h"
#include "platform/services/platform_class.h"
#include "platform/services/text_dialog.h"
#include "tests/engine/stage/theatre.h"
#include "tests/platform/fixtures.h"

namespace {
struct PhoneTheatre : Theatre {
    PhoneTheatre() {
        View::setOffscreen(true);
        Phone::install("1.2.0");
    }
};
constexpr const char* kText = "(Ljava/lang/String;)V";
constexpr const char* kAskText = "()Ljava/lang/String;";
} // namespace

TEST_CASE_FIXTURE(PhoneTheatre, "services are found by class, method and signature, a missing one is no error") {
    auto& activity = PlatformClass::named("jp/tovaril/ZELKORA/AppActivity");
    CHECK(activity.call<std::string>("getVersionCode", kAskText) == "1.2.0");
    CHECK_FALSE(activity.call<std::string>("getVersionCode", "()I"));
    CHECK_FALSE(activity.call<int>("getVersionCode", kAskText));
    CHECK_FALSE(activity.run("closeURL", kText, "http://a.example/"));
    CHECK(activity.run("copyClipboard", kText, "777"));
    CHECK(Phone::getClipboard() == "777");
}

TEST_CASE_FIXTURE(PhoneTheatre, "only web addresses are opened") {
    const size_t before = Phone::getOpenedUrls().size();
    for (const char* url : {"file:///etc/passwd", "javascript:alert(1)", "--help", "http://a.example/ -x", "HTTP", "",
                            "https://a.example/\n"}) {
        CAPTURE(url);
        CHECK_FALSE(Phone::openUrl(url));
    }
    CHECK(Phone::openUrl("https://a.example/?q=$(reboot)"));
    CHECK(Phone::getOpenedUrls().size() == before + 1);
}

TEST_CASE("texts travel between UTF-8 and Windows Shift-JIS") {
    CHECK(Phone::toShiftJis("ミレ①～") == "\x83\x7e\x83\x8c\x87\x40\x81\x60");
    CHECK(Phone::fromShiftJis("\x83\x7e\x83\x8c\x87\x40\x81\x60\xb1") == "ミレ①～ｱ");
    CHECK(Phone::toShiftJis("😀") == "");
    CHECK(Phone::fromShiftJis("\x83") == "");
}

TEST_CASE_FIXTURE(PhoneTheatre, "measured texts are as large as labels") {
    static Size measured;
    auto& bitmap = PlatformClass::named(Phone::kBitmapClass);
    bitmap.define<void, int, int, int, int>("nativeInitTextProperty", "(IIII)V",
                                            [](int width, int height, int, int) { measured = Size(width, height); });
    const char* font = "fonts/FOT-NewRodinPro-DB.otf";
    for (int limit : {0, 100}) {
        bitmap.run("getTextSize", "(Ljava/lang/String;Ljava/lang/String;IIIII)V", "キャラバンへようこそ", font, 24, 1,
                   limit, 0, 0);
        Label* label = Label::createWithTTF("キャラバンへようこそ", font, 24, Size(limit, 0));
        CHECK(std::abs(measured.width - label->getContentSize().width) <= 1);
        CHECK(std::abs(measured.height - label->getContentSize().height) <= 1);
    }
}

// ---- text entry -------------------------------------------------------------------------------------

namespace {
struct Writer : PhoneTheatre {
    Writer() { request.maxLength = 6; }
    ~Writer() { withdrawXEditTextDialog(); }

    void ask() {
        showXEditTextDialog(
            request, [this](const std::string& text) { note("confirmed " + text); },
            [this](const std::string& text) { note("cancelled " + text); });
    }
    TextInputReceiver* keyboard() { return TextInputReceiver::getFocused(); }

    TextDialogRequest request;
};
} // namespace

TEST_CASE_FIXTURE(Writer, "typed through an input method, refused beyond the limit, answered later and once") {
    request.text = "旅";
    ask();
    keyboard()->setComposition("みれ");
    keyboard()->insertText("ミレ");
    keyboard()->insertText("とポッケル");
    keyboard()->deleteBackward();
    keyboard()->confirm();
    keyboard()->confirm();
    CHECK(read() == "");
    run(3);
    CHECK(read() == "confirmed 旅ミレとポ");
    CHECK_FALSE(isXEditTextDialogOpen());
}

TEST_CASE_FIXTURE(Writer, "several lines take the return key; a button ends them") {
    request.returnType = 0;
    request.maxLines = 3;
    ask();
    keyboard()->insertText("一");
    keyboard()->confirm();
    keyboard()->insertText("二");
    run();
    Node* button = PlayerScript::findButton("b_text_ok");
    REQUIRE(button);
    tap(button->convertToWorldSpace(Vec2(20, 20)));
    run();
    CHECK(read() == "confirmed 一\n二");
}

TEST_CASE_FIXTURE(Writer, "a touch beside the dialog reaches the scene, one on it doesn't") {
    auto* menu = Menu::create();
    auto* outside = MenuItemSprite::create(ColorLayer::create(Color4B(), 640, 1136), nullptr,
                                           [this](Ref*) { note("tapped away"); });
    outside->setAnchorPoint(Vec2());
    menu->setPosition(0, 0);
    menu->addChild(outside);
    scene->addChild(menu);
    ask();
    run();
    tap(Vec2(320, 980));
    CHECK(read() == "");
    CHECK(keyboard()); // typing goes on
    tap(Vec2(320, 300));
    CHECK(read() == "tapped away");
    CHECK(isXEditTextDialogOpen());
}

TEST_CASE_FIXTURE(Writer, "withdrawn or replaced it answers nobody") {
    ask();
    answerXEditTextDialog(true);
    withdrawXEditTextDialog();
    run(2);
    CHECK(read() == "");
    ask();
    request.text = "新";
    ask();
    keyboard()->cancel();
    run(2);
    CHECK(read() == "cancelled 新");
}
