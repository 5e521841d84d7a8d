#include "server/store/accounts_file.h"

#include <cstdio>
#include <string>

#include "server/store/accounts.h"
#include "server/store/answers.h"
#include "server/store/comments.h"

namespace server {

namespace fs = std::filesystem;

namespace {

constexpr const char* kParts[] = {"", "-wal", "-shm"}; // a new file would take the log of an old one for its own

std::string freshOf(const std::string& file) { return file + ".new"; }
std::string asideOf(const std::string& file) { return file + ".broken"; }

void discard(const std::string& file) {
    for (const char* part : kParts) fs::remove(file + part);
}

// Throws when the accounts can't be read whole. All other tables can be done without.
void copyWholeTables(const std::string& damaged, const std::string& fresh) {
    Database db(fresh);
    Chance chance(std::nullopt);
    Accounts(db, chance), Answers(db), Comments(db); // make their tables: the damaged definitions aren't trusted
    db.run("pragma writable_schema = on");           // else one of those hides all tables
    db.execute("attach ? as damaged", damaged);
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

// When the program is killed here, the next start goes on.
void putInPlace(const std::string& file) {
    for (const char* part : kParts)
        if (fs::exists(file + part)) fs::rename(file + part, asideOf(file) + part);
    fs::rename(freshOf(file), file);
}

bool replaceDamaged(const std::string& file) {
    const std::string fresh = freshOf(file);
    try {
        discard(fresh);
        copyWholeTables(file, fresh);
    } catch (const std::runtime_error&) {
        discard(fresh);
        return false;
    }
    discard(asideOf(file)); // an earlier one
    putInPlace(file);
    std::fprintf(stderr, "%s was damaged and put aside; the accounts go on in a new one\n", file.c_str());
    return true;
}

} // namespace

Database openAccounts(const fs::path& folder, bool mayReplaceDamaged) {
    fs::create_directories(folder);
    const std::string file = folder / "accounts.db";
    if (!fs::exists(file) && fs::exists(freshOf(file))) putInPlace(file);
    try {
        return Database(file);
    } catch (const Database::Damaged&) {
        if (!mayReplaceDamaged || !replaceDamaged(file)) throw;
    }
    return Database(file);
}

} // namespace server
