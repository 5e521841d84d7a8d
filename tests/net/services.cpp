/*
 * Runs purchases, event reports, publisher plug-ins and phone notifications inside a test game and
 * compares what their callbacks told with an expected string. Diary gathers the notes and hands
 * them out after a second of game time; Customer adds a logged-in account and a way to buy. A test
 * scripts the server's or the publisher's answer first, then starts the action, then calls read(),
 * because the answers need running frames to arrive. Tracked events and settings outlive a
 * fixture, so Diary clears the events at its start and the settings at its end.
 */
#include "data/sql_handler.h"
#include "engine/base/boxes.h"
#include "engine/base/notification_center.h"
#include "engine/engine.h"
#include "net/requests.h"
#include "net/sdk/in_app_billing.h"
#include "net/sdk/java_request_util.h"
#include "net/sdk/pellora_zymo3_manager.h"
#include "net/sdk/push_manager.h"
#include "net/service_settings.h"
#include "platform/services/attribution.h"
#include "platform/services/phone.h"
#include "platform/services/publisher_sdk.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

#include <thread>

namespace {

struct Diary : TestGame {
    Diary() {
        MainThread::adopt();
        Attribution::forget();
    }
    ~Diary() { serviceSettings() = {}; }

    // Joins the notes with commas, so one comparison checks both their order and their number: a
    // callback that ran twice would give "bought, bought".
    void note(const std::string& what) {
        CHECK(MainThread::isCurrent());
        text += (text.empty() ? "" : ", ") + what;
    }
    // What is noted within a second.
    std::string read() {
        runSeconds(1);
        return std::exchange(text, "");
    }
    // Reads and clears the tracked events but runs no frames itself, so it belongs after read(). A
    // revenue of 960 with the currency JPY becomes "[k4pq7d 960JPY]", an event without revenue
    // "[mazret 0]".
    static std::string readTracked() {
        std::string events;
        for (const AttributionEvent& event : Attribution::getTracked()) {
            events += formatText("[%s %g%s]", event.token.c_str(), event.revenue, event.currency.c_str());
        }
        Attribution::forget();
        return events;
    }

    std::string text;
};

struct Customer : Diary {
    Customer() { logIn("rich"); }

    void buy(const std::string& productId) {
        RecordList<AppProductInfo> products;
        SQLHandler::getAppProductMaster(&products);
        // The first product record only serves as a carrier and takes on the wanted id, even one
        // the master lacks. Its other fields, the price among them, stay those of the first row.
        products[0]->setProductId(productId);
        products[0]->setOsType(2);
        InAppBilling::getInstance()->purchaseDiamond(products[0], [this](auto result) { noteResult(result); });
    }
    void noteResult(InAppBilling::Result result) {
        // Indexed by the number of the Result, so the words must keep the order of that enum.
        static constexpr const char* kWords[] = {"not bought", "bought", "not known"};
        note(kWords[static_cast<int>(result)]);
    }
    static std::string gems() { return rows("SELECT dia_free, dia_charde FROM user_data"); }
};

} // namespace

// ---- the store and the attribution service ------------------------------------------------------------

TEST_CASE_FIXTURE(Customer, "gems from the store are booked, shown and reported once") {
    buy("zelkora.gem.0042");
    CHECK(read() == "bought");
    CHECK(gems() == "3003|42");
    CHECK(readTracked() == "[k4pq7d 960JPY][mazret 0]");

    setServer("path=purchase close"); // booked, but neither this try nor the repeated one hears of it: the wallet tells
    buy("zelkora.gem.0020");
    CHECK(read() == "bought");
    // 42 + 20 charged gems and one more free one; a purchase booked again by the repeated try
    // would show as 82.
    CHECK(gems() == "3004|62");
    CHECK(readTracked() == "[k4pq7d 480JPY][mazret 0]");

    // This time the user data can't be fetched either, so nothing tells whether the gems were
    // booked. The result stays open and no revenue is reported.
    setServer("path=purchase close");
    setServer("path=getuserinfo.qvx close");
    buy("zelkora.gem.0020");
    CHECK(read() == "not known");
    CHECK(readTracked() == "");
}

