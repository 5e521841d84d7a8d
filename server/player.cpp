/*
 * Reads one account for the rules and carries out payments and rewards on it. give() picks a
 * helper by reward type; each helper changes the account, remembers for the reply what the client
 * must hear of, and returns how much was taken and how much was over. giveOrSend() builds on that
 * and puts the rest into the present box. tellGains() finally turns what was remembered into
 * lists, reading changed totals from the account at that moment, so it has to come after the last
 * change.
 */
#include "server/player.h"

#include <algorithm>
#include <limits>

#include "server/reply.h"
#include "server/request.h"

namespace server {

namespace {

// The item row that holds the limit for gems; the id in the reward is not used for it.
constexpr int kGemLimitItem = 1;
constexpr int64_t kPresentSeconds = 30 * 24 * 3600;

int countOf(const std::vector<Item>& items, int itemId) {
    const Item* item = find(items, &Item::itemId, itemId);
    return item ? item->itemCnt : 0;
}

// The rows whose ids were touched, with their present totals.
template <class Row>
std::vector<Row> touched(const std::vector<Row>& rows, int Row::*id, const std::set<int>& ids) {
    // The result follows the order of the table, not of the ids, and an id without a row here is
    // passed over. tellGains() relies on this when it asks two item tables about the same ids.
    std::vector<Row> result;
    for (const Row& row : rows)
        if (ids.count(row.*id)) result.push_back(row);
    return result;
}

}

Player::Player(Account& account, const Master& master, int64_t now) : account(account), master(master), now(now) {}

bool Player::isReadNow(int storyId) const {
    const Story* story = find(account.storyList, &Story::storyId, storyId);
    // A story read once keeps its row, so the flag has to be asked as well; isReadEver() is
    // content with the row.
    return story && story->isNow;
}

bool Player::isReadEver(int storyId) const {
    return find(account.storyList, &Story::storyId, storyId);
}

bool Player::isChosen(int choiceId) const {
    const Choice* choice = find(account.choiceList, &Choice::choiceId, choiceId);
    return choice && choice->isLast;
}

int Player::storyOfChoice(int choiceId) const {
    const ChoiceRow* row = find(master.choicesList, &ChoiceRow::choicesId, choiceId);
    return row ? row->storyId : 0;
}

std::optional<int> Player::lovePt(int charaId) const {
    const Character* character = find(account.conquestList, &Character::charaId, charaId);
    // A character missing from the account gives no value, so that the rules can tell this from 0
    // points.
    return character ? std::optional(character->lovePt) : std::nullopt;
}

std::optional<int> Player::ruvoPt(int charaId) const {
    const Character* character = find(account.conquestList, &Character::charaId, charaId);
    return character ? std::optional(character->ruvoPt) : std::nullopt;
}

int Player::conquestPt(int charaId) const {
    int points = 0;
    for (const Mission& mission : account.missionList) {
        const MissionRow* row = find(master.missionList, &MissionRow::missionId, mission.missionId);
        // The points stand in the master row and the status in the account, so both are needed. A
        // mission unknown to the master tables is passed over.
        if (row && row->charaId == charaId && (mission.status == 1 || mission.status == 3)) points += row->conquestPt;
    }
    return points;
}

bool Player::isTenantPlaced(int tenantId) const {
    // Tenant 0 marks an empty slot and must never count as placed.
    return tenantId != 0 && find(account.setTenantList, &Slot::tenantId, tenantId);
}

int Player::placedDecoCount(int decoId) const {
    return static_cast<int>(std::count_if(account.setDecoList.begin(), account.setDecoList.end(),
                                          [&](const PlacedDeco& deco) { return deco.decoId == decoId; }));
}

bool Player::canExtendCaravan(int filledSlots) const {
    const auto filled = std::count_if(account.setTenantList.begin(), account.setTenantList.end(),
                                      [](const Slot& slot) { return slot.tenantId != 0; });
    // Takes the caller's count as well as the one made from the account, and leaves the decision
    // to the rules.
    return rules::canExtendCaravan(filledSlots, static_cast<int>(filled), tenantCapacity());
}

int Player::itemCount(int itemId) const {
    const ItemRow* row = find(master.itemList, &ItemRow::itemId, itemId);
    // Without a master row the type is unknown, and the answer is 0 whatever the lists hold.
    if (!row) return 0;
    if (row->itemType == rules::kCharin) return charin();
    if (row->itemType == rules::kGem) return gems();
    return countOf(account.itemList, itemId) + countOf(account.keyItemList, itemId);
}

bool Player::hasCard(int cardId) const {
    return find(account.cardList, &Card::cardId, cardId);
}

int Player::storyOfCard(int cardId) const {
    const CardRow* row = find(master.cardList, &CardRow::cardId, cardId);
    return row ? row->storyId : 0;
}

int Player::fanLevel(int visitorId) const {
    const Visitor* visitor = find(account.visitorList, &Visitor::visitorId, visitorId);
    // A visitor without a row stands at level 1, not 0.
    return visitor ? visitor->level : 1;
}

bool Player::hasStep(int stepId) const {
    return find(account.tutorialList, &Step::stepId, stepId);
}

void Player::finishStep(int stepId) {
    // The test keeps each step in the list once, so finishing a step again changes nothing.
    if (!hasStep(stepId)) account.tutorialList.push_back({stepId});
}

const RouteRow* Player::route() const {
    return find(master.routeList, &RouteRow::routeId, account.userData.routeId);
}

int Player::tenantCapacity() const {
    const CaravanRow* row = find(master.caravanInfoList, &CaravanRow::caravanLevel, account.caravanLevel);
    // A level without a master row still allows one tenant.
    return row ? row->tenantCapa : 1;
}

void Player::pay(const rules::Price& price) {
    const rules::PurchaseCheck check = rules::checkPrice(price, charin(), gems());
    // Thrown before anything is spent, so a purchase that fails for want of gems does not cost
    // charin either.
    if (check != rules::kCanPurchase) throw Refusal(rules::purchaseMessage(check));
    UserData& user = account.userData;
    rules::Money coins{user.coin_free, user.coin_charge}, dia{user.dia_free, user.dia_charge};
    rules::spend(coins, price.charin);
    rules::spend(dia, price.gems);
    // The sums were taken from copies; without this the account would keep its old money.
    user.coin_free = coins.free, user.coin_charge = coins.paid;
    user.dia_free = dia.free, user.dia_charge = dia.paid;
}

void Player::earnCharin(int amount) {
    rules::Money coins{account.userData.coin_free, account.userData.coin_charge};
    // The limit is handed to the rules with the whole purse, free and paid, but only the free part
    // can have grown and is stored.
    rules::addFree(coins, amount, possessionLimit(rules::kCharinLimitItem));
    account.userData.coin_free = coins.free;
}

// Adds both parts as they are, without asking the possession limit, which only giveMoney() applies
// to gems.
void Player::addGems(int free, int paid) {
    account.userData.dia_free += free;
    account.userData.dia_charge += paid;
}

int Player::possessionLimit(int itemId) const {
    const ItemRow* row = find(master.itemList, &ItemRow::itemId, itemId);
    // No row means no limit, so callers can subtract what is held without a special case.
    return row ? row->possLimit : std::numeric_limits<int>::max();
}

Received Player::give(const rules::Reward& reward) {
    switch (reward.itemType) {
        case rules::kCharin:
        case rules::kGem: return giveMoney(reward);
        case rules::kEffectItem:
        case rules::kKeyItem: return giveItem(reward);
        case rules::kCard:
        case rules::kTenant:
        case rules::kStill: return giveOnce(reward);
        case rules::kDeco: return giveDeco(reward);
        case rules::kLove:
        case rules::kRuvo:
        case rules::kPiece: return givePoints(reward);
        case rules::kCaravanExtension: return giveSlot(reward);
    }
    // A type that none of the helpers handles is neither taken nor over, so giveOrSend() sends
    // nothing for it.
    return {reward.itemType, reward.itemId, 0, 0};
}

Received Player::giveMoney(const rules::Reward& reward) {
    const bool isCharin = reward.itemType == rules::kCharin;
    const int limit = possessionLimit(isCharin ? rules::kCharinLimitItem : kGemLimitItem);
    // With a limit of 100 and 95 held, 10 offered gives 5 taken and 5 over. With 120 held the
    // difference is -20 and is raised to 0, so nothing is lost. The count must not be negative, as
    // std::clamp needs its lower bound to be no higher than the upper one.
    const int taken = std::clamp(limit - (isCharin ? charin() : gems()), 0, reward.count);
    (isCharin ? account.userData.coin_free : account.userData.dia_free) += taken;
    return {reward.itemType, reward.itemId, taken, reward.count - taken};
}

Received Player::giveItem(const rules::Reward& reward) {
    std::vector<Item>& items = reward.itemType == rules::kKeyItem ? account.keyItemList : account.itemList;
    Item* item = find(items, &Item::itemId, reward.itemId);
    // A first item starts from a row with 0, so the sum below is the same for new and known items.
    if (!item) item = &items.emplace_back(Item{reward.itemId, 0});
    const int taken = std::clamp(possessionLimit(reward.itemId) - item->itemCnt, 0, reward.count);
    item->itemCnt += taken;
    // Noted by id and not by amount, because the client is told the new total.
    changedItems_.insert(reward.itemId);
    return {reward.itemType, reward.itemId, taken, reward.count - taken};
}

Received Player::giveOnce(const rules::Reward& reward) {
    // The answer for something already owned: nothing taken, one over, whatever count the reward
    // had.
    const Received owned{reward.itemType, reward.itemId, 0, 1};
    if (reward.itemType == rules::kCard) {
        if (hasCard(reward.itemId)) return owned;
        // One step puts the card into the account and among the new ones for the reply.
        newCards_.push_back(account.cardList.emplace_back(Card{reward.itemId}));
    } else if (reward.itemType == rules::kTenant) {
        if (find(account.tenantList, &Tenant::tenantId, reward.itemId)) return owned;
        newTenants_.push_back(account.tenantList.emplace_back(Tenant{reward.itemId}));
    } else {
        if (find(account.stillList, &Still::stillId, reward.itemId)) return owned;
        newStills_.push_back(account.stillList.emplace_back(Still{reward.itemId, 1}));
    }
    return {reward.itemType, reward.itemId, 1, 0};
}

Received Player::giveDeco(const rules::Reward& reward) {
    const DecoRow* row = find(master.decoInfoList, &DecoRow::decoId, reward.itemId);
    Deco* deco = find(account.decoList, &Deco::decoId, reward.itemId);
    if (!deco) deco = &account.decoList.emplace_back(Deco{reward.itemId, 0});
    // A deco without a master row has a limit of 0 and is left over entirely. With a limit of 10
    // and 8 owned, a reward of 5 gives 2 taken and 3 over.
    const int taken = std::clamp((row ? row->possLimit : 0) - deco->decoCnt, 0, reward.count);
    deco->decoCnt += taken;
    changedDecos_.insert(reward.itemId);
    return {reward.itemType, reward.itemId, taken, reward.count - taken};
}

Received Player::givePoints(const rules::Reward& reward) {
    Received received{reward.itemType, reward.itemId, 0, 0};
    Character* who = character(reward.itemId);
    if (!who) return received;
    // Must be taken before the change, since the amount received is worked out as the difference.
    // Only one of the three values moves for a given type, so adding up the three differences
    // gives just that one.
    const Character before = *who;
    if (reward.itemType == rules::kLove) changeLove(*who, reward.count);
    if (reward.itemType == rules::kRuvo) changeRuvo(*who, reward.count);
    // Pieces above kPiecesForChance are dropped, and overCnt does not show them.
    if (reward.itemType == rules::kPiece) who->pieceCnt = std::min(who->pieceCnt + reward.count, rules::kPiecesForChance);
    touch(*who);
    received.itemCnt = who->lovePt - before.lovePt + who->ruvoPt - before.ruvoPt + who->pieceCnt - before.pieceCnt;
    return received;
}

// A new slot is empty, and there can be only one such: a client that asks for a second one is refused.
Received Player::giveSlot(const rules::Reward& reward) {
    if (find(account.setTenantList, &Slot::tenantId, 0)) throw Refusal("空いているテナント枠があります。");
    // Slots are numbered by the size before the new one is added: a caravan with two slots gets
    // number 3. One slot is added whatever the reward's count.
    account.setTenantList.push_back({0, static_cast<int>(account.setTenantList.size()) + 1});
    extended_ = true;
    return {reward.itemType, reward.itemId, 1, 0};
}

Received Player::giveOrSend(const rules::Reward& reward, const std::string& reason) {
    const Received received = give(reward);
    // Depends on the numeric order of the reward types: whatever stands at or above kCard, decos
    // excepted, has its rest dropped. A new type placed there would never be sent as a present.
    const bool isOwned = reward.itemType >= rules::kCard && reward.itemType != rules::kDeco;
    if (received.overCnt > 0 && !isOwned) send({reward.itemType, reward.itemId, received.overCnt}, reason);
    return received;
}

void Player::send(const rules::Reward& reward, const std::string& reason) {
    // The counter is stored in the account and raised before use, so a new present never takes the
    // id of one sent earlier through here. It runs out 30 days, or 2592000 seconds, from now.
    account.receiveItemList.push_back({++account.lastReceiveId, reward.itemType, reward.itemId, reward.count,
                                       now + kPresentSeconds, reason});
}

Character* Player::character(int charaId) {
    return find(account.conquestList, &Character::charaId, charaId);
}

void Player::changeLove(Character& who, int add) {
    const int max = rules::maxLovePt(master.paramLimits(), who.charaId, chapterNo());
    // The rules say how much of add fits under the highest LOVE for this character in the present
    // chapter.
    who.lovePt += rules::addableLove(who.lovePt, add, max);
    // Must follow the change, so that a new peak is caught; a fall leaves the old peak standing.
    who.maxLovePt = std::max(who.maxLovePt, who.lovePt);
    touch(who);
}

void Player::changeRuvo(Character& who, int add) {
    const int min = rules::minRuvoPt(master.paramLimits(), who.charaId, chapterNo());
    who.ruvoPt += rules::addableRuvo(who.ruvoPt, add, min);
    // RUVO is limited downward, so here it is the lowest value that is remembered.
    who.minRuvoPt = std::min(who.minRuvoPt, who.ruvoPt);
    touch(who);
}

// Lists without news are left out of the reply. The changed ids are kept as sets, so a character
// changed twice still counts as one below.
void Player::tellGains(Reply& reply) const {
    if (!newTenants_.empty()) reply.add("tenantList", newTenants_);
    // The whole table goes out, not just the new slot.
    if (extended_) reply.add("setTenantList", account.setTenantList);
    if (!newCards_.empty()) reply.add("cardList", newCards_);
    if (!newStills_.empty()) reply.add("stillList", newStills_);
    if (!changedDecos_.empty()) reply.add("decoList", touched(account.decoList, &Deco::decoId, changedDecos_));
    // Items and key items share one set of ids, so both lists are sent even when only one has
    // changed.
    if (!changedItems_.empty()) {
        reply.add("itemList", touched(account.itemList, &Item::itemId, changedItems_));
        reply.add("keyItemList", touched(account.keyItemList, &Item::itemId, changedItems_));
    }
    // The client takes one character as a change and several as the whole table.
    if (changedCharacters_.size() == 1)
        reply.add("conquestList", touched(account.conquestList, &Character::charaId, changedCharacters_));
    else if (!changedCharacters_.empty())
        reply.add("conquestList", account.conquestList);
}

}
