/*
 * Answers the rules' questions about one account and makes the changes a request brings to it.
 * Questions are answered from rows of the account or the master tables, with a fixed answer when
 * there is no row. Rewards enter through give(), which takes what fits and reports what is above
 * the limit; giveOrSend() can turn that rest into a present. Changes go straight into the account,
 * while gains remembers what tellGains() must send, so that call belongs after the last change.
 * Clocks are stored as end times and become seconds only in the lists made for the client.
 */
#include "server/play/player.h"

#include <algorithm>
#include <limits>

#include "server/http/reply.h"
#include "server/http/request.h"

namespace server {

namespace {

// The item row whose possLimit caps gems, whatever item id the reward itself carries.
constexpr int kGemLimitItem = 1;
constexpr int64_t kDay = 24 * 3600;
constexpr int64_t kPresentSeconds = 30 * kDay;
constexpr int64_t kStoredLonger = 365 * kDay; // a clock that runs ahead may be put right

int countOf(const std::vector<Item>& items, int itemId) {
    const Item* item = find(items, &Item::itemId, itemId);
    return item ? item->itemCnt : 0;
}

// The rows whose ids were touched, with their present totals.
template <class Row>
std::vector<Row> touched(const std::vector<Row>& rows, int Row::*id, const std::vector<int>& ids) {
    // Goes through the rows and not the ids, so an id noted twice gives one row, and an id that
    // this table lacks gives none: ids 5, 5 and 9 give one row if only 5 is here.
    std::vector<Row> result;
    for (const Row& row : rows)
        if (std::ranges::count(ids, row.*id) > 0) result.push_back(row);
    return result;
}

} // namespace

Player::Player(Account& account, const Master& master, int64_t now) : account(account), master(master), now(now) {}

bool Player::isReadNow(int storyId) const {
    const Story* story = find(account.storyList, &Story::storyId, storyId);
    return story && story->isNow;
}

// A row stays enough for this even when its isNow is off, which is what sets it apart from
// isReadNow().
bool Player::isReadEver(int storyId) const { return find(account.storyList, &Story::storyId, storyId); }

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
    // No value means that the account has no such character, which is not the same as having 0
    // points.
    return character ? std::optional(character->lovePt) : std::nullopt;
}

std::optional<int> Player::ruvoPt(int charaId) const {
    const Character* character = find(account.conquestList, &Character::charaId, charaId);
    return character ? std::optional(character->ruvoPt) : std::nullopt;
}

int Player::conquestPt(int charaId) const {
    // Summed afresh from the cleared missions at each call, so no stored total has to be kept in
    // step when a mission changes. A mission without a master row adds nothing.
    int points = 0;
    for (const Mission& mission : account.missionList) {
        const MissionRow* row = find(master.missionList, &MissionRow::missionId, mission.missionId);
        if (row && row->charaId == charaId && mission.isCleared()) points += row->conquestPt;
    }
    return points;
}

bool Player::isTenantPlaced(int tenantId) const {
    // Empty slots carry tenant 0, so without the first test a question about tenant 0 would find
    // one of them.
    return tenantId != 0 && find(account.setTenantList, &Slot::tenantId, tenantId);
}

int Player::placedDecoCount(int decoId) const {
    return static_cast<int>(std::count_if(account.setDecoList.begin(), account.setDecoList.end(),
                                          [&](const PlacedDeco& deco) { return deco.decoId == decoId; }));
}

bool Player::canExtendCaravan(int filledSlots) const {
    const auto filled = std::count_if(account.setTenantList.begin(), account.setTenantList.end(),
                                      [](const Slot& slot) { return slot.tenantId != 0; });
    // The rule gets both the caller's number of filled slots and the number counted here, where
    // empty slots are left out.
    return rules::canExtendCaravan(filledSlots, static_cast<int>(filled), tenantCapacity());
}

int Player::itemCount(int itemId) const {
    // The master row decides where to count: money lies in the user data, other things in the two
    // item lists. An id unknown to the master tables counts as 0 even if the account holds it.
    const ItemRow* row = find(master.itemList, &ItemRow::itemId, itemId);
    if (!row) return 0;
    if (row->itemType == rules::kCharin) return charin();
    if (row->itemType == rules::kGem) return gems();
    return countOf(account.itemList, itemId) + countOf(account.keyItemList, itemId);
}

bool Player::hasCard(int cardId) const { return find(account.cardList, &Card::cardId, cardId); }

int Player::storyOfCard(int cardId) const {
    const CardRow* row = find(master.cardList, &CardRow::cardId, cardId);
    return row ? row->storyId : 0;
}

