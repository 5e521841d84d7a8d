/*
 * Logins and master data are fetched from the test server, and the database is compared with the
 * JSON of the reply. told() turns reply lists and stored() turns query results into the same kind
 * of text rows, which are compared as multisets, so order doesn't matter but duplicates do. The
 * later tests follow a login that is sent to another server, redirected, or unable to store its
 * data. In those, the order of the server switches decides which login meets which answer.
 */
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "data/tables.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/item_manager.h"
#include "net/requests.h"
#include "platform/transfer.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>
#include <sqlite3.h>

#include <algorithm>
#include <set>
#include <sstream>

using json11::Json;

namespace {

using Rows = std::multiset<std::string>;

// Strings lose their quotes and other values are dumped as JSON, so a number and a string with the
// same digits give the same cell.
std::string cellOf(const Json& value) { return value.is_string() ? value.string_value() : value.dump(); }

// "1|first" for each element of a list, or for the one object.
Rows told(const Json& list, const std::string& members) {
    Rows rows;
    // A single object counts as a list of one; null or any other value gives no rows.
    for (const Json& element : list.is_object() ? std::vector{list} : list.array_items()) {
        std::string row;
        std::istringstream names(members);
        // A member that the element lacks becomes "null", which shows up as a difference unless
        // the column holds that text.
        for (std::string name; names >> name;) row += "|" + cellOf(element[name]);
        // Cuts off the leading "|".
        rows.insert(row.substr(1));
    }
    return rows;
}

Rows stored(const std::string& columns, const std::string& from) {
    Rows rows;
    // Rows come back separated by spaces, but titles and names may contain spaces too. A last
    // column with character 30 therefore marks where a row really ends: two rows read "1|a|", the
    // mark, a space, "2|b|", the mark. The added space makes an empty result " ", at which the
    // loop stops; ignore() skips the space after each mark.
    std::istringstream text(TestGame::rows("SELECT " + columns + ", char(30) FROM " + from) + " ");
    for (std::string row; std::getline(text, row, '\x1e') && row != " "; text.ignore()) {
        // Cuts off the "|" before the mark.
        rows.insert(row.substr(0, row.size() - 1));
    }
    return rows;
}

// clang-format off
constexpr struct { const char *member, *members, *table, *columns; } kLoginTables[] = {
    {"userAccInfo", "userId name age state", "user_acc_info_data", "user_id, user_name, age, state"},
    {"userData", "userId coin_free coin_charge dia_free dia_charge isEnded charaId charaViewId chapterNo routeId",
     "user_data", "user_id, coin_free, coid_charge, dia_free, dia_charde, is_ended, chara_id, chara_view_id, chapter_no, route_id"},
    {"infoList", "infoId dispOrder title startDt endDt priority updateDt",
     "information_data", "id, disp_order, title, start_dt, end_dt, important, update_dt"},
    {"noticeList", "noticeId dispOrder title detail startDt endDt",
     "notice_data", "notice_id, disp_order, title, detail, start_dt, end_dt"},
    {"storyList", "storyId isNow", "story_data", "story_id, is_now"},
    {"choiceList", "choiceId isLast", "choice_data", "choice_id, is_last"},
    {"missionList", "missionId status timeLeft", "mission_status_data", "mission_id, status, time_left"},
    {"tenantList", "tenantId", "tenant_data WHERE tenant_id > 0", "tenant_id"},
    {"setTenantList", "tenantId tenantPos", "tenant_data WHERE tenant_position > 0", "tenant_id, tenant_position"},
    {"decoList", "decoId decoCnt", "deco_data", "deco_id, number"},
    {"setDecoList", "setId decoId xPos", "setting_deco_data", "z_index, deco_id, CAST(round(pos_x * 10000) AS INTEGER)"},
    {"visitorList", "visitorId collectCnt isNew level maxLevel exp",
     "visitor_data", "visitor_id, collect_cnt, is_new, level, max_level, exp"},
    {"tutorialList", "stepId", "tutorial_data", "step_id"},
    {"stillList", "stillId isNew", "still_data", "still_id, is_new"},
    {"cardList", "cardId", "card_data", "card_id"},
    {"itemList", "itemId itemCnt", "item_data WHERE item_id < 100", "item_id, item_cnt"},
    {"keyItemList", "itemId itemCnt", "item_data WHERE item_id >= 100", "item_id, item_cnt"},
    {"conquestList", "charaId lovePt ruvoPt maxLovePt minRuvoPt normalEndCnt loveEndCnt ruvoEndCnt pieceCnt",
     "character_data", "chara_id, love_pt, ruvo_pt, total_max_love_pt, total_min_ruvo_pt, normal_end_count, love_end_count, ruvo_end_count, piece_count"},
};
// clang-format on

void checkLoginTables(const Json& reply) {
    // Members and columns are paired by their position, so both lists of an entry must keep the
    // same order and length.
    for (const auto& [member, members, table, columns] : kLoginTables) {
        CAPTURE(std::string(member));
        // A missing list would otherwise equal an empty table and pass unnoticed.
        CHECK_FALSE(reply[member].is_null());
        CHECK(stored(columns, table) == told(reply[member], members));
    }
    // These values are compared through the objects that the game reads them from, not through a
    // table.
    const auto* user = UserData::getInstance();
    CHECK(user->userName == reply["userData"]["name"].string_value());
    CHECK(user->getCaravanLevel() == reply["caravanLevel"].int_value());
    CHECK(user->getExp() == reply["exp"].int_value());
    CHECK(UserAccInfoData::getInstance()->getLoginVoice() == reply["loginVoice"]["voiceFile"].string_value());
}

std::string reviewLogin(const std::string& address) {
    // As with the other switches, the reply is for a login only; it sets the review flag and names
    // the address.
    return R"(path=login.qvx reply={"isReview": 1, "svrDomNm": ")" + address + "\"}";
}

} // namespace