TEST_CASE_FIXTURE(Customer, "cancelled and unknown purchases call back with false") {
    PublisherSdk::scriptAnswer("purchase", 0);
    buy("zelkora.gem.0020");
    CHECK(read() == "not bought");
    buy("zelkora.gem.9999");
    CHECK(read() == "not bought");
    InAppBilling::getInstance()->purchaseDiamond(99, [this](auto result) { noteResult(result); });
    CHECK(read() == "not bought");
    CHECK(gems() == "3000|0");
    CHECK(readTracked() == "");
}

TEST_CASE_FIXTURE(Customer, "the price is that of this system's product when the purchase starts") {
    InAppBilling::getInstance();
    // The same id is listed for two systems. The purchase carries osType 2, so 500 has to be
    // reported and not 1.
    setServer(R"(reply={"productList": [{"productId": "zelkora.gem.0020", "osType": 1, "price": 1},)"
              R"({"productId": "zelkora.gem.0020", "osType": 2, "price": 500}]})");
    REQUIRE(ask(GetMasterAPI::create()).ok);
    buy("zelkora.gem.0020");
    // A price changed after the purchase has begun must not alter its report. The unknown product
    // is refused while the first purchase is still under way, which is why "not bought" comes
    // first.
    rows("UPDATE appproductlist_master SET price = 9");
    buy("zelkora.gem.9999");
    CHECK(read() == "not bought, bought");
    CHECK(readTracked() == "[k4pq7d 500JPY][mazret 0]");
}

TEST_CASE_FIXTURE(Customer, "what was paid for is bought, even when the new balance can't be fetched") {
    setServer("path=getuserinfo.qvx status=503");
    buy("zelkora.gem.0005");
    CHECK(read() == "bought");
    CHECK(shows("購入データの反映に失敗しました。"));
    closeDialog();
    CHECK(getSceneName() == "TitleScene");
    // The failed fetch left the local table without the five gems, so the test logs in again
    // before it reads them.
    logInAgain();
    CHECK(gems() == "3000|5");
}

TEST_CASE_FIXTURE(Customer, "newer data found after a purchase aren't called a failure of it") {
    setServer("path=getuserinfo.qvx retCode=204");
    buy("zelkora.gem.0005");
    CHECK(read() == "bought");
    CHECK(shows("最新のデータがあります。"));
    CHECK_FALSE(shows("購入データの反映に失敗しました。"));
}

TEST_CASE_FIXTURE(Diary, "one tutorial step is worth an event, when the server has taken it") {
    logIn("home");
    REQUIRE(serviceSettings().set("tutorial-event=abc123"));
    // Step 9 is sent twice, the first time to a server told to answer 500. A single event over the
    // four calls shows that a refused step isn't reported and that 8 and 10 add nothing.
    setServer("status=500");
    for (int step : {9, 8, 9, 10}) ask(SetTutorialStepAPI::create(step));
    CHECK(readTracked() == "[abc123 0]");
}

TEST_CASE("settings are known by name and checked") {
    ServiceSettings settings;
    CHECK(settings.set("store-key=AB=="));
    CHECK(settings.storePublicKey == "AB==");
    CHECK(settings.set("read-timeout=5"));
    CHECK(settings.readTimeout == 5);
    for (const char* wrong : {"read-timeout=soon", "read-timeout=-1", "read-timeout=", "store-key", "colour=red"}) {
        CHECK_FALSE(settings.set(wrong));
    }
}

// ---- the publisher's plug-ins ---------------------------------------------------------------------------

