#pragma once

#include <string>
#include <string_view>
#include <vector>

// A column, and how a reply's element gives its value.
struct Column {
    enum Source {
        NUMBER, // fits into 32 bits: what doesn't becomes the nearest that does
        TIME,   // seconds, 64 bits
        TEXT,
        DATE,           // with "-" for "/", as SQL writes dates
        TEXT_OR_NUMBER, // whichever it is
        SCREEN_PART,    // ten thousandths of a whole
        DEADLINE,       // seconds from now on; 0 for none
        MISSION_VISITOR,
        MISSION_COUNT,
    };

    const char* name;
    std::string member; // the column's name in camel case, unless told otherwise
    Source source;
    const char* type; // as SQL has it

    Column(const char* name, const char* member = "", Source source = NUMBER, const char* type = "INTEGER");
};

struct Table {
    const char* name;
    const char* list; // of the master-data reply; "" for none
    std::vector<Column> columns;
    std::vector<std::vector<int>> rows = {}; // that it holds from the start

    std::string createSQL() const;
};

// The player's tables and the version table.
const std::vector<Table>& userTables();
// In the order in which they are rebuilt.
const std::vector<Table>& masterTables();
// Of either kind; the name has to be known.
const Table& findTable(std::string_view name);
