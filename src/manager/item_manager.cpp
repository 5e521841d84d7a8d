/*
 * Keeps the player's possessions in memory beside the master data for items, effects and cards,
 * and answers what is owned, what it is called and whether an offer may be bought. Money is the
 * exception: it is read from and written to UserData at each call. initData() loads everything,
 * reloadPossessions() only the owned part, and updataItem() takes over what a server reply says.
 * Purchase checks gather price, balance and limit here and leave the verdict to the rules. Changes
 * to item counts all pass through changeItemCount() and stay in memory, except where
 * updateItemData() is called to store them.
 */
#include "manager/item_manager.h"

#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/purchase_numbers.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "rules/efficacy.h"
#include "rules/wallet.h"

#include <algorithm>
#include <limits>

namespace {

constexpr int kMapShop = 6;
constexpr int kDirectShop = 5;

void refreshBars() { Stage::dispatch(Events::kCommonMenuRefresh); }

rules::Price priceOf(const ShopItemInfo* shopItem) { return {shopItem->getCharinPrice(), shopItem->getJemPrice()}; }

// The message may be null, and is written only on a refusal, so a caller's string keeps its old
// text when the purchase is possible. The level matters to caravan extensions alone.
int answer(rules::PurchaseCheck check, std::string* message, int neededLevel = 0) {
    if (check != rules::kCanPurchase && message) *message = rules::purchaseMessage(check, neededLevel);
    return check;
}

} // namespace

void ItemManager::initData(bool reload, sqlite3* db) {
    if (reload) releaseData();
    setInitializeFlg(true);
    reloadPossessions(db);
    SQLHandler::getItemMaster(&itemMaster_, db);
    SQLHandler::getItemEfficacyMaster(&efficacies_, db);
    SQLHandler::getCardMaster(&cardMaster_, db);
    // emplace() doesn't overwrite: when several cards tell one story, the first one met keeps it.
    // Without a release beforehand, entries from an earlier load win too.
    for (const auto& [cardId, card] : cardMaster_) cardIds_.emplace(card->getStoryId(), cardId);
}

// Leaves the master data alone, so it can run after a login without loading everything again.
void ItemManager::reloadPossessions(sqlite3* db) {
    SQLHandler::getItemData(&items_, db);
    SQLHandler::getCardData(&cards_, db);
    SQLHandler::getTenantData(&tenantIds_, db);
    SQLHandler::getDecoData(&decos_, db);
    SQLHandler::getStillData(&stills_, db);
}

void ItemManager::releaseData() {
    items_.clear();
    cards_.clear();
    itemMaster_.clear();
    efficacies_.clear();
    cardMaster_.clear();
    cardIds_.clear();
    tenantIds_.clear();
    decos_.clear();
    stills_.clear();
    setInitializeFlg(false);
}

// ---- wallet -------------------------------------------------------------------------------------

int ItemManager::getCharin() const {
    const auto* user = UserData::getInstance();
    return user->getCoinFree() + user->getCoinCharge();
}

int ItemManager::getAllJem() const { return getJem(false) + getJem(true); }

int ItemManager::getJem(bool paid) const {
    const auto* user = UserData::getInstance();
    return paid ? user->getDiaCharge() : user->getDiaFree();
}

// The limit is itself an entry in the item master; without it there is no cap but the range of
// int. Both kinds of charin go to the rule, but only the free part is written back, so the paid
// part can't change here.
void ItemManager::addCharin(int count) {
    auto* user = UserData::getInstance();
    const ItemInfo* limit = getItemInfo(rules::kCharinLimitItem);
    rules::Money charin{user->getCoinFree(), user->getCoinCharge()};
    rules::addFree(charin, count, limit ? limit->getPossLimit() : std::numeric_limits<int>::max());
    user->setCoinFree(charin.free);
}

void ItemManager::subCharin(int count) {
    auto* user = UserData::getInstance();
    user->setCoinFree(user->getCoinFree() - count);
}

void ItemManager::addJem(int count, bool paid) {
    auto* user = UserData::getInstance();
    if (paid) user->setDiaCharge(user->getDiaCharge() + count);
    else user->setDiaFree(user->getDiaFree() + count);
}

// Both parts are written back, because the sum may use up the free ones and reach into the paid
// ones.
void ItemManager::subJem(int count) {
    auto* user = UserData::getInstance();
    rules::Money jem{user->getDiaFree(), user->getDiaCharge()};
    rules::spend(jem, count);
    user->setDiaFree(jem.free);
    user->setDiaCharge(jem.paid);
}

