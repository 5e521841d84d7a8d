/*
 * Loads the master data that a test server sends into the SQL tables, then compares the database
 * with that same reply. `cell` and `line` turn a JSON element into the text that `rows` should
 * give for its row, so the expected values come from the reply itself.
 */
#include "tests/data/game_data.h"

#include "tests/server/phone.h"

using json11::Json;

namespace {
// What the column is to hold of an element, in the words of `GameData::rows`.
std::string cell(const Column& column, const Json& element) {
    const Json value = element[column.member];
    if (value.is_null()) return "(no " + column.member + ")";
    switch (column.source) {
    case Column::TEXT:
    case Column::TEXT_OR_NUMBER: return value.is_string() ? value.string_value() : "(no text)";
    case Column::DATE: return SQLCreateTableHandler::replaceDateStr(value.string_value());
    default: return std::to_string(value.int_value());
    }
}

std::string line(const Table& table, const Json& element) {
    std::string result;
    for (const Column& column : table.columns) result += "|" + cell(column, element);
    // Each cell brings a bar in front, so the first one is cut off: "|1|a" becomes "1|a".
    return result.substr(1);
}
} // namespace

TEST_CASE_FIXTURE(GameData, "The local server's master data fill every table, cell by cell") {
    const TestServer server;
    const Reply sent = Phone(server, "new").get("getmaster.qvx", {{"ver", "0"}});
    const Json reply = json(sent.body);
    REQUIRE(SQLCreateTableHandler::createMasterDataTable(reply));
    restart();

    CHECK(rows("SELECT count(*) FROM sqlite_master WHERE type = 'table'") == "54");
    for (const Table& table : masterTables()) {
        if (!*table.list) continue;
        const std::string name = table.name;
        CAPTURE(name);
        const std::vector<Json> elements = reply[table.list].array_items();
        REQUIRE(elements.size() > 0);
        // `cell` looks only at members that have a column, so a member without one shows up only
        // in this count.
        CHECK(sent.json[table.list][0].MemberCount() == table.columns.size());
        CHECK(rows("SELECT count(*) FROM " + name) == std::to_string(elements.size()));

        // A key in the first column is taken as the rowid; otherwise rows count from 1 in the
        // order of the list, so element 0 is row 1.
        const bool hasKey = std::string_view(table.columns[0].type).ends_with("KEY");
        for (size_t i = 0; i < elements.size(); ++i) {
            const std::string rowId = hasKey ? cell(table.columns[0], elements[i]) : std::to_string(i + 1);
            REQUIRE(rows("SELECT * FROM " + name + " WHERE rowid = " + rowId) == line(table, elements[i]));
        }
    }
}
