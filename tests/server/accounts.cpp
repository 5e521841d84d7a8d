/*
 * Plays phones against a game server that runs within the test, and checks what it keeps:
 * accounts, their devices, codes for moving, purchases and daily stamps. A phone names itself by
 * its device and its auid, and both must belong together for the server to answer. The middle part
 * works on the accounts file itself: AccountsFile lets a server write one and stops it, then the
 * tests damage, rename or lock the file and start again. The later tests repeat requests and move
 * the server's clock to see that nothing is paid or given twice.
 */
#include <doctest/doctest.h>
#include <rapidjson/istreamwrapper.h>

#include <fstream>
#include <sstream>
#include <thread>

#include "phone.h"
#include "server/store/accounts.h"
#include "server/store/accounts_file.h"

TEST_CASE("a login tells everything that a prepared account holds") {
    TestServer server;
    for (const std::string name : {"new", "home", "rich", "ending"}) {
        CAPTURE(name);
        std::ifstream file("content/master/accounts/" + name + ".json");
        rapidjson::IStreamWrapper stream(file);
        rapidjson::Document prepared;
        prepared.ParseStream(stream);
        // A missing or unreadable file ends the test here. The path is relative, so the tests have
        // to run from the folder that holds content.
        REQUIRE(prepared.IsObject());

        Phone phone(server, name);
        const Reply login = phone.get("login.qvx");
        REQUIRE(login.isFine());
        CHECK(login.number("/userData/userId") == login.number("/userAccInfo/userId"));
        CHECK(login.size("/conquestList") == 7);
        for (const char* list : {"caravanLevel", "exp", "lastCalcDt", "storyList", "choiceList", "tenantList",
                                 "setTenantList", "decoList", "setDecoList", "visitorList", "tutorialList", "stillList",
                                 "cardList", "itemList", "keyItemList", "conquestList"}) {
            CAPTURE(list);
            // rapidjson asserts when [] is given a name that isn't there, so the member has to be
            // required before the comparison.
            REQUIRE(login.json.HasMember(list));
            CHECK(login.json[list] == prepared[list]);
        }
        // Goes through the members of the prepared account, so the login may tell more than the
        // file holds, but nothing different.
        for (const auto& member : prepared["userData"].GetObject())
            CHECK(login.json["userData"][member.name] == member.value);
        for (const auto& mission : prepared["missionList"].GetArray()) {
            // Missions are looked up by their id, which leaves the server free to order them and
            // to add others.
            const auto* told = login.in("/missionList", "missionId", mission["missionId"].GetInt());
            CHECK(numberIn(told, "timeLeft") == mission["timeLeft"].GetInt());
            CHECK(numberIn(told, "status") == mission["status"].GetInt());
        }
    }
    Phone phone(server, "rich");
    CHECK(phone.get("getcaravan.qvx").size("/balloonList") == 3); // and one that a character will bring
    // The count covers all presents, not just the 20 that the limit allows into one answer.
    CHECK(phone.get("getreceivebox.qvx", {{"limit", "20"}}).number("/receiveItemListCnt") == 25);
}

// The master folder is copied first, since the test adds accounts to it that the real one must not
// get.
TEST_CASE("a prepared account that is like another gives only what differs") {
    const TempFolder master;
    std::filesystem::copy("content/master", master.path, std::filesystem::copy_options::recursive);
    // "further" builds on "no_gems", and that on "home". userData is merged member by member, so
    // the coins of "home" remain; a plain list replaces the inherited one, and a name with + adds
    // to it, which makes two lessons. "circle" refers to itself and has to be refused instead of
    // being followed without end.
    const std::pair<std::string, const char*> files[] = {
        {"no_gems", R"({"like": "home", "userData": {"dia_free": 0}, "tutorialList": [{"stepId": 1}]})"},
        {"further", R"({"like": "no_gems", "tutorialList+": [{"stepId": 2}]})"},
        {"circle", R"({"like": "circle"})"},
    };
    // Each stream is a temporary that closes at the end of its statement, so the files are
    // complete before the server starts anew.
    for (const auto& [name, text] : files) std::ofstream(master.path / "accounts" / (name + ".json")) << text;
    TestServer server;
    server.master = master.path;
    server.restart();

    Phone phone(server, "further");
    const Reply login = phone.get("login.qvx");
    CHECK(login.number("/userData/dia_free") == 0);
    CHECK(login.number("/userData/coin_free") == 1000);
    CHECK(login.size("/tutorialList") == 2);
    CHECK(phone.test("account", "circle").status == 400);
}