int Player::fanLevel(int visitorId) const {
    const Visitor* visitor = find(account.visitorList, &Visitor::visitorId, visitorId);
    return visitor ? visitor->level : 1;
}

void Player::begin() {
    // Turns a length of time into an end: with now at 1000 and 60 seconds left, endDt becomes
    // 1060. Clearing timeLeft keeps a second call from starting the clock again, and an entry with
    // 0 keeps the endDt it has.
    const auto startTimer = [this](auto& timed) {
        if (timed.timeLeft > 0) timed.endDt = now + timed.timeLeft;
        timed.timeLeft = 0;
    };
    std::for_each(account.missionList.begin(), account.missionList.end(), startTimer);
    std::for_each(account.balloonList.begin(), account.balloonList.end(), startTimer);
    // send() numbers presents upward from lastReceiveId, so this must not lie below an id already
    // in the box. With presents 3 and 7 and a counter of 0, the next one gets 8.
    for (const Present& present : account.receiveItemList)
        account.lastReceiveId = std::max(account.lastReceiveId, present.receiveId);
}

bool Player::hasStep(int stepId) const { return find(account.tutorialList, &Step::stepId, stepId); }

void Player::finishStep(int stepId) {
    if (!hasStep(stepId)) account.tutorialList.push_back({stepId});
}

const RouteRow* Player::route() const { return find(master.routeList, &RouteRow::routeId, account.userData.routeId); }

const CaravanRow* Player::caravan() const {
    return find(master.caravanInfoList, &CaravanRow::caravanLevel, account.caravanLevel);
}

int Player::tenantCapacity() const { return caravan() ? caravan()->tenantCapa : 1; }

void Player::pay(const rules::Price& price) {
    // Both currencies are checked before either is touched, so a refusal leaves the wallet as it
    // was.
    const rules::PurchaseCheck check = rules::checkPrice(price, charin(), gems());
    if (check != rules::kCanPurchase) throw Refusal(rules::purchaseMessage(check));
    UserData& user = account.userData;
    // The rules work on copies, and both parts of each currency must be written back, since
    // spending may draw on free and paid money.
    rules::Money coins{user.coin_free, user.coin_charge}, dia{user.dia_free, user.dia_charge};
    rules::spend(coins, price.charin);
    rules::spend(dia, price.gems);
    user.coin_free = coins.free, user.coin_charge = coins.paid;
    user.dia_free = dia.free, user.dia_charge = dia.paid;
}

void Player::earnCharin(int amount) {
    rules::Money coins{account.userData.coin_free, account.userData.coin_charge};
    rules::addFree(coins, amount, possessionLimit(rules::kCharinLimitItem));
    account.userData.coin_free = coins.free;
}

int Player::possessionLimit(int itemId) const {
    const ItemRow* row = find(master.itemList, &ItemRow::itemId, itemId);
    // An item without a master row has no limit.
    return row ? row->possLimit : std::numeric_limits<int>::max();
}

// How many more the player may hold. The result is negative for somebody already above the limit,
// so callers must clamp it as overLimit() does. One-of-a-kind things have room for 1 or 0, and
// types not named here have no limit.
int Player::roomFor(int itemType, int itemId) const {
    switch (itemType) {
    case rules::kCharin: return possessionLimit(rules::kCharinLimitItem) - charin();
    case rules::kGem: return possessionLimit(kGemLimitItem) - gems();
    case rules::kEffectItem: return possessionLimit(itemId) - countOf(account.itemList, itemId);
    case rules::kKeyItem: return possessionLimit(itemId) - countOf(account.keyItemList, itemId);
    case rules::kCard: return hasCard(itemId) ? 0 : 1;
    case rules::kTenant: return find(account.tenantList, &Tenant::tenantId, itemId) ? 0 : 1;
    case rules::kStill: return find(account.stillList, &Still::stillId, itemId) ? 0 : 1;
    case rules::kDeco: {
        const DecoRow* row = find(master.decoInfoList, &DecoRow::decoId, itemId);
        const Deco* owned = find(account.decoList, &Deco::decoId, itemId);
        // Unlike an item, a deco without a master row has a limit of 0, so none of it is taken.
        return (row ? row->possLimit : 0) - (owned ? owned->decoCnt : 0);
    }
    }
    return std::numeric_limits<int>::max();
}