// ---- items --------------------------------------------------------------------------------------

ItemInfo* ItemManager::getItemInfo(int itemId) const { return findRecord(itemMaster_, itemId); }
ItemData* ItemManager::getItemData(int itemId) const { return findRecord(items_, itemId); }

int ItemManager::getItemCount(int itemId) const {
    // The master is asked first: an item it doesn't know counts as 0 even if a record of it is
    // held. Items that stand for money have their count in the wallet, not in items_.
    const ItemInfo* item = getItemInfo(itemId);
    if (!item) return 0;
    if (item->getItemType() == rules::kCharin) return getCharin();
    if (item->getItemType() == rules::kGem) return getAllJem();
    const ItemData* owned = getItemData(itemId);
    return owned ? owned->getItemCnt() : 0;
}

// True when no more can be taken in. What the id names depends on the type: a card, a tenant, a
// decoration, a character for pieces, otherwise an item.
bool ItemManager::checkMaxCount(int itemId, int itemType) const {
    switch (itemType) {
    case rules::kCard: return haveCard(itemId);
    case rules::kTenant: return existsTenant(itemId);
    case rules::kDeco: {
        const CaravanDecoInfo* deco = SQLHandler::getDecoInfo(itemId);
        // A decoration without master data has the limit 0, and as 0 >= 0 it counts as full. An
        // unknown item or character, by contrast, counts as not full.
        return getDecoCount(itemId) >= (deco ? deco->getPossLimit() : 0);
    }
    case rules::kPiece: {
        const CharacterData* character = SQLHandler::getCharacterData(itemId);
        return character && character->getPieceCount() == rules::kPiecesForChance;
    }
    default: {
        const ItemInfo* item = getItemInfo(itemId);
        return item && item->checkPossLimitMax(getItemCount(itemId));
    }
    }
}

// Not const, because looking up a card may add it to the card master. Love and RUVO have the same
// caption whatever the id.
std::string ItemManager::getItemName(int itemId, int itemType) {
    switch (itemType) {
    case rules::kCard: return nameOf(getCardInfo(itemId));
    case rules::kTenant: return nameOf(SQLHandler::getTenantInfo(itemId));
    case rules::kDeco: return nameOf(SQLHandler::getDecoInfo(itemId));
    case rules::kLove: return "LOVE度";
    case rules::kRuvo: return "RUVO度";
    case rules::kPiece: return "";
    default: return nameOf(getItemInfo(itemId));
    }
}

const RecordList<ItemEfficacyInfo>* ItemManager::getItemEfficacyInfos(int itemId) const {
    return findGroup(efficacies_, itemId);
}

// When an item has several effects, the last in its group decides: types 2 and 5 in that order
// give 5. An item without effects gives 0.
int ItemManager::getItemEfficacyType(int itemId) const {
    const auto* efficacies = getItemEfficacyInfos(itemId);
    return efficacies && !efficacies->empty() ? efficacies->back()->getEfficacyType() : 0;
}

bool ItemManager::haveChangeParamItem(CHANGE_PARAM param) const {
    // Any parameter other than CHANGE_LOVE is taken to ask for an item that lowers RUVO.
    const int wanted = param == CHANGE_LOVE ? rules::kRaisesLove : rules::kLowersRuvo;
    return std::any_of(items_.begin(), items_.end(), [&](const auto& entry) {
        const ItemInfo* item = getItemInfo(entry.first);
        // A record can remain with a count of 0, so its presence alone doesn't mean the item is in
        // hand.
        return entry.second->getItemCnt() > 0 && item && item->getItemType() == rules::kEffectItem &&
               getItemEfficacyType(entry.first) == wanted;
    });
}

bool ItemManager::existsTenant(int tenantId) const {
    return std::find(tenantIds_.begin(), tenantIds_.end(), tenantId) != tenantIds_.end();
}

int ItemManager::getDecoCount(int decoId) const { return valueOf(decos_, decoId); }

// ---- topic cards and stills ---------------------------------------------------------------------

CardData* ItemManager::getCardData(int cardId) const { return findRecord(cards_, cardId); }

