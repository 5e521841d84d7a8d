#pragma once

#include "data/json11.h"

struct sqlite3;

// Makes the tables of the local database; tables.h says what they look like.
class SQLCreateTableHandler {
public:
    // Each time the title opens: the player's main tables stand, the characters are at their start
    // values. Everything else that is stored stays. False when something is missing afterwards.
    static bool initDataBase();

    // Rebuilds every master table whose list in the reply isn't empty, each in a transaction of its
    // own: the old table or the new one is there, never none. False when a table could not be stored;
    // the reply's version must not be kept then, or the server would never send the data again.
    static bool createMasterDataTable(const json11::Json& reply);

    // An existing table stays as it is, unless it is to be made anew. True when it stands.
    static bool createTable(const char* name, sqlite3* db, bool recreate = false);

    // "2016/04/01" becomes "2016-04-01", which SQL can compare with its own dates.
    static std::string replaceDateStr(std::string date);
};
