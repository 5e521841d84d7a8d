/*
 * Opens the game's SQLite database, keeps the one connection and runs statements on it. getDB
 * opens the file on first use and again when the writable folder has changed; a file that stays
 * unusable is moved away and a fresh one made. The query helpers report failure when they are
 * given a null connection. Most of them work through Statement, and placeFor offers it slots in
 * which prepared statements wait for reuse, until close finalizes them together with the
 * connection.
 */
#include "data/database_manager.h"

#include "data/statement.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/files/files.h"

#include <cerrno>
#include <cmath>
#include <cstdio>

namespace {
// Statements kept for their next use; texts with numbers in them would pile up without a limit.
constexpr size_t kMostIdle = 500;

// SQL's "now" is the time the game lives in.
int gameTime(sqlite3_vfs*, sqlite3_int64* julianMillis) {
    // SQLite asks for milliseconds since the start of the Julian day count. 1970 began at day
    // 2440587.5, and 2440587.5 * 86400000 gives this number.
    constexpr int64_t k1970 = 210866760000000;
    *julianMillis = k1970 + Clock::millis();
    return SQLITE_OK;
}

// The system's files, with the game's time.
const char* fileSystem() {
    // SQLite keeps the pointer it is given, so the struct has to be static. It is the default file
    // system with a new name and clock.
    static sqlite3_vfs files = [] {
        sqlite3_vfs files = *sqlite3_vfs_find(nullptr);
        files.zName = "game";
        files.xCurrentTimeInt64 = gameTime;
        return files;
    }();
    // The 0 keeps it from becoming the default, so open has to name it. If registering fails, the
    // null name selects SQLite's default, with the system's clock.
    static const int registered = sqlite3_vfs_register(&files, 0);
    return registered == SQLITE_OK ? files.zName : nullptr;
}

// Behind a sound first page others may be damaged, and the first query that meets one would fail for good.
int findDamage(sqlite3* db) {
    // Starts as true so that a check that yields no row, because of a lock for instance, returns
    // its own error and isn't taken for damage.
    bool isSound = true;
    const auto takeRow = [](void* result, int, char** texts, char**) {
        *static_cast<bool*>(result) = texts[0] && std::string_view(texts[0]) == "ok";
        return 0;
    };
    const int result = sqlite3_exec(db, "PRAGMA quick_check(1)", takeRow, &isSound, nullptr);
    return isSound ? result : SQLITE_CORRUPT;
}

// A lock, a full disk or too many open files pass.
bool staysUnusable(sqlite3* db, int result) {
    // This code alone doesn't say why the file couldn't be opened; the system's error number does.
    if (result == SQLITE_CANTOPEN) {
        const int reason = sqlite3_system_errno(db);
        return reason != EMFILE && reason != ENFILE && reason != ENOSPC && reason != EDQUOT;
    }
    return result == SQLITE_NOTADB || result == SQLITE_CORRUPT || result == SQLITE_READONLY;
}

// With its log: a new file would take that for its own.
bool putAside(const std::string& path) {
    const std::string aside = path + ".broken";
    if (std::rename(path.c_str(), aside.c_str()) != 0) return false;
    for (const char* log : {"-wal", "-shm"}) {
        // Logs of a file put aside earlier must not end up beside this one, which may have none of
        // its own to replace them.
        std::remove((aside + log).c_str());
        std::rename((path + log).c_str(), (aside + log).c_str());
    }
    return true;
}

// Casting a double outside the range of int64_t is undefined, so such values become 0, and so does
// NaN, for which the comparison is false. 12.9 becomes 12.
int64_t wholeNumber(const Value& value) {
    const double number = value.asDouble();
    return std::abs(number) < 0x1p63 ? static_cast<int64_t>(number) : 0;
}
} // namespace

DatabaseManager* DatabaseManager::getInstance() {
    static DatabaseManager manager;
    return &manager;
}

std::string DatabaseManager::getDBPath() const { return Files::get().getWritablePath() + "zelkora.db"; }

sqlite3* DatabaseManager::getDB() {
    if (db_ && folder_ == Files::get().getWritablePath()) return db_;
    close();
    folder_ = Files::get().getWritablePath();
    const std::string path = getDBPath();
    int result = open(path);
    // Has to run before close, because it reads the system error from the handle. A failure that
    // may pass leaves the file alone; db_ ends up null and the next getDB tries again.
    if (staysUnusable(db_, result)) {
        close();
        if (putAside(path)) {
            // The server sends nearly all of it again; without a database there is no game.
            logLine("%s can't be used and was put aside", path.c_str());
            result = open(path);
        }
    }
    if (result != SQLITE_OK) close();
    return db_;
}