TEST_CASE_FIXTURE(Diary, "the publisher's answers reach the adapters in order, on the main thread") {
    chooseAccount("home");
    auto* manager = PelloraZymo3Manager::getSharedInstance();
    auto* core = WebApi::getZymo3CoreInstance();
    const RefPtr<Zymo3CallbackAdapter> first = Zymo3CallbackAdapter::create(), second = Zymo3CallbackAdapter::create();
    std::string code;
    first->certification = [&](long) {
        note("first");
        // Removing an adapter from within its own callback must not make the manager skip the next
        // one, so "second" is still expected. The RefPtr outside keeps the running lambda alive
        // meanwhile.
        manager->removeAdapter(first); // its screen closes
    };
    second->certification = [&](long) { note("second"); };
    second->moveCode = [&](const char* told, const char* expiry) { code = told, note(expiry); };
    second->inquiryComplete = [&](const char*) { note("thanks"); };
    second->coreError = [&](long error) { note(formatText("%lx", error)); };
    manager->addAdapter(first);
    manager->addAdapter(second);

    core->certificateUser();
    CHECK(read() == "first, second");
    core->certificateUser();
    CHECK(read() == "second");
    PublisherSdk::scriptAnswer("certify", 0);
    core->certificateUser();
    CHECK(read() == "0");
    core->submitInquiryInfo("{}");
    CHECK(read() == "thanks");
    core->applicationDataMove();
    CHECK(read() == "2026/01/08 10:00");
    core->applicationMigrationcode(code);
    CHECK(read() == "81000007");

    // Another device takes the account over, and still calls itself by its old user's number.
    const int user = logInAgain()["userData"]["userId"].int_value();
    core->clearAllZymo3Data();
    second->moveCompleted = [&] { note("moved"); };
    CHECK(read() == "");
    manager->removeAdapter(second);
    logIn("new");
    manager->addAdapter(second);
    core->applicationMigrationcode(code);
    CHECK(read() == "moved");
    CHECK(logInAgain()["userData"]["userId"].int_value() == user);
    CHECK(askServer("test/log").find(code) == std::string::npos);
}

TEST_CASE_FIXTURE(Diary, "the push registration's answer comes on the main thread") {
    PushManager::getInstance()->setInitializedCallback([this](int ok) { note(std::to_string(ok)); });
    CHECK(read() == "1");
    PublisherSdk::scriptAnswer("push", 5);
    PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Push>(zymo3::kPushPlugin)->enableRemoteNotification();
    CHECK(read() == "0");
    // The callback holds the fixture's address, so it has to be taken out before the fixture goes.
    PushManager::getInstance()->setInitializedCallback(nullptr);
}

// ---- the phone's utility class --------------------------------------------------------------------------

TEST_CASE_FIXTURE(Diary, "the phone's notifications arrive in order, a tenth of a second apart") {
    JavaRequestUtil::sharedJRU();
    auto* center = NotificationCenter::getInstance();
    const unsigned start = Director::getInstance()->getTotalFrames() + 1;
    center->addObserver(
        this,
        [&](Ref* object) {
            const unsigned frames = Director::getInstance()->getTotalFrames() - start;
            note(formatText("%s after %u", object ? "number" : "nothing", frames));
        },
        "ring");
    // The thread is joined before any frame runs, so all three messages are waiting when the
    // frames start, and take their turns at 3, 6 and 9. The empty name uses up its turn without
    // reaching the observer, and the number 0 arrives as a null object. The later message is added
    // after 30 frames and comes at 33.
    std::thread([] {
        auto& phone = PlatformClass::named(Phone::kUtilityClass);
        phone.run("nativePostNotificationMsgWithInt", "(Ljava/lang/String;I)V", "ring", 7);
        phone.run("nativePostNotificationMsg", "(Ljava/lang/String;)V", "");
        phone.run("nativePostNotificationMsgWithInt", "(Ljava/lang/String;I)V", "ring", 0);
    }).join();
    CHECK(read() == "number after 3, nothing after 9");
    JavaRequestUtil::sharedJRU()->addNotifyMsg("ring");
    CHECK(read() == "nothing after 33");
    center->removeObserver(this, "ring");
}

TEST_CASE_FIXTURE(TestGame, "the phone converts and measures texts") {
    CHECK(JavaRequestUtil::convertString("UTF-8", "\x83\x7e\x83\x8c") == "ミレ");
    CHECK(JavaRequestUtil::convertString("MS932", "ミレ") == "\x83\x7e\x83\x8c");
    CHECK(JavaRequestUtil::convertString("UTF-8", nullptr) == "");
    // Four full-width signs of size 24 need about 96, so at a width of 50 they wrap into two
    // lines, which the height above 40 shows.
    REQUIRE(CTextProperty::getTextPropertyFromJava("ミレミレ", 50, 0, TextHAlignment::CENTER,
                                                   "fonts/FOT-NewRodinPro-DB.otf", 24, 0));
    CHECK(CTextProperty::sharedTextProperty().width == 50);
    CHECK(CTextProperty::sharedTextProperty().height > 40);
}
