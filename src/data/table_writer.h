#pragma once

#include "data/json11.h"
#include "data/statement.h"
#include "data/tables.h"

// Puts rows into a table, in one transaction; a missing table is made.
//
//     TableWriter writer("item_data", db, TableWriter::MERGE);
//     for (const auto& [id, item] : items) writer.add(id, item->getItemCnt());
//
// They are stored when the writer ends. Rows that are refused are missing; after a worse error (the
// disk is full) the table is as it was.
class TableWriter {
public:
    // When the key is stored already: its row stays, or the new one takes its place.
    enum Rows { ADD, MERGE };
    // What the table held before.
    enum class Old { KEEP, DELETE, DROP_TABLE };

    TableWriter(const char* table, sqlite3* db, Rows rows, Old old = Old::KEEP);
    ~TableWriter() { store(); }

    template <class... Values>
    void add(const Values&... values) {
        insert_.bindAll(values...);
        write();
    }
    // The elements of a reply's list.
    void addList(const json11::Json& list);

    // Ends it early, to learn how it went: false when nothing was stored.
    bool store();
    // Some row's key was taken.
    bool hasRefused() const { return refused_ > 0; }
    bool storeAll() { return store() && !hasRefused(); }

private:
    void write();

    const Table& table_;
    sqlite3* db_;
    Transaction transaction_;
    bool failed_;
    Statement insert_;
    int refused_ = 0;
};