TEST_CASE_FIXTURE(TestGame, "a new player logs in from an empty disk, and every table equals the reply") {
    checkLoginTables(logIn("new"));
}

TEST_CASE_FIXTURE(TestGame, "so does a rich player, and a second login adds nothing") {
    const Json reply = logIn("rich");
    checkLoginTables(reply);
    // Two empty sides would be equal as well, so this account must fill each table.
    for (const auto& table : kLoginTables) CHECK(stored(table.columns, table.table).size() > 0);
    CHECK(rows("SELECT tenant_position FROM tenant_data WHERE tenant_id = 0") == "3");

    const Json caravan = ask(GetCaravanAPI::create()).reply;
    // The balloons are handed to their manager here before the table is compared.
    BalloonManager::getInstance()->setBalloonData(caravan, nullptr, true);
    CHECK(caravan["balloonList"].size() >= 2);
    CHECK(stored("balloon_id, status, sort_order, balloon_pt_goal, balloon_pt, time_left", "balloon_data") ==
          told(caravan["balloonList"], "balloonId status sortOrder balloonPtGoal balloonPt timeLeft"));

    restart();
    // No request has been sent since the restart, so the id must come from what was stored.
    CHECK(UserData::getInstance()->getUserId() == reply["userData"]["userId"].int_value());
    checkLoginTables(logInAgain());
}

TEST_CASE_FIXTURE(TestGame, "every master table equals the reply, which comes only once") {
    chooseAccount("new");
    const Json reply = ask(GetMasterAPI::create()).reply;
    for (const Table& table : masterTables()) {
        // A table without a list name has nothing in the reply to be compared with.
        if (!*table.list) continue;
        CAPTURE(std::string(table.list));
        CHECK(reply[table.list].size() > 0);
        // Each column is compared alone, so a failure names the member that differs. This doesn't
        // show whether cells of one row belong together.
        for (const Column& column : table.columns) {
            CAPTURE(column.member);
            Rows expected;
            for (const Json& row : reply[table.list].array_items()) {
                const Json value = row[column.member];
                // Numbers are compared as whole numbers, without a fraction.
                std::string cell = value.is_number() ? std::to_string(value.int64_value()) : cellOf(value);
                // Dates have slashes in the reply and hyphens in the table.
                if (column.source == Column::DATE) std::ranges::replace(cell, '/', '-');
                expected.insert(cell);
            }
            CHECK(stored(column.name, table.name) == expected);
        }
    }
    CHECK(SQLHandler::getVersionCode("masterVersion") == reply["version"].string_value());

    const std::string stories = rows("SELECT * FROM mst_story");
    // The version is now the server's, so the second reply leaves the lists out. The stories must
    // survive that, not be replaced by an empty list.
    CHECK(ask(GetMasterAPI::create()).reply["storyList"].is_null());
    CHECK(rows("SELECT * FROM mst_story") == stories);
}