TEST_CASE("a byte order mark before a master table or a prepared account changes nothing") {
    const TempFolder marked;
    std::filesystem::copy("content/master", marked.path, std::filesystem::copy_options::recursive);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(marked.path)) {
        if (!entry.is_regular_file()) continue;
        std::ostringstream text;
        // The text is read whole before the file is opened for writing, because opening it for
        // writing empties it.
        text << "\xEF\xBB\xBF" << std::ifstream(entry.path()).rdbuf();
        std::ofstream(entry.path()) << text.str();
    }
    TestServer server;
    const std::string plain = Phone(server).get("getmaster.qvx").body;
    server.master = marked.path;
    server.restart();
    // The second pair of parentheses makes this a plain bool, which keeps doctest from printing
    // two whole master tables when they differ.
    CHECK((Phone(server, "home").get("getmaster.qvx").body == plain));
}

TEST_CASE("a device keeps its account") {
    TestServer server;
    Phone phone(server);
    REQUIRE(phone.get("setname.qvx", {{"name", "ミレイユ"}, {"playername", "たび & びと"}}).isFine());
    const std::string auid = phone.auid;
    server.restart();
    // The device is the same as before the restart, and that alone has to bring back its auid. A
    // uid of 0 in the login doesn't change whose account is told.
    Phone again(server);
    CHECK(again.auid == auid);
    const Reply login = again.get("login.qvx", {{"uid", "0"}});
    CHECK(login.text("/userData/name") == "ミレイユ");
    CHECK(login.text("/userAccInfo/name") == "たび & びと");

    again.sdk("clear");
    Phone fresh(server, "", "phone 2");
    CHECK(fresh.auid != auid);
    CHECK(fresh.get("login.qvx").text("/userData/name").empty());
}

TEST_CASE("nobody plays on another's account") {
    TestServer server;
    Phone owner(server, "home");
    Phone thief(server, "home", "phone 2");
    // The thief now names the owner's account but still sends his own device, and this pair is
    // refused. The game's requests carry the refusal in a header, the sdk's in the result, with
    // the same code.
    thief.auid = owner.auid;
    const Reply refused = thief.get("login.qvx");
    CHECK(refused.headers.find("X-Judge: 0x81000008") != std::string::npos);
    CHECK_FALSE(refused.json.HasMember("userData"));
    CHECK(thief.sdk("certify").number("/result") == 0x81000008);

    thief.auid = "unknown";
    CHECK(thief.get("login.qvx").headers.find("X-Judge: 0x10000001") != std::string::npos);
}