// Asks the database for a card the loaded master lacks and keeps the answer, entering its story in
// cardIds_ as initData() does. A miss isn't remembered, so the same unknown id is looked up again
// each time.
TopicCardInfo* ItemManager::getCardInfo(int cardId) {
    if (TopicCardInfo* known = findRecord(cardMaster_, cardId)) return known;
    TopicCardInfo* card = SQLHandler::getCardInfo(cardId);
    if (!card) return nullptr;
    cardIds_.emplace(card->getStoryId(), cardId);
    return cardMaster_[cardId] = card;
}

// Looks only among the cards loaded so far and never asks the database; 0 stands for no card,
// which haveStoryCard() relies on.
int ItemManager::getCardId(int storyId) const { return valueOf(cardIds_, storyId); }

bool ItemManager::haveStoryCard(int storyId) const {
    const int cardId = getCardId(storyId);
    return cardId != 0 && haveCard(cardId);
}

// One owned card whose story hasn't been read in full is enough. getCardInfo() may add to the card
// master on the way, but not to cards_, so the iteration stays valid.
bool ItemManager::isCollectionReplayIsNew() {
    return std::any_of(cards_.begin(), cards_.end(), [&](const auto& entry) {
        const TopicCardInfo* card = getCardInfo(entry.first);
        return card && !ScenarioManager::getInstance()->checkAlreadyTotalRead(card->getStoryId());
    });
}

// Presence in the map means owned, the value means new. A still already looked at has the value
// false, so ownership must be tested by key.
bool ItemManager::haveStill(int stillId) const { return stills_.contains(stillId); }
bool ItemManager::isStillIsNew(int stillId) const { return valueOf(stills_, stillId); }
bool ItemManager::existsNewStill() const {
    return std::any_of(stills_.begin(), stills_.end(), [](const auto& still) { return still.second; });
}

// Tests digits of the id: the part above the millions must be 1, the thousands and hundreds
// together 09. For 1020901 the divisions give 1 and 10209 % 100 = 9, so it is true; 1021901 gives
// 19 and is false.
bool ItemManager::isEpilogue(int storyId) { return storyId / 1000000 == 1 && storyId / 100 % 100 == 9; }

// ---- shop ---------------------------------------------------------------------------------------

ShopItemInfo* ItemManager::getShopItemInfo(int itemId) const { return SQLHandler::getOffer(kMapShop, itemId); }

ShopItemInfo* ItemManager::getDirectShopItemInfo(int itemType) const {
    for (const auto& [itemId, item] : itemMaster_) {
        // The first item of this type settles it: if its offer isn't on sale the result is null,
        // and later items of the type aren't tried.
        if (item->getItemType() == itemType) return SQLHandler::getOffer(kDirectShop, itemId);
    }
    return nullptr;
}

int ItemManager::checkPrice(ShopItemInfo* shopItem, std::string* message) const {
    return answer(rules::checkPrice(priceOf(shopItem), getCharin(), getAllJem()), message);
}

int ItemManager::canPurchase(ItemInfo* item, ShopItemInfo* shopItem, std::string* message) const {
    // The limit is tested against the count after the purchase: with 8 owned and an offer of 5,
    // the rule gets 13. The item may be null, which passes a limit of 0; the offer may not.
    const int afterwards = getItemCount(shopItem->getItemId()) + shopItem->getNum();
    const int limit = item ? item->getPossLimit() : 0;
    return answer(rules::checkPurchase(priceOf(shopItem), getCharin(), getAllJem(), afterwards, limit), message);
}

int ItemManager::canPurchase(CaravanDecoInfo* deco, ShopItemInfo* shopItem, std::string* message) const {
    // A decoration is bought singly, whatever number the offer states.
    const int afterwards = getDecoCount(deco->getId()) + 1;
    return answer(rules::checkPurchase(priceOf(shopItem), getCharin(), getAllJem(), afterwards, deco->getPossLimit()),
                  message);
}

// For tenants and cards only the price is tested here; whether one is owned already is answered by
// checkMaxCount().
int ItemManager::canPurchase(CaravanTenantInfo*, ShopItemInfo* shopItem, std::string* message) const {
    return checkPrice(shopItem, message);
}

int ItemManager::canPurchase(TopicCardInfo*, ShopItemInfo* shopItem, std::string* message) const {
    return checkPrice(shopItem, message);
}

