#include "server/store/accounts_file.h"

#include <cstdio>
#include <string>

#include "server/store/accounts.h"
#include "server/store/answers.h"
#include "server/store/comments.h"

namespace server {

namespace fs = std::filesystem;

namespace {

fs::path freshOf(const fs::path& file) { return file.string() + ".new"; }

// Throws when the accounts can't be read whole. All other tables can be done without.
void copyWholeTables(const fs::path& damaged, const fs::path& fresh) {
    Database db(fresh);
    Chance chance(std::nullopt);
    Accounts(db, chance), Answers(db), Comments(db); // make their tables: the damaged definitions aren't trusted
    db.run("pragma writable_schema = on");           // else one of those hides all tables
    db.execute("attach ? as damaged", damaged.string());
    // With a condition SQLite reads the rows, and not the indexes, which may be damaged as well.
    auto tables = db.query(R"(
        select name, format('insert into main.%s(%s) select %s from damaged.%s where true', name, columns, columns, name)
        from (select tables.name, group_concat(columns.name) as columns
              from main.sqlite_master as tables, pragma_table_info(tables.name, 'damaged') as columns
              where tables.type = 'table' and tables.name not like 'sqlite_%'
              group by tables.rowid))");
    while (tables.next()) {
        const std::string name = tables.text(0), copy = tables.text(1);
        try {
            db.execute(copy.c_str());
        } catch (const std::runtime_error&) {
            if (name == "accounts") throw;
        }
    }
    if (!db.query("select 1 from accounts").next()) throw std::runtime_error("no account is left");
    Accounts(db, chance);                           // throws when one is damaged
    db.run("pragma main.wal_checkpoint(truncate)"); // throws when the disk is full; closing would keep that to itself
}

// With its log: a new file would take that for its own. When the program is killed here, the next start goes on.
void putInPlace(const fs::path& file) {
    for (const char* part : {"", "-wal", "-shm"})
        if (fs::exists(file.string() + part)) fs::rename(file.string() + part, file.string() + ".broken" + part);
    fs::rename(freshOf(file), file);
}

bool replaceDamaged(const fs::path& file) {
    const fs::path fresh = freshOf(file);
    try {
        fs::remove(fresh);
        copyWholeTables(file, fresh);
    } catch (const std::runtime_error&) {
        fs::remove(fresh);
        return false;
    }
    for (const char* log : {"-wal", "-shm"}) fs::remove(file.string() + ".broken" + log); // of an earlier one
    putInPlace(file);
    std::fprintf(stderr, "%s was damaged and put aside; the accounts go on in a new one\n", file.c_str());
    return true;
}

} // namespace

Database openAccounts(const fs::path& folder, bool mayReplaceDamaged) {
    fs::create_directories(folder);
    const fs::path file = folder / "accounts.db";
    if (!fs::exists(file) && fs::exists(freshOf(file))) putInPlace(file);
    try {
        return Database(file);
    } catch (const Database::Damaged&) {
        if (!mayReplaceDamaged || !replaceDamaged(file)) throw;
    }
    return Database(file);
}

} // namespace server
