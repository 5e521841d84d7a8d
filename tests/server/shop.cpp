/*
 * Checks what purchases, draws, items, presents and paid missions do to an account, through the
 * same requests that a phone sends. The tests start from prepared accounts with known balances,
 * mostly "rich", and compare the balances and lists in the replies with sums worked out by hand.
 * Time and master data change under the tests' control: server.now is moved for what expires, and
 * an altered copy of the tables is put in place by a restart.
 */
#include <doctest/doctest.h>

#include <fstream>
#include <sstream>

#include "phone.h"
#include "rules/item.h"

namespace {

// Count and character go out as text, so that a test can also send what a proper client wouldn't,
// such as a count of -1. Character "0" goes with offers that aren't for one character.
Reply buy(Phone& phone, const std::string& shop, const std::string& offer, const std::string& count = "1",
          const std::string& who = "0") {
    return phone.get("buyitem.qvx", {{"shopid", shop}, {"shopitemid", offer}, {"itemcnt", count}, {"charaid", who}});
}

}

TEST_CASE("what the shop sells, to whom and for how much") {
    TestServer server;
    Phone phone(server, "rich"); // 500000 charin, 3000 gems
    // The rows run in order on one account and build on each other: the first bench brings the
    // count to 3, which is why the next row, the same purchase, is refused. For Asher 48 + 3 makes
    // LOVE 51; the row after it lowers RUVO and expects LOVE to be still 51.
    struct {
        const char *shop, *offer, *count, *who;
        int charin, gems; // paid; gems below 0: refused
        const char* list; // what came, by the member that names it
        const char* member;
        int id, have;
    } sales[] = {
        {"2", "2", "1", "0", -1200, 10, nullptr, nullptr, 0, 0},           // charin for gems
        {"3", "102", "1", "0", 1500, -1, nullptr, nullptr, 0, 0},          // the tea salon is owned
        {"3", "103", "1", "0", 3000, -1, nullptr, nullptr, 0, 0},          // so is the clock shop
        {"3", "105", "1", "0", 5000, 0, "/tenantList", "tenantId", 5, -1}, // the shell shop
        {"4", "1", "1", "0", 300, 0, "/decoList", "decoId", 1, 3},
        {"4", "1", "1", "0", 300, -1, nullptr, nullptr, 0, 0}, // three at most
        {"5", "1", "3", "1", 0, 6, "/conquestList", "charaId", 1, 51},
        {"5", "2", "2", "1", 0, 4, "/conquestList", "charaId", 1, 51},
        {"5", "1", "99", "1", 0, -1, nullptr, nullptr, 0, 0}, // above the chapter's ceiling
        {"5", "3", "1", "0", 0, 3, "/itemList", "itemId", 8, 6},
        {"6", "7", "1", "0", 0, 5, "/keyItemList", "itemId", 171, 1},
        {"1", "1001", "1", "0", 0, -1, nullptr, nullptr, 0, 0}, // only after that ending
        {"3", "4", "1", "0", 0, -1, nullptr, nullptr, 0, 0},    // a slot is still free
        {"1", "9", "1", "0", 0, -1, nullptr, nullptr, 0, 0},
        {"4", "1", "-1", "0", 0, -1, nullptr, nullptr, 0, 0},
    };
    // What the purse should hold after each sale. The first sale leaves 501200 charin and 2990
    // gems, for a negative price adds charin.
    int charin = 500000, gems = 3000;
    for (const auto& sale : sales) {
        CAPTURE(sale.shop);
        CAPTURE(sale.offer);
        const Reply reply = buy(phone, sale.shop, sale.offer, sale.count, sale.who);
        REQUIRE(reply.isFine() == (sale.gems >= 0));
        // A refusal has to come with a message for the player. The expected balances stay as they
        // are, so the next successful sale also shows that the refused one took nothing.
        if (!reply.isFine()) {
            CHECK_FALSE(reply.text("/headerData/retMsg").empty());
            continue;
        }
        CHECK(reply.number("/userData/coin_free") == (charin -= sale.charin));
        CHECK(reply.number("/userData/dia_free") == (gems -= sale.gems));
        // Rows without a list stop here, before their null member would be made into a string.
        if (!sale.list) continue;
        const auto* got = reply.in(sale.list, sale.member, sale.id);
        REQUIRE(got);
        if (std::string(sale.member) == "charaId") CHECK(numberIn(got, "lovePt") == sale.have);
        if (std::string(sale.member) == "decoId") CHECK(numberIn(got, "decoCnt") == sale.have);
        if (std::string(sale.member) == "itemId") CHECK(numberIn(got, "itemCnt") == sale.have);
    }
}

