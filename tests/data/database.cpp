/*
 * Tests the storage layer on real SQLite files: binding, nested transactions, statement reuse, and
 * what becomes of the stored data when the file is missing, damaged, locked or outdated, or when a
 * write is cut short. Each case has a temporary folder of its own from the GameData fixture, and
 * the DatabaseManager singleton opens the database there on first use. The cases about bad files
 * fill the database, call restart() to close it, spoil the file or its surroundings, and let the
 * next call open it again. Results are compared as the text that rows() makes, or through
 * SQLHandler.
 */
#include "tests/data/game_data.h"

#include "data/statement.h"

#include <sys/resource.h>
#include <unistd.h>

#include <fstream>

using Bind = DatabaseManager::BindData;

TEST_CASE_FIXTURE(GameData, "Values are bound by their kind") {
    DatabaseManager* db = DatabaseManager::getInstance();
    REQUIRE(db->createTable("CREATE TABLE t (id INTEGER PRIMARY KEY, a, b, c)"));
    CHECK(DatabaseManager::createInsertSQL("t", 4, false) == "INSERT INTO t VALUES(?,?,?,?)");
    CHECK(DatabaseManager::createInsertSQL("t", 0, true) == "INSERT OR REPLACE INTO t VALUES(?)");

    // The kind decides how a value is bound. 7 is no known kind, so its column becomes NULL, and
    // the quote in the text must arrive as plain data.
    const Bind binds[] = {{DatabaseManager::INTEGER, 1},
                          {DatabaseManager::REAL, 0.1},
                          {7, 5},
                          {DatabaseManager::TEXT, "'; DROP TABLE t; --"}};
    const std::string insert = DatabaseManager::createInsertSQL("t", 4, false);
    CHECK(db->runBindQuery(insert, binds, 4));
    CHECK_FALSE(db->runBindQuery(insert, binds, 4)); // the key is taken
    const Bind late[] = {{DatabaseManager::INTEGER, 4102444800.0}};
    CHECK(db->runBindQuery("INSERT INTO t(id) VALUES(?)", late, 1));
    // The 0 in second place says that the stored real isn't the double 0.1, though it rounds to
    // it: a float 0.1 widened to double is about 0.1000000015.
    CHECK(rows("SELECT id, a = 0.1, round(a, 6), b, c FROM t") ==
          "1|0|0.1|NULL|'; DROP TABLE t; -- 4102444800|NULL|NULL|NULL|NULL");
    CHECK(db->selectCountTable("t") == 2);
    CHECK(db->selectCountData("SELECT nonsense") == -1);
    CHECK(SQLHandler::updateTable("t", "a = 5"));
    CHECK(rows("SELECT a FROM t") == "5 5");
    CHECK(db->deleteTable("t"));
    CHECK(db->existTable("t"));
    CHECK(db->dropTable("t"));
    CHECK_FALSE(db->existTable("t"));
    CHECK_FALSE(db->existTable("t", nullptr));
}

TEST_CASE_FIXTURE(GameData, "Transactions nest") {
    DatabaseManager* db = DatabaseManager::getInstance();
    db->createTable("CREATE TABLE t (id INTEGER)");
    const auto run = [&](const char* sql) { return db->runOneQuery(sql); };
    CHECK(run("commit") != 0);

    // SQLite refuses a BEGIN inside a transaction, so the levels are the manager's work. The inner
    // rollback may take back row 2 alone; row 3 goes in on a new inner level, and the two commits
    // close first that one, then the outer.
    run("begin");
    run("INSERT INTO t VALUES(1)");
    run("begin");
    run("INSERT INTO t VALUES(2)");
    run("rollback");
    run("begin");
    run("INSERT INTO t VALUES(3)");
    CHECK(run("commit") == 0);
    CHECK(run("commit") == 0);
    CHECK(rows("SELECT id FROM t") == "1 3");

    run("begin");
    run("begin");
    run("DELETE FROM t");
    CHECK(run("commit") == 0);
    run("rollback");
    CHECK(rows("SELECT id FROM t") == "1 3");
}