int ItemManager::canPurchase(CaravanExtendInfo* extension, ShopItemInfo* shopItem, std::string* message) const {
    const auto level = CaravanManager::getInstance()->getCurrentCaravanInfo();
    const int capacity = level ? level->getTenantCapa() : 0;
    const auto check =
        rules::checkExtension(priceOf(shopItem), getCharin(), getAllJem(), extension->getTenantCapa(), capacity);
    int neededLevel = 0;
    // Only this refusal names a level, so the levels are read only now. The loop stops at the one
    // with the capacity asked for: if levels 1, 2 and 3 hold 4, 6 and 8 tenants, an extension to 6
    // needs level 2. Without a match, the last level visited is named.
    if (check == rules::kCaravanLevelTooLow) {
        RecordMap<CaravanInfo> levels;
        SQLHandler::getCaravanMaster(&levels);
        for (const auto& [number, info] : levels) {
            neededLevel = number;
            if (info->getTenantCapa() == extension->getTenantCapa()) break;
        }
    }
    return answer(check, message, neededLevel);
}

// The prizes come from the reply alone, not from the list passed in. Both handlers hold their own
// copy of the callback, as the answer may come after this method has returned. Success brings the
// results and an empty message, failure an empty list and the reason.
void ItemManager::purchaseGacha(GachaInfo* gacha, const RecordList<GachaPrizeInfo>&, GachaCallback callback) {
    WebApi* request = BuyGachaAPI::create(gacha->getGachaId())->keepNumber();
    request->setJsonResponseHandler([callback](json11::Json reply) {
        RecordList<GachaResultData> results;
        // The key must match the reply letter for letter: json11 answers an unknown key with null,
        // whose array is empty, and the draw would report success without any prize.
        for (const json11::Json& won : reply["gachaRsultList"].array_items()) {
            auto* result = GachaResultData::create();
            result->setItemType(won["itemType"].int_value());
            result->setItemId(won["itemId"].int_value());
            result->setItemCnt(won["itemCnt"].int_value());
            result->setOverCnt(won["overCnt"].int_value());
            results.emplace_back(result);
        }
        callback(std::move(results), true, "");
    });
    request->setErrorMsgHandler([callback](long, std::string message, long) { callback({}, false, message); });
    request->send();
}

namespace {
// Builds the request that purchaseGacha() sends, but only to recognise it. It has to be made the
// same way there and here, or the number kept for the draw wouldn't be found.
RefPtr<WebApi> makeDraw(GachaInfo* gacha) { return BuyGachaAPI::create(gacha->getGachaId())->keepNumber(); }
} // namespace

bool ItemManager::isPrizeUnseen(GachaInfo* gacha) const { return makeDraw(gacha)->isRepeat(); }
// Call this once the prize has been shown, not before: dropping the number ends the repetition,
// and the next draw is a new one.
void ItemManager::gachaPrizeShown(GachaInfo* gacha) { PurchaseNumbers::drop(makeDraw(gacha)->makeRequestString()); }

// Takes no price and tests none; it extends the caravan, stores the items and refreshes the bars.
bool ItemManager::purchaseCaravan(ShopItemInfo*, CaravanExtendInfo* extension) {
    CaravanManager::getInstance()->extendCaravan(extension);
    SQLHandler::updateItemData(&items_);
    refreshBars();
    return true;
}

bool ItemManager::purchaseShopItem(ShopItemInfo*, int, int) { return true; }

// Only starts the scene: the card is neither looked up nor used up.
bool ItemManager::useTopicCard(int, int storyId, SCENE_TYPE scene, int value) {
    ScenarioManager::getInstance()->goAdventureScene(storyId, scene, value);
    return true;
}

// ---- changes ------------------------------------------------------------------------------------

void ItemManager::updataItem(const json11::Json& reply) {
    // Tenants and cards are only added, so a reply that leaves one out doesn't take it away.
    // Counts of decorations and items are totals and replace what was held. A missing list reads
    // as empty and changes nothing.
    for (const auto& tenant : reply["tenantList"].array_items()) {
        const int tenantId = tenant["tenantId"].int_value();
        if (!existsTenant(tenantId)) tenantIds_.push_back(tenantId);
    }
    for (const auto& deco : reply["decoList"].array_items())
        decos_[deco["decoId"].int_value()] = deco["decoCnt"].int_value();
    for (const auto& card : reply["cardList"].array_items()) addCard(card["cardId"].int_value());
    for (const char* name : {"itemList", "keyItemList"}) {
        for (const auto& item : reply[name].array_items()) {
            addItemCntOfItemData(item["itemId"].int_value(), item["itemCnt"].int_value());
        }
    }
    updateStillData(reply["stillList"]);
    // Comes last, so that the bars are drawn from the new counts.
    refreshBars();
}

