#pragma once

#include "shop/purchase/shop_detail_base_layer.h"

// Asks before a draw. On yes it sends "shop_purchase_gacha", and the scene takes it away. Null without a gacha.
class ShopDetailGachaLayer : public ShopDetailBaseLayer {
public:
    static ShopDetailGachaLayer* create(GachaInfo* gacha) { return createObject<ShopDetailGachaLayer>(gacha); }
    virtual bool init(GachaInfo* gacha);
    using ShopDetailBaseLayer::init;

    static float getGachaScale(const Sprite* picture); // for a picture in the dialog, which shows none by itself

private:
    void setGachaInfo(NodeHandle panel, bool affordable) const;
    void onCancelGachaBtnClicked() { onCancelBtnClicked(); }
    void onPurchaseGachaBtnClicked();

    RefPtr<GachaInfo> gacha_;
};