TEST_CASE_FIXTURE(GameData, "A statement in use is not lent a second time") {
    // The second row keeps outer unfinished after one next(), so it is still in use when inner
    // asks for the same SQL. The second round meets the statements that the first one gave back.
    const char* sql = "SELECT ? UNION ALL SELECT 9";
    for (int use = 0; use < 2; ++use) {
        Statement outer(nullptr, sql, 1);
        REQUIRE(outer.next());
        Statement inner(nullptr, sql, 2);
        REQUIRE(inner.next());
        CHECK(outer.get<int>(0) == 1);
        CHECK(inner.get<int>(0) == 2);
    }
}

TEST_CASE_FIXTURE(GameData, "SQL's now is the game's time") {
    Clock::startFrom(Clock::parse("2031-02-03T04:05:06"));
    CHECK(rows("SELECT datetime('now', 'localtime')") == "2031-02-03 04:05:06");
    Clock::advance(3600);
    CHECK(rows("SELECT datetime('now', 'localtime')") == "2031-02-03 05:05:06");
}

TEST_CASE_FIXTURE(GameData, "Without a database nothing is read or written") {
    // SQLite creates a missing file but not a missing folder, so no database can be opened now.
    std::filesystem::remove_all(folder());
    CHECK(DatabaseManager::getInstance()->getDB() == nullptr);
    CHECK_FALSE(SQLCreateTableHandler::initDataBase());
    CHECK_FALSE(SQLCreateTableHandler::createMasterDataTable(json(R"({"itemList":[{"itemId":1}]})")));
    CHECK_FALSE(SQLHandler::setMasterDataVersion("5"));
    CHECK(SQLHandler::getVersionData() == nullptr);
    CHECK(SQLHandler::getItemInfo(1) == nullptr);
    CHECK(SQLHandler::getLoveEndConquestPt(1) == 100);
    // The entry put in beforehand must survive: without a database the reader leaves the caller's
    // map alone.
    std::map<int, int> decos{{1, 1}};
    SQLHandler::getDecoData(&decos);
    CHECK(keys(decos) == "1");
    SQLHandler::updateUserData();
}

TEST_CASE_FIXTURE(GameData, "A file that can't be read makes way for a new database") {
    const std::string file = DatabaseManager::getInstance()->getDBPath();
    SUBCASE("no database at all") { std::ofstream(file) << std::string(5000, 'x'); }
    SUBCASE("one that was cut off") {
        REQUIRE(SQLCreateTableHandler::initDataBase());
        restart();
        // The cut falls inside the second page. Both subcases leave 5000 bytes, so the last check
        // knows the old file by its size.
        std::filesystem::resize_file(file, 5000);
    }
    CHECK(SQLCreateTableHandler::initDataBase());
    CHECK(SQLHandler::getVersionCode("masterVersion") == "0");
    CHECK(std::filesystem::file_size(file + ".broken") == 5000);
}

TEST_CASE_FIXTURE(GameData, "A file that is damaged behind its first page makes way too") {
    const std::string file = DatabaseManager::getInstance()->getDBPath();
    REQUIRE(SQLCreateTableHandler::initDataBase());
    restart();
    const auto size = std::filesystem::file_size(file);
    // Opening for in and out keeps the contents, where out alone would empty the file. The first
    // 4096 bytes stay, so the header looks valid and the damage shows only when later pages are
    // read. The size doesn't change.
    std::fstream(file, std::ios::in | std::ios::out).seekp(4096) << std::string(size - 4096, 'x');

    CHECK(SQLCreateTableHandler::initDataBase());
    CHECK(SQLHandler::getCharacterData(7) != nullptr);
    CHECK(std::filesystem::file_size(file + ".broken") == size);
}

