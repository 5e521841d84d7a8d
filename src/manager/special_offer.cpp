/*
 * Tells how a special offer stands for the player, from its sale condition and what is owned, with
 * the first check that settles it returning.
 */
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "ui/enviroment_utils.h"

EnviromentUtils::OFFER_STATE EnviromentUtils::checkSpecialShopShowItem(ShopItemInfo* shopItem,
                                                                       const RecordMap<ItemInfo>& items) {
    if (!shopItem) return OFFER_UNKNOWN;
    if (!ConditionManager::getInstance()->checkSaleCondition(shopItem)) return OFFER_NOT_ON_SALE;
    const auto* owned = ItemManager::getInstance();
    const int itemId = shopItem->getItemId(), type = shopItem->getItemType();
    // Cards are settled before the lookup, so a card needs no record in `items`.
    if (type == rules::kCard) return owned->haveCard(itemId) ? OFFER_OWNED : OFFER_OPEN;
    const ItemInfo* item = findRecord(items, itemId);
    if (!item) return OFFER_UNKNOWN;
    // Asks about the count after buying: 3 owned and a pack of 2 ask about 5.
    if (item->checkPossLimit(owned->getItemCount(itemId) + shopItem->getNum())) return OFFER_OPEN;
    return type == rules::kTenant || type == rules::kDeco ? OFFER_OWNED : OFFER_TOO_MANY;
}
