/*
 * Lists the special offers in two sections, those with an end date above those without. The list's
 * init sorts the offers into limited_ and regular_ before the base init, as the content's height
 * and the rows both come from them. addSection then places a heading and its rows from the top
 * down and records where the page can scroll to. A row shows the button of its section, locks
 * itself when its offer can't be bought, and sends the sold offer with an event when pressed.
 */
#include "shop/items/shop_special_list.h"

#include "animation/game/flash_effect.h"
#include "manager/stage.h"
#include "manager/state_manager.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "resource/setting_keys.h"
#include "rules/item.h"
#include "ui/enviroment_utils.h"
#include "ui/placing.h"

#include <algorithm>

using namespace Shop;

namespace {
// createScrollView adds this height for each heading and addSection moves down by it, so the two
// must agree or the rows won't fit the content.
constexpr int kHeaderHeight = 40;
constexpr const char* kLimitedButton = "b_kau_set";
constexpr const char* kRegularButton = "b_kau_red_set";
} // namespace

// ---- the list -------------------------------------------------------------------------------------------------------

bool ShopSpecialListView::init(const RecordMap<ItemInfo>* items, const Offers* offers) {
    itemMaster_ = items;
    // Needs itemMaster_, which checkShowItem reads for each offer.
    analysisSpecialMaster(*offers);
    Settings::get().setBool(SettingKeys::kSpecialShopWasOpen, true);
    scrollBarX_ = 590;
    return BaseListView::init(720, 170);
}

ShopSpecialListView::CHECK_ITEM_TYPE ShopSpecialListView::checkItemType(ShopItemInfo* offer) {
    if (!offer) return CHECK_ITEM_NONE;
    return offer->getEndDt().empty() ? CHECK_ITEM_REGULAR : CHECK_ITEM_LIMITED;
}

bool ShopSpecialListView::checkShowItem(ShopItemInfo* offer) const {
    const auto state = EnviromentUtils::checkSpecialShopShowItem(offer, *itemMaster_);
    if (state == EnviromentUtils::OFFER_UNKNOWN || state == EnviromentUtils::OFFER_OWNED) return false;
    // An item must be in the master because its row takes the name and picture from there. A card
    // row draws a banner instead and needs no record.
    return offer->getItemType() == rules::kCard || itemMaster_->contains(offer->getItemId());
}

bool ShopSpecialListView::canBuy(ShopItemInfo* offer) const { return canBuySpecial(offer, *itemMaster_); }

void ShopSpecialListView::analysisSpecialMaster(const Offers& offers) {
    for (const auto& offer : firstOffers(offers)) {
        // Within each section the offers keep the order that firstOffers gave them.
        if (checkShowItem(offer)) (checkItemType(offer) == CHECK_ITEM_LIMITED ? limited_ : regular_).push_back(offer);
    }
}

bool ShopSpecialListView::createScrollView() {
    // Each section that isn't empty adds one, because a bool counts as 0 or 1 here.
    const int headers = !limited_.empty() + !regular_.empty();
    // With a margin of 10, 5 items of height 100 and two headings, this is 20 + 500 + 80 = 600.
    const int height = 2 * itemMargin_ + itemCount_ * itemHeight_ + headers * kHeaderHeight;
    return BaseListView::createScrollView(height, viewHeight_ < height);
}

void ShopSpecialListView::createListItems() {
    float top = viewHeight_;
    if (!limited_.empty()) top = addSection("dot_gentei.png", limited_, top - itemMargin_);
    if (regular_.empty()) return;
    // One regular offer that can be bought is enough to change the heading.
    const bool anyOnOffer = std::ranges::any_of(regular_, [this](const auto& offer) { return canBuy(offer); });
    addSection(anyOnOffer ? "dot_episode.png" : "dot_green1.png", regular_, top);
}

// Returns the y below the last row, where the next section begins. From a top of 600 with rows 100
// high, the heading and the first row are placed at 560 and the second row at 460, and the result
// is 360.
float ShopSpecialListView::addSection(const char* header, const RecordList<ShopItemInfo>& offers, float top) {
    float y = top - kHeaderHeight;
    placeFrame(container_, header, Vec2(20, y), Anchor::kBottomLeft);
    for (const auto& offer : offers) {
        const bool isCard = offer->getItemType() == rules::kCard;
        ItemInfo* item = isCard ? nullptr : findRecord(*itemMaster_, offer->getItemId());
        addRowAt(ShopSpecialListIcon::create(offer, nullptr, checkItemType(offer), !canBuy(offer), this, item),
                 Vec2(10, y));
        // A card with an end date doesn't count, so the limited section leaves the scroll position
        // alone.
        const bool isEpilogue = isCard && checkItemType(offer) == CHECK_ITEM_REGULAR;
        if (isEpilogue && canBuy(offer) && epilogueScrollPosY_ == 0) {
            // With viewHeight_ 1000 and a row at 560 this gives 400, the distance from the top to
            // a point 40 above the row.
            epilogueScrollPosY_ = viewHeight_ - y - kHeaderHeight; // with the heading, or a strip of the row above
        }
        y -= itemHeight_;
    }
    return y;
}

