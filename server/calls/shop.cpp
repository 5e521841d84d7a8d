// What charin and gems buy, gacha, the use of items, presents.

#include <algorithm>

#include "rules/draw.h"
#include "rules/efficacy.h"
#include "server/game.h"
#include "server/play/missions.h"

namespace server {

namespace {

// Bounds itemcnt in buyItem before it is multiplied with prices and amounts: an offer of 10 pieces
// bought 999 times asks for 9990.
constexpr int kMostAtOnce = 999;

std::vector<rules::Condition> saleConditions(const Master& master, const ShopItemRow& offer) {
    std::vector<rules::Condition> conditions;
    for (const SaleConditionRow& row : master.saleConditionList)
        if (row.shopId == offer.shopId && row.shopItemId == offer.shopItemId)
            conditions.push_back({row.opeGroup, row.condType, row.condVal1, row.condVal2, row.condVal3});
    return conditions;
}

// The first row with both ids decides: when it is out of season or its conditions fail, the call
// is refused and later rows are not tried. The reference leads into the master list; the row is
// not copied.
const ShopItemRow& offerFrom(const Call& call) {
    const int shopId = call.request.integer("shopid"), shopItemId = call.request.integer("shopitemid");
    for (const ShopItemRow& offer : call.world.master.shopItemList) {
        if (offer.shopId != shopId || offer.shopItemId != shopItemId) continue;
        if (!isInSeason(offer, call.player.now)) throw Refusal("販売期間が終了しました。");
        if (!rules::anyGroupHolds(saleConditions(call.world.master, offer), call.player))
            throw Refusal("購入条件を満たしていません。");
        return offer;
    }
    throw Refusal("商品が見つかりません。");
}

void buyItem(Call& call) {
    const ShopItemRow& offer = offerFrom(call);
    const int count = call.request.integer("itemcnt");
    if (count < 1 || count > kMostAtOnce) throw Refusal("「itemcnt」の値が正しくありません。");
    rules::Reward wanted{offer.itemType, offer.itemId, offer.num * count};
    // Love and ruvo belong to a character, so the one named in the request takes the place of the
    // offer's itemId.
    if (wanted.itemType == rules::kLove || wanted.itemType == rules::kRuvo)
        wanted.itemId = call.request.integer("charaid");
    // Bought ruvo is taken away: num 10 bought twice becomes -20, and the check after give
    // compares with that negative count.
    if (wanted.itemType == rules::kRuvo) wanted.count = -wanted.count;
    // The offer's itemId is read as a capacity here: at a capacity of 10, an offer with id 10
    // passes and one with 12 is refused.
    if (wanted.itemType == rules::kCaravanExtension && offer.itemId > call.player.tenantCapacity())
        throw Refusal("購入条件を満たしていません。");

    // Game::carryOut saves the account only after the handler has returned, so a refusal thrown
    // below leaves the stored account with neither the payment nor the goods.
    call.player.pay({offer.priceCoin * count, offer.priceMoney * count});
    const Received received = call.player.give(wanted);
    // A part is not enough: if only 3 of 5 wanted pieces were received, the whole purchase is
    // refused.
    if (received.itemCnt != wanted.count) throw Refusal(rules::purchaseMessage(rules::kLimitReached));
    if (offer.itemType == rules::kKeyItem) giveUpMissionsFor(call.player, offer.itemId);
    call.tell();
}

// What is above its limit becomes charin.
bool isExchangeable(int itemType) {
    return itemType == rules::kCard || itemType == rules::kTenant || itemType == rules::kDeco;
}

// Charin for one piece. Other kinds, and ids without a master row, are worth 0.
int exchangedCoin(const Master& master, const rules::Reward& thing) {
    const auto priceIn = [&](const auto& rows, auto id) {
        const auto* row = find(rows, id, thing.itemId);
        return row ? row->exchangedCoin : 0;
    };
    switch (thing.itemType) {
    case rules::kCard: return priceIn(master.cardList, &CardRow::cardId);
    case rules::kTenant: return priceIn(master.tenantInfoList, &TenantRow::tenantId);
    case rules::kDeco: return priceIn(master.decoInfoList, &DecoRow::decoId);
    }
    return 0;
}

void buyGacha(Call& call) {
    static constexpr const char* kReason = "ガチャの景品";
    const GachaRow* gacha = find(call.world.master.gachaList, &GachaRow::gachaId, call.request.integer("gachaid"));
    if (!gacha) throw Refusal("ガチャが見つかりません。");
    // Grows in step with rates, so the index drawn from the weights also finds the prize.
    std::vector<const GachaPrizeRow*> prizes;
    std::vector<int> rates;
    for (const GachaPrizeRow& prize : call.world.master.gachaPrizeList) {
        if (prize.gachaId != gacha->gachaId) continue;
        prizes.push_back(&prize);
        rates.push_back(prize.rate);
    }
    call.player.pay({gacha->priceCoin, gacha->priceMoney});
    // std::ref hands over the world's own source of chance rather than a copy of it.
    const int drawn = rules::drawByWeight(rates, std::ref(call.world.chance));
    // The payment above is not saved when this throws.
    if (drawn == rules::kNothing) throw Refusal("ガチャの中身がありません。");

    const GachaPrizeRow& prize = *prizes[drawn];
    const rules::Reward won{prize.itemType, prize.itemId, prize.num};
    const bool becomesCharin = isExchangeable(won.itemType);
    // Cards, tenants and decos go through give, whose overCnt is then paid out in charin: 2 over
    // at 50 each make 100. The other kinds go through giveOrSend.
    Received received = becomesCharin ? call.player.give(won) : call.player.giveOrSend(won, kReason);
    if (becomesCharin) {
        const int coins = received.overCnt * exchangedCoin(call.world.master, won);
        call.player.giveOrSend({rules::kCharin, rules::kCharinLimitItem, coins}, kReason);
    }
    // The game is told the full amount drawn, even where a part of it became charin.
    received.itemCnt = won.count;
    call.reply.add("gachaRsultList", std::vector<Received>{received});
    call.tell();
}

void useItem(Call& call) {
    Player& player = call.player;
    const int itemId = call.request.integer("itemid"), count = call.request.integer("itemcnt");
    // Used up before the character is looked up; a refusal further down discards the change along
    // with the unsaved account.
    player.useUp(itemId, count);

    const ItemEfficacyRow* efficacy = nullptr; // the last one counts
    for (const ItemEfficacyRow& row : player.master.itemEfficacyList)
        if (row.itemId == itemId) efficacy = &row;
    if (efficacy && (efficacy->efficacyType == rules::kRaisesLove || efficacy->efficacyType == rules::kLowersRuvo)) {
        Character* character = player.character(call.request.integer("charaid"));
        if (!character) throw Refusal("キャラクターが見つかりません。");
        const int points = efficacy->efficacyValue * count;
        if (efficacy->efficacyType == rules::kRaisesLove) player.changeLove(*character, points);
        else player.changeRuvo(*character, points);
    }
    call.tell();
}

void getReceiveBox(Call& call) {
    const int last = call.request.integer("lastreceiveid"), limit = call.request.integer("limit");
    // Pages run from the back of the list, which relies on ids that grow along it: with ids 1 to 5
    // and a limit of 2, lastreceiveid 0 brings 5 and 4, then 4 brings 3 and 2. The count sent
    // along is that of all presents, not of the page.
    const std::vector<Present> all = call.player.presents();
    std::vector<Present> page;
    for (auto present = all.rbegin(); present != all.rend() && static_cast<int>(page.size()) < limit; ++present)
        if (last == 0 || present->receiveId < last) page.push_back(*present);
    call.reply.add("receiveItemList", page).add("receiveItemListCnt", static_cast<int>(all.size()));
}

enum class Receipt { kTaken, kExchanged, kLeft };

// All of it or nothing; what is owned already becomes charin.
Receipt receive(Player& player, const Present& present) {
    if (present.itemType < rules::kCharin || present.itemType > rules::kDeco) return Receipt::kLeft;
    const rules::Reward reward{present.itemType, present.itemId, present.itemCnt};
    const int over = player.overLimit(reward);
    if (over == 0) {
        player.give(reward);
        return Receipt::kTaken;
    }
    const int coins = over * exchangedCoin(player.master, reward);
    // Asked before anything is given, so a present that cannot be exchanged, or whose charin would
    // not fit, is left whole. Of 5 pieces with 2 over at 50 each, 3 are given and 100 charin
    // earned.
    if (!isExchangeable(reward.itemType) || player.overLimit({rules::kCharin, rules::kCharinLimitItem, coins}) > 0)
        return Receipt::kLeft;
    if (reward.count > over) player.give({reward.itemType, reward.itemId, reward.count - over});
    player.earnCharin(coins);
    return Receipt::kExchanged;
}

void receiveFromBox(Call& call) {
    constexpr int kAll = 2;
    Player& player = call.player;
    const bool takesAll = call.request.integer("type") == kAll;
    // A list of its own, so erasing from the account's list below does not disturb the loop.
    std::vector<Present> presents = player.presents();
    if (!takesAll)
        std::erase_if(presents, [&](const Present& p) { return p.receiveId != call.request.integer("receiveid"); });
    if (presents.empty()) throw Refusal("プレゼントが見つかりません。\n受取期間を過ぎた可能性があります。");
    bool isLeft = false, isExchanged = false;
    for (const Present& present : presents) {
        const Receipt receipt = receive(player, present);
        isLeft |= receipt == Receipt::kLeft;
        isExchanged |= receipt == Receipt::kExchanged;
        if (receipt != Receipt::kLeft)
            std::erase_if(player.account.receiveItemList,
                          [&](const Present& p) { return p.receiveId == present.receiveId; });
    }
    call.reply.add("ownLimitFlg", isLeft ? 1 : 0)
        .add("changeCoinFlg", isExchanged ? 1 : 0)
        .add("nowDt", player.now)
        .add("receiveItemListCnt", static_cast<int>(player.presents().size()));
    call.tell();
}

} // namespace

Calls shopCalls() {
    return {
        {"buyitem.qvx", buyItem},
        {"buygacha.qvx", buyGacha},
        {"useitem.qvx", useItem},
        {"getreceivebox.qvx", getReceiveBox},
        {"receivefrombox.qvx", receiveFromBox},
    };
}

} // namespace server
