#pragma once

#include "shop/gacha/gacha_contents_list.h"

// All that a gacha can give, and how much of it the player has. The scene removes it on "shop_close_detail".
class GachaContentsLayer : public ShopBaseLayer {
public:
    static GachaContentsLayer* create(const GachaContents& contents) {
        return createObject<GachaContentsLayer>(contents);
    }
    virtual bool init(const GachaContents& contents);
    using ShopBaseLayer::init;

private:
    BaseListView* createListView(bool second) override;
    virtual void onCloseBtnClicked();

    GachaContents contents_{};
};