TEST_CASE("an account moves to another device") {
    TestServer server;
    Phone old(server, "rich"), other(server, "", "phone 2");
    const Reply code = old.sdk("movecode");
    REQUIRE(code.text("/code").size() == 12);
    CHECK(code.text("/expiry") == "2026/01/08 10:00");
    const std::string body = "{\"code\":\"" + code.text("/code") + "\"}";

    const Reply shown = other.get("getmigrationuserinfo.qvx", {{"migrationcode", code.text("/code")}});
    CHECK(shown.text("/name") == "ミレ");
    CHECK(shown.text("/playerName") == "たびびと");
    // Using the code on the device that made it is refused, and must not use it up: the next phone
    // still moves with it.
    CHECK(old.sdk("migrate", body).number("/result") == 0x81000007);

    const Reply moved = other.sdk("migrate", body);
    REQUIRE(moved.number("/result") == 1);
    CHECK(moved.text("/auid") == old.auid);
    // The phone doesn't take over the auid by itself. Without this line its next login would be
    // for the account it had before.
    other.auid = moved.text("/auid");
    CHECK(other.get("login.qvx").number("/userData/chapterNo") == 5);

    // After the move the old device is as foreign to the account as a stranger's, hence the same
    // code as for somebody else's account.
    CHECK(old.get("getuserinfo.qvx").headers.find("X-Judge: 0x81000008") != std::string::npos);
    CHECK(old.sdk("migrate", body).number("/result") == 0x81000008);
    Phone third(server, "", "phone 3");
    CHECK(third.sdk("migrate", body).number("/result") == 0x81000004); // good for once
    CHECK_FALSE(third.get("getmigrationuserinfo.qvx", {{"migrationcode", code.text("/code")}}).isFine());

    const std::string late = "{\"code\":\"" + other.sdk("movecode").text("/code") + "\"}";
    // A code that was never used runs out after seven days, and gets the same answer as one that
    // is spent.
    server.now += 7 * 24 * 3600;
    CHECK(third.sdk("migrate", late).number("/result") == 0x81000004);
}

// Looking up a code and migrating with it share one count of wrong tries, and the count holds for
// the whole server, not for the device that guesses.
TEST_CASE("whoever guesses codes has ten tries a second, and the owner is told to wait") {
    constexpr int64_t kWrongCode = 0x81000004, kTryLater = 0x81000009;
    TestServer server;
    Phone old(server, "rich"), tablet(server, "", "phone 2"), thief(server, "", "phone 3");
    const std::string code = old.sdk("movecode").text("/code"), body = "{\"code\":\"" + code + "\"}";
    const auto whoseItIs = [&] { return tablet.get("getmigrationuserinfo.qvx", {{"migrationcode", code}}); };
    // Five rounds with two wrong tries each make the ten. The tablet's five right lookups don't
    // count; if they did, the limit would come in the fourth round.
    for (int guess = 0; guess < 5; ++guess) {
        CHECK(whoseItIs().isFine());
        const Reply wrong = thief.get("getmigrationuserinfo.qvx", {{"migrationcode", "000000000000"}});
        CHECK(wrong.text("/headerData/retMsg").find("引き継ぎコードが正しくない") == 0);
        CHECK(thief.sdk("migrate", R"({"code":"000000000000"})").number("/result") == kWrongCode);
    }
    // Even the right code is put off now, from a device that has never guessed wrong. It isn't
    // used up by that, so a second later it works.
    CHECK(whoseItIs().text("/headerData/retMsg").find("もう一度お試しください") != std::string::npos);
    CHECK(tablet.sdk("migrate", body).number("/result") == kTryLater);
    ++server.now;
    CHECK(whoseItIs().isFine());
    CHECK(tablet.sdk("migrate", body).number("/result") == 1);
}

TEST_CASE("two servers on one data folder lose nothing") {
    constexpr int kPurchases = 100, kGems = 20; // on each server
    const TempFolder folder;
    server::Options options;
    options.data = folder.path;
    options.master = "content/master";
    options.test = true;
    const server::GameServer one(options), other(options);
    Phone phone(one.address(), "phone 1"), same(other.address(), "phone 1");
    // Prepares the account through one server; the other phone then takes the auid and plays the
    // same account on the same device through the other server.
    phone.prepare("rich");
    same.auid = phone.auid;
    const auto buy = [](Phone& phone) {
        for (int i = 0; i < kPurchases; ++i)
            CHECK(phone.sdk("purchase", R"({"productId":"zelkora.gem.0020"})").number("/result") == 1);
    };
    {
        // A jthread joins when it is destroyed, at the end of this block. Both have therefore
        // finished before the sum is checked: 2 * 100 * 20 = 4000 gems, and one lost update would
        // leave less.
        const std::jthread buying([&] { buy(same); });
        buy(phone);
    }
    CHECK(phone.get("login.qvx").number("/userData/dia_charge") == 2 * kPurchases * kGems);
}

