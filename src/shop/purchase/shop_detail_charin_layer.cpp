/*
 * Fills and runs the dialogs that sell packs of charin. Both classes share one init(), which
 * stores the item, fills the panels and adds the buttons; the Dialog value it gets decides how the
 * purchase ends. The one over the charin shop adds a shade and its own way to cancel.
 */
#include "shop/purchase/shop_detail_charin_layer.h"

#include "game_ui/goods/reward_look.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "ui/placing.h"

using namespace Shop;

namespace {
float getCharinScale(const Sprite* picture) { return RewardLook::getFittingScale(picture, Size(300, 300)); }
} // namespace

bool ShopDetailCharinLayer::init(Dialog dialog, ShopItemInfo* offer, ItemInfo* item) {
    if (!item || !ShopPurchaseLayer::init(SHOP_CHARIN_BUY, dialog, offer)) return false;
    // Set before fillPanels(), whose callback reads it.
    item_ = item;
    fillPanels([this](NodeHandle panel) { setItemInfoWithCharin(panel); });
    addButtons("b_cancel_set", "b_kau_set", [this] { onPurchaseItemBtnClicked(); });
    return true;
}

void ShopDetailCharinLayer::setItemInfoWithCharin(NodeHandle panel) const {
    Node* window = panel->getCCNode("puw_mm");
    addTitle(panel, formatText("%s %s枚", item_->getName().c_str(), grouped(offer_->getNum()).c_str()));
    Sprite* picture = placeFrame(window, pictureOf(item_, offer_->getNum()), Vec2(297, 180), Anchor::kBottom);
    if (picture) picture->setScale(getCharinScale(picture));
    addSalePeriod(window, offer_, Vec2(550, 430));
    addCaption(window, item_->getCaption(), Vec2(90, 475));

    const Price price = priceOf(offer_.get());
    // The panel has its own gem mark; for a price in charin it is hidden and another mark placed.
    panel->setVisible("parts_jem2", price.inGems);
    if (!price.inGems) addPriceMark(window, "parts_charin.png", Vec2(240, 185));
    addPrice(window, price, Vec2(285, 123));
}

int ShopDetailCharinLayer::canPurchase(std::string* message) const {
    return ItemManager::getInstance()->canPurchase(item_.get(), offer_, message);
}

std::string ShopDetailCharinLayer::getBuyString() const {
    if (offer_->getItemType() != rules::kCharin) return "";
    // Already includes the pack: 1200 after a pack of 200 gives 1000 → 1200.
    const int charin = ItemManager::getInstance()->getCharin();
    return formatText("%s %s → <color=F73170>%s</color>枚", item_->getName().c_str(),
                      grouped(charin - offer_->getNum()).c_str(), grouped(charin).c_str());
}

// ---- over the charin shop -------------------------------------------------------------------------------------------

bool CharinLayerExclusiveDetailLayer::init(ShopItemInfo* offer, ItemInfo* item) {
    if (!ShopDetailCharinLayer::init(kOverCharinShop, offer, item)) return false;
    // Depth -1 puts the shade behind the dialog's other children.
    addChild(ShadeLayer::create(40, true), -1);
    return true;
}

void CharinLayerExclusiveDetailLayer::onCancelBtnClicked() {
    static constexpr float kCancelTime = 0.5f;
    const auto gone = [this] {
        // The removal may free the dialog, so what follows must not use its members.
        removeFromParent();
        Stage::dispatch(Events::kTouchEnable);
    };
    leave(gone, kCancelTime);
}