TEST_CASE("a longer caravan has an empty slot") {
    TestServer server;
    Phone phone(server, "rich");
    // Offer 4 is refused while a slot is free, so the third slot is filled first. What then still
    // stands in the way is the level.
    REQUIRE(phone.get("settenant.qvx", {{"tenantpos", "3"}, {"tenantid", "2"}}).isFine());
    CHECK_FALSE(buy(phone, "3", "4").isFine()); // needs level 9
    // These visits are there to raise the level. The purchase refused above is sent again
    // unchanged after them and must now add slot 4, with tenant 0 for empty.
    phone.get("collectvisitor.qvx", {{"visitorinfo", "1_500"}});
    phone.get("collectvisitor.qvx", {{"visitorinfo", "1_1"}});
    const Reply reply = buy(phone, "3", "4");
    REQUIRE(reply.size("/setTenantList") == 4);
    CHECK(reply.number("/setTenantList/3/tenantPos") == 4);
    CHECK(reply.number("/setTenantList/3/tenantId") == 0);
}

TEST_CASE("a thousand draws by their rates, none in vain") {
    TestServer server;
    Phone phone(server, "rich");
    // A draw costs 10 gems, so the account's 3000 would last for 300 draws. With 20000 more all
    // thousand can be paid.
    phone.get("debugcommand.qvx", {{"command", "addmoney"}, {"param", "20000"}});
    std::map<int, int> drawn; // by item type
    int64_t charin = 500000;
    for (int i = 0; i < 1000; ++i) {
        const Reply reply = phone.get("buygacha.qvx", {{"gachaid", "1"}});
        REQUIRE(reply.isFine());
        REQUIRE(reply.size("/gachaRsultList") == 1);
        const int type = reply.number("/gachaRsultList/0/itemType");
        ++drawn[type];
        // Cards, tenants and decorations that were there already became charin.
        const bool becomesCharin = type >= 5 && reply.number("/gachaRsultList/0/overCnt") > 0;
        // Draws are paid in gems, so charin can only rise through the prize. The comparison works
        // both ways: a converted prize must raise it, and every other prize must not.
        CHECK((reply.number("/userData/coin_free") > charin) == becomesCharin);
        charin = reply.number("/userData/coin_free");
    }
    // The tolerance is a tenth, so 504 to 622 sweets pass. For the cards below it is a fifth,
    // which lets 128 to 200 pass.
    CHECK(drawn[3] == doctest::Approx(560).epsilon(0.1)); // 56 in a hundred are sweets
    CHECK(drawn[5] == doctest::Approx(160).epsilon(0.2));
    // Prizes of type 2 are five gems each and flow back into the balance that the draws are paid
    // from.
    CHECK(phone.get("login.qvx").number("/userData/dia_free") == 3000 + 20000 - 10000 + drawn[2] * 5);
    // The account starts with 25 presents, so a higher count means that the draws have added some.
    CHECK(phone.get("getreceivebox.qvx", {{"limit", "1"}}).number("/receiveItemListCnt") > 25); // sweets beyond 99
}

