/*
 * Runs the pages that list a shop's offers. The shared init stores the master and the offers and
 * then builds the list through createOfferList, which the derived pages override to choose their
 * kind of list. A purchase event rebuilds the list, except on the charin page, which turns that
 * listener off, owns its data and removes itself on closing.
 */
#include "shop/items/shop_item_layer.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "manager/stage.h"
#include "net/purchase_numbers.h"
#include "resource/event_names.h"
#include "shop/items/shop_item_list.h"
#include "shop/items/shop_special_list.h"

bool ShopItemLayer::init(SHOP_SCENE_TYPE kind, const RecordMap<ItemInfo>* items, const Shop::Offers* offers) {
    if (!ShopBaseLayer::init(kind)) return false;
    // Both pointers must be set before showList, because createOfferList passes them to the new
    // list.
    itemMaster_ = items;
    offers_ = offers;
    addPanelButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    showList();
    initEventCall();
    return true;
}

BaseListView* ShopItemLayer::createListView(bool) {
    BaseListView* list = createOfferList();
    list->setPosition(20, 140);
    return list;
}

BaseListView* ShopItemLayer::createOfferList() { return ShopItemListView::create(itemMaster_, offers_); }

// The listener goes with the page.
void ShopItemLayer::initEventCall() {
    const auto onPurchase = [this] { refresh(); };
    // This removes the listeners by the event's name, whoever added them, so one purchase doesn't
    // refresh through an older listener as well.
    getEventDispatcher()->removeCustomEventListeners(Events::kShopPurchaseItem.text);
    Stage::listen(Events::kShopPurchaseItem, onPurchase, 1, this);
}

void ShopItemLayer::onCloseBtnClicked() {
    leaveWithList([] { Stage::dispatch(Events::kShopShowTop); });
}

// ---- special offers -------------------------------------------------------------------------------------------------

BaseListView* ShopSpecialLayer::createOfferList() { return ShopSpecialListView::create(itemMaster_, offers_); }

void ShopSpecialLayer::scrollToEpilogue() {
    // The cast relies on createOfferList above, which makes a ShopSpecialListView for this page.
    scrollListTo(static_cast<ShopSpecialListView*>(list_.get())->getEpilogueScrollPosY());
}

// ---- charin ---------------------------------------------------------------------------------------------------------

CharinShopLayer::~CharinShopLayer() {
    PurchaseNumbers::pageWasLeft(); // who buys the same after this means it
    Stage::dispatch(Events::kCloseCharinShop);
}

bool CharinShopLayer::init(std::function<void()> callback) {
    static constexpr int kShadeZ = -100;
    // Filled before the base init, which builds the list from these two members.
    SQLHandler::getItemMaster(&ownItems_);
    SQLHandler::getShopItemMaster(Shop::kCharinShop, &packs_);
    if (!ShopItemLayer::init(&ownItems_, &packs_)) return false;
    callback_ = std::move(callback);
    addChild(ShadeLayer::create(70, true), kShadeZ);
    return true;
}

BaseListView* CharinShopLayer::createOfferList() { return CharinShopListView::create(itemMaster_, offers_); }

void CharinShopLayer::onCloseBtnClicked() {
    static constexpr float kCloseTime = 0.6f;
    const auto gone = [this] {
        // The page may be destroyed by this call, so nothing after it in the lambda uses a member.
        removeFromParent();
        Stage::dispatch(Events::kTouchEnable);
    };
    leaveWithList(gone, kCloseTime);
}
