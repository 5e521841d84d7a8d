/*
 * Runs SQL through prepared statements that can be kept and reused, and groups them in
 * transactions that may nest. A Statement takes its kept handle out of the manager's slot and puts
 * it back, reset, when destroyed. Transactions are savepoints run through Statement, and one that
 * isn't committed is rolled back at the end of its scope.
 */
#include "data/statement.h"

#include "data/database_manager.h"

#include <utility>

// The text is fetched before its length, the order SQLite asks for. NULL reads as an empty string.
std::string Row::text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
    return text ? std::string(text, size_t(sqlite3_column_bytes(statement_, column))) : "";
}

void Statement::prepare(sqlite3* db, std::string_view sql) {
    DatabaseManager* manager = DatabaseManager::getInstance();
    if (!db) db = manager->getDB();
    if (!db) return;
    keptAt_ = manager->placeFor(sql, db);
    // The swap leaves the slot empty while the handle is in use, so a second Statement with the
    // same SQL prepares its own.
    if (keptAt_) std::swap(statement_, *keptAt_);
    if (!statement_) sqlite3_prepare_v2(db, sql.data(), int(sql.size()), &statement_, nullptr);
}

Statement::~Statement() {
    if (!statement_) return;
    // A filled slot means another Statement has returned its handle already; this one is then
    // surplus.
    if (!keptAt_ || *keptAt_) {
        sqlite3_finalize(statement_);
        return;
    }
    sqlite3_reset(statement_);
    sqlite3_clear_bindings(statement_);
    *keptAt_ = statement_;
}

bool Statement::next() {
    const int result = sqlite3_step(statement_);
    failed_ = result != SQLITE_ROW && result != SQLITE_DONE;
    return result == SQLITE_ROW;
}

// A statement that yields a row returns SQLITE_ROW, not SQLITE_OK.
int Statement::run() {
    const int result = sqlite3_step(statement_);
    sqlite3_reset(statement_);
    return result == SQLITE_DONE ? SQLITE_OK : result;
}

Transaction::Transaction(sqlite3* db) : db_(db), open_(begin(db) == SQLITE_OK) {}

Transaction::~Transaction() {
    if (open_) rollback(db_);
}

// The exchange lets only the first call commit and keeps the destructor from rolling back
// afterwards.
bool Transaction::commit() { return std::exchange(open_, false) && commit(db_) == SQLITE_OK; }

// The outermost savepoint is a transaction; the others may be ended in it without ending it.
int Transaction::begin(sqlite3* db) { return Statement(db, "SAVEPOINT game").run(); }

int Transaction::commit(sqlite3* db) {
    const int result = Statement(db, "RELEASE game").run();
    if (result != SQLITE_OK) rollback(db);
    return result;
}

// ROLLBACK TO undoes the changes but leaves the savepoint open, so it must be released too.
int Transaction::rollback(sqlite3* db) {
    Statement(db, "ROLLBACK TO game").run();
    return Statement(db, "RELEASE game").run();
}
