#include "server/store/answers.h"

#include "server/store/secret.h"

namespace server {

namespace {

// Of each account, and as many again from each gacha: a player may come back for a prize that he has never seen,
// whatever he did meanwhile. All else is asked for again at once or never, but a first try may be held up on its way
// and come after others.
constexpr int64_t kKept = 20;

constexpr const char* kTables = R"(
    create table if not exists answers(
        number integer primary key autoincrement,
        nonce text not null unique,
        account integer not null,
        request text not null,
        answer text not null);
    create index if not exists answers_by_account on answers(account, number);
)";

constexpr const char* kForgetOld = R"(
    delete from answers where number in (
        select number from (
            select number, row_number() over (
                partition by iif(request like 'buygacha.qvx %', request, '') order by number desc) as place
            from answers where account = ?)
        where place > ?))";

// What makes one request the same as another: neither its nonce nor the versions, which an update changes.
std::string fingerprint(const Request& request) {
    std::string all = request.account + '\n' + request.device + '\n' + request.path + '\n' + request.body;
    for (const auto& [name, value] : request.parameters)
        if (!name.ends_with("ver")) all += '\n' + name + '=' + value;
    return request.path + ' ' + digest(all);
}

} // namespace

Answers::Answers(Database& db) : db_(db) { db.createTables(kTables); }

std::string Answers::once(const Request& request, int64_t account, const std::function<std::string()>& carryOut) {
    const Refusal suspicious("通信の確認に失敗しました。", SubCode::kToTitle);
    if (request.nonce.empty()) throw suspicious;
    const std::string& nonce = request.firstTry.empty() ? request.nonce : request.firstTry;
    const std::string asked = fingerprint(request);
    Transaction transaction(db_);
    if (auto known = db_.query("select request, answer from answers where nonce = ?", nonce); known.next()) {
        if (known.text(0) != asked) throw suspicious;
        return known.text(1);
    }
    const int64_t before = db_.changes();
    std::string answer = carryOut();
    if (db_.changes() != before) {
        db_.execute("insert into answers(nonce, account, request, answer) values(?, ?, ?, ?)", nonce, account, asked,
                    answer);
        db_.execute(kForgetOld, account, kKept);
    }
    transaction.commit();
    return answer;
}

} // namespace server
