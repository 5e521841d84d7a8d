#pragma once

#include "resource/event.h"
#include "shop/shop_ui_layer.h"

// ---- rows -------------------------------------------------------------------------------------------------------

// Picture, name and price of one of the caravan's goods. A locked row looks so, and can be pressed all the same.
class ShopCaravanListIcon : public ShopRow {
public:
    bool init(Sprite* picture, const std::string& name, ShopItemInfo* offer, ShopItemInfo* saleOffer,
              BaseListView* list);
    using ShopRow::init;
    virtual void setLockItem(bool locked);

protected:
    virtual void onBuyClicked() {}
    void select(const Events::Event<ShopItemInfo*>& event) const; // asks the scene for the purchase dialog

    RefPtr<ShopItemInfo> soldOffer_; // the sale offer, where there is one

private:
    void addSalePrice(ShopItemInfo* saleOffer);
};

class ShopTenantListIcon : public ShopCaravanListIcon {
public:
    static ShopTenantListIcon* create(CaravanTenantInfo* tenant, ShopItemInfo* offer, ShopItemInfo* saleOffer,
                                      BaseListView* list) {
        return createObject<ShopTenantListIcon>(tenant, offer, saleOffer, list);
    }
    bool init(CaravanTenantInfo* tenant, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list);
    using ShopCaravanListIcon::init;

private:
    void onBuyClicked() override;
};

class ShopDecoListIcon : public ShopCaravanListIcon {
public:
    static ShopDecoListIcon* create(CaravanDecoInfo* deco, ShopItemInfo* offer, ShopItemInfo* saleOffer,
                                    BaseListView* list) {
        return createObject<ShopDecoListIcon>(deco, offer, saleOffer, list);
    }
    bool init(CaravanDecoInfo* deco, ShopItemInfo* offer, ShopItemInfo* saleOffer, BaseListView* list);
    using ShopCaravanListIcon::init;

private:
    void onBuyClicked() override;
};

// Refuses at once what the dialog would refuse.
class ShopTenantExtendListIcon : public ShopCaravanListIcon {
public:
    static ShopTenantExtendListIcon* create(CaravanExtendInfo* step, ShopItemInfo* offer, ShopItemInfo* saleOffer,
                                            bool onSale, BaseListView* list) {
        return createObject<ShopTenantExtendListIcon>(step, offer, saleOffer, onSale, list);
    }
    bool init(CaravanExtendInfo* step, ShopItemInfo* offer, ShopItemInfo* saleOffer, bool onSale, BaseListView* list);
    using ShopCaravanListIcon::init;

private:
    void onBuyClicked() override;

    RefPtr<CaravanExtendInfo> step_;
};

// ---- lists; the masters are the scene's -------------------------------------------------------------------------

class ShopCaravanListView : public ShopListView {
public:
    int getListItemCnt() override { return static_cast<int>(shownOffers_.size()); }

protected:
    bool initWithOffers(RecordList<ShopItemInfo> shownOffers);
    virtual ListRow* createRow(ShopItemInfo* offer) = 0;

private:
    void createListItems() override;

    RecordList<ShopItemInfo> shownOffers_;
};

// The next extension, then the tenants that the player doesn't own.
class ShopTenantLayer : public ShopCaravanListView {
public:
    static ShopTenantLayer* create(const RecordMap<CaravanTenantInfo>* tenants, const Shop::Offers* offers) {
        return createObject<ShopTenantLayer>(tenants, offers);
    }
    virtual bool init(const RecordMap<CaravanTenantInfo>* tenants, const Shop::Offers* offers);
    using ShopCaravanListView::init;

private:
    ShopItemInfo* getShopItemInfo(int slots) const; // the last offer of an extension to at most so many
    bool checkExtendShowItem() const;               // one slot more than the caravan has is on offer
    bool checkShowItem(ShopItemInfo* offer) const;
    ListRow* createRow(ShopItemInfo* offer) override;
    ListRow* createTenantIcon(CaravanTenantInfo* tenant, ShopItemInfo* offer, ShopItemInfo* saleOffer) {
        return ShopTenantListIcon::create(tenant, offer, saleOffer, this);
    }

    const RecordMap<CaravanTenantInfo>* tenantMaster_ = nullptr;
    RecordList<ShopItemInfo> offers_;
};

// The decorations of which the player may own more.
class ShopDecoLayer : public ShopCaravanListView {
public:
    static ShopDecoLayer* create(const RecordMap<CaravanDecoInfo>* decos, const Shop::Offers* offers) {
        return createObject<ShopDecoLayer>(decos, offers);
    }
    virtual bool init(const RecordMap<CaravanDecoInfo>* decos, const Shop::Offers* offers);
    using ShopCaravanListView::init;

private:
    bool checkShowItem(ShopItemInfo* offer) const;
    ListRow* createRow(ShopItemInfo* offer) override;
    ListRow* createDecoIcon(CaravanDecoInfo* deco, ShopItemInfo* offer, ShopItemInfo* saleOffer) {
        return ShopDecoListIcon::create(deco, offer, saleOffer, this);
    }

    const RecordMap<CaravanDecoInfo>* decoMaster_ = nullptr;
};