int Player::overLimit(const rules::Reward& reward) const {
    // With a limit of 100 and 95 held, a reward of 10 finds room for 5 and leaves 5 over. With 120
    // held the room of -20 counts as 0, so all 10 are over and nothing is taken away.
    const int room = std::max(roomFor(reward.itemType, reward.itemId), 0);
    return std::max(reward.count - room, 0);
}

Received Player::give(const rules::Reward& reward) {
    // Slots and points do not follow possession limits, so they leave before overLimit() is asked.
    if (reward.itemType == rules::kCaravanExtension) return giveSlot(reward);
    if (reward.itemType == rules::kLove || reward.itemType == rules::kRuvo || reward.itemType == rules::kPiece)
        return givePoints(reward);
    const int over = overLimit(reward);
    const int taken = reward.count - over;
    // When nothing fits, no row is made and no gain is noted.
    if (taken > 0) add(reward.itemType, reward.itemId, taken);
    return {reward.itemType, reward.itemId, taken, over};
}

// Checks no limit itself: count must already be cut down to the room there is. For cards, tenants
// and stills that makes it 1, which is why their cases ignore it.
void Player::add(int itemType, int itemId, int count) {
    switch (itemType) {
    // Money is not noted in gains, so tellGains() says nothing of it.
    case rules::kCharin: account.userData.coin_free += count; break;
    case rules::kGem: account.userData.dia_free += count; break;
    case rules::kEffectItem: addItem(account.itemList, itemId, count); break;
    case rules::kKeyItem: addItem(account.keyItemList, itemId, count); break;
    case rules::kCard: gains.cardList.push_back(account.cardList.emplace_back(Card{itemId})); break;
    case rules::kTenant: gains.tenantList.push_back(account.tenantList.emplace_back(Tenant{itemId})); break;
    case rules::kStill: gains.stillList.push_back(account.stillList.emplace_back(Still{itemId, 1})); break;
    case rules::kDeco: {
        Deco* deco = find(account.decoList, &Deco::decoId, itemId);
        if (!deco) deco = &account.decoList.emplace_back(Deco{itemId, 0});
        deco->decoCnt += count;
        // Only the id is noted, because the client gets the total as it stands when the reply is
        // made.
        gains.decoIds.push_back(itemId);
    }
    }
}

void Player::addItem(std::vector<Item>& items, int itemId, int count) {
    Item* item = find(items, &Item::itemId, itemId);
    // Also reached from useUp() with a negative count. A row that falls to 0 stays in the list, so
    // the client is told of the 0.
    if (!item) item = &items.emplace_back(Item{itemId, 0});
    item->itemCnt += count;
    gains.itemIds.push_back(itemId);
}

Received Player::givePoints(const rules::Reward& reward) {
    Received received{reward.itemType, reward.itemId, 0, 0};
    Character* who = character(reward.itemId);
    // Without a row for the character nothing is received and nothing is over, so giveOrSend()
    // sends no present either.
    if (!who) return received;
    // A copy from before the change, as the limits may let through less than was offered. If only
    // 3 of 10 points can be added, itemCnt is 3 and overCnt stays 0: the other 7 are lost.
    const Character before = *who;
    if (reward.itemType == rules::kLove) changeLove(*who, reward.count);
    if (reward.itemType == rules::kRuvo) changeRuvo(*who, reward.count);
    if (reward.itemType == rules::kPiece)
        who->pieceCnt = std::min(who->pieceCnt + reward.count, rules::kPiecesForChance);
    // Needed for pieces. LOVE and RUVO are noted by their setters already, and touched() gives a
    // character's row once however often it was noted.
    touch(*who);
    received.itemCnt = who->lovePt - before.lovePt + who->ruvoPt - before.ruvoPt + who->pieceCnt - before.pieceCnt;
    return received;
}

// A new slot is empty, and there can be only one such: a client that asks for a second one is refused.
Received Player::giveSlot(const rules::Reward& reward) {
    if (find(account.setTenantList, &Slot::tenantId, 0)) throw Refusal("空いているテナント枠があります。");
    // The size is read before the row is added, so with three slots the new one gets number 4. The
    // reward's count plays no part: each call adds one slot.
    account.setTenantList.push_back({0, static_cast<int>(account.setTenantList.size()) + 1});
    ++gains.slots;
    return {reward.itemType, reward.itemId, 1, 0};
}

Received Player::giveOrSend(const rules::Reward& reward, const std::string& reason) {
    const Received received = give(reward);
    const bool isOneOfAKind =
        reward.itemType == rules::kCard || reward.itemType == rules::kTenant || reward.itemType == rules::kStill;
    // The rest of a one-of-a-kind reward is dropped, as the player owns it by now and a present of
    // it would find no room. For other things, 10 offered with room for 5 means 5 given and 5
    // sent.
    if (received.overCnt > 0 && !isOneOfAKind) send({reward.itemType, reward.itemId, received.overCnt}, reason);
    return received;
}

