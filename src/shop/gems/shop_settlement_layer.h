#pragma once

#include "ui/layers/overlays.h"
#include "ui/layers/web_page_layer.h"

// One of the two notices that the law asks of a shop for real money.
class ShopSettlementLayer : public WebPageLayer {
public:
    enum SHOP_LAW_TYPE { SHOP_LAW_SETTLEMENT, SHOP_LAW_SC_TRANSACTIONS };

    // The page itself shows after the delay, in seconds.
    static ShopSettlementLayer* create(SHOP_LAW_TYPE type, float delay) {
        return createObject<ShopSettlementLayer>(type, delay);
    }
    virtual bool init(SHOP_LAW_TYPE type, float delay);
    using WebPageLayer::init;

    void setModalLayer(bool on) { touchBlocker_.set(on); } // not even the page itself takes a touch

private:
    void initLayer(SHOP_LAW_TYPE type, float delay);
    void setTitleRibbon(SHOP_LAW_TYPE type);

    TouchBlocker touchBlocker_{this, TouchBlocker::kOverOwner};
};
