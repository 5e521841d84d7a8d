/*
 * A purchase or another request meets a failure that the test server was told to produce, and the
 * tests look at what the player and the caller notice. A table gives for each failure the code,
 * dialog, scene, booking and following request, and Shopper::meet() plays each row with and
 * without an error handler. Other tests cover lost answers, queued requests, the return to the
 * title and new downloads. Server switches must be set before the request that is to meet them is
 * sent.
 */
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "net/requests.h"
#include "net/service_settings.h"
#include "resource/hosts.h"
#include "tests/platform/fixtures.h"
#include "tests/support/game.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"
#include "ui/screens.h"

#include <doctest/doctest.h>

#include <set>

using json11::Json;

namespace {

constexpr const char* kLost = "通信が切断されました。\n接続状況を確認して下さい。";
constexpr const char* kNewer = "最新のデータがあります。\n一度タイトル画面に戻ります。";
constexpr const char* kUnexplained = "エラーが発生しました。";
constexpr const char* kMoved = "引き継ぎが完了しました。タイトルに戻ります。";
constexpr const char *kStays = "Stage", *kTitle = "TitleScene", *kDownload = "DownloadScene";
// -99 differs from the -1 that handlers hear for a lost connection, so a handler that was never
// called can be told from one that was.
constexpr long kReply = 0, kNothing = -99;
constexpr bool kBooked = true;
constexpr const char* kCatchUp = "login.qvx"; // after a lost answer

// What a purchase meets, and what comes of it.
struct Failure {
    std::string switches;
    long heard;            // the code for the caller's error handler
    const char* dialog;    // "": none
    // Holds only if a dialog was shown; without one the scene must still be the starting one.
    const char* scene;     // when all dialogs are closed
    bool isOwnDialog;      // dialog and scene come even though the caller has a handler
    bool booked = false;   // the server has carried it out
    const char* then = ""; // the request that follows
};

// clang-format off
const Failure kFailures[] = {
    // return codes
    {"retCode=201 retMsg=ひっこし",            201, "ひっこし", kTitle,    true, false, "login.qvx"},
    {"retCode=202",                            202, kNewer,     kDownload, true, false, "getdownloaddest.qvx"},
    {"retCode=203 retMsg=てんけん",            203, "てんけん", kTitle,    true},
    {"retCode=204",                            204, kNewer,     kTitle,    true, false, "getmaster.qvx"},
    {"retCode=205 retMsg=おやすみ",            205, "おやすみ", kTitle,    true},
    {"retCode=7 retSubCode=0 retMsg=うりきれ", 7,   "うりきれ", kStays,    false},
    {"retCode=7 retSubCode=1 retMsg=うりきれ", 7,   "うりきれ", kTitle,    false},
    {"retCode=7 retSubCode=2 retMsg=うりきれ", 7,   "うりきれ", kStays,    false},
    {"retCode=7 retSubCode=3 retMsg=うりきれ", 7,   "うりきれ", kTitle,    false},
    {"retCode=7 retSubCode=2",                 7,   kUnexplained, kStays,  false},
    {"retCode=203 retMsg=\" \"",               203, kUnexplained, kTitle,  true},
    // judgments
    {"judge=-1",                                kNothing, kUnexplained,  kTitle, true},
    {"judge=0x10000001 retMsg=\"また あとで\"", kNothing, "また あとで", kTitle, true},
    {"judge=0x81000008",                        kNothing, kMoved,        kTitle, true},
    {"judge=0x81000001 retMsg=だれ",            kNothing, "だれ",        kTitle, true},
    {"judge=-1 retMsg=だれ",                    kNothing, "だれ",        kTitle, true},
    // statuses
    {"status=204", 204, kLost, kTitle, false, false, kCatchUp},
    {"status=302", 302, kLost, kTitle, false, false, kCatchUp},
    {"status=404", 404, kLost, kTitle, false, false, kCatchUp},
    {"status=500", 500, kLost, kTitle, false, false, kCatchUp},
    // bodies
    {"broken",                           200, "", kStays, false, kBooked, kCatchUp},
    {"reply=",                           200, "", kStays, false, false, kCatchUp},
    {"headless",                         200, "", kStays, false, kBooked, kCatchUp},
    {"reply=[1]",                        200, "", kStays, false, false, kCatchUp},
    {"reply={\"headerData\": \"fine\"}", 200, "", kStays, false, false, kCatchUp},
    {"reply=\xEF\xBB\xBF{\"headerData\": {\"retCode\": 0}}", kReply, "", kStays, false},
    // connections
    {"close",   -1, kLost, kTitle, false, kBooked, kCatchUp},
    {"cut",     -1, kLost, kTitle, false, kBooked, kCatchUp},
    {"hang=60", -1, kLost, kTitle, false, kBooked, kCatchUp},
    // redirects: another host is not told who asks
    {"redirect",                       kReply,   "",    kStays, false, kBooked},
    {"redirect=http://localhost:PORT", kNothing, "アカウントを確認できませんでした。", kTitle, true},
    {"redirect=http://127.0.0.1:1",    -1,       kLost, kTitle, false, false, kCatchUp},
    {"redirect=file:///etc/passwd#",   -1,       kLost, kTitle, false, false, kCatchUp},
    {"certificate",                    -1,       kLost, kTitle, false, false, kCatchUp},
};
// clang-format on

struct Shopper : TestGame {
    Shopper() { logIn("rich"); }
    // The settings are shared by the whole program, and a failed REQUIRE can leave meet() before
    // it has reset them.
    ~Shopper() { serviceSettings() = {}; }