TEST_CASE("with a full purse, a prize that is owned already waits in the present box as charin") {
    TestServer server;
    Phone phone(server, "home_full_pockets");
    Reply draw;
    // Draws until a card comes that the player already has. A refused draw ends the test, so the
    // loop can't go on once the gems are spent.
    do {
        draw = phone.get("buygacha.qvx", {{"gachaid", "1"}});
        REQUIRE(draw.isFine());
    } while (draw.number("/gachaRsultList/0/itemType") != rules::kCard ||
             draw.number("/gachaRsultList/0/overCnt") == 0);
    // The box lists the newest present first, so a limit of 1 shows what the last draw has put
    // there.
    const Reply box = phone.get("getreceivebox.qvx", {{"limit", "1"}});
    CHECK(box.number("/receiveItemList/0/itemType") == rules::kCharin);
    CHECK(box.number("/receiveItemList/0/itemCnt") == 800);
    // The purse was at its limit and must stay there; the 800 charin are in the box instead of
    // being lost.
    CHECK(draw.number("/userData/coin_free") == 9999999);
}

TEST_CASE("items change hearts within the chapter's limits") {
    TestServer server;
    Phone phone(server, "rich"); // chapter 5: LOVE up to 60, RUVO down to 40; Asher is at 48 and 52
    const auto use = [&](const char* item, const char* count) {
        return phone.get("useitem.qvx", {{"itemid", item}, {"charaid", "1"}, {"itemcnt", count}});
    };
    CHECK(use("2", "3").number("/conquestList/0/lovePt") == 51);
    const Reply cakes = use("3", "2");
    // LOVE stops at the chapter's 60, and the use still counts as fine.
    CHECK(cakes.number("/conquestList/0/lovePt") == 60);
    CHECK(numberIn(cakes.in("/itemList", "itemId", 3), "itemCnt") == 2);
    // One of these takes 5 points of RUVO, from 52 to 47.
    CHECK(use("6", "1").number("/conquestList/0/ruvoPt") == 47);
    CHECK_FALSE(use("6", "2").isFine());
    const Reply milk = phone.get("useitem.qvx", {{"itemid", "8"}, {"charaid", "0"}, {"itemcnt", "1"}});
    CHECK(numberIn(milk.in("/itemList", "itemId", 8), "itemCnt") == 4);
}

TEST_CASE("the present box") {
    TestServer server;
    Phone phone(server, "rich");
    const Reply first = phone.get("getreceivebox.qvx", {{"limit", "20"}});
    CHECK(first.size("/receiveItemList") == 20);
    CHECK(first.number("/receiveItemList/0/receiveId") == 25);
    // Pages go on below the last id shown. The first page held 25 down to 6, so 5 down to 1 are
    // left, while the count still tells of all 25.
    const Reply second = phone.get("getreceivebox.qvx", {{"limit", "20"}, {"lastreceiveid", "6"}});
    CHECK(second.size("/receiveItemList") == 5);
    CHECK(second.number("/receiveItemListCnt") == 25);

    const auto receive = [&](const char* id) {
        return phone.get("receivefrombox.qvx", {{"type", "1"}, {"receiveid", id}});
    };
    CHECK(receive("1").number("/userData/coin_free") == 500500);
    const Reply salon = receive("6"); // the tea salon is owned
    // The flag tells that charin came instead of the present: 750, half of the 1500 that the shop
    // asks for the salon.
    CHECK(salon.number("/changeCoinFlg") == 1);
    CHECK(salon.number("/userData/coin_free") == 500500 + 750);
    // A present can be taken once. The login after it shows that the refused attempt paid nothing.
    CHECK_FALSE(receive("6").isFine());
    CHECK(phone.get("login.qvx").number("/userData/coin_free") == 500500 + 750);

    // Type 2 takes everything at once, without an id. The flag of 0 and the count of 0 go
    // together: nothing had to stay behind.
    const Reply all = phone.get("receivefrombox.qvx", {{"type", "2"}, {"receiveid", "0"}});
    CHECK(all.number("/ownLimitFlg") == 0);
    CHECK(all.number("/receiveItemListCnt") == 0);
    CHECK(all.number("/userData/dia_free") == 3000 + 19);
}

