/*
 * Builds the rows and the lists in which the shop sells the caravan's tenants, extensions and
 * decorations. A layer filters the offers in its init and hands what is left to initWithOffers;
 * createListItems then makes a row of each through the layer's createRow. A row draws its goods
 * and price, shows one of two buy buttons by whether the offer is on sale, and answers a press
 * with an event that carries its offer. The layers keep bare pointers to the master maps, which
 * must outlive them.
 */
#include "shop/caravan/shop_caravan_lists.h"

#include "animation/game/flash_effect.h"
#include "game_ui/caravan_image_sprite.h"
#include "game_ui/goods/reward_look.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "shop/purchase/shop_detail_base_layer.h"
#include "ui/placing.h"

using namespace Shop;

namespace {

constexpr const char* kBuyButton = "b_panel_kau_set";
constexpr const char* kLockedButton = "b_panel_kau_set2";
constexpr float kPanelMargin = 20; // by which the list reaches beyond the panel

// Decides how a row is locked, not whether it is listed: an offer that fails the condition stays
// in the list behind the locked button.
bool isOnSale(ShopItemInfo* offer) { return ConditionManager::getInstance()->checkSaleCondition(offer); }

// The item id of an extension offer is the number of slots it leads to, so with a capacity of 3
// the offer looked for has id 4.
int nextSlot() { return CaravanManager::getInstance()->getCurrentTenantCapa() + 1; }

} // namespace

// ---- rows -----------------------------------------------------------------------------------------------------------

bool ShopCaravanListIcon::init(Sprite* picture, const std::string& name, ShopItemInfo* offer, ShopItemInfo* saleOffer,
                               BaseListView* list) {
    if (!ListRow::init("image/ui/Shop/ShopCaravanList.xml", list)) return false;
    mainNode_ = actor_->getNode("puw_shop_list2");
    // A purchase goes by the sale offer if there is one, while the plate and the main price below
    // stay those of the regular offer.
    soldOffer_ = saleOffer ? saleOffer : offer;

    placePicture(this, picture, Vec2(156, 718), Anchor::kBottom);
    placeTaggedLabel(this, name, 20, kTextColor, Anchor::kBottomLeft, Vec2(268, 778));
    showPricePlate(mainNode_, priceOf(offer));
    placeTaggedLabel(this, grouped(priceOf(offer).amount), 18, kPink, Anchor::kBottomRight, Vec2(418, 728));
    if (saleOffer) addSalePrice(saleOffer);
    if (offer->getIsNew()) placePicture(this, FlashEffect::create(kNewBadge), Vec2(28, 808));

    // Both buttons share one handler, and setLockItem only swaps which of them is visible.
    for (const char* button : {kBuyButton, kLockedButton}) {
        addRowButton(button, BUTTON_SHOP_ROW, [this] { onBuyClicked(); });
    }
    // Subclasses set the real state after this init has returned, since setLockItem needs the
    // mainNode_ taken from the layout above.
    setLockItem(false);
    mainNode_->setVisible("panel_l_white", false);
    placeFrame(this, "dot_green1.png", Vec2(320, 708), Anchor::kBottom);
    return true;
}

void ShopCaravanListIcon::addSalePrice(ShopItemInfo* saleOffer) {
    placeFrame(this, "parts_sale_m.png", Vec2(248, 698), Anchor::kBottomLeft);
    // A charin price above zero wins, otherwise the gem price counts: 0 and 30 give 30. If neither
    // is above zero, the sale frame stands without a figure.
    const int price = saleOffer->getCharinPrice() > 0 ? saleOffer->getCharinPrice() : saleOffer->getJemPrice();
    if (price > 0) placeTaggedLabel(this, grouped(price), 18, kPink, Anchor::kBottomRight, Vec2(368, 748));
}

void ShopCaravanListIcon::setLockItem(bool locked) {
    mainNode_->setVisible(kBuyButton, !locked);
    mainNode_->setVisible(kLockedButton, locked);
}

// Serves the tenant and decoration rows. The extension row doesn't come through here, as it makes
// its own checks first and has another sound.
void ShopCaravanListIcon::select(const Events::Event<ShopItemInfo*>& event) const {
    AudioManager::getInstance()->playSe(SE_DECIDE);
    Stage::dispatch(event, soldOffer_);
}

bool ShopTenantListIcon::init(CaravanTenantInfo* tenant, ShopItemInfo* offer, ShopItemInfo* saleOffer,
                              BaseListView* list) {
    Sprite* picture = CaravanImageSprite::create(tenant->getObjImgFile());
    picture->setScale(0.4f);
    if (!ShopCaravanListIcon::init(picture, tenant->getName(), offer, saleOffer, list)) return false;
    setLockItem(!isOnSale(offer));
    return true;
}

void ShopTenantListIcon::onBuyClicked() { select(Events::kShopSelectTenant); }

bool ShopDecoListIcon::init(CaravanDecoInfo* deco, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list) {
    Sprite* picture = CaravanImageSprite::create(deco->getObjImgFile());
    RewardLook::fitInto(picture, Size(220, 165));
    if (!ShopCaravanListIcon::init(picture, deco->getName(), offer, saleOffer, list)) return false;
    setLockItem(!isOnSale(offer));
    return true;
}

void ShopDecoListIcon::onBuyClicked() { select(Events::kShopSelectDeco); }