    // Plays one row from a restarted game and a reset server, so that rows don't depend on each
    // other. The purchase comes first, then the checks of handler, dialogs, scene and last
    // request, and finally the item list is fetched to compare with the server.
    void meet(const Failure& failure, bool withHandler) {
        restart();
        askServer("test/reset");
        // With the server on port 8080, ":PORT" becomes ":8080". A redirect to localhost thus
        // reaches the same server under another host name.
        setServer(EnviromentUtils::replace(failure.switches, ":PORT", getAddress().substr(getAddress().rfind(':'))));
        // The server would hang for 60 seconds; a limit of 2 gives the same failure sooner.
        if (failure.switches.starts_with("hang")) serviceSettings().readTimeout = 2;
        const std::string before = possessions();
        const int milk = countMilk();

        // A success is heard in both rounds, a failure only by an error handler. "status=500"
        // gives 500 with one and kNothing without. Failed judgments give kNothing either way,
        // since their row says so.
        CHECK(buy(withHandler) == (withHandler || failure.heard == kReply ? failure.heard : kNothing));
        serviceSettings() = {};
        CHECK(countLoadingLayers() == 0);
        // "retCode=7" shows its dialog only when the caller has no handler, "retCode=203" in both
        // rounds.
        const bool tells = *failure.dialog && (!withHandler || failure.isOwnDialog);
        CHECK((tells ? shows(failure.dialog) : countDialogs() == 0));
        while (countDialogs() > 0) closeDialog();
        CHECK(getSceneName() == (tells ? failure.scene : kStays));
        // Read after the dialogs are closed, as closing may send a request, and before the item
        // list below is asked for, which would become the last entry.
        const std::vector<Json> log = getServerLog();
        CHECK(log.back()["path"].string_value() == (*failure.then ? failure.then : "buyitem.qvx"));

        // The local tables must follow the server. After "close" the purchase is booked there
        // though its answer was lost, and the login that follows brings the change in.
        CHECK((possessions() == before) == !failure.booked);
        REQUIRE(ask(GetItemListAPI::create()).ok);
        // The fetched list gives the server's own count; booked adds 1 or 0.
        CHECK(countMilk() == milk + failure.booked);
    }

    // As screens do it: behind a loading layer in a dialog of theirs, which their handlers take away.
    long buy(bool withHandler) {
        // The handlers write to this local variable, so settle() has to let the answer arrive
        // before buy() returns.
        long heard = kNothing;
        Node* popup = Node::create();
        Director::getInstance()->getRunningScene()->addChild(popup);
        LoadingLayer* loading = LoadingLayer::create();
        popup->addChild(loading);
        const auto hear = [&heard, loading](long code) {
            heard = code;
            // Runs only if a handler is called. For a failure without an error handler, meet()
            // still expects the layer to be gone.
            loading->removeFromParent();
        };
        // Shop 5, shop item 3, one piece, no character.
        auto* request = BuyItemAPI::create(5, 3, 1, 0);
        request->setJsonResponseHandler([hear](Json) { hear(kReply); });
        if (withHandler) request->setErrorMsgHandler([hear](long code, std::string, long) { hear(code); });
        request->send();
        settle();
        return heard;
    }

    static std::string possessions() {
        return rows("SELECT * FROM item_data") + rows("SELECT coin_free, dia_free, chapter_no FROM user_data");
    }
    static int countMilk() { return std::stoi(rows("SELECT item_cnt FROM item_data WHERE item_id = 8")); }
};

} // namespace

TEST_CASE_FIXTURE(Shopper, "every failure: the right dialog, the right scene, no loading layer, nothing lost") {
    for (const Failure& failure : kFailures) {
        // The same failure may show a dialog in one round and be left to the caller in the other.
        for (const bool withHandler : {false, true}) {
            CAPTURE(failure.switches);
            CAPTURE(withHandler);
            meet(failure, withHandler);
        }
    }
}