bool ItemManager::addCard(int cardId) {
    if (haveCard(cardId)) return false;
    auto* card = CardData::create();
    card->setCardId(cardId);
    cards_[cardId] = card;
    return true;
}

// The count is the new total, not a difference. The time of getting is renewed only for a gain, so
// using an item leaves it as it was. A first record always counts as a gain, even with a count of
// 0.
void ItemManager::changeItemCount(int itemId, int count, bool gained) {
    ItemData* owned = getItemData(itemId);
    if (!owned && count < 0) return;
    if (!owned) {
        items_[itemId] = owned = ItemData::create();
        owned->setItemId(itemId);
        gained = true;
    }
    owned->setItemCnt(count);
    if (gained) owned->setLatestGetTime(Clock::seconds());
}

void ItemManager::setItemCount(int itemId, int count) { changeItemCount(itemId, count, count >= 1); }

// Here the count is a difference. With 3 owned, adding -1 stores 2 and keeps the time; with none
// owned, the total of -1 makes changeItemCount() return without creating a record.
void ItemManager::addItemCount(int itemId, int count, bool) {
    const ItemData* owned = getItemData(itemId);
    changeItemCount(itemId, (owned ? owned->getItemCnt() : 0) + count, count >= 1);
}

void ItemManager::addItemCount(const RecordMap<ReceiveItemData>& received) {
    for (const auto& [id, item] : received) addItemCount(item->getItemId(), item->getItemCnt(), false);
    // Stored once, after all items have been added.
    SQLHandler::updateItemData(&items_);
}

bool ItemManager::addItemCntOfItemData(int itemId, int count) {
    // An item the master doesn't know is refused. Otherwise the count becomes the total, and as it
    // isn't marked as a gain, only a first record gets a time.
    if (!getItemInfo(itemId)) return false;
    changeItemCount(itemId, count, false);
    return true;
}

bool ItemManager::addItemCntOfDeco(int decoId, int count) {
    decos_[decoId] = count;
    return true;
}

bool ItemManager::addItemCntOfTenant(int tenantId, int count) {
    // One entry per tenant gained, so a count of 2 lists the id twice. max() turns a negative
    // count into no insertion, as insert() takes an unsigned number.
    tenantIds_.insert(tenantIds_.end(), std::max(count, 0), tenantId);
    return true;
}

bool ItemManager::addItemCntOfCard(int cardId, int count) {
    if (!findRecord(cardMaster_, cardId)) return false;
    // With 1 the result tells whether the card is new to the player; -1 answers true and leaves
    // the cards as they are; any other count is false.
    return count == 1 ? addCard(cardId) : count == -1;
}

// True only if the chart manager answers with exactly the count asked for; addItemCntOfRuvo()
// works the same way.
bool ItemManager::addItemCntOfLove(int charaId, int count) {
    return ChartManager::getInstance()->addLovePt(charaId, count, 0) == count;
}

bool ItemManager::addItemCntOfRuvo(int charaId, int count) {
    return ChartManager::getInstance()->addRuvoPt(charaId, count, 0) == count;
}

// What the count means depends on the type: for items and decorations it becomes the total, for
// tenants, love and RUVO it is added. For the last two the id is a character's.
bool ItemManager::addItemCount(int itemId, int itemType, int count) {
    switch (itemType) {
    case rules::kEffectItem:
    case rules::kKeyItem: return addItemCntOfItemData(itemId, count);
    case rules::kCard: return addItemCntOfCard(itemId, count);
    case rules::kTenant: return addItemCntOfTenant(itemId, count);
    case rules::kDeco: return addItemCntOfDeco(itemId, count);
    case rules::kLove: return addItemCntOfLove(itemId, count);
    case rules::kRuvo: return addItemCntOfRuvo(itemId, count);
    // Types within the known range that have no case above give false, those outside it true.
    default: return itemType < rules::kCharin || itemType > rules::kCaravanExtension;
    }
}

void ItemManager::setStillData(const json11::Json& list) {
    // Without this, stills that the list no longer names would stay, since updateStillData() only
    // adds and overwrites.
    stills_.clear();
    updateStillData(list);
}

void ItemManager::setStillData(int stillId, bool isNew) { stills_[stillId] = isNew; }

void ItemManager::updateStillData(const json11::Json& list) {
    for (const auto& still : list.array_items()) stills_[still["stillId"].int_value()] = still["isNew"].int_value() > 0;
}

void ItemManager::resetCardData() { SQLHandler::getCardData(&cards_); }