bool ShopTenantExtendListIcon::init(CaravanExtendInfo* step, ShopItemInfo* offer, ShopItemInfo* saleOffer, bool onSale,
                                    BaseListView* list) {
    Sprite* picture = Sprite::createWithSpriteFrameName("parts_zouchiku.png");
    // Without a step onBuyClicked would have nothing to check, so the row fails before its base is
    // built.
    if (!step || !ShopCaravanListIcon::init(picture, "テナントの設置数を増やす", offer, saleOffer, list)) return false;
    step_ = step;
    setLockItem(!onSale);
    return true;
}

void ShopTenantExtendListIcon::onBuyClicked() {
    std::string reason;
    const int check = ItemManager::getInstance()->canPurchase(step_.get(), soldOffer_, &reason);
    // If refuse stops the press, checkSlotsFilled isn't asked. The sound and the event come only
    // when neither objects.
    if (refuse(check, reason) || !checkSlotsFilled(step_)) return;
    AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);
    Stage::dispatch(Events::kShopShowExtend, soldOffer_);
}

// ---- lists ----------------------------------------------------------------------------------------------------------

bool ShopCaravanListView::initWithOffers(RecordList<ShopItemInfo> shownOffers) {
    // Stored before the base init, so that getListItemCnt is right even if the base asks for it
    // there.
    shownOffers_ = std::move(shownOffers);
    scrollBarX_ = 585;
    if (!BaseListView::init(680, 175)) return false;
    // Needs the size that the list has after its base init. A width of 640 gives x = 640 / 2 - 20
    // = 300.
    const Vec2 middle(getContentSize().width / 2 - kPanelMargin, getContentSize().height / 2);
    // Having nothing to sell is no failure: the message takes the place of the rows and init goes
    // on to succeed.
    if (shownOffers_.empty()) placeTaggedLabel(this, "すべて手に入れました。", 30, kTextColor, Anchor::kMiddle, middle);
    return true;
}

void ShopCaravanListView::createListItems() {
    for (const auto& offer : shownOffers_) addRowBelow(createRow(offer), Vec2(-10, -205));
}

bool ShopTenantLayer::init(const RecordMap<CaravanTenantInfo>* tenants, const Offers* offers) {
    tenantMaster_ = tenants;
    offers_ = firstOffers(*offers);
    // Only a copy is filtered. offers_ must keep the extensions, which checkShowItem rejects,
    // because getShopItemInfo searches them.
    RecordList<ShopItemInfo> shown = offers_;
    std::erase_if(shown, [this](const auto& offer) { return !checkShowItem(offer); });
    // Comes after the filter, which would have taken the extension out again, and goes to the
    // front so that it becomes the first row.
    if (checkExtendShowItem()) shown.emplace(shown.begin(), getShopItemInfo(nextSlot()));
    return initWithOffers(std::move(shown));
}

// Takes the last match in list order, not the highest id, so the two agree only while extensions
// are listed in ascending order. Ids 3, 4, 5 with slots = 4 give the offer with id 4; no match
// gives null.
ShopItemInfo* ShopTenantLayer::getShopItemInfo(int slots) const {
    ShopItemInfo* last = nullptr;
    for (const auto& offer : offers_) {
        if (offer->getItemType() == rules::kCaravanExtension && offer->getItemId() <= slots) last = offer;
    }
    return last;
}

// The search also accepts smaller ids, hence the comparison: with 4 slots and extensions offered
// up to 3, it finds 3 where 5 is wanted, and no row is shown. The step must exist too, because the
// row can't be built without it.
bool ShopTenantLayer::checkExtendShowItem() const {
    const ShopItemInfo* offer = getShopItemInfo(nextSlot());
    return offer && offer->getItemId() == nextSlot() && CaravanManager::getInstance()->getCaravanInfo(nextSlot());
}

bool ShopTenantLayer::checkShowItem(ShopItemInfo* offer) const {
    static constexpr int kEmptySlot = 0;
    const int tenantId = offer->getItemId();
    // The master must contain the tenant, since createRow passes the record to a row that reads it
    // without a test.
    return offer->getItemType() != rules::kCaravanExtension && tenantId != kEmptySlot &&
           tenantMaster_->contains(tenantId) && !ItemManager::getInstance()->existsTenant(tenantId);
}

ListRow* ShopTenantLayer::createRow(ShopItemInfo* offer) {
    if (offer->getItemType() != rules::kCaravanExtension) {
        // No sale offer is passed, so the row sells the regular offer and shows no sale price.
        return createTenantIcon(findRecord(*tenantMaster_, offer->getItemId()), offer, nullptr);
    }
    CaravanExtendInfo* step = CaravanManager::getInstance()->getCaravanInfo(offer->getItemId());
    return ShopTenantExtendListIcon::create(step, offer, nullptr, isOnSale(offer), this);
}

bool ShopDecoLayer::init(const RecordMap<CaravanDecoInfo>* decos, const Offers* offers) {
    decoMaster_ = decos;
    RecordList<ShopItemInfo> shown = firstOffers(*offers);
    std::erase_if(shown, [this](const auto& offer) { return !checkShowItem(offer); });
    return initWithOffers(std::move(shown));
}

bool ShopDecoLayer::checkShowItem(ShopItemInfo* offer) const {
    const CaravanDecoInfo* deco = findRecord(*decoMaster_, offer->getItemId());
    // The limit is asked about the total after the purchase: 8 owned and an offer of 3 make 11. An
    // id that the master lacks hides the offer, so createRow finds a record for each one shown.
    return deco && deco->checkPossLimit(ItemManager::getInstance()->getDecoCount(deco->getId()) + offer->getNum());
}

ListRow* ShopDecoLayer::createRow(ShopItemInfo* offer) {
    return createDecoIcon(findRecord(*decoMaster_, offer->getItemId()), offer, nullptr);
}
