#include "shop/gacha/gacha_prize_details.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/goods/goods_description.h"
#include "manager/stage.h"
#include "resource/event_names.h"

bool ShopGachaBaseDetail::init(SHOP_SCENE_TYPE kind, BUTTON_TYPE closeType,
                               const std::function<void(NodeHandle)>& describe) {
    if (!ShopUILayer::init(kind)) return false;
    addChild(ShadeLayer::create(40, true), -1);
    fillPanels(describe);
    addPanelButton("b_tojiru_l_set", closeType, [this] { onCloceBtnClicked(); });
    return true;
}

void ShopGachaBaseDetail::onCloceBtnClicked() {
    Stage::dispatch(Events::kTouchEnable);
    runAction(RemoveSelf::create());
}

// For an id that it doesn't have, the database gives an empty record.

bool SGCaravanTenantDetail::init(int tenantId) {
    CaravanTenantInfo* tenant = SQLHandler::getTenantInfo(tenantId);
    if (tenant->getId() != tenantId) return false;
    return ShopGachaBaseDetail::init(SHOP_GACHA_TENANT_DIALOG, BUTTON_CANCEL, [tenant](NodeHandle panel) {
        GoodsDescription::showTenant(panel, tenant, GoodsDescription::kPrize);
    });
}

bool SGCaravanDecoDetail::init(int decoId) {
    CaravanDecoInfo* deco = SQLHandler::getDecoInfo(decoId);
    if (deco->getId() != decoId) return false;
    return ShopGachaBaseDetail::init(SHOP_GACHA_DECO_DIALOG, BUTTON_CLOSE, [deco](NodeHandle panel) {
        GoodsDescription::showDeco(panel, deco, GoodsDescription::kPrize);
    });
}

bool SGItemDetail::init(int itemId) {
    ItemInfo* item = SQLHandler::getItemInfo(itemId);
    if (item->getItemId() != itemId) return false;
    return ShopGachaBaseDetail::init(SHOP_GACHA_ITEM_DIALOG, BUTTON_CANCEL,
                                     [item](NodeHandle panel) { GoodsDescription::showItem(panel, item); });
}
