/*
 * Times the way of master data from a JSON reply through parsing into SQLite, and single reads
 * from there. Parsing is set against rapidjson alone and storing against plain sqlite3 calls,
 * while reads have a fixed limit of 10 us. One generated reply serves both the parsing and the
 * rebuild. The order in main matters: the writable folder comes before any use of the database,
 * and the reads need the tables that the rebuild has filled.
 */
#include "bench/bench.h"
#include "data/database_manager.h"
#include "data/sql_create_table_handler.h"
#include "data/sql_handler.h"
#include "data/tables.h"
#include "engine/files/files.h"

#include <sqlite3.h>

#include <cstdlib>
#include <filesystem>
#include <string>

namespace {
// 962 * 52 is 50,024.
constexpr int kRowsPerTable = 962; // 50,000 in the 52 lists

// Decides for the reply as well as for the bare binding, so that both sides treat a column alike.
bool isText(const Column& column) {
    return column.source == Column::TEXT || column.source == Column::DATE || column.source == Column::TEXT_OR_NUMBER;
}

// Row 7 of a member "name" gives "nameの7". The kana takes three bytes in UTF-8, so the parsers and
// the database also meet text beyond ASCII.
std::string textOf(const Column& column, int row) { return column.member + "の" + std::to_string(row); }

std::string generateReply() {
    std::string reply = R"({"version":"1")";
    for (const Table& table : masterTables()) {
        // A table without a list has no part in the reply.
        if (!*table.list) continue;
        reply += ",\"" + std::string(table.list) + "\":[";
        for (int row = 1; row <= kRowsPerTable; ++row) {
            reply += row == 1 ? "{" : ",{";
            for (const Column& column : table.columns) {
                // Comparing addresses tells the first column, the one without a comma before it.
                reply += (&column == &table.columns[0] ? "\"" : ",\"") + column.member + "\":";
                // Numbers equal the row, so a numeric key runs from 1 to 962; measureReads builds
                // on that.
                reply += isText(column) ? "\"" + textOf(column, row) + "\"" : std::to_string(row);
            }
            reply += "}";
        }
        reply += "]";
    }
    return reply + "}";
}

// The same rows by nothing but the library's own calls.
class BareTables {
public:
    explicit BareTables(const std::string& file) {
        sqlite3_open(file.c_str(), &db_);
        // With a write-ahead log and NORMAL, a commit doesn't wait for the disk each time.
        run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        for (const Table& table : masterTables()) {
            for (int row = 1; row <= kRowsPerTable; ++row) {
                for (const Column& column : table.columns) {
                    // Made ahead, so that the timed rebuild binds strings without building them.
                    if (isText(column)) texts_.push_back(textOf(column, row));
                }
            }
        }
    }
    ~BareTables() { sqlite3_close(db_); }

    void rebuild() {
        auto text = texts_.begin();
        for (const Table& table : masterTables()) {
            // One transaction for a table, as a commit for every row would outweigh the inserting.
            run("BEGIN");
            run("DROP TABLE IF EXISTS " + std::string(table.name));
            run(table.createSQL());
            sqlite3_stmt* insert = nullptr;
            // The statements for creating and inserting are the program's own, which leaves the
            // way they are run as the difference.
            const std::string sql = DatabaseManager::createInsertSQL(table.name, int(table.columns.size()), false);
            sqlite3_prepare_v2(db_, sql.c_str(), -1, &insert, nullptr);
            // Tables without a list get as many rows as they bring along themselves.
            for (int row = 1; row <= (*table.list ? kRowsPerTable : int(table.rows.size())); ++row) {
                int at = 0;
                for (const Column& column : table.columns) {
                    // SQLite counts parameters from 1, hence ++at before use. SQLITE_STATIC lets
                    // it read the text in place: texts_ doesn't change after the constructor, so
                    // the pointers stay good.
                    if (!isText(column)) sqlite3_bind_int(insert, ++at, row);
                    else sqlite3_bind_text(insert, ++at, text->c_str(), int(text->size()), SQLITE_STATIC), ++text;
                }
                sqlite3_step(insert);
                // A statement has to be reset before it can run again. The old bindings survive
                // that, but the next row replaces each of them.
                sqlite3_reset(insert);
            }
            sqlite3_finalize(insert);
            run("COMMIT");
        }
    }

private:
    void run(const std::string& sql) { sqlite3_exec(db_, sql.c_str(), nullptr, nullptr, nullptr); }

    sqlite3* db_ = nullptr;
    std::vector<std::string> texts_;
};

void measureParsing(const std::string& text) {
    const double bare = Bench::measure(9, [&] {
        // ParseInsitu writes into its buffer, so each round needs a fresh copy, and the copying
        // counts towards the bare time.
        std::string copy = text;
        rapidjson::Document document;
        document.ParseInsitu(copy.data());
    });
    const double ours = Bench::measure(9, [&] {
        const json11::Json reply = json11::Json::parse(text);
        size_t rows = 0;
        for (const Table& table : masterTables()) rows += reply[table.list].array_items().size();
        // Counting the rows proves that the parse gave something; a failed one would otherwise
        // look quick.
        if (rows == 0) std::abort();
    });
    Bench::report("master reply parsed, against the bare parser", ours, bare, 1.5);
}

void measureRebuild(const json11::Json& reply, const std::string& folder) {
    // Its file lies in the same folder as ours, so both write to the same disk.
    BareTables bare(folder + "bare.db");
    const double anchor = Bench::measure(9, [&] { bare.rebuild(); });
    const double ours = Bench::measure(9, [&] { SQLCreateTableHandler::createMasterDataTable(reply); });
    Bench::report("50,000 master rows stored, against bare SQL", ours, anchor, 1.3);
}

void measureReads() {
    constexpr int kReads = 1000;
    constexpr double kMostMicros = 10;
    int level = 0;
    const double item = Bench::measure(9, [&] {
        // The remainder keeps the id within 1 to 962: 1 asks for row 2, 961 for row 962, 962 for
        // row 1 and 1000 for row 39.
        for (int id = 1; id <= kReads; ++id) SQLHandler::getItemInfo(id % kRowsPerTable + 1);
        // Clearing away what the reads left in the pool is part of their price.
        FramePool::drain();
    });
    Bench::report("one row read, against 10 us", item / kReads, kMostMicros, 1);
    const double value = Bench::measure(9, [&] {
        // Reads the value that main has stored under this name just before.
        for (int i = 0; i < kReads; ++i) SQLHandler::getLocalConstIntData("CurrentRouteId", &level);
    });
    Bench::report("one named number read, against 10 us", value / kReads, kMostMicros, 1);
}
} // namespace

int main() {
    // An array and not a literal's pointer, because mkdtemp writes the real name into it.
    char name[] = "/tmp/bench-data-XXXXXX";
    const std::string folder = std::string(mkdtemp(name)) + "/";
    Files::get().setWritableFolder(folder);
    const std::string text = generateReply();
    measureParsing(text);
    measureRebuild(json11::Json::parse(text), folder);
    SQLHandler::setLocalConstIntData("CurrentRouteId", 1);
    measureReads();
    // Closed before its folder is removed.
    DatabaseManager::getInstance()->close();
    std::filesystem::remove_all(folder);
}
