/*
 * Requests are checked from the address they build to the tables they fill. One long table sends
 * each kind of request to the test server and compares its own parameters, while other tests look
 * at the order of the queue, the frame in which an answer arrives, and the HTTP client alone.
 * Handlers often write to local variables of the test, so the game must run until the answer is
 * there before those are read.
 */
#include "net/requests.h"

#include "data/sql_handler.h"
#include "engine/files/files.h"
#include "manager/caravan/caravan_reports.h"
#include "net/zymo3_http_client.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

#include <regex>
#include <set>
#include <typeindex>

using json11::Json;

namespace {

// "clearmission.qvx?missionid=12&money=50": as it goes out, without what every request carries.
std::string ownPartOf(const WebApi* request) {
    // The added "&" lets the pattern remove the last parameter like the others. For a request
    // without parameters of its own, "login.qvx?" is left, and cutting the last character gives
    // "login.qvx". Otherwise that cut takes the added "&" away again.
    const std::string url = request->makeRequestString() + "&";
    // The word boundary keeps a longer name that merely ends in one of these from being cut in
    // half.
    const std::regex common("\\b(appver|dataver|mastver|ostype|uid)=[^&]*&");
    const std::string own = std::regex_replace(url.substr(url.rfind('/') + 1), common, "");
    return own.substr(0, own.size() - 1);
}

} // namespace

TEST_CASE_FIXTURE(TestGame, "an address has its parameters in order, each encoded once") {
    const std::string user = logIn("home")["userData"]["userId"].dump();
    // The space and the hyphen must be encoded, as %20 and %2D. Encoding twice would turn the
    // percent sign into %25. The parameters are expected in alphabetical order, the common ones
    // among the request's own.
    SQLHandler::setDataVersion("d 1");
    SQLHandler::setMasterDataVersion("m-2");
    CHECK(ClearMissionAPI::create(12, 50)->makeRequestString() ==
          getAddress() +
              "/clearmission.qvx?appver=1%2E2%2E0&dataver=d%201&mastver=m%2D2&missionid=12&money=50&ostype=2&uid=" +
              user);
}