TEST_CASE_FIXTURE(TestGame, "new master data reach the managers, also those that were asked meanwhile") {
    logIn("rich");
    setServer(R"(reply={"itemList": [{"itemId": 8, "itemCnt": 99, "name": "ココア", "itemType": 3}]})");
    const RefPtr<GetMasterAPI> request = GetMasterAPI::create();
    // Asked for after the request was created but before its answer, so the manager already knows
    // the old item when the new data arrive.
    const RefPtr<ItemInfo> held = ItemManager::getInstance()->getItemInfo(8);
    REQUIRE(ask(request).ok);
    CHECK(ItemManager::getInstance()->getItemInfo(8)->getName() == "ココア");
    // An object that was handed out earlier keeps its old values; only asking the manager again
    // gives the new ones.
    CHECK(held->getName() != "ココア");
    // This reply carries no version, so none is recorded.
    CHECK(SQLHandler::getVersionCode("masterVersion") == "0");
    CHECK(rows("SELECT item_cnt FROM item_data WHERE item_id = 8") == "5"); // a master's list is not the player's
}

TEST_CASE_FIXTURE(TestGame, "master data that can't be stored: a message, the title, and they are fetched again") {
    chooseAccount("home");
    REQUIRE(ask(LoginAPI::create()).ok);
    // SQLite doesn't go below the present size, so the file keeps its pages but can't grow.
    rows("PRAGMA max_page_count = 1"); // the disk is full
    SUBCASE("at the title's login") { GetMasterAPI::create()->send(); }
    SUBCASE("as an update") { WebApi::updateMasterData(); }
    settle();
    CHECK(shows("データの保存に失敗しました。"));
    closeDialog();
    CHECK(getSceneName() == "TitleScene");
    // The old version has to stay, as it's what makes the next request fetch the data again.
    CHECK(SQLHandler::getVersionCode("masterVersion") == "0");
}

TEST_CASE_FIXTURE(TestGame, "only our own server names a review server, and only by a web address") {
    chooseAccount("home");
    // Builds the address without sending anything, so it shows where the next request would go.
    const auto nextAddress = [] { return GetUserInfoAPI::create()->makeRequestString(); };
    const std::pair<const char*, bool> cases[] = {{"file:///etc", false}, {"review.example", false}, {"", true}};
    for (const auto& [address, isReviewed] : cases) { // without an address our own server goes on
        CAPTURE(std::string(address));
        setServer(reviewLogin(address));
        ask(LoginAPI::create());
        // Neither a file address nor a bare host name may move the player. An empty address
        // doesn't either, but it does leave the review mode on.
        CHECK(nextAddress().starts_with(getAddress() + "/getuserinfo.qvx?"));
        CHECK((UserAccInfoData::getInstance()->getReviewMode() != 0) == isReviewed);
    }

    // The same test server under another host name: it can answer, and the start of an address
    // still tells the two apart.
    const std::string review = "http://localhost" + getAddress().substr(getAddress().rfind(':'));
    setServer(reviewLogin(review));
    ask(LoginAPI::create());
    CHECK(nextAddress().starts_with(review + "/"));
    CHECK(ask(LoginAPI::create()).ok); // certified there too
    setServer(reviewLogin("http://elsewhere.example"));
    ask(LoginAPI::create());
    // This login was answered by the review server, so the address in its reply must be ignored.
    CHECK(nextAddress().starts_with(review + "/"));

    // Moved away: back to our own server, or on to the one that it names now.
    for (const bool isReviewed : {false, true}) {
        CAPTURE(isReviewed);
        setServer("path=getuserinfo.qvx retCode=201");
        if (isReviewed) setServer(reviewLogin(review));
        ask(GetUserInfoAPI::create());
        // Counted before the dialog is closed, because closing it starts the new login.
        const size_t logins = getServerLog("login.qvx").size();
        closeDialog();
        // One login goes to our own server. If that names a review server, a second one follows
        // there.
        CHECK(getServerLog("login.qvx").size() == logins + 1 + isReviewed);
        CHECK(nextAddress().starts_with((isReviewed ? review : getAddress()) + "/"));
        CHECK(getSceneName() == "TitleScene");
    }
}

