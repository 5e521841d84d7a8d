#pragma once

#include "shop/shop_ui_layer.h"
#include "ui/scene_type.h"

class ShopScene;

// One tab of the caravan's goods: tenants and extensions, or decorations. The scene keeps a page for each and
// owns the masters.
class ShopCaravanLayer : public ShopBaseLayer {
public:
    static ShopCaravanLayer* create(const RecordMap<CaravanTenantInfo>* tenants, const Shop::Offers* offers) {
        return createObject<ShopCaravanLayer>(tenants, nullptr, offers);
    }
    static ShopCaravanLayer* create(const RecordMap<CaravanDecoInfo>* decos, const Shop::Offers* offers) {
        return createObject<ShopCaravanLayer>(nullptr, decos, offers);
    }
    virtual bool init(const RecordMap<CaravanTenantInfo>* tenants, const RecordMap<CaravanDecoInfo>* decos,
                      const Shop::Offers* offers);
    using ShopBaseLayer::init;

    void refresh() override { rebuildList(); }
    void setBackScene(SCENE_TYPE scene) { backScene_ = scene; } // where the close button leads

private:
    BaseListView* createListView(bool second) override;
    BaseListView* createTenantListView() const;
    BaseListView* createDecoListView() const;
    void initTabs();
    void addTabButton(const char* name, BUTTON_TYPE type, void (ShopCaravanLayer::*clicked)());
    void onTenantBtnClicked();
    void onDecoBtnClicked();
    void changeTabSoon(void (ShopScene::*change)());
    void onCloseBtnClicked();
    void goBack();

    const RecordMap<CaravanTenantInfo>* tenantMaster_ = nullptr; // one of the two
    const RecordMap<CaravanDecoInfo>* decoMaster_ = nullptr;
    const Shop::Offers* offers_ = nullptr;
    SCENE_TYPE backScene_ = SCENE_SHOP_TOP;
};
