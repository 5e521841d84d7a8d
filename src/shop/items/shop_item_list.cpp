/*
 * Turns a shop's offers into rows that can start a purchase. The list's init keeps just the offers
 * that checkShowItem gives a row state, and createRow later picks a card row or an item row for
 * each. The row classes work out picture, name and limit, then pass them to the shared base init,
 * which lays out the row and connects its button. A press sends the sold offer with an event, but
 * the charin row opens its dialog directly.
 */
#include "shop/items/shop_item_list.h"

#include "animation/game/flash_effect.h"
#include "app/base_scene.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "shop/purchase/shop_detail_charin_layer.h"
#include "ui/draw_manager.h"
#include "ui/placing.h"
#include "ui/run_after.h"

using namespace Shop;

// ---- rows -----------------------------------------------------------------------------------------------------------

bool ShopItemListBaseIcon::init(Sprite* icon, const std::string& name, bool showAmount, bool overLimit,
                                ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list) {
    static constexpr const char* kBuyButton = "b_kau_set";
    if (!ListRow::init("image/ui/Shop/ShopItemList.xml", list)) return false;
    mainNode_ = actor_->getNode("puw_shop_list");
    offer_ = offer;
    saleOffer_ = saleOffer;
    // Hidden before addPrice runs, since showPricePlate works on the same node and this loop would
    // otherwise undo what it shows.
    for (const char* hidden : {"parts_sale", "parts_new", "b_kau_set2", "panel_jem2", "panel_charin2"}) {
        mainNode_->setVisible(hidden, false);
    }

    Node* panel = mainNode_->getCCNode("panel_l_white");
    placePicture(panel, icon, Vec2(80, 80), Anchor::kMiddle, 0.5f);
    placeTaggedLabel(panel, name, 20, kTextColor, Anchor::kBottomLeft, Vec2(145, 85));
    if (showAmount) addAmount(panel);
    addPrice(panel, overLimit);
    addBadges(panel);

    // A locked button gets no action, so an offer over the limit can't start a purchase from its
    // row.
    if (overLimit) mainNode_->getNode(kBuyButton)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    else addRowButton(kBuyButton, BUTTON_DECIDE, [this] { onPurchaseBtnClicked(); });
    return true;
}

void ShopItemListBaseIcon::addAmount(Node* panel) const {
    Label* amount = DrawManager::getInstance()->createBMLabel(std::to_string(offer_->getNum()), "fonts/dpfont_01.fnt");
    if (!amount || !panel) return;
    amount->setAnchorPoint(Anchor::kBottomRight);
    amount->setPosition(135, 20);
    amount->setScale(0.5f);
    panel->addChild(amount);
}

void ShopItemListBaseIcon::addPrice(Node* panel, bool overLimit) const {
    // The notice takes the place of the price, so the row gets no price plate either.
    if (overLimit) {
        raiseText(placeTaggedLabel(panel, "所持数オーバー", 25, kPink, Anchor::kBottomLeft, Vec2(190, 0)));
        return;
    }
    const Price price = priceOf(offer_.get());
    showPricePlate(mainNode_, price);
    placeTaggedLabel(panel, grouped(price.amount), 24, kPink, Anchor::kBottomRight, Vec2(360, 10));
}

void ShopItemListBaseIcon::addBadges(Node* panel) const {
    static constexpr float kScale = 0.7f; // two of them fit one above the other
    // An empty end date means that the offer has no time limit.
    const bool ends = !offer_->getEndDt().empty();
    if (ends) {
        const std::string end =
            EnviromentUtils::convertTimeStringToTimeLabelStr(offer_->getEndDt(), 2, 5, false, "%d月%d日%d:%d");
        placePicture(panel, FlashEffect::create(kSaleBadge), Vec2(-20, 116), Anchor::kMiddle, kScale);
        placeTaggedLabel(panel, end + "まで", 14, kPink, Anchor::kBottomRight, Vec2(490, 120));
    }
    // The new badge takes the upper place at 116 when it is alone. Under a sale badge it moves
    // down by 40, to 76.
    if (offer_->getIsNew())
        placePicture(panel, FlashEffect::create(kNewBadge), Vec2(-20, ends ? 76 : 116), Anchor::kMiddle, kScale);
}

void ShopItemListBaseIcon::onPurchaseBtnClicked() { select(Events::kShopSelectItem); }

void ShopItemListBaseIcon::select(const Events::Event<ShopItemInfo*>& event) {
    static constexpr float kDelay = 0.2f;
    // The event is captured by value, because the lambda runs 0.2 seconds later, when the caller's
    // reference may no longer hold.
    runAfter(this, kDelay, [this, event] { Stage::dispatch(event, getSoldOffer()); });
}