TEST_CASE_FIXTURE(TestGame, "who is moved to another server that doesn't let him in is told so, and led to the title") {
    chooseAccount("home");
    const std::string review = "http://localhost" + getAddress().substr(getAddress().rfind(':'));
    for (const bool isReviewed : {false, true}) {
        for (const char* failure : {"retCode=100 retMsg=こみあっています", "broken", "close"}) {
            CAPTURE(isReviewed);
            CAPTURE(std::string(failure));
            restart();
            setServer("path=getuserinfo.qvx retCode=201");
            if (isReviewed) setServer(reviewLogin(review));
            // Set after the review reply, so our own server's login gets that one and the login at
            // the review server fails. Without a review server the first login meets the failure.
            setServer(std::string("path=login.qvx ") + failure);
            ask(GetUserInfoAPI::create());
            closeDialog();
            // The first dialog told of the move; closing it led to the failed login, which has to
            // open one of its own.
            REQUIRE(countDialogs() == 1);
            closeDialog();
            CHECK(getSceneName() == "TitleScene");
        }
    }
}

TEST_CASE_FIXTURE(TestGame, "while another program holds the database, nobody is logged in as a new player") {
    logIn("home");
    restart();
    // Our own connection must let go first, or the other one might not get its lock.
    DatabaseManager::getInstance()->close();
    sqlite3* other = nullptr;
    REQUIRE(sqlite3_open(DatabaseManager::getInstance()->getDBPath().c_str(), &other) == SQLITE_OK);
    // BEGIN IMMEDIATE takes the write lock at once, without waiting for a first change.
    REQUIRE(sqlite3_exec(other, "PRAGMA locking_mode = EXCLUSIVE; BEGIN IMMEDIATE", nullptr, nullptr, nullptr) ==
            SQLITE_OK);
    const Outcome refused = ask(LoginAPI::create());
    // Closing the connection rolls its open transaction back and frees the database for the login
    // below.
    sqlite3_close(other);
    CHECK(refused.code == WebApi::kNotStoredCode);
    CHECK(refused.message.starts_with("データの保存に失敗しました。"));

    REQUIRE(ask(LoginAPI::create()).ok);
    // A new player wouldn't have seen the prologue, so this shows that the account kept its
    // progress.
    CHECK(UserData::getInstance()->checkPrologueSaw());
}

TEST_CASE_FIXTURE(TestGame, "a host that the login was redirected to can't name a review server") {
    chooseAccount("home");
    const std::string elsewhere = "http://localhost" + getAddress().substr(getAddress().rfind(':'));
    setServer("path=login.qvx redirect=" + elsewhere + "/login.qvx#");
    // This second switch is for the login that arrives through the redirect.
    setServer(reviewLogin(elsewhere));
    const Outcome login = ask(LoginAPI::create());
    // Makes sure that the review reply was heard; otherwise the next check would pass without
    // testing anything.
    REQUIRE(login.reply["isReview"].int_value() == 1);
    CHECK(GetUserInfoAPI::create()->makeRequestString().starts_with(getAddress() + "/"));
}

TEST_CASE_FIXTURE(TestGame, "no host holds an answer back unless a script plays") {
    chooseAccount("home");
    Transfer::obeyDelays(false);
    // If this delay were obeyed, the answer would not come within any reasonable wait.
    setServer("path=login.qvx delay=1000");
    CHECK(ask(LoginAPI::create()).ok);
}

TEST_CASE_FIXTURE(TestGame, "names and the day's stamp are stored") {
    logIn("home");
    // These characters have a meaning of their own in a query, so a name that is encoded twice or
    // not at all comes back changed. The first name goes to user_data, the second to
    // user_acc_info_data.
    REQUIRE(ask(SetNameAPI::create("あ&=%", "旅 人+")).ok);
    CHECK(rows("SELECT user_name FROM user_data") == "あ&=%");
    CHECK(rows("SELECT user_name FROM user_acc_info_data") == "旅 人+");
    // Comes from the server, so the name was kept there and not only in the local table.
    CHECK(logInAgain()["userAccInfo"]["name"].string_value() == "旅 人+");

    const Json stamps = ask(GetUserInfoAPI::create()).reply["loginBonusList"];
    CHECK(stamps.size() > 0);
    // Asking twice on one day must not add a second stamp.
    CHECK(ask(GetUserInfoAPI::create()).reply["loginBonusList"].dump() == stamps.dump());
    CHECK(stored("sheet_id, current_cnt", "login_sheet_data") == told(stamps, "sheetId currentCnt"));
}
