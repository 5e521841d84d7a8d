/*
 * Shows and buys items and cards, the latter either in the item shop or in the special shop. Each
 * init() rejects a missing record, stores it, fills the panels and adds the buttons, whose press
 * leads to ShopPurchaseLayer::purchase(). The two card dialogs build on ShopDetailCardLayer, which
 * lays the title and price, and then add their picture and caption in a second pass. After a
 * purchase they name the card in an event before the thanks appear, and the special shop sends a
 * further event for its lists.
 */
#include "shop/purchase/shop_detail_item_layers.h"

#include "engine/engine.h"
#include "game_ui/banners/banner_choice.h"
#include "game_ui/goods/reward_look.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "ui/placing.h"

using namespace Shop;

namespace {
// Shared by items and cards, so moving it shifts the price in all of these dialogs.
const Vec2 kPricePlace{285, 133};

// Fits a picture into 200 by 200, whatever its own size.
float getItemScale(const Sprite* picture) { return RewardLook::getFittingScale(picture, Size(200, 200)); }
float getCardScale(const Sprite* picture) { return getItemScale(picture); }
} // namespace

// ---- item -----------------------------------------------------------------------------------------------------------

bool ShopDetailItemLayer::init(ShopItemInfo* offer, ItemInfo* item) {
    // The record is tested before the base is set up, as the panels read it without a test.
    if (!item || !ShopPurchaseLayer::init(SHOP_ITEM_BUY, kItemOrCard, offer)) return false;
    item_ = item;
    fillPanels([this](NodeHandle panel) { setItemInfo(panel); });
    addButtons("b_shimau_set", "b_change_set", [this] { onPurchaseItemBtnClicked(); });
    return true;
}

void ShopDetailItemLayer::setItemInfo(NodeHandle panel) const {
    Node* window = panel->getCCNode("puw_l");
    addTitle(panel, getTitle());
    Sprite* picture = placeFrame(window, item_->getIconImgFile(), Vec2(297, 640));
    if (picture) picture->setScale(getItemScale(picture));
    addSalePeriod(window, offer_, Vec2(530, 770));
    addCaption(window, item_->getCaption(), Vec2(70, 475));

    // Null when there is no entry for the item, which is shown as 0 owned.
    const ItemData* owned = ItemManager::getInstance()->getItemData(item_->getItemId());
    placeTaggedLabel(panel->getCCNode("panel_shop_detail"), formatText("所持数：%2d", owned ? owned->getItemCnt() : 0),
                     22, kTextColor, Anchor::kBottom, Vec2(78, -12));
    const std::string limit = formatText("最大所持数 : %d", item_->getPossLimit());
    raiseText(placeTaggedLabel(window, limit, 22, kTextColor, Anchor::kBottomRight, Vec2(540, 465)));

    const Price price = priceOf(offer_.get());
    // A price in gems uses the mark that is part of the panel; one in charin hides it and places
    // its own.
    panel->setVisible("parts_jem2", price.inGems);
    if (!price.inGems) addPriceMark(window, "parts_charin.png", Vec2(150, 191));
    addPrice(window, price, kPricePlace);
}

std::string ShopDetailItemLayer::getTitle() const {
    // Of an item that can be owned once at most, a number would say nothing, so the name stands
    // alone. With a limit of 99 and an offer of 5, the title is the name, 5 and the unit.
    if (item_->getPossLimit() <= 1) return item_->getName();
    return formatText("%s %d%s", item_->getName().c_str(), offer_->getNum(), unitOf(offer_->getItemType()));
}

int ShopDetailItemLayer::canPurchase(std::string* message) const {
    return ItemManager::getInstance()->canPurchase(item_.get(), offer_, message);
}

std::string ShopDetailItemLayer::getBuyString() const {
    // A key item is thanked for by name, without a count.
    if (offer_->getItemType() == rules::kKeyItem) return formatText("キーアイテム：%s", item_->getName().c_str());
    if (offer_->getItemType() != rules::kEffectItem) return "";
    // Read after the purchase, so the earlier count is found by subtraction: 7 owned after an
    // offer of 5 reads 2 → 7. Types other than these two give an empty text.
    const int owned = ItemManager::getInstance()->getItemCount(item_->getItemId());
    return formatText("%s %d → <color=F73170>%d</color>個", item_->getName().c_str(), owned - offer_->getNum(), owned);
}

// ---- cards ----------------------------------------------------------------------------------------------------------

