/*
 * Creates, upgrades and refills the local SQLite tables from the descriptions that findTable,
 * userTables and masterTables hand out. Start-up goes through initDataBase, which first moves
 * tables with an outdated layout to the current one, then creates those it needs. Server replies
 * go through createMasterDataTable, which passes each master table to rebuildTable. The loops
 * carry on after a failure, so one bad table doesn't hold up the rest.
 */
#include "data/sql_create_table_handler.h"

#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "data/table_writer.h"
#include "engine/base/log.h"

#include <map>

SQLCreateTableHandler::Rebuilt SQLCreateTableHandler::rebuildTable(const char* name, const json11::Json& reply,
                                                                   sqlite3* db) {
    const Table& table = findTable(name);
    const json11::Json list = reply[table.list];
    // An empty list leaves the stored table alone; a table with rows of its own goes on to the
    // writer even then.
    if (list.size() == 0 && table.rows.empty()) return COMPLETE;
    TableWriter writer(table.name, db, TableWriter::ADD, TableWriter::Old::DROP_TABLE);
    writer.addList(list);
    if (!writer.store()) return FAILED;
    return writer.hasRefused() ? WITHOUT_SOME_ROWS : COMPLETE;
}

bool SQLCreateTableHandler::createTable(const char* name, sqlite3* db, bool recreate) {
    DatabaseManager* manager = DatabaseManager::getInstance();
    if (!db) db = manager->getDB();
    const bool exists = manager->existTable(name, db);
    if (exists && !recreate) return true;

    const Table& table = findTable(name);
    // Also runs inside the transaction of initDataBase, so Transaction must bear nesting: SQLite
    // refuses a BEGIN within another.
    Transaction transaction(db);
    if (exists && !manager->dropTable(name, db)) return false;
    if (!manager->createTable(table.createSQL(), db)) return false;
    Statement insert(db, DatabaseManager::createInsertSQL(name, int(table.columns.size()), false));
    for (const auto& row : table.rows) {
        for (size_t i = 0; i < row.size(); ++i) insert.bind(int(i) + 1, row[i]);
        if (insert.run() != SQLITE_OK) return false;
    }
    return transaction.commit();
}

// Rows of an older release keep the values that still have a column. What a new one of the master data holds only the
// server knows: without a version it sends everything again.
bool SQLCreateTableHandler::updateTables(sqlite3* db) {
    std::map<std::string, std::string> stored;
    // SQLite stores the CREATE text without its final semicolon, so one is added to match
    // createSQL(). Any difference in the text, even a space, makes a table old.
    Statement tables(db, "SELECT name, sql FROM sqlite_master WHERE type = 'table'");
    while (tables.next()) stored[tables.get<std::string>(0)] = tables.get<std::string>(1) + ";";

    const auto isOld = [&](const Table& table) {
        const auto found = stored.find(table.name);
        return found != stored.end() && found->second != table.createSQL();
    };
    bool ready = true;
    // The call stands before "&& ready", or one failure would skip the tables after it.
    for (const Table& table : userTables()) ready = (!isOld(table) || rearrange(table, db)) && ready;
    for (const Table& table : masterTables()) {
        if (isOld(table)) ready = rearrange(table, db) && SQLHandler::setMasterDataVersion("") && ready;
    }
    return ready;
}

bool SQLCreateTableHandler::rearrange(const Table& table, sqlite3* db) {
    constexpr const char* kOldTable = "older_release";
    std::string shared;
    for (const Column& column : table.columns) {
        // Fails for a column the stored table lacks, which keeps that column out of the copy.
        if (sqlite3_table_column_metadata(db, "main", table.name, column.name, nullptr, nullptr, nullptr, nullptr,
                                          nullptr) != SQLITE_OK)
            continue;
        shared += (shared.empty() ? "" : ", ") + std::string(column.name);
    }
    DatabaseManager* manager = DatabaseManager::getInstance();
    Transaction transaction(db);
    const auto run = [&](const std::string& sql) { return manager->runOneQuery(sql, db) == SQLITE_OK; };
    // The rename comes first because the new table needs the name.
    if (!run(formatText("ALTER TABLE %s RENAME TO %s", table.name, kOldTable)) || !run(table.createSQL())) return false;
    // Naming the columns on both sides lets their order differ between the two tables. Rows that
    // break a key of the new table are skipped.
    const std::string copy = formatText("INSERT OR IGNORE INTO %s (%s) SELECT %s FROM %s", table.name, shared.c_str(),
                                        shared.c_str(), kOldTable);
    if (!shared.empty() && !run(copy)) return false;
    return manager->dropTable(kOldTable, db) && transaction.commit();
}

bool SQLCreateTableHandler::initDataBase() {
    constexpr int kCharacters = 7;
    constexpr int kRuvoAtStart = 100;

    sqlite3* db = DatabaseManager::getInstance()->getDB();
    Transaction transaction(db);
    // Must precede the creators, which accept an existing table whatever its columns.
    bool ready = updateTables(db);
    ready = createNewDataTable(db) && ready;
    for (const auto create : {createUserAccInfoDataTable, createUserDataTable, createItemDataTable, createDecoDataTable,
                              createSettingDecoDataTable, createVisitorDataTable, createReceiveBoxDataTable}) {
        ready = create(db, false) && ready;
    }

    TableWriter characters("character_data", db, TableWriter::ADD, TableWriter::Old::DROP_TABLE);
    for (int id = 1; id <= kCharacters; ++id) characters.add(id, kRuvoAtStart, 0, 0, kRuvoAtStart, 0, 0, 0, 0, 0);
    ready = characters.store() && ready;
    // Commits even when a step failed, so the tables that succeeded stay.
    return transaction.commit() && ready;
}

bool SQLCreateTableHandler::createMasterDataTable(const json11::Json& reply) {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    bool stored = db != nullptr;
    // WITHOUT_SOME_ROWS passes here, while the single creators demand COMPLETE.
    for (const Table& table : masterTables()) stored = rebuildTable(table.name, reply, db) != FAILED && stored;
    return stored;
}

// Adds no zeros: "2016/4/1" becomes "2016-4-1", which sorts as text after "2016-10-01".
std::string SQLCreateTableHandler::replaceDateStr(std::string date) {
    std::replace(date.begin(), date.end(), '/', '-');
    return date;
}
