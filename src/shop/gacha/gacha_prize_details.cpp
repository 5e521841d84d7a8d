/*
 * Shows a single gacha prize, a tenant, a decoration or an item, in a dialog of its own. Each init
 * loads the record for its id from the database, then has the shared base init lay a shade, fill
 * the panels through describe and add the close button. Closing enables the touches again and
 * fades the dialog out.
 */
#include "shop/gacha/gacha_prize_details.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/goods/goods_description.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "ui/afterimage.h"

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
    Afterimage::fade(this);
}

// For an id that it doesn't have, the database gives an empty record, and none while it has no such table.

bool SGCaravanTenantDetail::init(int tenantId) {
    // Captures only this, so it sees the record that initMaster loads after the lambda is made.
    const auto describe = [this](NodeHandle panel) { initTenant(panel); };
    return initMaster(tenantId) && ShopGachaBaseDetail::init(SHOP_GACHA_TENANT_DIALOG, BUTTON_CANCEL, describe);
}

bool SGCaravanTenantDetail::initMaster(int tenantId) {
    tenant_ = SQLHandler::getTenantInfo(tenantId);
    SQLHandler::getThemeVisitorInfo(&visitors_, tenantId);
    // The pointer test covers the missing table, the comparison the empty record, whose id isn't
    // the one asked for.
    return tenant_ && tenant_->getId() == tenantId;
}

void SGCaravanTenantDetail::initTenant(NodeHandle panel) const {
    GoodsDescription::showTenant(panel, tenant_, visitors_, GoodsDescription::kPrize);
}

bool SGCaravanDecoDetail::init(int decoId) {
    const auto describe = [this](NodeHandle panel) { initDeco(panel); };
    return initMaster(decoId) && ShopGachaBaseDetail::init(SHOP_GACHA_DECO_DIALOG, BUTTON_CLOSE, describe);
}

bool SGCaravanDecoDetail::initMaster(int decoId) {
    deco_ = SQLHandler::getDecoInfo(decoId);
    return deco_ && deco_->getId() == decoId;
}

void SGCaravanDecoDetail::initDeco(NodeHandle panel) const {
    GoodsDescription::showDeco(panel, deco_, GoodsDescription::kPrize);
}

bool SGItemDetail::init(int itemId) {
    const auto describe = [this](NodeHandle panel) { initItem(panel); };
    // The order matters: describe reads item_, so the record is loaded first, and if that fails no
    // part of the dialog is built.
    return initMaster(itemId) && ShopGachaBaseDetail::init(SHOP_GACHA_ITEM_DIALOG, BUTTON_CANCEL, describe);
}

bool SGItemDetail::initMaster(int itemId) {
    item_ = SQLHandler::getItemInfo(itemId);
    return item_ && item_->getItemId() == itemId;
}

void SGItemDetail::initItem(NodeHandle panel) const { GoodsDescription::showItem(panel, item_); }