bool ShopDetailCardLayer::init(SHOP_SCENE_TYPE kind, ShopItemInfo* offer, TopicCardInfo* card, const char* gemFrame) {
    if (!card || !ShopPurchaseLayer::init(kind, kItemOrCard, offer)) return false;
    card_ = card;
    // The panel's own gem mark goes too, because the mark is placed below from gemFrame; left
    // visible, it would show beside it or next to a price in charin.
    for (const char* unused : {"parts_jem2", "panel_shop_detail", "txt_cvn_kouka", "dot_violet1_1"}) {
        setVisibleInPanels(unused, false);
    }
    const Price price = priceOf(offer);
    // Captures price and gemFrame by reference, so it relies on fillPanels() finishing before
    // init() returns.
    fillPanels([&](NodeHandle panel) {
        Node* window = panel->getCCNode("puw_l");
        addTitle(panel, card->getName());
        addPriceMark(window, price.inGems ? gemFrame : "parts_charin.png", Vec2(240, 191));
        addPrice(window, price, kPricePlace);
    });
    return true;
}

int ShopDetailCardLayer::canPurchase(std::string* message) const {
    return ItemManager::getInstance()->canPurchase(card_.get(), offer_, message);
}

std::string ShopDetailCardLayer::getBuyString() const {
    // Cards are thanked for by name alone, with no count before and after.
    return offer_->getItemType() == rules::kCard ? formatText("ネタカード：%s", card_->getName().c_str()) : "";
}

// ---- a card of the item shop ----------------------------------------------------------------------------------------

bool ShopDetailItemCardLayer::init(ShopItemInfo* offer, TopicCardInfo* card) {
    if (!ShopDetailCardLayer::init(SHOP_ITEM_BUY, offer, card, "parts_jem.png")) return false;
    // A second pass over the same panels, which already hold the title and price; it has to add to
    // them and not lay these again.
    fillPanels([this](NodeHandle panel) { setCardInfo(panel); });
    addButtons("b_shimau_set", "b_change_set", [this] { onPurchaseItemBtnClicked(); });
    return true;
}

void ShopDetailItemCardLayer::setCardInfo(NodeHandle panel) const {
    Node* window = panel->getCCNode("puw_l");
    Sprite* picture = placeFrame(window, card_->getCardIconImgFile(), Vec2(297, 520), Anchor::kBottom);
    if (picture) picture->setScale(getCardScale(picture));
    addCaption(window, card_->getCaption(), Vec2(90, 475));
}

// Sent before the thanks, with the card's id as the event's only value.
void ShopDetailItemCardLayer::showPurchase() { Stage::dispatch(Events::kShopSelectCard, offer_->getItemId()); }

// ---- a card of the special shop -------------------------------------------------------------------------------------

bool ShopDetailSpecialLayer::init(ShopItemInfo* offer, TopicCardInfo* card) {
    if (!ShopDetailCardLayer::init(SHOP_SPECIAL_DETAIL, offer, card, "parts_jem2.png")) return false;
    fillPanels([this](NodeHandle panel) { setCardInfo(panel); });
    addButtons("b_cancel_m_set", "b_kau_set", [this] { onPurchaseItemBtnClicked(); });
    return true;
}

void ShopDetailSpecialLayer::setCardInfo(NodeHandle panel) const {
    Node* window = panel->getCCNode("puw_l");
    // The banner is chosen by the offer and not by the card: shop item 12 uses bnr_detail_12.png.
    const std::string banner = formatText("bnr_detail_%d.png", offer_->getShopItemId());
    placePicture(window, ShopImageSprite::create(banner, false), Vec2(297, 315), Anchor::kBottom);
    // Lines of 28 instead of the usual 36, as the caption starts lower here, at 300 instead of
    // 475.
    addCaption(window, card_->getCaption(), Vec2(20, 300), 28);
}

// The same event as in the item shop, but with named values: besides the card's id it carries the
// special shop's scene type and a subtype of 0.
void ShopDetailSpecialLayer::showPurchase() {
    Value cardId(offer_->getItemId()), backScene(static_cast<int>(SCENE_SHOP_SPECIAL)), value(0);
    EventCustomEx event(Events::kShopSelectCard);
    event.setUserData(&cardId, Events::kItemId);
    event.setUserData(&backScene, Events::kSceneType);
    event.setUserData(&value, Events::kSceneSubType);
    Stage::dispatch(event);
}

void ShopDetailSpecialLayer::announcePurchase() {
    // A card without an end date counts as an epilogue; a card whose sale ends, or an offer of
    // another type, doesn't.
    const bool isEpilogue = offer_->getEndDt().empty() && offer_->getItemType() == rules::kCard;
    // Comes before both events, so that the banner choice is made by the time their listeners run.
    if (isEpilogue) preferNoEpilogueBanner();
    // Here the base's event is kept and the special one follows it, unlike in the caravan dialogs,
    // which replace it.
    ShopPurchaseLayer::announcePurchase();
    Stage::dispatch(Events::kShopPurchaseSpecial);
}