// ---- a row ----------------------------------------------------------------------------------------------------------

bool ShopSpecialListIcon::init(ShopItemInfo* offer, ShopItemInfo* saleOffer, Section section, bool locked,
                               ShopSpecialListView* list, ItemInfo* item) {
    if (!ListRow::init("image/ui/Shop/ShopSpecialList.xml", list)) return false;
    // These fields are set first, because the background and button steps below read them.
    item_ = item;
    offer_ = offer;
    saleOffer_ = saleOffer;
    section_ = section;
    if (getSoldOffer()->getItemType() == rules::kCard) initWithCardBG();
    else initWithOtherBG();
    initWithButton();
    // Comes after initWithButton, since locking switches off the menu and changes the look of the
    // buttons.
    if (locked) setLock();
    return true;
}

Node* ShopSpecialListIcon::getMiddle() const { return mainNode_->getCCNode("karalayer"); }

void ShopSpecialListIcon::initWithCardBG() {
    // The picture is found by the shop item id of the regular offer, so id 12 needs
    // bnr_list_12.png.
    const std::string banner = formatText("bnr_list_%d.png", offer_->getShopItemId());
    placePicture(getMiddle(), ShopImageSprite::create(banner, false), Vec2(0, 0));
}

void ShopSpecialListIcon::initWithOtherBG() {
    const ShopItemInfo* offer = getSoldOffer();
    Node* middle = getMiddle();
    placeFrame(middle, item_->getIconImgFile(), Vec2(-200, 10), Anchor::kMiddle, 0.6f);
    const std::string name = item_->getName() + " " + grouped(offer->getNum()) + unitOf(offer->getItemType());
    placeTaggedLabel(middle, name, 20, kTextColor, Anchor::kLeft, Vec2(-100, 10));

    // A charin price other than 0 decides the currency: 300 charin and 5 gems show 300 charin, and
    // the gem price shows only when the charin price is 0.
    const bool inCharin = offer->getCharinPrice() != 0;
    const int price = inCharin ? offer->getCharinPrice() : offer->getJemPrice();
    placeFrame(middle, "price_plate.png", Vec2(84, -42));
    placeFrame(middle, inCharin ? "parts_charin.png" : "parts_jem2.png", Vec2(30, -40), Anchor::kMiddle, 0.25f);
    raiseText(placeTaggedLabel(middle, std::to_string(price), 24, kPink, Anchor::kBottomRight, Vec2(160, -84)));

    if (section_ == ShopSpecialListView::CHECK_ITEM_LIMITED) placeFrame(middle, "parts_gentei.png", Vec2(-60, -50));
    placeFrame(middle, "dot_green1.png", Vec2(0, -75));
    if (offer_->getIsNew()) placePicture(middle, FlashEffect::create(kNewBadge), Vec2(-290, 26));
}

void ShopSpecialListIcon::initWithButton() {
    const bool isLimited = section_ == ShopSpecialListView::CHECK_ITEM_LIMITED;
    // The layout has a button for each section, so the other section's button is hidden.
    mainNode_->setVisible(isLimited ? kRegularButton : kLimitedButton, false);
    addRowButton(isLimited ? kLimitedButton : kRegularButton, BUTTON_DETAIL, [this] { onBuyButtonClicked(); });
}

void ShopSpecialListIcon::setEnabled(bool enabled) {
    ShopRow::setEnabled(enabled);
    // Enabling the row must not bring a locked button back, so the menu is switched off again
    // after the base has run.
    if (lockCover_) menu_->setEnabled(false);
}

void ShopSpecialListIcon::setLock() {
    // A second cover would overwrite the pointer to the first, which setUnLock could then no
    // longer remove.
    if (lockCover_) return;
    lockCover_ = placePicture(getMiddle(), ShopImageSprite::create("bnr_list_lock.png", false), Vec2(0, 0));
    menu_->setEnabled(false);
    showButtonLook(ButtonLook::kLocked);
}

void ShopSpecialListIcon::setUnLock() {
    if (!lockCover_) return;
    // The pointer is cleared before the cover is removed, so the row already counts as unlocked.
    Stage::remove(std::exchange(lockCover_, nullptr));
    // The row may have been disabled while it was locked, so the menu follows the row's own state
    // instead of simply turning on.
    menu_->setEnabled(getEnabled());
    showButtonLook(ButtonLook::kTap);
}

void ShopSpecialListIcon::showButtonLook(const char* look) {
    // Both buttons change, though one is hidden, so the section doesn't matter here.
    for (const char* button : {kLimitedButton, kRegularButton}) {
        mainNode_->getNode(button)->setVisibleLayerOnly(look, true);
    }
}

void ShopSpecialListIcon::onBuyButtonClicked() {
    const bool isCard = getSoldOffer()->getItemType() == rules::kCard;
    // Sent at once, without the delay that the rows of the ordinary shop use. Items share their
    // event with that shop, while cards have one of their own.
    Stage::dispatch(isCard ? Events::kShopSelectSpecialCard : Events::kShopSelectItem, getSoldOffer());
    Stage::dispatch(Events::kTouchEnable);
}
