#pragma once

#include "shop/shop_ui_layer.h"

// A page that lists the offers of one shop. Whoever opens it keeps the master and the offers alive.
class ShopItemLayer : public ShopBaseLayer {
public:
    static ShopItemLayer* create(const RecordMap<ItemInfo>* items, const Shop::Offers* offers) {
        return createObject<ShopItemLayer>(items, offers);
    }
    virtual bool init(const RecordMap<ItemInfo>* items, const Shop::Offers* offers) {
        return init(SHOP_ITEM_TOP, items, offers);
    }
    using ShopBaseLayer::init;

    void refresh() override { rebuildList(); }
    virtual int getShopId() const { return Shop::shopIdOf(*offers_); }

protected:
    bool init(SHOP_SCENE_TYPE kind, const RecordMap<ItemInfo>* items, const Shop::Offers* offers);
    BaseListView* createListView(bool second) override;
    virtual BaseListView* createOfferList();
    virtual void initEventCall();
    virtual void onCloseBtnClicked();

    const RecordMap<ItemInfo>* itemMaster_ = nullptr;
    const Shop::Offers* offers_ = nullptr;
};

// The special offers: cards and items, those of limited time first.
class ShopSpecialLayer : public ShopItemLayer {
public:
    static ShopSpecialLayer* create(const RecordMap<ItemInfo>* items, const Shop::Offers* offers) {
        return createObject<ShopSpecialLayer>(items, offers);
    }
    bool init(const RecordMap<ItemInfo>* items, const Shop::Offers* offers) override {
        return init(SHOP_SPECIAL_TOP, items, offers);
    }
    using ShopItemLayer::init;

    void scrollToEpilogue(); // the first that can be bought

private:
    BaseListView* createOfferList() override;
};

// The packs of charin, over any screen. It removes itself, and sends "close_charin_shop" when it is destroyed.
class CharinShopLayer : public ShopItemLayer {
public:
    // The callback is never called. What it holds stays alive as long as the page.
    static CharinShopLayer* create(std::function<void()> callback) {
        return createObject<CharinShopLayer>(std::move(callback));
    }
    ~CharinShopLayer() override;
    virtual bool init(std::function<void()> callback);
    using ShopItemLayer::init;

private:
    BaseListView* createOfferList() override;
    void initEventCall() override {} // a purchase leaves the list as it is
    void onCloseBtnClicked() override;

    RecordMap<ItemInfo> ownItems_;
    Shop::Offers packs_;
    std::function<void()> callback_;
};
