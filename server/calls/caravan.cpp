// The caravan: visits and what they bring, magics, tenants and decorations, the LOVE x RUVO chance.

#include <algorithm>
#include <sstream>

#include "rules/report.h"
#include "rules/tutorial_step.h"
#include "server/game.h"
#include "server/play/balloons.h"

namespace server {

namespace {

constexpr int kMostAtOnce = 100000; // of anything that one report counts, all visits together
constexpr int kBalloonPercent = 25; // that a report brings one

// "3_2,12_1": id and count
std::vector<std::pair<int, int>> pairsFrom(const Request& request, const char* parameter) {
    // An empty parameter gives an empty list, which is how a report without visits comes in. One
    // bad entry refuses the whole list, before anything is booked from it.
    std::vector<std::pair<int, int>> pairs;
    int sum = 0;
    std::istringstream list(request.text(parameter));
    for (std::string word; std::getline(list, word, ',');) {
        std::istringstream numbers(word);
        int id = 0, count = 0;
        char between = 0;
        // Compares with the room that is left instead of adding first, so the sum cannot overflow.
        // With "1001_60000,1002_50000" the first entry leaves room for 40000, and the second is
        // refused.
        if (!(numbers >> id >> between >> count) || between != '_' || count < 1 || count > kMostAtOnce - sum)
            throw Refusal(std::string("「") + parameter + "」の値が正しくありません。");
        pairs.emplace_back(id, count);
        sum += count;
    }
    return pairs;
}

// For single counts, where zero is allowed, unlike in `pairsFrom`.
int countFrom(const Request& request, const char* parameter) {
    const int count = request.integer(parameter);
    if (count < 0 || count > kMostAtOnce) throw Refusal(std::string("「") + parameter + "」の値が正しくありません。");
    return count;
}

// What the caravan adds to each visit; it is worked out once per report and then holds for all of
// its visits.
struct Bonus {
    int charin = 0, exp = 0, balloonRate = 0;
};

// Of everything that is placed, and for charin of the caravan's level.
Bonus bonusOf(const Player& player) {
    // A decoration that is placed twice enters its boosts twice, because the loop goes over places
    // and not over kinds.
    std::vector<rules::Boost> placed;
    for (const PlacedDeco& deco : player.account.setDecoList)
        for (const BoostRow& row : player.master.boostList)
            if (row.decoId == deco.decoId) placed.push_back({row.boostType, row.condVal, row.boostVal});
    const std::vector<rules::Boost> sums = rules::sumBoosts(placed);
    // May be null when the level has no row; then the level adds nothing.
    const CaravanRow* level = player.caravan();
    return {rules::boostValue(sums, rules::kCharinBoost) + (level ? level->coinBonus : 0),
            rules::boostValue(sums, rules::kExpBoost), rules::boostValue(sums, rules::kBalloonRateBoost)};
}

// `when` separates the two occasions: a level reached by visits, and a letter that lifts the cap.
// The rewards are sent as presents, with the level in their title.
void sendLevelRewards(Player& player, int visitorId, int level, VisitorLevelRewardRow::When when) {
    for (const VisitorLevelRewardRow& row : player.master.visitorLevelRewardList)
        if (row.visitorId == visitorId && row.level == level && row.cond == when)
            for (const rules::Reward& reward : player.master.rewards(row.rewardId))
                player.send(reward, "ファンレベル" + std::to_string(level) + "のおくりもの");
}

// Returns the visitor's entry, and makes one on the first meeting. The reference points into
// `visitorList`, so it must not be kept while another visitor may be added.
Visitor& meet(Player& player, const VisitorRow& row) {
    if (Visitor* known = find(player.account.visitorList, &Visitor::visitorId, row.visitorId)) return *known;
    Visitor visitor;
    visitor.visitorId = row.visitorId;
    visitor.isNew = 1;
    // A new visitor begins with the first cap above the starting level; only a letter moves it on
    // later.
    visitor.maxLevel = rules::nextLevelCap(player.master.fanLevels(row.levelupId), visitor.level);
    return player.account.visitorList.emplace_back(visitor);
}

void bookVisits(Player& player, int visitorId, int count, const Bonus& bonus) {
    const VisitorRow* row = find(player.master.visitorList, &VisitorRow::visitorId, visitorId);
    if (!row) throw Refusal("お客さんが見つかりません。");
    Visitor& visitor = meet(player, *row);
    const rules::FanLevels levels = player.master.fanLevels(row->levelupId);
    // A working copy of the visitor's standing. It grows during the loop and is written back after
    // it.
    rules::Fan fan{visitor.level, visitor.maxLevel, visitor.exp};
    const rules::Visitor facts{.id = row->visitorId, .coin = row->coin, .exp = row->exp};
    // Visits are booked one by one, because a level gained on the way changes what the following
    // visits earn. The fan grows before the charin are reckoned, so the visit that reaches a level
    // is already paid at that level.
    for (int visit = 0; visit < count; ++visit) {
        if (rules::growFan(fan, levels))
            sendLevelRewards(player, visitorId, fan.level, VisitorLevelRewardRow::kOnLevel);
        player.earnCharin(rules::visitCoins(facts, rules::earningLevel(&fan, levels), bonus.charin));
        player.account.exp += rules::visitExp(facts, bonus.exp);
    }
    visitor.collectCnt += count;
    visitor.level = fan.level;
    visitor.exp = fan.exp;
}

void bookDrop(const Request& request, Player& player) {
    // Built before the test below, so a count out of range is refused even when no visitor is
    // named.
    const rules::Reward dropped{request.integer("itemtype"), request.integer("itemid"), countFrom(request, "itemcnt")};
    // Most of the parameters mean something only if a visitor dropped something; without one, or
    // with a count of zero, there is nothing to book.
    if (request.text("lottovisitor").empty() || dropped.count == 0) return;
    const int dropId = request.integer("dropid");
    // Until their chance was played: the answer may have been lost, and whoever brings them comes once more.
    const bool isAllPieces = dropped.itemType == rules::kPiece && !player.hasStep(STEP_CHANCE);
    // The client only names its find. It must match a row by drop, type and item, and stay within
    // that row's count, or within `kPiecesForChance` for pieces while the chance is still
    // unplayed.
    for (const DropRow& row : player.master.dropList) {
        if (row.dropId != dropId || row.itemType != dropped.itemType || row.itemId != dropped.itemId) continue;
        if (dropped.count > (isAllPieces ? rules::kPiecesForChance : row.num)) continue;
        player.giveOrSend(dropped, "お客さんの落としもの");
        return;
    }
    throw Refusal("落としものが見つかりません。");
}

// The common end of `getCaravan` and `collectVisitor`: whatever a report may have changed goes out
// from here, after both have made their changes.
void tellCaravan(Call& call) {
    const Account& account = call.player.account;
    call.reply.add("caravanLevel", account.caravanLevel).add("exp", account.exp);
    call.reply.add("visitorList", account.visitorList).add("balloonList", call.player.balloons());
    call.tell();
}

// Gives what a magic has brought, if it has cast one.
std::vector<Received> bookReport(const Request& request, Player& player, Chance& chance) {
    Account& account = player.account;
    const auto visits = pairsFrom(request, "visitorinfo");
    // Taken before the visits are booked, so that all of them earn with the caravan level from
    // before this report, even if the report raises it.
    const Bonus bonus = bonusOf(player);
    for (const auto& [visitorId, count] : visits) bookVisits(player, visitorId, count, bonus);
    player.earnCharin(countFrom(request, "recollectcoincnt"));
    // Has to follow the visits, which add the experience that it looks at.
    account.caravanLevel = rules::levelAfterReport(account.caravanLevel, account.exp, player.master.caravanLevels());
    bookDrop(request, player);
    // A time that is zero or negative leaves the old one in place.
    if (const int64_t time = request.number("lastcalcdt"); time > 0) account.lastCalcDt = time;

    // Charged before the cast, so that hearts from this very report can fill the balloon and set
    // off its magic.
    chargeBalloon(player, request.integer("balloonid"), countFrom(request, "balloonpt"));
    // After a restart the hearts are only counted: that reply shows no magic.
    const std::vector<Received> won =
        request.text("exitflg").empty() ? castFullBalloon(player) : std::vector<Received>();
    // Starts from 25 percent and is raised by the decorations' bonus; a report without visits has
    // no chance of its own.
    const int percent = visits.empty() ? 0 : rules::withBonus(kBalloonPercent, bonus.balloonRate);
    // A cast is a reason for an offer too, even without visits; the percentage is then 0.
    if (!visits.empty() || !won.empty()) offerOrdinaryBalloon(player, chance, percent);
    // Not with a cast: whoever carried that magic is still to see it full.
    if (!visits.empty() && won.empty()) offerCarriedBalloon(player, chance);
    return won;
}

void collectVisitor(Call& call) {
    Player& player = call.player;
    Report& report = player.account.lastReport;
    // Compares the report with the last one booked. If the answer was lost and the client sends
    // the same again, the booking is skipped and the stored result is told.
    if (const std::string counts = rules::reportIdentity(call.request.parameters); counts != report.counts) {
        const std::vector<Received> won = bookReport(call.request, player, call.world.chance);
        // Stored only after `bookReport` has returned. If that throws, the last report stays the
        // old one, and the same request is tried afresh rather than taken for a repeat.
        report = {counts, won, player.gains};
    }
    // For a repeat this brings back the gains of the first time, so both answers tell the same.
    player.gains = report.gains;
    call.reply.add("balloonItemList", report.balloonItemList);
    tellCaravan(call);
}

void getCaravan(Call& call) {
    const Account& account = call.player.account;
    // Old balloons go first, so that the two offers below start from the list without them.
    dropOldBalloons(call.player);
    offerOrdinaryBalloon(call.player, call.world.chance, 0);
    offerCarriedBalloon(call.player, call.world.chance);
    call.reply.add("caravanPosId", account.caravanPosId)
        .add("lastCalcDt", account.lastCalcDt)
        .add("decoList", account.decoList)
        .add("setTenantList", account.setTenantList)
        .add("setDecoList", account.setDecoList);
    tellCaravan(call);
}

void collectNewVisitor(Call& call) {
    const VisitorRow* row =
        find(call.world.master.visitorList, &VisitorRow::visitorId, call.request.integer("visitorid"));
    if (!row) throw Refusal("お客さんが見つかりません。");
    // `meet` returns a visitor already known as it is, so a repeated request adds nobody twice.
    meet(call.player, *row);
    call.reply.add("visitorList", call.player.account.visitorList);
}

// Answers the plain request for the list, and ends the two calls that change it.
void tellBalloons(Call& call) {
    call.reply.add("balloonList", call.player.balloons());
    call.tell();
}

void selectOneBalloon(Call& call) {
    selectBalloon(call.player, call.request.integer("balloonid"), call.request.integer("cancelballoonid"));
    tellBalloons(call);
}

void cancelBalloon(Call& call) {
    removeBalloon(call.player, call.request.integer("balloonid"));
    tellBalloons(call);
}

void setTenant(Call& call) {
    std::vector<Slot>& slots = call.player.account.setTenantList;
    const int tenantId = call.request.integer("tenantid");
    Slot* slot = find(slots, &Slot::tenantPos, call.request.integer("tenantpos"));
    // The place where the tenant stands now, if it has one; the two places then trade their
    // tenants. With tenant 3 at place 1 and tenant 5 at place 2, putting 3 at place 2 moves 5 to
    // place 1.
    Slot* old = find(slots, &Slot::tenantId, tenantId);
    const bool isOwned = tenantId == 0 || find(call.player.account.tenantList, &Tenant::tenantId, tenantId);
    if (!slot || !isOwned) throw Refusal("テナントを置けませんでした。");
    // Before the next line, which overwrites the tenant that has to move.
    if (old) old->tenantId = slot->tenantId;
    slot->tenantId = tenantId;
    call.tell();
}

// "1_5_2500,2_9_10000": order, decoration, place
std::vector<PlacedDeco> layoutFrom(const Request& request) {
    // An empty parameter gives an empty layout, and with it `syncSetDeco` clears the caravan.
    std::vector<PlacedDeco> layout;
    std::istringstream list(request.text("setdecoinfo"));
    for (std::string word; std::getline(list, word, ',');) {
        std::istringstream numbers(word);
        PlacedDeco deco;
        char first = 0, second = 0;
        // Both separators are checked as well, since reading a single character would accept any
        // other in their place.
        if (!(numbers >> deco.setId >> first >> deco.decoId >> second >> deco.xPos) || first != '_' || second != '_')
            throw Refusal("デコの配置が正しくありません。");
        layout.push_back(deco);
    }
    return layout;
}

void syncSetDeco(Call& call) {
    Player& player = call.player;
    const std::vector<PlacedDeco> layout = layoutFrom(call.request);
    const CaravanRow* level = player.caravan();
    if (level && static_cast<int>(layout.size()) > level->decoCapa) throw Refusal("これ以上デコを置けません。");
    for (const PlacedDeco& deco : layout) {
        const Deco* owned = find(player.account.decoList, &Deco::decoId, deco.decoId);
        // Counts the same decoration over the whole layout: whoever owns two and places three is
        // refused, though each entry alone would pass.
        const auto placed = std::count_if(layout.begin(), layout.end(),
                                          [&](const PlacedDeco& other) { return other.decoId == deco.decoId; });
        if (!owned || placed > owned->decoCnt) throw Refusal("持っていないデコは置けません。");
    }
    // The layout replaces the old one as a whole, and only after each entry has passed; a refusal
    // leaves the old one standing.
    player.account.setDecoList = layout;
    call.tell();
}

// Without its three pieces the chance was counted before, and only the answer was lost.
void loveRuvoChance(Call& call) {
    Character* character = call.player.character(call.request.integer("charaid"));
    // Love can only rise here and ruvo can only fall: from 0 to 100000 for the one, from -100000
    // to 0 for the other.
    const int love = countFrom(call.request, "lovept"), ruvo = call.request.integer("ruvopt");
    if (!character || ruvo > 0 || ruvo < -kMostAtOnce) throw Refusal("チャンスの結果が正しくありません。");
    if (character->pieceCnt >= rules::kPiecesForChance) {
        if (love != 0) call.player.changeLove(*character, love);
        if (ruvo != 0) call.player.changeRuvo(*character, ruvo);
        // Using up the pieces is what makes a repeated request count nothing.
        character->pieceCnt = 0;
    }
    call.player.touch(*character);
    call.tell();
}

// A letter, after which the visitor may become a greater fan. The first one is free, and ends its lesson.
void releaseVisitorLevelCap(Call& call) {
    Player& player = call.player;
    Visitor* visitor = find(player.account.visitorList, &Visitor::visitorId, call.request.integer("visitorid"));
    // Stays null for a visitor the player has not met as well as for one without a master row, so
    // one test refuses both.
    const VisitorRow* row =
        visitor ? find(player.master.visitorList, &VisitorRow::visitorId, visitor->visitorId) : nullptr;
    if (!row) throw Refusal("お客さんが見つかりません。");
    const rules::FanLevels levels = player.master.fanLevels(row->levelupId);
    // A letter counts only for a visitor who stands at the cap and has a level left above it.
    // Otherwise nothing is paid or changed, and the answer just shows the visitor.
    if (visitor->level == visitor->maxLevel && visitor->level < static_cast<int>(levels.size())) {
        // Levels count from 1 and the list from 0, so level 5 finds its price at index 4. The step
        // is asked for here and finished on the next line; the other way round, the first letter
        // would cost charin.
        player.pay({player.hasStep(STEP_LETTER) ? levels[visitor->level - 1].coin : 0, 0});
        player.finishStep(STEP_LETTER);
        visitor->maxLevel = rules::nextLevelCap(levels, visitor->level);
        sendLevelRewards(player, visitor->visitorId, visitor->level, VisitorLevelRewardRow::kOnLetter);
    }
    call.reply.add("visitor", *visitor);
    call.tell();
}

void getVisitorList(Call& call) { call.reply.add("visitorList", call.player.account.visitorList); }

void dropVisitorIsNew(Call& call) {
    Visitor* visitor = find(call.player.account.visitorList, &Visitor::visitorId, call.request.integer("visitorid"));
    // An unknown visitor is passed over without a refusal.
    if (visitor) visitor->isNew = 0;
}

} // namespace

// The requests that belong to the caravan, by name. `getballoonlist.qvx` goes straight to
// `tellBalloons`, the shared ending of the other balloon calls.
Calls caravanCalls() {
    return {
        {"getcaravan.qvx", getCaravan},
        {"collectvisitor.qvx", collectVisitor},
        {"collectnewvisitor.qvx", collectNewVisitor},
        {"getballoonlist.qvx", tellBalloons},
        {"selectballoon.qvx", selectOneBalloon},
        {"cancelballoon.qvx", cancelBalloon},
        {"settenant.qvx", setTenant},
        {"syncsetdeco.qvx", syncSetDeco},
        {"loveruvochance.qvx", loveRuvoChance},
        {"releasevisitorlevelcap.qvx", releaseVisitorLevelCap},
        {"getvisitorlist.qvx", getVisitorList},
        {"dropvisitorisnew.qvx", dropVisitorIsNew},
    };
}

} // namespace server