TEST_CASE("a present can be taken as long as it is shown, and leaves the account a year later") {
    constexpr int64_t kDay = 24 * 3600;
    TestServer server;
    Phone phone(server, "home");
    const auto countShown = [&] { return phone.get("getreceivebox.qvx", {{"limit", "20"}}).size("/receiveItemList"); };
    // Looks at the stored account itself, because the box hides expired presents that are still
    // kept. The parsed document is a temporary that lasts until Size() has returned its number.
    const auto countStored = [&] {
        const std::string state = phone.test("state").body;
        return rapidjson::Document().Parse(state.c_str())["receiveItemList"].Size();
    };
    const auto take = [&](const char* id) {
        return phone.get("receivefrombox.qvx", {{"type", "1"}, {"receiveid", id}}).isFine();
    };
    phone.get("getuserinfo.qvx"); // a stamp on each of two sheets
    // One second before the 30 days are over both stamps can still be seen and taken. The next
    // second hides the one that is left and refuses it too.
    server.now += 30 * kDay - 1;
    CHECK(countShown() == 2);
    CHECK(take("1"));
    ++server.now;
    CHECK(countShown() == 0);
    CHECK_FALSE(take("2"));
    phone.get("getuserinfo.qvx"); // that day's stamps
    CHECK(countShown() == 2);
    // Four stamps have come by now and one was taken. The expired one is hidden but still stored.
    CHECK(countStored() == 3);
    // 30 days of being shown and a year of being kept are over for every stamp so far. The request
    // after it brings two new ones, and these are all that may be stored.
    server.now += (30 + 365) * kDay;
    phone.get("getuserinfo.qvx");
    CHECK(countStored() == 2);
}

TEST_CASE("missions can be paid") {
    TestServer server;
    Phone phone(server, "rich"); // 551 wants RUVO 50, 552 a magic in time
    // The missions' own 8 gems each leave out two points of RUVO, and the key.
    CHECK_FALSE(phone.get("clearmission.qvx", {{"missionid", "551"}, {"money", "11"}}).isFine());
    // The key costs 5 gems, so 8 + 5 = 13 is the price and 12 is one short. For mission 551 it is
    // 8 gems and 2 for each of two points, 12 in all.
    CHECK_FALSE(phone.get("clearmission.qvx", {{"missionid", "552"}, {"money", "12"}}).isFine());
    Reply reply = phone.get("clearmission.qvx", {{"missionid", "551"}, {"money", "12"}});
    CHECK(numberIn(reply.in("/missionList", "missionId", 551), "status") == 3);
    CHECK(reply.number("/conquestList/0/ruvoPt") == 50);
    CHECK(reply.number("/userData/dia_free") == 2988);
    for (int i = 0; i < 2; ++i) { // the second time nothing is left to pay
        // The money is the most that the player agrees to pay, not what is taken: of 100 gems 13
        // go, from 2988 to 2975.
        reply = phone.get("clearmission.qvx", {{"missionid", "552"}, {"money", "100"}}); // a price of yesterday
        CHECK(reply.number("/userData/dia_free") == 2975);
    }
    CHECK(numberIn(phone.get("getitemlist.qvx").in("/keyItemList", "itemId", 151), "itemCnt") == 1);

    // A second device with an account of its own, as mission 552 is already paid on the first.
    // Twelve hours are enough to let its time run out here.
    Phone late(server, "rich", "phone 2");
    server.now += 12 * 3600;
    CHECK(numberIn(late.get("login.qvx").in("/missionList", "missionId", 552), "status") == 2);
}

