/*
 * Shows one of two legal pages from the help host, choosing both the ribbon and the path by the
 * type.
 */
#include "shop/gems/shop_settlement_layer.h"

#include "resource/hosts.h"

bool ShopSettlementLayer::init(SHOP_LAW_TYPE type, float delay) {
    if (!PageLayer::init("image/ui/JemShop/Settlement.xml")) return false;
    initLayer(type, delay);
    return true;
}

void ShopSettlementLayer::initLayer(SHOP_LAW_TYPE type, float delay) {
    setTitleRibbon(type);
    const bool isSettlement = type == SHOP_LAW_SETTLEMENT;
    const char* path = isSettlement ? "/spn/games/zelkora/help/settlement.html" : "/tovaril/help/legal.html";
    showPage(hosts().help + path, delay);
}

void ShopSettlementLayer::setTitleRibbon(SHOP_LAW_TYPE type) {
    // Both ribbons are set outright, so the choice doesn't depend on what the layout shows at
    // first.
    mainNode_->setVisible("title5_kiyaku1", type == SHOP_LAW_SETTLEMENT);
    mainNode_->setVisible("title5_kiyaku2", type == SHOP_LAW_SC_TRANSACTIONS);
}
