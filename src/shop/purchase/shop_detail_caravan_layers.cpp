/*
 * Shows and buys the caravan's goods: decorations, tenants and extensions. Each dialog stores its
 * record and hands a describing function and a buy action to the shared init(), which adds the
 * buttons, the price and the lock. The buy action enters ShopPurchaseLayer::purchase(), which
 * calls back into canPurchase(), getBuyString() and announcePurchase() of the dialog. Records must
 * be stored before the shared init() runs, because the describing function reads them while the
 * panels are filled.
 */
#include "shop/purchase/shop_detail_caravan_layers.h"

#include "data/sql_handler.h"
#include "game_ui/goods/goods_description.h"
#include "game_ui/goods/reward_look.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "ui/placing.h"

using namespace Shop;

namespace {
// Fits a picture into 200 by 200.
float getCaravanScale(const Sprite* picture) { return RewardLook::getFittingScale(picture, Size(200, 200)); }
} // namespace

bool ShopDetailCaravanLayer::init(Dialog dialog, ShopItemInfo* offer, const std::function<void(NodeHandle)>& describe,
                                  std::function<void()> onBuy) {
    static constexpr const char* kBuyButton = "b_kau_set";
    if (!ShopPurchaseLayer::init(SHOP_CARAVAN_BUY, dialog, offer)) return false;
    addButtons("b_cancel_m_set", kBuyButton, std::move(onBuy));
    const Price price = priceOf(offer);
    // describe and price are captured by reference, so this relies on fillPanels() calling back
    // before init() returns.
    fillPanels([&](NodeHandle panel) {
        describe(panel);
        showPriceMark(panel, price);
        placeTaggedLabel(panel->getCCNode("puw_l"), grouped(price.amount), 34, kPink, Anchor::kBottomLeft,
                         Vec2(220, 136));
        // The lock is only a mark on the button, which still reacts. For a decoration or tenant
        // the press then brings up the unmet conditions.
        if (isLocked()) placeFrame(panel->getCCNode(kBuyButton), "icon_rock.png", Vec2(20, 40));
    });
    return true;
}

// ---- decoration -----------------------------------------------------------------------------------------------------

bool ShopDetailCaravanDecoLayer::init(ShopItemInfo* offer, CaravanDecoInfo* deco) {
    // Stored first, as setDecoInfo() reads it during the shared init(). A null record is caught in
    // the return below, before either lambda can run.
    deco_ = deco;
    const auto describe = [this](NodeHandle panel) { setDecoInfo(panel); };
    const auto onBuy = [this] { onPurchaseDecoBtnClicked(); };
    return deco && ShopDetailCaravanLayer::init(kDecoOrTenant, offer, describe, onBuy);
}

void ShopDetailCaravanDecoLayer::setDecoInfo(NodeHandle panel) const {
    GoodsDescription::showDeco(panel, deco_, GoodsDescription::kPurchase);
}

int ShopDetailCaravanDecoLayer::canPurchase(std::string* message) const {
    return ItemManager::getInstance()->canPurchase(deco_.get(), offer_, message);
}

// The count already includes the purchase, so the old one is worked out backwards: with 5 owned
// after an offer of 2, the text reads 3 → 5. Another item type gives an empty text.
std::string ShopDetailCaravanDecoLayer::getBuyString() const {
    if (offer_->getItemType() != rules::kDeco) return "";
    const int owned = ItemManager::getInstance()->getDecoCount(deco_->getId());
    return formatText("デコ「%s」%d → <color=F73170>%d</color>個", deco_->getName().c_str(), owned - offer_->getNum(),
                      owned);
}

// Replaces the base's event and doesn't send it as well; the shop id isn't passed on.
void ShopDetailCaravanDecoLayer::announcePurchase() { Stage::dispatch(Events::kShopPurchaseDeco); }

// ---- tenant ---------------------------------------------------------------------------------------------------------