namespace {

// In one column of a table, everything that costs something costs this now.
void reprice(const std::filesystem::path& table, size_t column, const std::string& price) {
    // The column counts from 0, and the new table is put together in memory, since it replaces the
    // file it is read from.
    std::ifstream old(table);
    std::string text, line;
    // The heading is taken over unread; otherwise the name of the column would be replaced by the
    // price.
    std::getline(old, text);
    while (std::getline(old, line)) {
        std::istringstream cells(line);
        text += '\n';
        std::string cell;
        // A price of 0 stays, so what was free is still free after the update.
        for (size_t i = 0; std::getline(cells, cell, '\t'); ++i)
            text += (i ? "\t" : "") + (i == column && cell != "0" ? price : cell);
    }
    // Closed before the same file is opened for writing, which empties it.
    old.close();
    std::ofstream(table) << text << '\n';
}

} // namespace

TEST_CASE("after an update nobody pays a price that he wasn't shown") {
    const TempFolder updated;
    std::filesystem::copy("content/master", updated.path, std::filesystem::copy_options::recursive);
    reprice(updated.path / "shopItemList.tsv", 5, "9000");
    reprice(updated.path / "scenarioList.tsv", 9, "9000");

    TestServer server;
    Phone phone(server, "rich");
    const auto charin = [&] { return phone.get("getuserinfo.qvx").number("/userData/coin_free"); };
    // The client sends this version along with what it buys. It is how the server can tell which
    // prices the player has seen.
    const std::string shown = phone.get("getmaster.qvx").text("/version");
    Phone::Parameters bench = {
        {"shopid", "4"}, {"shopitemid", "1"}, {"itemcnt", "1"}, {"charaid", "0"}, {"mastver", shown}};
    // A fixed nonce makes it possible to send the very same request again after the restart.
    phone.nonce = "a bench";
    const Reply first = phone.get("buyitem.qvx", bench);
    REQUIRE(first.isFine());
    phone.nonce = "";
    // Started before the update but ended after it, to see which price counts.
    REQUIRE(phone.get("startstory.qvx", {{"storyid", "1050503"}, {"mastver", shown}}).isFine());

    server.master = updated.path;
    server.restart();
    // The server may have a new address, so a new phone is needed. It has the same device name,
    // and certify() brings back that device's account; prepare() would set up another one. The
    // lambda above holds a reference to the variable and goes on with the new phone.
    phone = Phone(server.address(), phone.device);
    phone.certify();
    for (const auto& [path, parameters] : std::initializer_list<std::pair<const char*, Phone::Parameters>>{
             {"buyitem.qvx", bench},
             {"buygacha.qvx", {{"gachaid", "2"}, {"mastver", shown}}},
             {"startstory.qvx", {{"storyid", "1050504"}, {"mastver", shown}}},
             {"releasevisitorlevelcap.qvx", {{"visitorid", "1001"}, {"mastver", shown}}},
             {"clearmission.qvx", {{"missionid", "551"}, {"money", "12"}, {"mastver", shown}}}}) {
        CAPTURE(std::string(path));
        // Each request has a nonce of its own here, so even the bench counts as a new purchase and
        // is turned down for its old version.
        CHECK(phone.get(path, parameters).number("/headerData/retCode") == 204);
    }
    // Of all these requests just the first bench was paid, which leaves 499700.
    CHECK(charin() == 500000 - 300);

    // What was asked for before: a lost answer comes as it was, and a story costs what it did at its start.
    phone.nonce = "a bench";
    // The old nonce marks this as the request from before the restart. It gets its stored answer
    // in spite of the old version, and no second bench is paid.
    CHECK(phone.get("buyitem.qvx", bench).body == first.body);
    phone.nonce = "";
    CHECK(phone.get("endstory.qvx", {{"storyid", "1050503"}, {"mastver", shown}}).number("/userData/coin_free") ==
          500000 - 300 - 400);

    Phone::Parameters lamp = bench;
    lamp["shopitemid"] = "2";
    // With the new version the player has seen the new price, so the purchase goes through at
    // 9000.
    lamp["mastver"] = phone.get("getmaster.qvx").text("/version");
    CHECK(phone.get("buyitem.qvx", lamp).isFine());
    CHECK(charin() == 500000 - 300 - 400 - 9000);
}