TEST_CASE_FIXTURE(TestGame, "what each request sends, and the server knows every one") {
    logIn("rich");
    SQLHandler::setMasterDataVersion(""); // with another one than the server's nothing is sold
    const std::vector<int> decos = {1, 3, 5};
    // Positions are sent as ten-thousandths, cut towards zero: 0.12345 gives 1234, 1 gives 10000
    // and -0.00015 gives -1. Each entry is its number from 1, the decoration and the position,
    // joined by underscores; the entries are joined by commas.
    const std::vector<float> places = {0.12345f, 1, -0.00015f};
    constexpr bool kRefused = true; // there is no such code or comment
    // clang-format off
    const struct { RefPtr<WebApi> request; const char* sends; bool isRefused = false; } calls[] = {
        {LoginAPI::create(), "login.qvx"},
        {GetMasterAPI::create(), "getmaster.qvx?ver="},
        {GetDownloadDestAPI::create(), "getdownloaddest.qvx"},
        {GetUserInfoAPI::create(), "getuserinfo.qvx"},
        {SetNameAPI::create("a&b", "c d"), "setname.qvx?name=a%26b&playername=c%20d"},
        {SetTutorialStepAPI::create(16), "settutorialstep.qvx?stepid=16"},
        {GetMigrationUserInfoAPI::create("123456789012"), "getmigrationuserinfo.qvx?migrationcode=123456789012", kRefused},
        {DebugCommandAPI::create("addmoney", "50"), "debugcommand.qvx?command=addmoney&param=50"},

        {GetCaravanAPI::create(), "getcaravan.qvx"},
        {CollectNewVisitorAPI::create(4), "collectnewvisitor.qvx?visitorid=4"},
        {CollectVisitorAPI::create("3_2", 4, 99), "collectvisitor.qvx?lastcalcdt=99&recollectcoincnt=4&visitorinfo=3%5F2"},
        {AddBalloonPtAPI::create("3_2", 151, 5), "collectvisitor.qvx?balloonid=151&balloonpt=5&balloonvisitorinfo=3%5F2&exitflg=1&lastcalcdt=0&recollectcoincnt=0&visitorinfo="},
        {GetBalloonListAPI::create(), "getballoonlist.qvx"},
        {SelectBalloonAPI::create(3, 0), "selectballoon.qvx?balloonid=3"},
        {SelectBalloonAPI::create(151, 3), "selectballoon.qvx?balloonid=151&cancelballoonid=3"},
        {CancelBalloonAPI::create(151), "cancelballoon.qvx?balloonid=151"},
        {SetTenantAPI::create(3, 2), "settenant.qvx?tenantid=2&tenantpos=3"},
        {SyncSetDecoAPI::create(&decos, &places), "syncsetdeco.qvx?setdecoinfo=1%5F1%5F1234%2C2%5F3%5F10000%2C3%5F5%5F%2D1"},
        {LoveRuvoChanceAPI::create(1, 2, -3, 40, 0), "loveruvochance.qvx?chancept=40&charaid=1&lovept=2&ruvopt=%2D3"},
        {LoveRuvoChanceAPI::create(1, 0, 0, 0, 36), "loveruvochance.qvx?chancept=0&charaid=1&lovept=0&ruvopt=0&stepid=36"},

        {StartPrologueAPI::create(1010001), "startprologue.qvx?storyid=1010001"},
        {EndPrologueAPI::create(1010001), "endprologue.qvx?choicelist=&storyid=1010001"},
        {StartStoryAPI::create(1050503), "startstory.qvx?storyid=1050503"},
        {EndStoryAPI::create(1050503, "", 0), "endstory.qvx?choicelist=&storyid=1050503"},
        {EndStoryAPI::create(1010002, "11,14", 1), "endstory.qvx?choicelist=11%2C14&stepid=1&storyid=1010002"},
        {ReplayStoryAPI::create(1010002), "replaystory.qvx?storyid=1010002"},
        {PostCommentAPI::create(1010002, 3, "あ=1"), "postcomment.qvx?comment=%E3%81%82%3D1&pageno=3&storyid=1010002"},
        {SendGoodAPI::create(1010002, 5000000001), "sendgood.qvx?commentid=5000000001&storyid=1010002", kRefused},
        {NotifyAPI::create(1010002, 5000000001, 2), "notify.qvx?commentid=5000000001&reason=2&storyid=1010002", kRefused},
        {ClearMissionAPI::create(551, 500), "clearmission.qvx?missionid=551&money=500"},

        {BuyItemAPI::create(2, 1, 3, 0), "buyitem.qvx?charaid=0&itemcnt=3&shopid=2&shopitemid=1"},
        {BuyGachaAPI::create(2), "buygacha.qvx?gachaid=2"},
        {UseItemAPI::create(8, 0, 1), "useitem.qvx?charaid=0&itemcnt=1&itemid=8"},
        {GetReceiveBoxAPI::create(20, 0), "getreceivebox.qvx?limit=20"},
        {GetReceiveBoxAPI::create(20, 6), "getreceivebox.qvx?lastreceiveid=6&limit=20"},
        {ReceiveFromBoxAPI::create(1, 6), "receivefrombox.qvx?receiveid=6&type=1"},
        {GetItemListAPI::create(), "getitemlist.qvx"},
        {GetCardListAPI::create(), "getcardlist.qvx"},
        {GetConquestListAPI::create(), "getconquestlist.qvx"},
        {GetReplayListAPI::create(), "getreplaylist.qvx"},
        {GetStillListAPI::create(), "getstilllist.qvx"},
        {DropStillIsNewAPI::create(2), "dropstillisnew.qvx?stillid=2"},
        {GetVisitorListAPI::create(), "getvisitorlist.qvx"},
        {DropVisitorIsNewAPI::create(1201), "dropvisitorisnew.qvx?visitorid=1201"},
        {ReleaseVisitorLevelCapAPI::create(1001), "releasevisitorlevelcap.qvx?visitorid=1001"},
        {StartNewGameAPI::create(), "startnewgame.qvx"},
    };
    // clang-format on
    std::set<std::type_index> classes;
    // Counting distinct classes and paths shows when a request is missing from the table or was
    // entered twice in place of another.
    std::set<std::string> paths;
    for (const auto& [request, sends, isRefused] : calls) {
        // Compared before sending, as the answer may change what later addresses carry.
        CHECK(ownPartOf(request) == sends);
        const Outcome outcome = ask(request);
        CHECK_MESSAGE(outcome.ok != isRefused, request->getPath(), ": ", outcome.message);
        // Each request leaves a file under its own path in the writable folder, also when it was
        // refused.
        CHECK(Files::get().exists(Files::get().getWritablePath() + request->getPath()));
        classes.insert(typeid(*request.get()));
        paths.insert(request->getPath());
    }
    CHECK(classes.size() == 42);
    // One less than the classes, since AddBalloonPtAPI and CollectVisitorAPI both use
    // collectvisitor.qvx.
    CHECK(paths.size() == 41);
}