TEST_CASE_FIXTURE(Shopper, "a server that takes each number once serves a draw whose first answer was lost") {
    const std::string player = logInAgain().dump();
    std::set<std::string> taken;
    // The server refuses a nonce it has seen with 403. The set has one element only while the
    // first request is answered, so just that answer is lost. The second draw can succeed only
    // with a nonce that wasn't used before. The lambda refers to taken and player, which must
    // therefore be declared before the server.
    TestServer strict([&](const TestServer::Request& request) -> TestServer::Answer {
        if (!taken.insert(request.headers.at("x-cert-nonce")).second) return {403, ""};
        return {200, player, {}, taken.size() == 1 ? 1u : 0u};
    });
    hosts().game = strict.url("");
    const auto draws = [&] { return ask(BuyGachaAPI::create(1)->keepNumber()).ok; };
    CHECK_FALSE(draws());
    CHECK(draws());
}

TEST_CASE_FIXTURE(Shopper, "a purchase that never came, and then was booked unheard, is booked once") {
    const int milk = countMilk();
    const auto buys = [&] { return ask(BuyItemAPI::create(5, 3, 1, 0)->keepNumber()).ok; };
    // "status=500" fails before anything is booked, "close" after the booking. The third purchase
    // succeeds, and the count is still only one higher.
    for (const std::string failure : {"status=500", "close"}) {
        setServer("path=buyitem.qvx " + failure);
        CHECK_FALSE(buys());
    }
    CHECK(buys());
    CHECK(countMilk() == milk + 1);
}

TEST_CASE_FIXTURE(Shopper, "the error handler hears the message and the sub-code") {
    setServer("retCode=7 retSubCode=2 retMsg=うりきれ");
    const Outcome refused = ask(GetCaravanAPI::create());
    CHECK(refused.message == "うりきれ");
    CHECK(refused.subCode == 2);
    setServer("close");
    // A lost connection has no reply to take a text from, so the handler gets the client's own
    // message and sub-code 0.
    const Outcome lost = ask(GetCaravanAPI::create());
    CHECK(lost.message == kLost);
    CHECK(lost.subCode == 0);
}

TEST_CASE_FIXTURE(Shopper, "what waits behind a failed judgment is dropped on the way to the title") {
    setServer("judge=0x10000001");
    GetCaravanAPI::create()->send();
    // Queued behind the request that fails. It must not be sent later either, even when the next
    // request goes through.
    BuyGachaAPI::create(1)->send();
    settle();
    closeDialog();
    CHECK(ask(GetUserInfoAPI::create()).ok);
    CHECK(getServerLog("buygacha.qvx").empty());
}

TEST_CASE_FIXTURE(Shopper, "at the title, all but a mere message have the player certified again") {
    // Goes to the title before the counter is in place, so this visit isn't counted.
    EnviromentUtils::returnToTitle(false);
    settle();
    int certified = 0;
    // The old factory is copied into the lambda, because this assignment replaces it and the
    // lambda has to call it. needLogin adds 1 or 0.
    screens().title = [&certified, make = screens().title](bool needLogin) {
        certified += needLogin;
        return make(needLogin);
    };
    const std::pair<const char*, int> cases[] = {
        {"judge=0x10000001", 0}, {"judge=0x81000008", 1}, {"judge=5", 1}, {"retCode=203", 1}, {"retCode=204", 1}};
    for (const auto& [switches, times] : cases) {
        CAPTURE(std::string(switches));
        certified = 0;
        setServer(switches);
        ask(LoginAPI::create());
        closeDialog();
        CHECK(certified == times);
    }
}

TEST_CASE_FIXTURE(Shopper, "newer downloads, under either name: their version is stored only when all have come") {
    std::vector<std::string> first, others;
    std::function<void(bool)> end;
    // Instead of downloading, the fake screen keeps both lists and the end callback, so the test
    // decides when and how the download ends.
    screens().download = [&](auto firstUrls, auto urls, auto onEnd, bool) {
        first = firstUrls, others = urls, end = onEnd;
        return Scene::create();
    };
    // The failing round comes first. After a successful one the version would already be "v2", and
    // "0" could no longer be expected.
    for (const auto& [list, ok] : {std::pair{"urlList", false}, std::pair{"dldataList", true}}) {
        setServer(R"(reply={"version": "v2", ")" + std::string(list) +
                  R"(": [{"dataType": 2, "url": "a"}, {"dataType": 1, "url": "b"}, {"url": "c"}]})");
        WebApi::updateDataVersion();
        settle();
        // Only the entry with dataType 1 belongs to the first list; the others keep their order,
        // also the one without a type. Emptying the list makes the next round fill it anew.
        CHECK(std::exchange(first, {}) == std::vector<std::string>{"b"});
        CHECK(others == std::vector<std::string>{"a", "c"});
        end(ok);
        settle();
        CHECK(getSceneName() == kTitle);
        CHECK(SQLHandler::getVersionCode("dataVersion") == (ok ? "v2" : "0"));
    }
}