TEST_CASE("a file of an older release gets the columns that have come since") {
    const TempFolder folder;
    const std::filesystem::path file = folder.path / "accounts.db";
    {
        // The block closes this database before it is opened again with more columns.
        server::Database older(file);
        older.createTables("create table if not exists friends(id integer primary key, name text not null)");
        older.execute("insert into friends(name) values('ミレ')");
    }
    // The first round adds the columns to a table that has a row. The second finds them there
    // already and must not try to add them again.
    for (int start = 0; start < 2; ++start) {
        server::Database newer(file);
        // A column that is not null needs a default before it can be added to existing rows, which
        // then read 3. The index uses the new column, so it can be made only after that. letter
        // has no default and reads as empty.
        newer.createTables(R"(
            create table if not exists friends(
                id integer primary key,
                name text not null,
                gifts integer not null default 3,
                letter text);
            create index if not exists friends_by_gifts on friends(gifts);
        )");
        auto row = newer.query("select name, gifts, letter from friends");
        REQUIRE(row.next());
        CHECK(row.text(0) == "ミレ");
        CHECK(row.number(1) == 3);
        CHECK(row.text(2).empty());
    }
}

namespace {

// A file that isn't there reads as empty, so a comparison with it fails instead of throwing.
std::string bytesOf(const std::filesystem::path& file) {
    std::ostringstream bytes;
    bytes << std::ifstream(file, std::ios::binary).rdbuf();
    return bytes.str();
}

// Decides how openAccounts is called: at home it may mend the file by itself, while for an
// operator it reports the damage and leaves the file as it is.
enum Starter { kAtHome, kOperator };

// accounts.db with a rich player in it, as his server leaves it.
struct AccountsFile {
    // Server and phone are local to this constructor, so the file is closed when a test gets it.
    // The purchases give it more to store than the account alone, and the state is taken after
    // them because it must match what is saved last.
    AccountsFile() {
        options.data = folder.path;
        options.master = "content/master";
        options.test = true;
        const server::GameServer server(options);
        Phone phone(server.address(), device);
        phone.prepare("rich");
        for (int i = 0; i < 20; ++i) phone.sdk("purchase", R"({"productId":"zelkora.gem.0020"})");
        auid = phone.auid;
        state = phone.test("state").body;
    }

    // The account that the player finds after the next start; or why there is none.
    std::string start(Starter starter) const {
        // Opens the file the way a server does and looks for the account twice, by auid with
        // device and by device alone. Both must lead to the same one. Errors become the returned
        // text, so a test compares either the state or the message.
        try {
            server::Database db = server::openAccounts(folder.path, starter == kAtHome);
            server::Chance chance(1);
            server::Accounts accounts(db, chance);
            const auto account = accounts.named(auid, device);
            const auto same = accounts.on(device);
            return account && same && account->id == same->id ? accounts.load(account->id) : "another account";
        } catch (const std::runtime_error& error) {
            return error.what();
        }
    }

    // Members are made in the order in which they stand here, and file is built from folder.
    const TempFolder folder;
    const std::string file = folder.path / "accounts.db";
    const std::string device = "phone 1";
    server::Options options;
    std::string auid, state;
};

} // namespace