int DatabaseManager::open(const std::string& path) {
    // Only the main thread comes here: no locks.
    constexpr int kFlags = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX;
    // Even a failed open usually leaves a handle in db_, which getDB then closes.
    const int result = sqlite3_open_v2(path.c_str(), &db_, kFlags, fileSystem());
    if (result != SQLITE_OK) return result;
    sqlite3_busy_timeout(db_, 1000);
    // With a log beside the file readers never stand in a writer's way, and a killed game loses nothing.
    const int prepared =
        sqlite3_exec(db_, "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;", nullptr, nullptr, nullptr);
    if (prepared != SQLITE_OK) return prepared;
    // SQLite may open a write-protected file for reading only and still report success, so this is
    // asked separately.
    return sqlite3_db_readonly(db_, "main") ? SQLITE_READONLY : findDamage(db_);
}

void DatabaseManager::close() {
    // A connection closed with statements left would linger until the last of them is finalized.
    // Empty slots hold null, which sqlite3_finalize ignores.
    for (const auto& [sql, statement] : idle_) sqlite3_finalize(statement);
    idle_.clear();
    sqlite3_close_v2(std::exchange(db_, nullptr));
}

// A new slot starts as null. Once 500 texts are held, a new one gets no slot while known ones
// still find theirs. Adding to a std::map doesn't move its elements, so a slot's address stays
// valid until close clears the map.
sqlite3_stmt** DatabaseManager::placeFor(std::string_view sql, sqlite3* db) {
    if (db != db_) return nullptr;
    if (const auto found = idle_.find(sql); found != idle_.end()) return &found->second;
    return idle_.size() < kMostIdle ? &idle_[std::string(sql)] : nullptr;
}

bool DatabaseManager::existTable(const std::string& table, sqlite3* db) {
    // Without a column name SQLite only checks that the table exists.
    return db && sqlite3_table_column_metadata(db, "main", table.c_str(), nullptr, nullptr, nullptr, nullptr, nullptr,
                                               nullptr) == SQLITE_OK;
}

bool DatabaseManager::dropTable(const std::string& table, sqlite3* db) {
    return runOneQuery("DROP TABLE " + table, db) == SQLITE_OK;
}

bool DatabaseManager::deleteTable(const std::string& table, sqlite3* db) {
    return runOneQuery("DELETE FROM " + table, db) == SQLITE_OK;
}

bool DatabaseManager::updateTable(const std::string& table, const std::string& assignments, sqlite3* db) {
    return runOneQuery("UPDATE " + table + " SET " + assignments, db) == SQLITE_OK;
}

bool DatabaseManager::createTable(const std::string& sql, sqlite3* db) { return runOneQuery(sql, db) == SQLITE_OK; }

int DatabaseManager::selectCountData(const std::string& sql, sqlite3* db) {
    if (!db) return -1;
    Statement statement(db, sql);
    return statement.next() ? statement.get<int>(0) : -1;
}

int DatabaseManager::selectCountTable(const std::string& table, sqlite3* db) {
    return selectCountData("SELECT count(*) FROM " + table, db);
}

int DatabaseManager::runOneQuery(const std::string& sql, sqlite3* db) {
    if (!db) return SQLITE_MISUSE;
    // Only these exact lower-case words reach Transaction; any other spelling runs as a plain
    // statement and doesn't nest.
    if (sql == "begin") return Transaction::begin(db);
    if (sql == "commit") return Transaction::commit(db);
    if (sql == "rollback") return Transaction::rollback(db);
    return Statement(db, sql).run();
}

bool DatabaseManager::runBindQuery(const std::string& sql, const BindData* binds, int count, sqlite3* db) {
    if (!db) return false;
    Statement statement(db, sql);
    for (int i = 0; i < count; ++i) {
        const Value& value = binds[i].value;
        switch (binds[i].type) {
        // SQLite numbers its parameters from 1, hence i + 1.
        case INTEGER: statement.bind(i + 1, wholeNumber(value)); break;
        case TEXT: statement.bind(i + 1, value.asString()); break;
        case REAL: statement.bind(i + 1, value.asFloat()); break;
        }
    }
    return statement.run() == SQLITE_OK;
}

std::unique_ptr<char[]> DatabaseManager::convertToChar(const std::string& text) {
    auto copy = std::make_unique<char[]>(text.size() + 1);
    // make_unique fills the array with zeros, so the byte after the text already ends it.
    text.copy(copy.get(), text.size());
    return copy;
}

std::string DatabaseManager::createInsertSQL(const std::string& table, int columns, bool replace) {
    std::string sql = (replace ? "INSERT OR REPLACE INTO " : "INSERT INTO ") + table + " VALUES(?";
    // The first "?" is already there, so 3 columns add two more: VALUES(?,?,?).
    for (int i = 1; i < columns; ++i) sql += ",?";
    return sql + ")";
}
