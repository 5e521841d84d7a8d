/*
 * Sorts a shop item into one of five states by asking the condition manager about the sale and the
 * item manager about what the player holds; the first check that settles it returns.
 */
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "ui/enviroment_utils.h"

// Here, because it asks the managers.
int EnviromentUtils::checkSpecialShopShowItem(ShopItemInfo* shopItem, const RecordMap<ItemInfo>& items) {
    // Callers get a plain int, so the order counts: UNKNOWN is 0, ON_OFFER is 4.
    enum { UNKNOWN, OWNED, NOT_ON_SALE, TOO_MANY, ON_OFFER };
    if (!shopItem) return UNKNOWN;
    if (!ConditionManager::getInstance()->checkSaleCondition(shopItem)) return NOT_ON_SALE;
    auto* inventory = ItemManager::getInstance();
    const int type = shopItem->getItemType();
    if (type == rules::kCard) return inventory->haveCard(shopItem->getItemId()) ? OWNED : ON_OFFER;
    const ItemInfo* item = findRecord(items, shopItem->getItemId());
    if (!item) return UNKNOWN;
    if (item->checkPossLimit(inventory->getItemCount(shopItem->getItemId()) + shopItem->getNum())) return ON_OFFER;
    return type == rules::kTenant || type == rules::kDeco ? OWNED : TOO_MANY;
}