TEST_CASE("an account outlives a damaged page that it doesn't lie on") {
    constexpr size_t kPage = 4096;
    const AccountsFile accounts;
    const std::string sound = bytesOf(accounts.file);
    size_t damages = 0, refusals = 0;
    for (size_t at = 0; at < sound.size(); at += kPage) {
        CAPTURE(at / kPage + 1);
        // Starts from the undamaged bytes each time, so there is one bad page at a time and an
        // earlier mending leaves nothing behind.
        const std::string damaged = std::string(sound).replace(at, kPage, kPage, '\xff');
        std::ofstream(accounts.file, std::ios::binary) << damaged;
        const std::string found = accounts.start(kOperator);
        // The operator's start must not have written a byte, even where it found the damage.
        CHECK(bytesOf(accounts.file) == damaged);
        if (found == accounts.state) continue; // an unused page
        CHECK(found.starts_with(accounts.file + ": "));
        ++damages;

        const std::string foundAtHome = accounts.start(kAtHome);
        // Either the account is back and the damaged file is kept beside the new one, or the start
        // refuses with the operator's message and changes nothing.
        if (foundAtHome == accounts.state) {
            CHECK(bytesOf(accounts.file + ".broken") == damaged);
        } else {
            CHECK(foundAtHome == found);
            CHECK(bytesOf(accounts.file) == damaged);
            ++refusals;
        }
    }
    CHECK(damages > 15);
    // Whole pages of state count by the division, and the 2 covers the first page and the one that
    // is partly filled. A state of 9000 bytes would give 2 + 2 = 4.
    CHECK(refusals == 2 + accounts.state.size() / kPage); // the first page, and those of the account
}

TEST_CASE("an account outlives the damaged definition of another table") {
    const AccountsFile accounts;
    // Renames a column in the stored definition of one table while all data stays whole.
    // Statements that use answers by its right column then fail, though the accounts can still be
    // read.
    server::Database(accounts.file)
        .run(
            "pragma writable_schema = on;"
            "update sqlite_master set sql = replace(sql, 'account integer', 'akcount integer') where name = 'answers'");
    CHECK(accounts.start(kAtHome) == accounts.state);
    // Finding the account isn't enough: the server also has to start on the mended file.
    CHECK_NOTHROW(server::GameServer(accounts.options)); // every table can be used
}

TEST_CASE("when a start is killed between putting the damaged file aside and the new one in place, the next goes on") {
    const AccountsFile accounts;
    // Builds the state in between by hand: the new file is complete but still has its temporary
    // name, and the log of the damaged one lies where SQLite would look for the new one's. It has
    // to be moved away, or it could be taken for part of the new file.
    std::filesystem::rename(accounts.file, accounts.file + ".new");
    std::ofstream(accounts.file + "-wal") << "the damaged file's log";
    CHECK(accounts.start(kAtHome) == accounts.state);
    CHECK(bytesOf(accounts.file + ".broken-wal") == "the damaged file's log");
}

TEST_CASE("a damaged account is never taken for an empty one, and saved") {
    const AccountsFile accounts;
    const auto stored = [&] {
        server::Database db(accounts.file);
        auto row = db.query("select state from accounts");
        return row.next() ? row.text(0) : "";
    };
    {
        const server::GameServer server(accounts.options);
        // Swaps one colon for a semicolon, which breaks the JSON but keeps its length. The running
        // server must notice it in each request, whether that reads or writes.
        server::Database(accounts.file)
            .run("update accounts set state = replace(state, '\"userData\":', '\"userData\";')");
        Phone phone(server.address(), accounts.device);
        phone.auid = accounts.auid;
        CHECK(phone.get("login.qvx").status == 500);
        CHECK(phone.get("setname.qvx", {{"name", "ミレ"}, {"playername", "たび"}}).status == 500);
        CHECK(phone.sdk("purchase", R"({"productId":"zelkora.gem.0020"})").status == 500);
    }
    // An empty account saved over this one would have another size. The start doesn't mend it
    // either but names the account, since the file itself is in order.
    CHECK(stored().size() == accounts.state.size());
    CHECK(accounts.start(kAtHome) == accounts.file + ": account 1 is damaged");
}

TEST_CASE("accounts that another program has locked are left alone") {
    const AccountsFile accounts;
    {
        server::Database other(accounts.file);
        // Holds the write lock until the block ends. A locked file can't be opened either, but
        // that must not pass for damage: nothing is put aside, and afterwards the account is there
        // as before.
        other.run("pragma locking_mode = exclusive; begin immediate");
        CHECK(accounts.start(kAtHome) == accounts.file + ": database is locked");
    }
    CHECK(accounts.start(kAtHome) == accounts.state);
    CHECK_FALSE(std::filesystem::exists(accounts.file + ".broken"));
}