TEST_CASE_FIXTURE(GameData, "A file that can't be opened or written makes way") {
    const std::string file = DatabaseManager::getInstance()->getDBPath();
    REQUIRE(SQLCreateTableHandler::initDataBase());
    restart();
    SUBCASE("not opened") {
        std::filesystem::remove(file);
        std::filesystem::create_directory(file);
    }
    SUBCASE("not written") {
        constexpr int kWriteVersion = 18; // a newer one than SQLite knows may only be read, even by root
        // Reading such a file still works, so a successful open or query doesn't prove that
        // anything can be saved in it.
        std::fstream(file, std::ios::in | std::ios::out).seekp(kWriteVersion) << '\xff';
    }
    CHECK(SQLCreateTableHandler::initDataBase());
    CHECK(std::filesystem::exists(file + ".broken"));
}

TEST_CASE_FIXTURE(GameData, "A file that can't be opened for a while stays") {
    const std::string file = DatabaseManager::getInstance()->getDBPath();
    REQUIRE(SQLCreateTableHandler::initDataBase());
    restart();
    SUBCASE("locked") {
        sqlite3* other = nullptr;
        sqlite3_open(file.c_str(), &other);
        // With a log, BEGIN EXCLUSIVE alone would still let others read; the exclusive locking
        // mode shuts them out. The file is sound, so it must not be moved aside.
        sqlite3_exec(other, "PRAGMA locking_mode = exclusive; BEGIN EXCLUSIVE", nullptr, nullptr, nullptr);
        CHECK(DatabaseManager::getInstance()->getDB() == nullptr);
        sqlite3_close(other);
    }
    SUBCASE("too many files are open") {
        rlimit limit = {};
        getrlimit(RLIMIT_NOFILE, &limit);
        // dup returns the lowest free descriptor, which is where the next file would land. The
        // soft limit is one above the highest number allowed: if nextFile is 5, limits of 5, 6 and
        // 7 leave room for none, one and two files.
        const int nextFile = dup(0);
        close(nextFile);
        for (const int left : {0, 1, 2}) { // the database, its log, and the log's index
            const rlimit tight = {rlim_t(nextFile + left), limit.rlim_max};
            setrlimit(RLIMIT_NOFILE, &tight);
            CHECK(DatabaseManager::getInstance()->getDB() == nullptr);
        }
        setrlimit(RLIMIT_NOFILE, &limit);
    }
    CHECK(SQLHandler::getCharacterData(7) != nullptr);
    CHECK_FALSE(std::filesystem::exists(file + ".broken"));
}

TEST_CASE_FIXTURE(GameData, "The file of an older release is taken over, and its master data are asked for anew") {
    sqlite3* older = nullptr;
    sqlite3_open(DatabaseManager::getInstance()->getDBPath().c_str(), &older);
    REQUIRE(sqlite3_exec(older, R"(
        CREATE TABLE version_data (flag_flag INTEGER PRIMARY KEY, data_version TEXT, master_version TEXT);
        INSERT INTO version_data VALUES(0, '3', '4');
        CREATE TABLE item_data (item_id INTEGER PRIMARY KEY, item_cnt INTEGER NOT NULL DEFAULT 0);
        INSERT INTO item_data VALUES(8, 2);
        CREATE TABLE story_data (story_id INTEGER PRIMARY KEY, gone TEXT);
        INSERT INTO story_data VALUES(1010001, 'x');
        CREATE TABLE character_data (chara_id INTEGER PRIMARY KEY, ruvo_pt INTEGER);
        CREATE TABLE mst_item (item_id INTEGER PRIMARY KEY, name TEXT);
        INSERT INTO mst_item VALUES(8, NULL))",
                         nullptr, nullptr, nullptr) == SQLITE_OK);
    sqlite3_close(older);

    REQUIRE(SQLCreateTableHandler::initDataBase());
    // data_version stays, but master_version is emptied, because the old master tables lack
    // columns until they are loaded again.
    CHECK(rows("SELECT data_version, master_version FROM version_data") == "3|");
    CHECK(rows("SELECT * FROM item_data") == "8|2");
    CHECK(rows("SELECT * FROM story_data") == "1010001|NULL");
    CHECK(SQLHandler::getCharacterData(7)->getTotalMinRuvoPt() == 100);
    CHECK(SQLHandler::getItemInfo(8)->getName() == "");
    CHECK(SQLHandler::getItemInfo(8)->getPossLimit() == 0);
    REQUIRE(SQLCreateTableHandler::createMasterDataTable(json(R"({"itemList":[{"itemId":8,"possLimit":99}]})")));
    CHECK(SQLHandler::getItemInfo(8)->getPossLimit() == 99);

    SQLHandler::setMasterDataVersion("5");
    // The second start finds the layout up to date and must not empty the master version once
    // more.
    restart();
    REQUIRE(SQLCreateTableHandler::initDataBase());
    CHECK(SQLHandler::getVersionCode("masterVersion") == "5");
}