bool ShopItemListIcon::init(ItemInfo* item, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list) {
    item_ = item;
    // Where there is a sale offer, its amount is the one in the name and the picture.
    const int amount = (saleOffer ? saleOffer : offer)->getNum();
    const std::string name = formatText("%s %d%s", item->getName().c_str(), amount, unitOf(item->getItemType()));
    const int owned = ItemManager::getInstance()->getItemCount(item->getItemId());
    // The limit is tested on the total after the purchase: 95 owned and 10 offered are checked as
    // 105.
    return ShopItemListBaseIcon::init(Sprite::createWithSpriteFrameName(pictureOf(item, amount)), name, false,
                                      !item->checkPossLimit(owned + offer->getNum()), offer, saleOffer, list);
}

bool ShopItemListCardIcon::init(TopicCardInfo* card, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list) {
    card_ = card;
    const std::string name = formatText("ネタカード「%s」", card->getName().c_str());
    // A card has no limit to pass. checkShowItem has already dropped the cards that the player
    // owns.
    return ShopItemListBaseIcon::init(Sprite::createWithSpriteFrameName(card->getCardIconImgFile()), name, false, false,
                                      offer, saleOffer, list);
}

void ShopItemListCardIcon::onPurchaseBtnClicked() { select(Events::kShopSelectItemCard); }

// In the screen itself, whose messages then come to lie over the dialog.
void CharinShopListIcon::onPurchaseBtnClicked() {
    Node* screen = BaseScene::getRunningBaseScene();
    // Without a running BaseScene the dialog goes into the director's scene.
    if (!screen) screen = Director::getInstance()->getRunningScene();
    Node* dialog = CharinLayerExclusiveDetailLayer::create(getSoldOffer(), getItemInfo());
    if (dialog) screen->addChild(dialog, BaseScene::kPopupZ);
    // Sent whether or not a dialog could be made.
    Stage::dispatch(Events::kTouchEnable);
}

// ---- lists ----------------------------------------------------------------------------------------------------------

bool ShopItemListView::init(const RecordMap<ItemInfo>* items, const Offers* offers) {
    itemMaster_ = items;
    // The list filters its own collection, so the caller's offers stay as they are.
    shownOffers_ = firstOffers(*offers);
    // Done before the base init, so getListItemCnt counts only what is left.
    std::erase_if(shownOffers_, [this](const auto& offer) {
        const ShowState state = checkShowItem(offer);
        return state != kItemRow && state != kCardRow;
    });
    scrollBarX_ = 555;
    return BaseListView::init(720, 175);
}

ShopItemListView::ShowState ShopItemListView::checkShowItem(ShopItemInfo* offer) const {
    if (!offer) return kNoOffer;
    // The sale condition comes before the checks by type, so an offer not on sale gets this state
    // whatever it sells.
    if (!ConditionManager::getInstance()->checkSaleCondition(offer)) return kNotOnSale;
    auto* inventory = ItemManager::getInstance();
    const int type = offer->getItemType(), id = offer->getItemId();
    if (type == rules::kLove || type == rules::kRuvo) return kNotListed;
    if (type == rules::kCard) {
        // createRow looks the card up again and uses the result unchecked, so an unknown card must
        // be dropped here.
        if (!inventory->getCardInfo(id)) return kNotListed;
        return inventory->haveCard(id) ? kCardOwned : kCardRow;
    }
    const ItemInfo* item = findRecord(*itemMaster_, id);
    if (!item) return kNotListed;
    // Only tenants and decorations vanish from the list when there would be too many. Other items
    // keep their row, which then shows the notice of addPrice and a locked button.
    if (type != rules::kTenant && type != rules::kDeco) return kItemRow;
    const ItemData* owned = inventory->getItemData(id);
    // No inventory record counts as none owned, so an offer of 2 is tested as 2, and with 3 owned
    // as 5.
    return item->checkPossLimit((owned ? owned->getItemCnt() : 0) + offer->getNum()) ? kItemRow : kTooMany;
}

void ShopItemListView::createListItems() {
    for (const auto& offer : shownOffers_) addRowBelow(createRow(offer), Vec2(-30, -160));
}

ListRow* ShopItemListView::createRow(ShopItemInfo* offer) {
    if (offer->getItemType() == rules::kCard) {
        TopicCardInfo* card = ItemManager::getInstance()->getCardInfo(offer->getItemId());
        return ShopItemListCardIcon::create(card, offer, nullptr, this);
    }
    // The item was found in the master by checkShowItem, and the row's init relies on that when it
    // reads the name.
    return ShopItemListIcon::create(findRecord(*itemMaster_, offer->getItemId()), offer, nullptr, this);
}

ListRow* CharinShopListView::createRow(ShopItemInfo* offer) {
    if (offer->getItemType() == rules::kCard) return nullptr;
    return CharinShopListIcon::create(findRecord(*itemMaster_, offer->getItemId()), offer, nullptr, this);
}
