#pragma once

#include "shop/purchase/shop_detail_base_layer.h"

// Buys a pack of charin. Null without its records.
class ShopDetailCharinLayer : public ShopPurchaseLayer {
public:
    static ShopDetailCharinLayer* create(ShopItemInfo* offer, ItemInfo* item) {
        return createObject<ShopDetailCharinLayer>(offer, item);
    }
    virtual bool init(ShopItemInfo* offer, ItemInfo* item) { return init(kItemOrCard, offer, item); }
    using ShopPurchaseLayer::init;

protected:
    bool init(Dialog dialog, ShopItemInfo* offer, ItemInfo* item);

private:
    void setItemInfoWithCharin(NodeHandle panel) const;
    virtual void onPurchaseItemBtnClicked() { purchase(); }
    int canPurchase(std::string* message) const override;
    std::string getBuyString() const override;

    RefPtr<ItemInfo> item_;
};

// The same over the charin shop: it brings its own shade, and the scene doesn't hear that it closes.
class CharinLayerExclusiveDetailLayer : public ShopDetailCharinLayer {
public:
    static CharinLayerExclusiveDetailLayer* create(ShopItemInfo* offer, ItemInfo* item) {
        return createObject<CharinLayerExclusiveDetailLayer>(offer, item);
    }
    bool init(ShopItemInfo* offer, ItemInfo* item) override;
    using ShopDetailCharinLayer::init;

private:
    void onCancelBtnClicked() override;
};
