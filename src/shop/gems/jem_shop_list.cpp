/*
 * Loads the gem products once in the list's init and shows one row for each. A row draws its
 * product and hands a press, together with the product and buyEnabled_, to the shop layer, which
 * decides what follows. checkBuyEnable runs when a row is made and again in refresh, which
 * switches the existing rows over instead of building new ones.
 */
#include "shop/gems/jem_shop_list.h"

#include "data/sql_handler.h"
#include "manager/item_manager.h"
#include "shop/gems/jem_shop_layer.h"
#include "ui/placing.h"

using namespace Shop;

namespace {
constexpr const char* kBuyButton = "b_kau_set";
constexpr const char* kOverLimitButton = "b_kau_set2";
} // namespace

// ---- a row ----------------------------------------------------------------------------------------------------------

bool JemShopListIcon::init(JemShopLayer* shop, AppProductInfo* product, int row, bool buyEnabled, BaseListView* list) {
    if (!ListRow::init("image/ui/JemShop/ShopItemList.xml", list)) return false;
    mainNode_ = actor_->getNode("puw_shop_list");
    shop_ = shop;
    product_ = product;
    placeFrame(this, formatText("jem_%d.png", row), Vec2(138, 784), Anchor::kMiddle, 0.5f);
    addName();
    addPrice();
    // Both looks of the button get the same action, so a press over the limit reaches the shop
    // too, with buyEnabled_ false.
    for (const char* button : {kBuyButton, kOverLimitButton}) {
        addRowButton(button, BUTTON_DECIDE, [this] { onBuyClicked(); });
    }
    setBuyButtonEnableView(buyEnabled);
    mainNode_->setVisible("panel_l_white", false);
    placeFrame(this, "dot_green1.png", Vec2(320, 708), Anchor::kBottom);
    return true;
}

void JemShopListIcon::addName() {
    const Label* name =
        placeTaggedLabel(this, product_->getItemName(), 20, kTextColor, Anchor::kBottomLeft, Vec2(193, 773));
    const int bonus = getDealsAddCnt(product_);
    if (bonus <= 0) return;
    // The name is anchored at its bottom left, so its position plus its width is where the bonus
    // text begins.
    placeTaggedLabel(this, formatText("(%d個分お得)", bonus), 16, kTextColor, Anchor::kBottomLeft,
                     name->getPosition() + Vec2(name->getContentSize().width, 4));
}

void JemShopListIcon::addPrice() {
    mainNode_->setVisible("panel_charin2", false);
    mainNode_->setVisible("panel_jem2", false);
    placeTaggedLabel(this, std::to_string(product_->getPrice()), 22, kTextColor, Anchor::kBottomLeft, Vec2(318, 718))
        ->setColor(Color3B(255, 0, 0));
}

void JemShopListIcon::onBuyClicked() { shop_->onShopItemBuyClicked(product_, buyEnabled_); }

void JemShopListIcon::setBuyButtonEnableView(bool enabled) {
    buyEnabled_ = enabled;
    mainNode_->setVisible(kBuyButton, enabled);
    mainNode_->setVisible(kOverLimitButton, !enabled);
}

// ---- the list -------------------------------------------------------------------------------------------------------

bool JemShopListView::init(JemShopLayer* shop) {
    shop_ = shop;
    // Loaded before the base init, so getListItemCnt has the real count from then on.
    SQLHandler::getAppProductMasterDispSortOS(&products_);
    scrollBarX_ = 570;
    return BaseListView::init(750, 160);
}

bool JemShopListView::checkBuyEnable(AppProductInfo* product) {
    static constexpr int kGemItem = 1;
    const auto* wallet = ItemManager::getInstance();
    const ItemInfo* gem = wallet->getItemInfo(kGemItem);
    // The limit itself is out of reach: with a limit of 1000 and 900 gems held, 80 plus a bonus of
    // 19 makes 999 and passes, while a bonus of 20 makes 1000 and fails. Without a gem record
    // nothing can be bought.
    return gem && wallet->getAllJem() + product->getNum() + product->getAddedNum() < gem->getPossLimit();
}

void JemShopListView::createListItems() {
    int row = 0;
    for (const auto& product : products_) {
        addRowBelow(createJemShopIcon(product, ++row, checkBuyEnable(product)), Vec2(-10, -131));
    }
}

JemShopListIcon* JemShopListView::createJemShopIcon(AppProductInfo* product, int row, bool buyEnabled) {
    auto* icon = JemShopListIcon::create(shop_, product, row, buyEnabled, this);
    // Only rows that were made are kept, so refresh needs no null check.
    if (icon) icons_.emplace_back(icon);
    return icon;
}

void JemShopListView::refresh() {
    for (const auto& icon : icons_) icon->setBuyButtonEnableView(checkBuyEnable(icon->getAppProductInfo()));
}
