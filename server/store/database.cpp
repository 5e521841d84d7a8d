/*
 * Wraps one SQLite connection, its prepared statements and its transactions. Opening checks the
 * file for damage before any setting may write to it. Statements are cached by their SQL text, and
 * Rows only borrows one until it is destroyed; so the same SQL must not be run again while Rows
 * from it are still being read. Errors in running SQL go through fail(), which tells damage from
 * other failures.
 */
#include "server/store/database.h"

#include <utility>

namespace server {

namespace {

[[noreturn]] void fail(sqlite3* connection) {
    // Extended result codes are not switched on, so this is the primary code: SQLITE_CORRUPT_INDEX
    // arrives here as SQLITE_CORRUPT.
    const int code = sqlite3_errcode(connection);
    const std::string reason = sqlite3_db_filename(connection, "main") + std::string(": ") + sqlite3_errmsg(connection);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB) throw Database::Damaged(reason);
    throw std::runtime_error(reason);
}

} // namespace

// As the delegated constructor has finished by then, a throw from this body still runs the
// destructor, which closes the connection.
Database::Database(const std::filesystem::path& file) : Database() {
    if (sqlite3_open(file.c_str(), &connection_) != SQLITE_OK)
        throw std::runtime_error(file.string() + ": " + sqlite3_errmsg(connection_));
    if (sqlite3_db_readonly(connection_, "main") == 1)
        throw std::runtime_error(file.string() + ": " + sqlite3_errstr(SQLITE_READONLY));
    sqlite3_busy_timeout(connection_, 5000);
    refuseDamage();
    run("pragma journal_mode = wal; pragma synchronous = full; pragma foreign_keys = on");
}

Database::~Database() {
    // sqlite3_close refuses to close a connection that still has unfinalized statements.
    for (const auto& [sql, statement] : statements_) sqlite3_finalize(statement);
    sqlite3_close(connection_);
}

void Database::refuseDamage() {
    const auto keepLog = [this](bool keeps) {
        sqlite3_db_config(connection_, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, int(keeps), nullptr);
    };
    // When the check throws, this is still set as the destructor closes the connection, so the log
    // isn't written into the damaged file.
    keepLog(true);
    // A quick check doesn't see an index that hides an account.
    auto check = query("pragma integrity_check(1)");
    if (check.next() && check.text(0) != "ok") throw Damaged(name() + ": " + sqlite3_errstr(SQLITE_CORRUPT));
    keepLog(false);
}

void Database::run(const char* script) {
    if (sqlite3_exec(connection_, script, nullptr, nullptr, nullptr) != SQLITE_OK) fail(connection_);
}

void Database::createTables(const char* script) {
    // SQLite itself reads the script, in an empty database in memory, and then tells which columns
    // each table should have.
    Database fresh(":memory:");
    fresh.run(script);
    auto wanted = fresh.query(R"(
        select tables.name, columns.name,
               columns.type || iif("notnull", ' not null', '') || ifnull(' default ' || dflt_value, '')
        from sqlite_master as tables join pragma_table_info(tables.name) as columns
        where tables.type = 'table')");
    Transaction transaction(*this);
    while (wanted.next()) {
        const std::string table = wanted.text(0), column = wanted.text(1);
        // Gives a row only when the table exists without the column. A table that is missing
        // altogether gives none and is left to the script below.
        const bool isMissing = query("select 1 from sqlite_master where name = ?1 "
                                     "and ?2 not in (select name from pragma_table_info(?1))",
                                     table, column)
                                   .next();
        if (isMissing) run(("alter table " + table + " add column " + column + " " + wanted.text(2)).c_str());
    }
    // Runs after the columns are added, so that an index in the script may use a new one.
    run(script);
    transaction.commit();
}

sqlite3_stmt* Database::prepare(const char* sql) {
    // A failed prepare leaves a null entry, which the next call with this SQL tries to prepare
    // again.
    sqlite3_stmt*& statement = statements_[sql];
    if (!statement && sqlite3_prepare_v3(connection_, sql, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr))
        fail(connection_);
    return statement;
}

Database::Rows::~Rows() {
    // Rows that were moved from hold null and leave the statement to their successor. The reset
    // also ends a read that was given up halfway, which would otherwise stay open in the cached
    // statement.
    if (!statement_) return;
    sqlite3_reset(statement_);
    sqlite3_clear_bindings(statement_);
}

bool Database::Rows::next() {
    switch (sqlite3_step(statement_)) {
    case SQLITE_ROW: return true;
    case SQLITE_DONE: return false;
    }
    fail(sqlite3_db_handle(statement_));
}

std::string Database::Rows::text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
    // The length is passed on so that text with a zero byte inside isn't cut short. A null column
    // becomes an empty string.
    return text ? std::string(text, sqlite3_column_bytes(statement_, column)) : std::string();
}

void Database::Rows::bind(int at, const std::string& value) {
    // SQLite makes its own copy, because the value may be a temporary that is gone before the
    // first step.
    sqlite3_bind_text(statement_, at, value.c_str(), static_cast<int>(value.size()), SQLITE_TRANSIENT);
}

Transaction::~Transaction() {
    if (!open_) return;
    try {
        db_.run("rollback");
    } catch (const std::runtime_error&) {
        // SQLite has rolled back by itself
    }
}

void Transaction::commit() {
    db_.run("commit");
    // Reached only when the commit succeeded; after a failed one the destructor still rolls back.
    open_ = false;
}

} // namespace server
