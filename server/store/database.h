#pragma once

#include <sqlite3.h>

#include <cstdint>
#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <utility>

namespace server {

// The server's own SQLite file. Statements are prepared once. A failure throws std::runtime_error and names the file.
class Database {
public:
    struct Damaged : std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    explicit Database(const std::filesystem::path& file); // changes nothing in a damaged one
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    void run(const char* script); // several statements, nothing bound

    // "create table if not exists ...". The tables of an older file get the columns that they lack: a new one is null
    // there, or has a default. Its "unique" and "references" don't come along.
    void createTables(const char* script);

    // db.query("select name from accounts where id = ?", id): then row by row.
    class Rows {
    public:
        explicit Rows(sqlite3_stmt* statement) : statement_(statement) {}
        Rows(Rows&& other) noexcept : statement_(std::exchange(other.statement_, nullptr)) {}
        ~Rows();
        bool next();
        int64_t number(int column) const { return sqlite3_column_int64(statement_, column); }
        std::string text(int column) const;

    private:
        friend class Database;
        void bind(int at, int64_t value) { sqlite3_bind_int64(statement_, at, value); }
        void bind(int at, const std::string& value);
        sqlite3_stmt* statement_;
    };
    template <class... Values>
    Rows query(const char* sql, const Values&... values) {
        Rows rows(prepare(sql));
        int at = 0;
        (rows.bind(++at, values), ...);
        return rows;
    }
    template <class... Values>
    void execute(const char* sql, const Values&... values) {
        Rows rows = query(sql, values...);
        while (rows.next()) {
        }
    }
    int64_t changes() const { return sqlite3_total_changes64(connection_); } // rows written so far
    int64_t lastId() const { return sqlite3_last_insert_rowid(connection_); }
    std::string name() const { return sqlite3_db_filename(connection_, "main"); }

private:
    Database() = default;
    void refuseDamage();
    sqlite3_stmt* prepare(const char* sql);

    sqlite3* connection_ = nullptr;
    std::map<std::string, sqlite3_stmt*> statements_;
};

// Everything or nothing: what was written is undone unless commit() was reached.
class Transaction {
public:
    explicit Transaction(Database& db) : db_(db) { db_.run("begin immediate"); }
    ~Transaction();
    void commit();

private:
    Database& db_;
    bool open_ = true;
};

} // namespace server
