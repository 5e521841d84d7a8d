/*
 * Shows the offers of an item shop as a scrolling list, with rows and lists that vary through a
 * few virtual methods. A list filters the offers in init and makes its rows through createRow, and
 * a row answers a press through onPurchaseBtnClicked. The charin classes change just these two
 * hooks. Lists only borrow the item master, so it must outlive them, while rows hold their offers
 * and records by RefPtr.
 */
#pragma once

#include "resource/event.h"
#include "shop/shop_ui_layer.h"

// ---- rows -------------------------------------------------------------------------------------------------------

// Icon, name, price and marks of an offer. Its button asks the scene for the purchase dialog, with the sale
// offer where there is one.
class ShopItemListBaseIcon : public ShopRow {
public:
    // Derived rows call this last, once they have the picture, the name and the limit. With
    // overLimit set, the row shows a notice for the price and its button does nothing.
    virtual bool init(Sprite* icon, const std::string& name, bool showAmount, bool overLimit, ShopItemInfo* offer,
                      ShopItemInfo* saleOffer, BaseListView* list);
    using ShopRow::init;

    virtual ShopItemInfo* getNormalShopItemInfo() const { return offer_; }
    virtual ShopItemInfo* getSaleShopItemInfo() const { return saleOffer_; }

protected:
    // The button's action calls this virtually, so a derived row changes what a press does by
    // overriding it, with no new button to connect.
    virtual void onPurchaseBtnClicked();
    // Sends the event after a short delay, with getSoldOffer as its argument. A derived row
    // chooses only which event.
    void select(const Events::Event<ShopItemInfo*>& event);
    // A sale offer goes before the regular one. The lists declared here pass null for it, so their
    // rows sell the regular offer.
    ShopItemInfo* getSoldOffer() const { return saleOffer_ ? saleOffer_ : offer_; }

private:
    void addAmount(Node* panel) const;
    void addPrice(Node* panel, bool overLimit) const;
    void addBadges(Node* panel) const;

    // Held for the life of the row, because a press reads them again after the delay in select.
    RefPtr<ShopItemInfo> offer_, saleOffer_;
};

// Turns an item and its offer into the picture, name and limit flag that the base init needs.
class ShopItemListIcon : public ShopItemListBaseIcon {
public:
    static ShopItemListIcon* create(ItemInfo* item, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list) {
        return createObject<ShopItemListIcon>(item, offer, saleOffer, list);
    }
    virtual bool init(ItemInfo* item, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list);
    using ShopItemListBaseIcon::init;
    virtual ItemInfo* getItemInfo() const { return item_; }

private:
    RefPtr<ItemInfo> item_;
};

class ShopItemListCardIcon : public ShopItemListBaseIcon {
public:
    static ShopItemListCardIcon* create(TopicCardInfo* card, ShopItemInfo* offer, ShopItemInfo* saleOffer,
                                        BaseListView* list) {
        return createObject<ShopItemListCardIcon>(card, offer, saleOffer, list);
    }
    virtual bool init(TopicCardInfo* card, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list);
    using ShopItemListBaseIcon::init;
    virtual TopicCardInfo* getItemInfo() const { return card_; }

private:
    void onPurchaseBtnClicked() override;

    RefPtr<TopicCardInfo> card_;
};

// Opens the purchase dialog itself.
class CharinShopListIcon : public ShopItemListIcon {
public:
    static CharinShopListIcon* create(ItemInfo* item, ShopItemInfo* offer, ShopItemInfo* saleOffer,
                                      BaseListView* list) {
        return createObject<CharinShopListIcon>(item, offer, saleOffer, list);
    }

private:
    void onPurchaseBtnClicked() override;
};

// ---- lists ------------------------------------------------------------------------------------------------------

class ShopItemListView : public ShopListView {
public:
    // Only kItemRow and kCardRow lead to a row. The other states tell why an offer was left out.
    enum ShowState { kCardOwned, kNoOffer, kNotOnSale, kNotListed, kTooMany, kItemRow, kCardRow };

    static ShopItemListView* create(const RecordMap<ItemInfo>* items, const Shop::Offers* offers) {
        return createObject<ShopItemListView>(items, offers);
    }
    virtual bool init(const RecordMap<ItemInfo>* items, const Shop::Offers* offers);
    using ShopListView::init;

    // Reads itemMaster_, which init therefore sets before it filters.
    ShowState checkShowItem(ShopItemInfo* offer) const;
    // Counts the offers left after the filter, not those given to init.
    int getListItemCnt() override { return static_cast<int>(shownOffers_.size()); }

protected:
    // Called only for offers that passed the filter, so an override can expect the item or card to
    // be known.
    virtual ListRow* createRow(ShopItemInfo* offer);

    const RecordMap<ItemInfo>* itemMaster_ = nullptr;

private:
    void createListItems() override;

    RecordList<ShopItemInfo> shownOffers_;
};

// Has no rows for cards.
class CharinShopListView : public ShopItemListView {
public:
    static CharinShopListView* create(const RecordMap<ItemInfo>* items, const Shop::Offers* offers) {
        return createObject<CharinShopListView>(items, offers);
    }

private:
    ListRow* createRow(ShopItemInfo* offer) override;
};
