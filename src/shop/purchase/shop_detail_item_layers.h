#pragma once

#include "shop/purchase/shop_detail_base_layer.h"

// Each of these dialogs is null without its records.

// Buys an item or a key.
class ShopDetailItemLayer : public ShopPurchaseLayer {
public:
    static ShopDetailItemLayer* create(ShopItemInfo* offer, ItemInfo* item) {
        return createObject<ShopDetailItemLayer>(offer, item);
    }
    virtual bool init(ShopItemInfo* offer, ItemInfo* item);
    using ShopPurchaseLayer::init;

private:
    void setItemInfo(NodeHandle panel) const;
    std::string getTitle() const;
    void onPurchaseItemBtnClicked() { purchase(); }
    int canPurchase(std::string* message) const override;
    std::string getBuyString() const override;

    RefPtr<ItemInfo> item_;
};

// What the two dialogs for a topic card share.
class ShopDetailCardLayer : public ShopPurchaseLayer {
protected:
    bool init(SHOP_SCENE_TYPE kind, ShopItemInfo* offer, TopicCardInfo* card, const char* gemFrame);
    using ShopPurchaseLayer::init;
    void onPurchaseItemBtnClicked() { purchase(); }

    RefPtr<TopicCardInfo> card_;

private:
    int canPurchase(std::string* message) const override;
    std::string getBuyString() const override;
};

// Buys a topic card of the item shop, and has the scene show it.
class ShopDetailItemCardLayer : public ShopDetailCardLayer {
public:
    static ShopDetailItemCardLayer* create(ShopItemInfo* offer, TopicCardInfo* card) {
        return createObject<ShopDetailItemCardLayer>(offer, card);
    }
    virtual bool init(ShopItemInfo* offer, TopicCardInfo* card);
    using ShopDetailCardLayer::init;

private:
    void setCardInfo(NodeHandle panel) const;
    void showPurchase() override;
};

// The same for a special offer, which has a banner of its own.
class ShopDetailSpecialLayer : public ShopDetailCardLayer {
public:
    static ShopDetailSpecialLayer* create(ShopItemInfo* offer, TopicCardInfo* card) {
        return createObject<ShopDetailSpecialLayer>(offer, card);
    }
    virtual bool init(ShopItemInfo* offer, TopicCardInfo* card);
    using ShopDetailCardLayer::init;

private:
    void setCardInfo(NodeHandle panel) const;
    void showPurchase() override;
    void announcePurchase() override;
};