TEST_CASE_FIXTURE(GameData, "A single table can be made, kept and made anew") {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    REQUIRE(SQLCreateTableHandler::createReadInfoDataTable(db));
    REQUIRE(SQLCreateTableHandler::createTutorialDataTable(db));
    rows("INSERT INTO readinfo_data DEFAULT VALUES; INSERT INTO tutorial_data VALUES(3)");
    // Making readinfo_data again keeps its row, while making tutorial_data again empties it. The
    // null handle must reach the same database, as the vanished row shows.
    REQUIRE(SQLCreateTableHandler::createReadInfoDataTable(db));
    REQUIRE(SQLCreateTableHandler::createTutorialDataTable(nullptr));
    CHECK(rows("SELECT (SELECT COUNT(*) FROM readinfo_data), (SELECT COUNT(*) FROM tutorial_data)") == "1|0");

    const json11::Json reply = json(R"({"routeList": [{"routeId": 5}], "charaList": [{"charaId": 1}]})");
    REQUIRE(SQLCreateTableHandler::createRouteMasterTable(reply, db));
    CHECK(rows("SELECT COUNT(*) FROM mst_route") == "1");
    CHECK_FALSE(DatabaseManager::getInstance()->existTable("mst_chara", db));
}

TEST_CASE_FIXTURE(GameData, "A dropped table reads like one that never was") {
    SQLHandler::setInformationData(json(R"([{"infoId":1}])"));
    RecordList<InformationInfo> news;
    SQLHandler::getInformationData(&news);
    REQUIRE(SQLHandler::getInformationData(1) != nullptr);

    REQUIRE(SQLHandler::deleteTableAllData());
    // The list still holds its record from before; a reader whose table is missing doesn't clear
    // it.
    SQLHandler::getInformationData(&news);
    CHECK(news.size() == 1);
    CHECK(SQLHandler::getInformationData(1) == nullptr);
}

TEST_CASE_FIXTURE(GameData, "A change that fails halfway is undone") {
    SQLHandler::setItemDataTable(json(R"([{"itemId":8,"itemCnt":2}])"));
    SQLHandler::setSetTenantData(json(R"([{"tenantId":1,"tenantPos":1},{"tenantId":2,"tenantPos":2}])"));
    // raise(ABORT) takes back only the statement that hit it and leaves the transaction open, so
    // the work of earlier statements is undone only by a rollback. The triggers come after the
    // setters, which they could disturb.
    rows("CREATE TRIGGER stays BEFORE DELETE ON tenant_data BEGIN SELECT raise(ABORT, 'no'); END;"
         "CREATE TRIGGER stands BEFORE UPDATE ON tenant_data WHEN new.tenant_position = 2 "
         "BEGIN SELECT raise(ABORT, 'no'); END");

    CHECK_FALSE(SQLHandler::deleteTableLoginData());
    CHECK(rows("SELECT * FROM item_data") == "8|2");
    const int swapped[] = {2, 1};
    // The update to position 2 is refused. If the other one stood alone, the rows would be 1|1
    // 2|1, with both tenants in one place.
    SQLHandler::updateTenantData(swapped, 2);
    CHECK(rows("SELECT * FROM tenant_data") == "1|1 2|2");
}

