#pragma once

#include "shop/shop_ui_layer.h"

// The special offers in two sections: those that end, then the regular ones.
class ShopSpecialListView : public ShopListView {
public:
    enum CHECK_ITEM_TYPE { CHECK_ITEM_NONE, CHECK_ITEM_LIMITED, CHECK_ITEM_REGULAR };

    static ShopSpecialListView* create(const RecordMap<ItemInfo>* items, const Shop::Offers* offers) {
        return createObject<ShopSpecialListView>(items, offers);
    }
    virtual bool init(const RecordMap<ItemInfo>* items, const Shop::Offers* offers);
    using ShopListView::init;

    static CHECK_ITEM_TYPE checkItemType(ShopItemInfo* offer);
    bool checkShowItem(ShopItemInfo* offer) const; // it has a row, if a locked one
    int getListItemCnt() override { return static_cast<int>(limited_.size() + regular_.size()); }
    float getEpilogueScrollPosY() const { return epilogueScrollPosY_; } // 0 when none can be bought

private:
    virtual void analysisSpecialMaster(const Shop::Offers& offers);
    bool createScrollView() override;
    void createListItems() override;
    float addSection(const char* header, const RecordList<ShopItemInfo>& offers, float top); // gives its bottom
    bool canBuy(ShopItemInfo* offer) const;

    const RecordMap<ItemInfo>* itemMaster_ = nullptr;
    RecordList<ShopItemInfo> limited_, regular_;
    float epilogueScrollPosY_ = 0;
};

// A card's banner, or an item with its price. A locked row lies under a cover and doesn't react.
class ShopSpecialListIcon : public ShopRow {
public:
    using Section = ShopSpecialListView::CHECK_ITEM_TYPE;

    // `item` is null for a card.
    static ShopSpecialListIcon* create(ShopItemInfo* offer, ShopItemInfo* saleOffer, Section section, bool locked,
                                       ShopSpecialListView* list, ItemInfo* item) {
        return createObject<ShopSpecialListIcon>(offer, saleOffer, section, locked, list, item);
    }
    virtual bool init(ShopItemInfo* offer, ShopItemInfo* saleOffer, Section section, bool locked,
                      ShopSpecialListView* list, ItemInfo* item);
    using ShopRow::init;

    void setEnabled(bool enabled) override;
    void setLock();
    void setUnLock();

    virtual ItemInfo* getItemInfo() const { return item_; }
    virtual ShopItemInfo* getNormalShopItemInfo() const { return offer_; }
    virtual ShopItemInfo* getSaleShopItemInfo() const { return saleOffer_; }
    virtual Section getCheckItemType() const { return section_; }

private:
    void initWithCardBG();
    void initWithOtherBG();
    void initWithButton();
    void showButtonLook(const char* look);
    void onBuyButtonClicked();
    ShopItemInfo* getSoldOffer() const { return saleOffer_ ? saleOffer_ : offer_; }
    Node* getMiddle() const;

    RefPtr<ItemInfo> item_;
    RefPtr<ShopItemInfo> offer_, saleOffer_;
    Section section_ = ShopSpecialListView::CHECK_ITEM_NONE;
    RefPtr<Sprite> lockCover_;
};
