/*
 * Declares one purchase dialog per kind of caravan goods over a common base. create() passes the
 * offer and its record to init(), and the buttons end in purchase() of ShopPurchaseLayer, which
 * asks the overrides for the check, the text of the thanks and the event. The record is held in a
 * RefPtr, so it lasts as long as the dialog.
 */
#pragma once

#include "shop/purchase/shop_detail_base_layer.h"

// What the dialogs for the caravan's goods share. Each is null without its records.
class ShopDetailCaravanLayer : public ShopPurchaseLayer {
protected:
    // Calls describe once for each panel while it runs, so whatever describe reads must be set
    // beforehand. onBuy is kept for the button.
    bool init(Dialog dialog, ShopItemInfo* offer, const std::function<void(NodeHandle panel)>& describe,
              std::function<void()> onBuy);
    using ShopPurchaseLayer::init;
};

// Buys a decoration and thanks with the count before and after.
class ShopDetailCaravanDecoLayer : public ShopDetailCaravanLayer {
public:
    static ShopDetailCaravanDecoLayer* create(ShopItemInfo* offer, CaravanDecoInfo* deco) {
        return createObject<ShopDetailCaravanDecoLayer>(offer, deco);
    }
    virtual bool init(ShopItemInfo* offer, CaravanDecoInfo* deco);
    using ShopDetailCaravanLayer::init;

private:
    void setDecoInfo(NodeHandle panel) const;
    void onPurchaseDecoBtnClicked() { purchase(); }
    int canPurchase(std::string* message) const override;
    std::string getBuyString() const override;
    void announcePurchase() override;

    RefPtr<CaravanDecoInfo> deco_;
};

// Buys a tenant; its panels also show the visitors, which are loaded before they are filled.
class ShopDetailCaravanTenantLayer : public ShopDetailCaravanLayer {
public:
    static ShopDetailCaravanTenantLayer* create(ShopItemInfo* offer, CaravanTenantInfo* tenant) {
        return createObject<ShopDetailCaravanTenantLayer>(offer, tenant);
    }
    virtual bool init(ShopItemInfo* offer, CaravanTenantInfo* tenant);
    using ShopDetailCaravanLayer::init;

private:
    // Needs tenant_ to be set.
    void initMaster();
    void setTenantInfo(NodeHandle panel) const;
    void onPurchaseTenantBtnClicked() { purchase(); }
    int canPurchase(std::string* message) const override;
    std::string getBuyString() const override;
    void announcePurchase() override;

    RefPtr<CaravanTenantInfo> tenant_;
    RecordMap<VisitorInfo> visitors_; // whom it attracts
};

// One more slot for a tenant.
class ShopDetailCaravanExtendLayer : public ShopDetailCaravanLayer {
public:
    static ShopDetailCaravanExtendLayer* create(ShopItemInfo* offer, CaravanExtendInfo* step) {
        return createObject<ShopDetailCaravanExtendLayer>(offer, step);
    }
    virtual bool init(ShopItemInfo* offer, CaravanExtendInfo* step);
    using ShopDetailCaravanLayer::init;

private:
    // Static, as the text and picture are the same for each step.
    static void setExtendInfo(NodeHandle panel);
    void onPurchaseExtendBtnClicked() { purchase(); }
    int canPurchase(std::string* message) const override;
    // Adds the rule that the present slots are filled.
    bool checkOwnConditions() override;
    std::string getBuyString() const override;
    void announcePurchase() override;

    // Gives the capacity that checkOwnConditions() tests.
    RefPtr<CaravanExtendInfo> step_;
};