TEST_CASE_FIXTURE(TestGame, "twenty requests of one frame arrive in order, never two at once") {
    logIn("rich");
    askServer("test/reset");
    // An answer that is held back, one that hangs and one that is an error: none of them may let a
    // later request overtake.
    setServer("path=dropstillisnew.qvx delay=1");
    setServer("path=dropstillisnew.qvx hang=0.1");
    setServer("path=dropstillisnew.qvx retCode=7");
    std::vector<int> answered;
    const std::function<void(int)> send = [&](int number) {
        const auto hear = [&, number] {
            // While the handler of request 5 runs, the server must have seen exactly 5 requests.
            CHECK(std::ssize(getServerLog()) == number); // the next one has not left yet
            answered.push_back(number);
            // Sent from within a handler while 19 others still wait, so it has to line up behind
            // them as number 21.
            if (number == 1) send(21);
        };
        auto* request = DropStillIsNewAPI::create(number);
        request->setJsonResponseHandler([hear](Json) { hear(); });
        // A refused request counts as answered too, or its number would be missing from the list.
        request->setErrorMsgHandler([hear](long, std::string, long) { hear(); });
        request->send();
    };
    for (int number = 1; number <= 20; ++number) send(number);
    // Just short of the one second for which the first answer is held back, so none may have
    // arrived, not even to a later request.
    runSeconds(0.9);
    CHECK(answered.empty());
    settle();

    const std::vector<Json> log = getServerLog();
    REQUIRE(log.size() == 21);
    REQUIRE(answered.size() == 21);
    for (int i = 0; i < 21; ++i) {
        CHECK(answered[i] == i + 1);
        CHECK(log[i]["parameters"]["stillid"].string_value() == std::to_string(i + 1));
        CHECK(log[i]["isNew"].int_value() == 1);
        // Looks at the dumped text because it shows the order and the spelling of the header
        // names, which a lookup by name would not.
        CHECK(log[i]["headers"].dump().find(R"("X-Cert-Auid","X-Cert-Nonce","X-Cert-Deviceuid")") != std::string::npos);
    }
    CHECK(askServer("test/inflight") == "1");
}

