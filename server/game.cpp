/*
 * Turns one request into one answer. Game::answer deals with the migration lookup by itself; for
 * other paths it checks the text, finds the handler, looks up the account and hands carryOut to
 * the answer store. carryOut loads the account from JSON, lets the handler change it through a
 * Player, and saves it only if the text differs. A Refusal becomes the body instead, and since
 * saving comes after the handler, one thrown there leaves the stored account as it was.
 */
#include "server/game.h"

#include <set>

#include "server/play/missions.h"

namespace server {

namespace {

// They cost what the master data say, and the player has read that in his own.
const std::set<std::string> kPriced = {"buyitem.qvx", "buygacha.qvx", "startstory.qvx", "releasevisitorlevelcap.qvx",
                                       "clearmission.qvx"};

constexpr int kOtherMasterData = 204; // the game has words for it, and fetches them

// A version is a checksum: there is no older or newer, only another.
void refuseUnseenPrices(const Request& request, const Master& master) {
    const std::string known = request.text("mastver");
    // An empty mastver passes, and so does a differing one on paths outside kPriced.
    if (known.empty() || known == master.version || !kPriced.contains(request.path)) return;
    throw Refusal("", SubCode::kClose, kOtherMasterData);
}

} // namespace

Reply& Call::tell() {
    // Runs before anything is written, so the gains, userData and missionList show the state it
    // leaves.
    followMissions(player);
    player.tellGains(reply);
    return reply.add("userData", player.account.userData).add("missionList", player.missions());
}

Game::Game(World& world) : world_(world) {
    // insert keeps what is there: should two parts name the same path, the earlier one in this
    // list answers.
    for (const Calls& part : {accountCalls(), storyCalls(), caravanCalls(), shopCalls(), collectionCalls()})
        calls_.insert(part.begin(), part.end());
}

Answer Game::answer(const Request& request) {
    Answer answer;
    try {
        if (request.path == "getmigrationuserinfo.qvx") {
            answer.body = migratingUser(request);
            return answer;
        }
        for (const auto& [name, value] : request.parameters)
            if (!isUtf8(name) || !isUtf8(value)) throw Refusal("「" + request.path + "」の内容を読めませんでした。");
        const auto call = calls_.find(request.path);
        if (call == calls_.end() || request.method != "GET") throw Refusal("この操作には対応していません。");

        const auto entry = world_.accounts.named(request.account, request.device);
        if (entry && entry->isElsewhere) return judged(kMovedAccount, "引き継ぎが完了しました。");
        if (!entry || !entry->isHere)
            return judged(kBackToTitle, "アカウントを確認できませんでした。\nタイトルに戻ります。");
        answer.body =
            world_.answers.once(request, entry->id, [&] { return carryOut(call->second, request, entry->id); });
    } catch (const Refusal& refusal) {
        answer.body = refusalBody(refusal);
    }
    return answer;
}

std::string Game::carryOut(void (*run)(Call&), const Request& request, int64_t id) {
    refuseUnseenPrices(request, world_.master);
    const std::string before = world_.accounts.load(id);
    Account account = fromJson<Account>(before);
    Player player(account, world_.master, world_.now());
    Reply reply;
    Call call{request, world_, player, reply};
    run(call);
    // After the handler, so a refused call finishes no step; a stepid of 0 names none.
    if (const int step = request.integer("stepid")) player.finishStep(step);

    const std::string after = toJson(account);
    if (after != before) world_.accounts.save(id, after);
    return reply.finish();
}

// Who would move with this code; looking does not use it up.
std::string Game::migratingUser(const Request& request) {
    const auto entry = world_.accounts.ofCode(request.text("migrationcode"), world_.now());
    if (!entry) throw Refusal("引き継ぎコードが正しくないか、\n有効期限が切れています。");
    const Account account = fromJson<Account>(world_.accounts.load(entry->id));
    return Reply().add("name", account.userData.name).add("playerName", account.userAccInfo.name).finish();
}

} // namespace server
