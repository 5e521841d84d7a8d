/*
 * Works out beforehand what accepting a present would lead to, without changing anything the
 * player owns. checkGetReceive() chooses by item type: countable things are measured against their
 * limit, while cards and tenants depend on whether the player has one already. What can't be kept
 * is converted to charin where a worth is known, and that amount is then checked against the
 * charin limit.
 */
#include "home/presents/present_check.h"

#include "data/sql_handler.h"
#include "manager/item_manager.h"

#include <optional>

namespace {

int limitOf(int itemId) {
    const ItemInfo* item = ItemManager::getInstance()->getItemInfo(itemId);
    // An item without a record has limit 0, so checkRoom() refuses any positive count of it.
    return item ? item->getPossLimit() : 0;
}

// In charin, for one piece. Nothing for other kinds of things, and for one without a record.
std::optional<int> worthOf(const ReceiveItemData& present) {
    const int id = present.getItemId();
    switch (present.getItemType()) {
    case rules::kCard:
        if (const auto* card = ItemManager::getInstance()->getCardInfo(id)) return card->getExchangedCharin();
        break;
    case rules::kTenant:
        // The record's own id has to match as well, so a record with another id counts as none.
        if (const auto* tenant = SQLHandler::getTenantInfo(id); tenant && tenant->getId() == id) {
            return tenant->getExchangedCharin();
        }
        break;
    case rules::kDeco:
        if (const auto* deco = SQLHandler::getDecoInfo(id); deco && deco->getId() == id) {
            return deco->getExchangedCharin();
        }
        break;
    }
    return std::nullopt;
}

RECEIVE_CHECK checkRoom(const ReceiveItemData& present, int64_t owned) {
    // Reaching the limit exactly is still fine: with a limit of 999, 989 owned plus 10 passes and
    // 990 plus 10 doesn't. The 64-bit owned count keeps the sum from overflowing an int.
    return owned + present.getItemCnt() > limitOf(present.getItemId()) ? RECEIVE_OVER_LIMIT : RECEIVE_OK;
}

RECEIVE_CHECK checkExchange(int64_t charin) {
    // The charin limit is stored as the possession limit of a particular item, so it is looked up
    // like one.
    const bool fits = ItemManager::getInstance()->getCharin() + charin <= limitOf(rules::kCharinLimitItem);
    return fits ? RECEIVE_AS_CHARIN : RECEIVE_CHARIN_OVER_LIMIT;
}

RECEIVE_CHECK checkUnique(const ReceiveItemData& present, bool isOwned) {
    if (!isOwned) return RECEIVE_OK;
    const std::optional<int> worth = worthOf(present);
    return worth ? checkExchange(int64_t{present.getItemCnt()} + *worth) : RECEIVE_OVER_LIMIT;
}

RECEIVE_CHECK checkDeco(const ReceiveItemData& present) {
    const CaravanDecoInfo* deco = SQLHandler::getDecoInfo(present.getItemId());
    const int64_t owned = ItemManager::getInstance()->getDecoCount(present.getItemId());
    // Just the surplus is exchanged. With 95 owned, 10 arriving and a limit of 99, 6 are too many,
    // and at a worth of 20 they need room for 120 charin.
    const int64_t tooMany = owned + present.getItemCnt() - (deco ? deco->getPossLimit() : 0);
    return tooMany <= 0 ? RECEIVE_OK : checkExchange(tooMany * worthOf(present).value_or(0));
}

} // namespace

RECEIVE_CHECK checkGetReceive(const ReceiveItemData& present) {
    const auto* items = ItemManager::getInstance();
    const int id = present.getItemId();
    switch (present.getItemType()) {
    case rules::kCharin: return checkRoom(present, items->getCharin());
    case rules::kGem: return checkRoom(present, items->getAllJem());
    case rules::kEffectItem:
    case rules::kKeyItem: return checkRoom(present, items->getItemCount(id));
    case rules::kCard: return checkUnique(present, items->haveCard(id));
    case rules::kTenant: return checkUnique(present, items->existsTenant(id));
    case rules::kDeco: return checkDeco(present);
    default: return RECEIVE_OVER_LIMIT;
    }
}

// True for a recorded worth of exactly 0. An empty optional doesn't equal 0, so missing records
// and other kinds of items give false.
bool checkIllegalMasterData(const ReceiveItemData& present) { return worthOf(present) == 0; }