TEST_CASE_FIXTURE(TestGame, "an answer that a script holds back comes before its frame's updates, like any other") {
    logIn("rich");
    setServer("path=dropstillisnew.qvx delay=1");
    Director* director = Director::getInstance();
    unsigned updated = 0, sinceUpdate = 0;
    // Remembers the frame of the latest update. An answer that arrives before the updates of frame
    // 10 finds 9 here, a difference of 1; after them it would be 0.
    director->getScheduler()->scheduleEveryFrame(&updated, [&](float) { updated = director->getTotalFrames(); });
    auto* request = DropStillIsNewAPI::create(1);
    request->setJsonResponseHandler([&](Json) { sinceUpdate = director->getTotalFrames() - updated; });
    request->send();
    settle();
    CHECK(sinceUpdate == 1);
    // The callback refers to local variables and must not be called once they are gone.
    director->getScheduler()->unscheduleAll(&updated);
}

TEST_CASE_FIXTURE(TestGame, "the client sends bodies too, and a request without a type not at all") {
    using Request = Zymo3HttpRequest;
    constexpr long kNotSent = -1;
    // The body names the account. POST and PUT deliver it; DELETE is refused with 400, as no
    // account reaches the server. NONE reports -1 through the callback.
    const std::pair<Request::Type, long> kCases[] = {
        {Request::POST, 200}, {Request::PUT, 200}, {Request::DELETE, 400}, {Request::NONE, kNotSent}};
    for (const auto& [type, expected] : kCases) {
        CAPTURE(type);
        const RefPtr<Request> request = Request::create();
        request->type = type;
        request->url = getAddress() + "/test/account"; // refuses when no account is named
        request->headers = {"X-Cert-Deviceuid: phone"};
        request->body = "home";
        // Zero means that there was no callback yet. Even the request that isn't sent must report
        // another value, or the wait below would not end by it.
        long status = 0;
        request->callback = [&](Zymo3HttpClient*, Zymo3HttpResponse* response) { status = response->status; };
        Zymo3HttpClient::getInstance()->send(request);
        runUntil([&] { return status != 0; });
        CHECK(status == expected);
    }
}

TEST_CASE_FIXTURE(TestGame, "a reply is in the tables before its handler runs") {
    logIn("rich");
    // The query runs inside the handler, so it sees what the tables hold at that moment. If the
    // handler is never called, the result is empty and the comparison fails.
    const auto seenByHandler = [&](WebApi* request, const std::string& sql) {
        std::string seen;
        request->setJsonResponseHandler([&](Json) { seen = rows(sql); });
        request->send();
        settle();
        return seen;
    };
    // The calls build on each other: the purchase leaves 2995 gems, and the draw has to bring them
    // below that.
    CHECK(seenByHandler(BuyItemAPI::create(2, 1, 1, 0), "SELECT coin_free, dia_free FROM user_data") == "500500|2995");
    CHECK(seenByHandler(BuyGachaAPI::create(1), "SELECT dia_free < 2995 FROM user_data") == "1");
    // The account starts with five of this item and uses two.
    CHECK(seenByHandler(UseItemAPI::create(8, 0, 2), "SELECT item_cnt FROM item_data WHERE item_id = 8") == "3");

    // A new tenant goes into store and one character is changed; the others stay as they are.
    setServer(R"(reply={"tenantList": [{"tenantId": 9}], "conquestList": [{"charaId": 2, "lovePt": 77}]})");
    // A list of tenants only adds: tenant 1 keeps its position and the new one gets 0. The card
    // request shows that lists are stored whichever request brings them.
    CHECK(seenByHandler(GetCardListAPI::create(), "SELECT * FROM tenant_data WHERE tenant_id IN (1, 9)") == "1|1 9|0");
    CHECK(rows("SELECT love_pt FROM character_data WHERE chara_id < 3") == "48 77");

    setServer(R"(reply={"itemList": [{"itemId": 2, "itemCnt": 1}], "keyItemList": [{"itemId": 103, "itemCnt": 1}]})");
    // An item list does replace the whole table, so all the other items of the account are gone.
    // Ordinary and key items share that table and must both survive the replacement.
    CHECK(seenByHandler(GetItemListAPI::create(), "SELECT * FROM item_data") == "2|1 103|1");
}