TEST_CASE("what comes twice is done once") {
    TestServer server;
    Phone phone(server, "rich");
    const Phone::Parameters bench = {{"shopid", "4"}, {"shopitemid", "3"}, {"itemcnt", "1"}, {"charaid", "0"}};
    // With the same nonce the second request gets the stored answer, and the 800 are paid once.
    phone.nonce = "the same";
    const Reply first = phone.get("buyitem.qvx", bench);
    REQUIRE(first.isFine());
    CHECK(first.number("/userData/coin_free") == 500000 - 800);
    CHECK(phone.get("buyitem.qvx", bench).body == first.body);
    server.restart();
    // Made from the address and the device, and given the auid by hand, so that it goes on with
    // the account of before. The answer must have outlived the restart.
    Phone same(server.address(), phone.device);
    same.auid = phone.auid;
    same.nonce = phone.nonce;
    CHECK(same.get("buyitem.qvx", bench).body == first.body);
    // The nonce belongs to the request it came with. For another item it is refused, not answered
    // with the old purchase.
    CHECK_FALSE(same.get("buyitem.qvx", {{"shopid", "4"}, {"shopitemid", "1"}, {"itemcnt", "1"}}).isFine());

    // A player may come back late for a prize that he has never seen.
    same.nonce = "draw";
    const Reply prize = same.get("buygacha.qvx", {{"gachaid", "1"}});
    // 25 changes without a nonce lie between the draw and its repetition, and must not push its
    // answer out.
    for (int i = 0; i < 25; ++i) {
        same.nonce.clear();
        REQUIRE(same.get("setname.qvx", {{"name", i % 2 ? "ミレ" : "ミレイ"}, {"playername", "たび"}}).isFine());
    }
    same.nonce = "draw";
    CHECK(same.get("buygacha.qvx", {{"gachaid", "1"}}).body == prize.body);

    same.nonce = "gems";
    // Both calls report success, but the gems arrive once, as the 20 at the end shows.
    for (int i = 0; i < 2; ++i)
        CHECK(same.sdk("purchase", R"({"productId":"zelkora.gem.0020"})").number("/result") == 1);
    same.nonce.clear();
    CHECK(same.sdk("purchase", R"({"productId":"nothing"})").number("/result") == 0);
    const Reply login = same.get("login.qvx");
    CHECK(login.number("/userData/coin_free") == 500000 - 800);
    CHECK(login.number("/userData/dia_charge") == 20);
}

TEST_CASE("a purchase that is asked for again is known by its first try, which need not have come") {
    TestServer server;
    Phone phone(server, "rich"), stranger(server, "rich", "phone 2");
    const Phone::Parameters bench = {{"shopid", "4"}, {"shopitemid", "3"}, {"itemcnt", "1"}, {"charaid", "0"}};
    // firstTry names an earlier request that the server has never seen. The purchase is then done
    // now and remembered under that name, so asking again gives the same answer.
    phone.firstTry = stranger.firstTry = "lost on its way";
    const Reply second = phone.get("buyitem.qvx", bench);
    REQUIRE(second.isFine());
    CHECK(phone.get("buyitem.qvx", bench).body == second.body);
    CHECK_FALSE(phone.get("buyitem.qvx", {{"shopid", "4"}, {"shopitemid", "1"}, {"itemcnt", "1"}}).isFine());
    // The name of a first try counts for one account; a stranger who sends the same one gets
    // nothing from it.
    CHECK_FALSE(stranger.get("buyitem.qvx", bench).isFine());

    const Phone::Parameters lamp = {{"shopid", "4"}, {"shopitemid", "2"}, {"itemcnt", "1"}, {"charaid", "0"}};
    phone.firstTry.clear();
    phone.nonce = "answered, but not heard";
    const Reply first = phone.get("buyitem.qvx", lamp);
    REQUIRE(first.isFine());
    // Now the first try did arrive and its nonce becomes the firstTry of the repetition, which is
    // sent without a nonce of its own. The lamp must not be paid again.
    phone.firstTry = std::exchange(phone.nonce, "");
    CHECK(phone.get("buyitem.qvx", lamp).body == first.body);
    phone.firstTry.clear();
    // 800 for the bench and 300 for the lamp, once each, in spite of five requests that asked for
    // them.
    CHECK(phone.get("getuserinfo.qvx").number("/userData/coin_free") == 500000 - 800 - 300);
}

