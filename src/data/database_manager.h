#pragma once

#include "engine/base/value.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

// The way to the local database, "zelkora.db" in the writable folder.
//
// One connection stays open behind `getDB` and is lent to everyone: nobody closes it, and null means
// that the file can't be opened. Operations take the connection a caller has, or fetch it themselves.
class DatabaseManager {
public:
    enum BindType { INTEGER = 0, TEXT = 1, REAL = 2 };
    // One value for one "?"; other types leave it NULL.
    struct BindData {
        int type;
        Value value;
        BindData(int type, Value value) : type(type), value(std::move(value)) {}
    };

    static DatabaseManager* getInstance();

    std::string getDBPath() const;
    sqlite3* getDB();
    // Before the writable folder is emptied: what is written to a deleted file is lost without an
    // error. The next `getDB` opens the database anew.
    void close();

    bool existTable(const std::string& table, sqlite3* db);
    bool dropTable(const std::string& table, sqlite3* db);
    bool deleteTable(const std::string& table, sqlite3* db); // its rows
    bool updateTable(const std::string& table, const std::string& assignments, sqlite3* db);
    bool createTable(const std::string& sql, sqlite3* db);
    // -1 when it can't be counted.
    int selectCountData(const std::string& sql, sqlite3* db);
    int selectCountTable(const std::string& table, sqlite3* db);
    // 0 when the statement ran to its end. "begin", "commit" and "rollback" nest.
    int runOneQuery(const std::string& sql, sqlite3* db);
    bool runBindQuery(const std::string& sql, const BindData* binds, int count, sqlite3* db);

    bool existTable(const std::string& table) { return existTable(table, getDB()); }
    bool dropTable(const std::string& table) { return dropTable(table, getDB()); }
    bool deleteTable(const std::string& table) { return deleteTable(table, getDB()); }
    bool updateTable(const std::string& table, const std::string& assignments) {
        return updateTable(table, assignments, getDB());
    }
    bool createTable(const std::string& sql) { return createTable(sql, getDB()); }
    int selectCountData(const std::string& sql) { return selectCountData(sql, getDB()); }
    int selectCountTable(const std::string& table) { return selectCountTable(table, getDB()); }
    int runOneQuery(const std::string& sql) { return runOneQuery(sql, getDB()) == 0 ? 0 : 1; }
    bool runBindQuery(const std::string& sql, const BindData* binds, int count) {
        return runBindQuery(sql, binds, count, getDB());
    }

    // "INSERT INTO item_data VALUES(?,?)"
    static std::string createInsertSQL(const std::string& table, int columns, bool replace);
    static std::unique_ptr<char[]> convertToChar(const std::string& text); // a copy, with its closing zero

private:
    friend class Statement;

    DatabaseManager() = default;
    ~DatabaseManager() { close(); }
    int open(const std::string& path);
    // Where a statement of our own connection waits between its uses.
    sqlite3_stmt** placeFor(std::string_view sql, sqlite3* db);

    sqlite3* db_ = nullptr;
    std::string folder_;
    std::map<std::string, sqlite3_stmt*, std::less<>> idle_;
};