TEST_CASE_FIXTURE(GameData, "The writable folder may be emptied once the database is closed") {
    SQLHandler::setDataVersion("7");
    DatabaseManager::getInstance()->close();
    for (const auto& file : std::filesystem::directory_iterator(folder())) std::filesystem::remove(file);
    CHECK(SQLHandler::getVersionCode("dataVersion") == "0");
    SQLHandler::setDataVersion("8");
    restart();
    CHECK(SQLHandler::getVersionCode("dataVersion") == "8");
}

namespace {
std::string itemList(int count, const std::string& name) {
    std::string list;
    for (int id = 1; id <= count; ++id) {
        list += (id > 1 ? "," : "") + std::string(R"({"itemId":)") + std::to_string(id) + R"(,"name":")" + name + "\"}";
    }
    return R"({"itemList":[)" + list + "]}";
}

// While it lives, no file can grow beyond the size.
class FileSizeLimit {
public:
    // A write past the limit raises SIGXFSZ, which would end the program; with the signal ignored,
    // the write fails with an error instead. The hard limit is kept so that the destructor may
    // raise the soft one again.
    explicit FileSizeLimit(rlim_t bytes) : handler_(signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &before_);
        const rlimit limit{bytes, before_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    // The limit is lifted before the handler returns, so that no write can meet both the limit and
    // the signal.
    ~FileSizeLimit() {
        setrlimit(RLIMIT_FSIZE, &before_);
        signal(SIGXFSZ, handler_);
    }

private:
    sighandler_t handler_;
    rlimit before_;
};
} // namespace

TEST_CASE_FIXTURE(GameData, "A full disk leaves the old table") {
    REQUIRE(SQLCreateTableHandler::createMasterDataTable(json(itemList(3, "old"))));
    const json11::Json reply = json(itemList(5000, "new"));
    bool stored = true;
    SUBCASE("while the rows are written") {
        // Five more pages are too few for 5000 rows, so the rebuild fails while inserting.
        rows("PRAGMA max_page_count = " + std::to_string(std::stoi(rows("PRAGMA page_count")) + 5));
        stored = SQLCreateTableHandler::createMasterDataTable(reply);
        rows("PRAGMA max_page_count = 100000");
    }
    SUBCASE("when they are committed") {
        restart();
        const FileSizeLimit limit(60'000); // room for the two tables of fixed rows
        stored = SQLCreateTableHandler::createMasterDataTable(reply);
    }
    CHECK_FALSE(stored);
    CHECK(rows("SELECT item_id, name FROM mst_item") == "1|old 2|old 3|old");

    CHECK(SQLCreateTableHandler::createMasterDataTable(reply));
    CHECK(rows("SELECT count(*), min(name) FROM mst_item") == "5000|new");
}

TEST_CASE_FIXTURE(GameData, "A game killed in the middle of a rebuild keeps the old table") {
    REQUIRE(SQLCreateTableHandler::createMasterDataTable(json(itemList(3, "old"))));
    runAndKill([] {
        const auto killAtRow = [](void*, int, const char*, const char* table, sqlite3_int64 row) {
            if (std::string(table) == "mst_item" && row == 1000) raise(SIGKILL);
        };
        // runAndKill closes the database before it forks, so the child opens a connection of its
        // own; SQLite's must not cross a fork.
        sqlite3_update_hook(DatabaseManager::getInstance()->getDB(), killAtRow, nullptr);
        SQLCreateTableHandler::createMasterDataTable(json(itemList(2000, "new")));
    });
    CHECK(rows("SELECT item_id, name FROM mst_item") == "1|old 2|old 3|old");
}
