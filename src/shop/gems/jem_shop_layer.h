#pragma once

#include "engine/base/weak.h"
#include "shop/gems/jem_shop_list.h"
#include "shop/gems/shop_settlement_layer.h"
#include "ui/layers/popup_layer.h"

// Gems for real money, over any screen; screens add it at z 6. It removes itself, and sends "close_jem_shop"
// when it is destroyed.
class JemShopLayer : public PopupLayer {
public:
    // `afterPurchase` runs whenever the store has answered, whatever it said. It may be empty.
    static JemShopLayer* create(std::function<void()> afterPurchase) {
        return createObject<JemShopLayer>(std::move(afterPurchase));
    }
    ~JemShopLayer() override;
    virtual bool init(std::function<void()> afterPurchase);
    using PopupLayer::init;

    void onShopItemBuyClicked(AppProductInfo* product, bool buyEnabled);

private:
    void createJemShopListView();
    void onSettlementClicked() { showNotice(ShopSettlementLayer::SHOP_LAW_SETTLEMENT); }
    void onSCTransactionsClicked() { showNotice(ShopSettlementLayer::SHOP_LAW_SC_TRANSACTIONS); }
    void onCloseClicked() { close(); }
    void showNotice(ShopSettlementLayer::SHOP_LAW_TYPE type);
    void askAge(AppProductInfo* product);
    void sendMinorAway();
    void checkGems(AppProductInfo* product);
    bool showChangedGems(int gemsSeen);
    void purchase(AppProductInfo* product);
    void showMessage(const std::string& message, std::function<void(int)> closed = nullptr) const;

    HeldSheet sheet_{Shop::kSheet};
    std::function<void()> afterPurchase_;
    RefPtr<JemShopListView> list_;
    Lifeline alive_;
};