TEST_CASE("a draw's first try that comes late, after other draws, is known") {
    const Phone::Parameters gacha = {{"gachaid", "2"}}; // for charin
    TestServer server;
    Phone phone(server, "rich");
    phone.firstTry = "held up";
    const Reply prize = phone.get("buygacha.qvx", gacha);
    REQUIRE(prize.isFine());
    phone.firstTry.clear();
    for (int draw = 0; draw < 3; ++draw) REQUIRE(phone.get("buygacha.qvx", gacha).isFine());
    // Here the order is turned round: the repetition was answered long ago, and now the first try
    // itself arrives. It must bring the prize of then and not draw a fifth time.
    phone.nonce = "held up";
    CHECK(phone.get("buygacha.qvx", gacha).body == prize.body);
}

TEST_CASE("the developers' commands skip lessons and take them back") {
    TestServer server;
    Phone phone(server, "new");
    // The lessons are counted in a new login, so the count is what the account holds and not what
    // the command answered.
    const auto lessonsAfter = [&](const char* command, const char* step) {
        REQUIRE(phone.get("debugcommand.qvx", {{"command", command}, {"param", step}}).isFine());
        return phone.get("login.qvx").size("/tutorialList");
    };
    CHECK(lessonsAfter("skiptutorial", "9") == 9);
    // Taking back starts at the given step and includes it: of nine lessons the first 3 remain. An
    // empty step means all of them, in both directions.
    CHECK(lessonsAfter("inittutorial", "4") == 3);
    CHECK(lessonsAfter("skiptutorial", "") > 30);
    CHECK(lessonsAfter("inittutorial", "") == 0);
    CHECK_FALSE(phone.get("debugcommand.qvx", {{"command", "fly"}, {"param", ""}}).isFine());
}

TEST_CASE("a stamp a day") {
    constexpr int kDay = 24 * 3600;
    TestServer server;
    Phone phone(server, "home");
    for (int day = 1; day <= 12; ++day) {
        CAPTURE(day);
        const Reply first = phone.get("getuserinfo.qvx");
        const auto* stamp = first.in("/loginBonusList", "sheetId", 1);
        // The sheet has ten fields and begins again: day 10 gives 10, day 11 gives 1.
        CHECK(numberIn(stamp, "currentCnt") == (day - 1) % 10 + 1);
        CHECK(first.size("/loginBonusList") == (day <= 7 ? 2 : 1)); // the festival's sheet is full after a week
        CHECK(phone.get("getuserinfo.qvx").body == first.body);     // told all day, with one present
        server.now += kDay;
    }
    // Asking for the count is itself a visit, so it also brings the stamp of a day that has none
    // yet.
    const auto countPresents = [&] { return phone.get("getuserinfo.qvx").number("/receiveItemListCnt"); };
    // Thirteen days by now, as the loop ends one day further on, and seven stamps of the festival:
    // 13 + 7 = 20.
    CHECK(countPresents() == 20);
    server.now -= kDay; // a clock set back over midnight
    CHECK(countPresents() == 20);
    // Going back one day gave nothing, but this far back counts as a new day. Otherwise the player
    // would get no stamp until the clock had caught up.
    server.now -= 10 * kDay; // and one that had stood far ahead
    CHECK(countPresents() == 21);
}
