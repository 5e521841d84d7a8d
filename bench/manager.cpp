/*
 * Fills a database with 2,000 rows a table and times loading all managers from it and deciding
 * which stories are open. Loading is held against a fixed limit and against the bare cost of its
 * own queries, which a trace of one loading run collects. fillDatabase has to come first, and
 * measureLoading leaves behind the loaded managers that measureConditions then asks. A failed
 * statement while filling ends the program, so that nothing is measured on half a database.
 */
#include "bench/bench.h"
#include "data/database_manager.h"
#include "data/sql_create_table_handler.h"
#include "data/sql_handler.h"
#include "data/tables.h"
#include "engine/files/files.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/boost_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/condition_manager.h"
#include "manager/game_state_link.h"
#include "manager/item_manager.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"

#include <sqlite3.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

namespace {

constexpr int kRows = 2000; // of every table
constexpr int kThread = 20; // stories that build on one another, as many as a long chapter has
constexpr double kFrameMicros = 1e6 / 30;

sqlite3* db() { return DatabaseManager::getInstance()->getDB(); }

// For filling only, where a wrong statement should show itself with its text.
void run(const std::string& sql) {
    if (sqlite3_exec(db(), sql.c_str(), nullptr, nullptr, nullptr) == SQLITE_OK) return;
    std::fprintf(stderr, "%s: %s\n", sql.c_str(), sqlite3_errmsg(db()));
    std::exit(1);
}

// `values` may use i, the number of the row.
void insertRows(const std::string& table, const std::string& values) {
    // The recursive query counts i from 1 to 2000, and `values` is worked out once for each i. OR
    // IGNORE passes over rows that would break a unique key, so a table can end up with fewer than
    // 2,000.
    run("WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < " + std::to_string(kRows) +
        ") INSERT OR IGNORE INTO " + table + " SELECT " + values + " FROM n");
}

// Every row belongs to the player's route, chapter and character, and is current: all of them are loaded.
void fill(const Table& table) {
    std::string values;
    for (const Column& column : table.columns) {
        const std::string name = column.name;
        // A constant 1 makes the rows match the player. chara_id gets it just in tables that have
        // a list; elsewhere it counts up with i.
        const bool isPlayers = name == "route_id" || name == "chapter_no" || (name == "chara_id" && *table.list);
        const bool isText = column.source == Column::TEXT;
        values += values.empty() ? "" : ", ";
        // The order of the cases matters: a name ending in _dt gives an empty date even if the
        // column is text. Other texts carry the row's number and so differ.
        values += isPlayers ? "1" : name.ends_with("_dt") ? "''" : isText ? "'キャラバンのお客さん' || i" : "i";
    }
    SQLCreateTableHandler::createTable(table.name, db());
    insertRows(table.name, values);
}

void fillDatabase() {
    for (const Table& table : masterTables()) fill(table);
    for (const Table& table : userTables()) fill(table);
    // Each story needs the one before and one of the 17 kinds of conditions; some LOVE would close it.
    const std::string isFirst = "i % " + std::to_string(kThread) + " = 1";
    // Replaces the general rows from fill with three sets made for the conditions.
    run("DELETE FROM mst_scenarioproceed");
    // Rows 1, 21, 41 and so on begin a thread with kind 0; the others have kind 2 and point to row
    // i - 1, as 22 does to 21.
    insertRows("mst_scenarioproceed", "i, 1, 1, 1, iif(" + isFirst + ", 0, 2), i - 1, 0, 0, 0");
    // Goes through the kinds by i % 17. The remainder 2 becomes 0, because the first set already
    // covers kind 2.
    insertRows("mst_scenarioproceed", "i, 1, 2, 1, iif(i % 17 = 2, 0, i % 17), 2 + i % 6, 0, 3, 0");
    // Every fifth row has kind 5 with 1, the other four kind 2 with -1.
    insertRows("mst_scenarioproceed", "i, 2, 3, 1, iif(i % 5 = 0, 5, 2), iif(i % 5 = 0, 1, -1), 90, 3, 0");
    // Spreads the items evenly over two shops, 5 and 6.
    run("UPDATE mst_shopitem SET shop_id = 5 + shopitem_id % 2");
    UserData::getInstance()->setChapterNo(1);
}

void loadManagers() {
    // Without this, getInstance would hand back the managers of the round before and loading would
    // cost nothing.
    releaseStateManagers();
    ItemManager::getInstance();
    CaravanManager::getInstance();
    BoostManager::getInstance();
    ChartManager::getInstance();
    BalloonManager::getInstance();
    ConditionManager::getInstance();
    // These two load their data on an explicit call, which therefore belongs to the time.
    ScenarioManager::getInstance()->initCurrentStoryData();
    RuvoManager::getInstance()->initCurrentVisitorData(1, 1);
    FramePool::drain();
}

// The queries that loading makes, with their values.
std::vector<std::string> listenToLoading() {
    std::vector<std::string> queries;
    // SQLite takes a plain C callback, so the lambda captures nothing and gets the vector through
    // the context pointer. For this event the third argument is the statement.
    const auto note = [](unsigned, void* list, void* statement, void*) {
        // SQLite allocates the expanded text, so it goes back through sqlite3_free once push_back
        // has made its copy.
        char* sql = sqlite3_expanded_sql(static_cast<sqlite3_stmt*>(statement));
        if (std::string_view(sql).starts_with("SELECT")) static_cast<std::vector<std::string>*>(list)->push_back(sql);
        sqlite3_free(sql);
        return 0;
    };
    sqlite3_trace_v2(db(), SQLITE_TRACE_STMT, note, &queries);
    loadManagers();
    // Switched off before the vector is handed out, and so that the timed rounds run without the
    // trace.
    sqlite3_trace_v2(db(), 0, nullptr, nullptr);
    return queries;
}

void readBare(const std::string& sql) {
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(db(), sql.c_str(), -1, &statement, nullptr);
    while (sqlite3_step(statement) == SQLITE_ROW) {
        for (int column = 0; column < sqlite3_column_count(statement); ++column) {
            // The value is fetched although nobody uses it, since SQLite decodes a column when it
            // is asked for. The type is read first, because a fetch may convert the value.
            if (sqlite3_column_type(statement, column) == SQLITE_TEXT) sqlite3_column_text(statement, column);
            else sqlite3_column_int(statement, column);
        }
    }
    sqlite3_finalize(statement);
}

void measureLoading() {
    const std::vector<std::string> queries = listenToLoading();
    // Each query is prepared anew every round, so compiling the SQL is part of the bare cost.
    const double bare = Bench::measure(9, [&] { std::ranges::for_each(queries, readBare); });
    const double ours = Bench::measure(9, loadManagers);
    Bench::report("all managers loaded, against 200 ms", ours, 200000, 1);
    Bench::report("all managers loaded, against bare reads", ours, bare, 2);
}

void measureConditions() {
    const auto* stories = ScenarioManager::getInstance();
    const auto* conditions = ConditionManager::getInstance();
    // A story missing here would make the measured work smaller than the report claims.
    if (stories->getCurrentOpenScenarioProceedMaster().size() != kRows) std::abort();
    const double ours = Bench::measure(9, [&] {
        int open = 0;
        for (const auto& [storyId, opening] : stories->getCurrentOpenScenarioProceedMaster()) {
            const bool closed = stories->checkScenarioClosed(storyId);
            open += conditions->checkScenarioProceed(&opening, 0) && !closed;
        }
        // The data is meant to give both open and closed stories; all alike would mean that the
        // conditions weren't really tried.
        if (open == 0 || open == kRows) std::abort();
        FramePool::drain();
    });
    Bench::report("2,000 stories open or closed, against a frame", ours, kFrameMicros, 1);
}

} // namespace

int main() {
    // The process number keeps runs at the same time apart.
    const auto folder = std::filesystem::temp_directory_path() / ("bench-manager-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    Files::get().setWritableFolder(folder.string() + "/");
    fillDatabase();
    measureLoading();
    measureConditions();
    // The connection ends before its file is removed.
    DatabaseManager::getInstance()->close();
    std::filesystem::remove_all(folder);
}
