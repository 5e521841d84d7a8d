/*
 * Fills one table through a single insert statement, bound and run again for each row inside one
 * transaction. A column's source decides how a reply's member becomes a value, and the column's
 * place in the table is its parameter number. An error other than a broken constraint sets a flag
 * that skips the remaining writes and keeps `store` from committing.
 */
#include "data/table_writer.h"

#include "data/database_manager.h"
#include "data/sql_create_table_handler.h"
#include "engine/base/clock.h"

#include <charconv>

namespace {
// The text of a mission that waits for a visitor, "15:204:37": visitor 204 had come 37 times before.
int missionNumber(std::string_view data, int part) {
    constexpr int kVisitorMission = 15;
    int numbers[3] = {};
    const char* at = data.data();
    const char* const end = at + data.size();
    for (int& number : numbers) {
        const auto [next, error] = std::from_chars(at, end, number);
        if (error != std::errc()) return 0;
        // Steps over one colon. A text that ends early, such as "15:204", leaves the third parse
        // nothing to read, so either part is then 0.
        at = next + (next != end && *next == ':');
    }
    return numbers[0] == kVisitorMission ? numbers[part] : 0;
}

void bindMember(Statement& insert, int at, const Column& column, json11::View value) {
    switch (column.source) {
    case Column::NUMBER: return insert.bind(at, value.int_value());
    case Column::TIME: return insert.bind(at, value.int64_value());
    case Column::TEXT: return insert.bindView(at, value.text());
    // The converted date is a temporary, so it is bound with a copy, unlike the plain texts.
    case Column::DATE: return insert.bind(at, SQLCreateTableHandler::replaceDateStr(value.string_value()));
    case Column::TEXT_OR_NUMBER:
        return value.is_string() ? insert.bindView(at, value.text()) : insert.bind(at, value.int_value());
    case Column::SCREEN_PART: return insert.bind(at, value.int_value() / 10000.f);
    case Column::DEADLINE: return insert.bind(at, value.int_value() > 0 ? Clock::seconds() + value.int_value() : 0);
    case Column::MISSION_VISITOR: return insert.bind(at, missionNumber(value.text(), 1));
    case Column::MISSION_COUNT: return insert.bind(at, missionNumber(value.text(), 2));
    }
}

bool prepareTable(const char* name, sqlite3* db, TableWriter::Old old) {
    if (!SQLCreateTableHandler::createTable(name, db, old == TableWriter::Old::DROP_TABLE)) return false;
    return old != TableWriter::Old::DELETE || DatabaseManager::getInstance()->deleteTable(name, db);
}
} // namespace

// The order of the members matters: the transaction opens first, so that dropping or making the
// table belongs to it, and the insert is prepared once the table exists. A name that `findTable`
// doesn't know throws.
TableWriter::TableWriter(const char* table, sqlite3* db, Rows rows, Old old)
    : table_(findTable(table)), db_(db ? db : DatabaseManager::getInstance()->getDB()), transaction_(db_),
      failed_(!transaction_ || !prepareTable(table, db_, old)),
      insert_(db_, DatabaseManager::createInsertSQL(table, int(table_.columns.size()), rows == MERGE)) {}

void TableWriter::addList(const json11::Json& list) {
    std::vector<rapidjson::SizeType> places(table_.columns.size());
    for (size_t row = 0; row < list.size(); ++row) {
        const json11::View element = list.at(row);
        for (size_t i = 0; i < places.size(); ++i) {
            const Column& column = table_.columns[i];
            bindMember(insert_, int(i) + 1, column, element.member(column.member, places[i]));
        }
        // Run before the next element is bound, while the texts that were bound without a copy are
        // still there.
        write();
    }
}

void TableWriter::write() {
    if (failed_) return;
    const int result = insert_.run();
    // A refused row is only counted, and the rows after it are still written.
    if (result == SQLITE_CONSTRAINT) ++refused_;
    else failed_ = result != SQLITE_OK;
}

bool TableWriter::store() { return !failed_ && transaction_.commit(); }