void Player::send(const rules::Reward& reward, const std::string& reason) {
    // Clears away only presents that ran out at least kStoredLonger ago; presents() hides them
    // from the moment they run out.
    std::erase_if(account.receiveItemList,
                  [this](const Present& present) { return present.limitDt + kStoredLonger <= now; });
    account.receiveItemList.push_back(
        {++account.lastReceiveId, reward.itemType, reward.itemId, reward.count, now + kPresentSeconds, reason});
}

void Player::useUp(int itemId, int count) {
    // A count below 1 must be refused, since subtracting a negative one would add items. Key items
    // are not looked at here.
    if (count < 1 || count > countOf(account.itemList, itemId)) throw Refusal("アイテムが足りません。");
    addItem(account.itemList, itemId, -count);
}

Character* Player::character(int charaId) { return find(account.conquestList, &Character::charaId, charaId); }

void Player::changeLove(Character& who, int add) {
    const int max = rules::maxLovePt(master.paramLimits(), who.charaId, chapterNo());
    // The limit depends on character and chapter and is applied here alone: setLove() stores
    // whatever it is given.
    setLove(who, who.lovePt + rules::addableLove(who.lovePt, add, max));
}

void Player::changeRuvo(Character& who, int add) {
    const int min = rules::minRuvoPt(master.paramLimits(), who.charaId, chapterNo());
    setRuvo(who, who.ruvoPt + rules::addableRuvo(who.ruvoPt, add, min));
}

void Player::setLove(Character& who, int points) {
    who.lovePt = points;
    // Keeps the highest value ever set, so lowering LOVE later does not lower it.
    who.maxLovePt = std::max(who.maxLovePt, points);
    touch(who);
}

void Player::setRuvo(Character& who, int points) {
    who.ruvoPt = points;
    // The lowest value ever set, as RUVO has its limit at the lower end.
    who.minRuvoPt = std::min(who.minRuvoPt, points);
    touch(who);
}

// 0 would mean that there is no limit, so the last second never passes.
int Player::secondsLeft(int64_t end) const { return end == 0 ? 0 : static_cast<int>(std::max<int64_t>(end - now, 1)); }

std::vector<Mission> Player::missions() const {
    // A copy, so the seconds never reach the account, where begin() would take them for a clock
    // still to be started. An end at 1060 read at 1000 gives 60, and read at 2000 gives 1.
    std::vector<Mission> missions = account.missionList;
    for (Mission& mission : missions) mission.timeLeft = secondsLeft(mission.endDt);
    return missions;
}

std::vector<Balloon> Player::balloons() const {
    std::vector<Balloon> balloons = account.balloonList;
    for (Balloon& balloon : balloons) balloon.timeLeft = secondsLeft(balloon.endDt);
    return balloons;
}

std::vector<Present> Player::presents() const {
    std::vector<Present> presents = account.receiveItemList;
    // Only the copy loses them; the account keeps them until send() clears them away.
    std::erase_if(presents, [this](const Present& present) { return present.limitDt <= now; });
    return presents;
}

void Player::tellGains(Reply& reply) const {
    if (!gains.tenantList.empty()) reply.add("tenantList", gains.tenantList);
    // The client gets the whole table of slots here, whereas tenants, cards and stills come as the
    // new ones only.
    if (gains.slots > 0) reply.add("setTenantList", account.setTenantList);
    if (!gains.cardList.empty()) reply.add("cardList", gains.cardList);
    if (!gains.stillList.empty()) reply.add("stillList", gains.stillList);
    if (!gains.decoIds.empty()) reply.add("decoList", touched(account.decoList, &Deco::decoId, gains.decoIds));
    // One list of ids serves both item tables, so both are sent, and either may be empty.
    if (!gains.itemIds.empty()) {
        reply.add("itemList", touched(account.itemList, &Item::itemId, gains.itemIds));
        reply.add("keyItemList", touched(account.keyItemList, &Item::itemId, gains.itemIds));
    }
    // The client takes one character as a change and several as the whole table.
    const std::vector<Character> changed = touched(account.conquestList, &Character::charaId, gains.charaIds);
    // Two changes to one character are one row in changed, so they still go out as a single
    // change.
    if (!changed.empty()) reply.add("conquestList", changed.size() == 1 ? changed : account.conquestList);
}

} // namespace server