bool ShopDetailCaravanTenantLayer::init(ShopItemInfo* offer, CaravanTenantInfo* tenant) {
    tenant_ = tenant;
    // Has to precede initMaster(), which reads the tenant's id.
    if (!tenant) return false;
    initMaster();
    const auto describe = [this](NodeHandle panel) { setTenantInfo(panel); };
    return ShopDetailCaravanLayer::init(kDecoOrTenant, offer, describe, [this] { onPurchaseTenantBtnClicked(); });
}

// Loaded once and before the panels are filled, since setTenantInfo() passes visitors_ on for each
// of them.
void ShopDetailCaravanTenantLayer::initMaster() { SQLHandler::getThemeVisitorInfo(&visitors_, tenant_->getId()); }

void ShopDetailCaravanTenantLayer::setTenantInfo(NodeHandle panel) const {
    GoodsDescription::showTenant(panel, tenant_, visitors_, GoodsDescription::kPurchase);
}

int ShopDetailCaravanTenantLayer::canPurchase(std::string* message) const {
    return ItemManager::getInstance()->canPurchase(tenant_.get(), offer_, message);
}

std::string ShopDetailCaravanTenantLayer::getBuyString() const {
    return offer_->getItemType() == rules::kTenant ? formatText("テナント「%s」", tenant_->getName().c_str()) : "";
}

void ShopDetailCaravanTenantLayer::announcePurchase() { Stage::dispatch(Events::kShopPurchaseTenant); }

// ---- extension ------------------------------------------------------------------------------------------------------

bool ShopDetailCaravanExtendLayer::init(ShopItemInfo* offer, CaravanExtendInfo* step) {
    step_ = step;
    if (!step) return false;
    // setExtendInfo() needs no record, so it is passed without a lambda; step_ serves the checks
    // alone.
    return ShopDetailCaravanLayer::init(kExtension, offer, setExtendInfo, [this] { onPurchaseExtendBtnClicked(); });
}

void ShopDetailCaravanExtendLayer::setExtendInfo(NodeHandle panel) {
    // The panel is shared with the other caravan goods, and an extension has nothing to put in
    // these parts.
    for (const char* unused : {"panel_shop_detail", "txt_cvn_kouka", "dot_violet1_1", "txt_cvn_visitor"}) {
        panel->setVisible(unused, false);
    }
    Node* window = panel->getCCNode("puw_l");
    Sprite* picture = placeFrame(window, "parts_zouchiku.png", Vec2(300, 536), Anchor::kBottom);
    // Without a picture the dialog still opens, with the texts alone.
    if (picture) picture->setScale(getCaravanScale(picture));
    placeTaggedLabel(panel->getCCNode("panel_detail"), "キャラバン増築", 20, kWhite, Anchor::kBottom, Vec2(250, -5));
    Label* caption = placeTaggedLabel(window, "キャラバンに設置できる\nテナント数を増やします。", 24, kTextColor,
                                      Anchor::kTopLeft, Vec2(40, 476));
    caption->setLineHeight(32);
    // The height of 96 holds three lines of 32: the two of the text and one more should a line
    // wrap at 500.
    caption->setDimensions(500, 96);
}

int ShopDetailCaravanExtendLayer::canPurchase(std::string* message) const {
    return ItemManager::getInstance()->canPurchase(step_.get(), offer_, message);
}

// Reached only after canPurchase() has agreed; it shows its own dialog when slots are still free.
bool ShopDetailCaravanExtendLayer::checkOwnConditions() { return checkSlotsFilled(step_); }

std::string ShopDetailCaravanExtendLayer::getBuyString() const {
    if (offer_->getItemType() != rules::kCaravanExtension) return "";
    const int slots = CaravanManager::getInstance()->getTenantCapacity();
    // The capacity is the one after the purchase: 6 slots after an offer of 1 read 5→6.
    return formatText("テナントを増築 %d→<color=F73170>%d</color>", slots - offer_->getNum(), slots);
}

// The same event as for a tenant, so its listeners follow both kinds of purchase.
void ShopDetailCaravanExtendLayer::announcePurchase() { Stage::dispatch(Events::kShopPurchaseTenant); }
