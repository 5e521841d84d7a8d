#include "server/store/accounts.h"

#include <utility>

namespace server {

namespace {

constexpr int64_t kCodeSeconds = 7 * 24 * 3600;
constexpr int kMostWrongCodes = 10; // in a second, from all devices together

constexpr const char* kTables = R"(
    create table if not exists accounts(
        id integer primary key,
        auid text not null unique,
        device text unique,
        state text not null);
    create table if not exists codes(
        account integer primary key references accounts,
        code text not null unique,
        expires integer not null);
)";

}

Accounts::Accounts(Database& db, Chance& chance) : db_(db), chance_(chance) {
    db.createTables(kTables);
    // One that was left behind holds nobody up.
    auto played = db.query("select id from accounts where device is not null");
    while (played.next()) load(played.number(0));
}

std::optional<Accounts::Entry> Accounts::read(Database::Rows row, const std::string& device) {
    if (!row.next()) return std::nullopt;
    const std::string owner = row.text(2);
    const bool isHere = owner == digest(device);
    return Entry{row.number(0), row.text(1), isHere, !isHere && !owner.empty()};
}

std::optional<Accounts::Entry> Accounts::named(const std::string& auid, const std::string& device) {
    return read(db_.query("select id, auid, device from accounts where auid = ?", auid), device);
}

std::optional<Accounts::Entry> Accounts::on(const std::string& device) {
    return read(db_.query("select id, auid, device from accounts where device = ?", digest(device)), device);
}

std::string Accounts::create(Account start, const std::string& device) {
    forget(device);
    std::string auid;
    do auid = chance_.id(); // a seeded server draws the same ones again after a restart
    while (db_.query("select 1 from accounts where auid = ?", auid).next());
    db_.execute("insert into accounts(auid, device, state) values(?, ?, '')", auid, digest(device));
    const int64_t id = db_.lastId();
    start.userAccInfo.userId = start.userData.userId = static_cast<int>(id);
    save(id, toJson(start));
    return auid;
}

std::string Accounts::load(int64_t id) {
    auto row = db_.query("select state from accounts where id = ?", id);
    std::string state = row.next() ? row.text(0) : "";
    if (!rapidjson::Document().Parse(state.c_str(), state.size()).IsObject())
        throw std::runtime_error(db_.name() + ": account " + std::to_string(id) + " is damaged");
    return state;
}

void Accounts::save(int64_t id, const std::string& state) {
    db_.execute("update accounts set state = ? where id = ?", state, id);
}

void Accounts::forget(const std::string& device) {
    db_.execute("update accounts set device = null where device = ?", digest(device));
}

Accounts::MoveCode Accounts::newCode(int64_t id, int64_t now) {
    MoveCode made{"", now + kCodeSeconds};
    do made.code = chance_.moveCode();
    while (db_.query("select 1 from codes where code = ?", digest(made.code)).next());
    db_.execute("insert or replace into codes(account, code, expires) values(?, ?, ?)", id, digest(made.code),
                made.expires);
    return made;
}

std::optional<Accounts::Entry> Accounts::ofCode(const std::string& code, int64_t now) {
    if (std::exchange(lastAskedFor_, now) != now) wrongCodes_ = 0;
    if (wrongCodes_ == kMostWrongCodes) throw TryLater();
    const auto found = read(
        db_.query("select id, auid, device from accounts join codes on account = id where code = ? and expires > ?",
                  digest(code), now),
        "");
    if (!found) ++wrongCodes_;
    return found;
}

void Accounts::move(int64_t id, const std::string& device) {
    forget(device);
    db_.execute("update accounts set device = ? where id = ?", digest(device), id);
    db_.execute("delete from codes where account = ?", id);
}

} // namespace server
