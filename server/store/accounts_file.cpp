#include "server/store/accounts_file.h"

#include <cstdio>
#include <string>

#include "server/store/accounts.h"

namespace server {

namespace fs = std::filesystem;

namespace {

// Throws when the accounts can't be read whole. All other tables can be done without.
void copyWholeTables(const fs::path& damaged, const fs::path& fresh) {
    Database db(fresh);
    db.run("pragma writable_schema = on"); // else one damaged definition hides all tables
    db.execute("attach ? as damaged", damaged.string());
    // With a condition SQLite reads the rows, and not the indexes, which may be damaged as well.
    auto tables =
        db.query("select name, sql, format('insert into \"%w\" select * from damaged.\"%w\" where true', name, name) "
                 "from damaged.sqlite_master where type = 'table' and name not like 'sqlite_%'");
    while (tables.next()) {
        const std::string name = tables.text(0), definition = tables.text(1), copy = tables.text(2);
        try {
            db.execute(definition.c_str());
            db.execute(copy.c_str());
        } catch (const std::runtime_error&) {
            if (name == "accounts") throw;
        }
    }
    if (!db.query("select 1 from accounts").next()) throw std::runtime_error("no account is left");
    Chance chance(std::nullopt);
    Accounts(db, chance); // throws when one is damaged
}

// With its log: a new file would take that for its own.
void putAside(const fs::path& file) {
    const std::string aside = file.string() + ".broken";
    fs::rename(file, aside);
    for (const char* log : {"-wal", "-shm"}) {
        fs::remove(aside + log);
        if (fs::exists(file.string() + log)) fs::rename(file.string() + log, aside + log);
    }
}

bool replaceDamaged(const fs::path& file) {
    const fs::path fresh = file.string() + ".new";
    try {
        fs::remove(fresh);
        copyWholeTables(file, fresh);
        putAside(file);
        fs::rename(fresh, file);
    } catch (const std::runtime_error&) {
        fs::remove(fresh);
        return false;
    }
    std::fprintf(stderr, "%s was damaged and put aside; the accounts go on in a new one\n", file.c_str());
    return true;
}

} // namespace

Database openAccounts(const fs::path& folder, bool mayReplaceDamaged) {
    fs::create_directories(folder);
    const fs::path file = folder / "accounts.db";
    try {
        return Database(file);
    } catch (const Database::Damaged&) {
        if (!mayReplaceDamaged || !replaceDamaged(file)) throw;
    }
    return Database(file);
}

} // namespace server
