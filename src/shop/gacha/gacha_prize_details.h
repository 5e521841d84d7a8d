/*
 * Declares three popups that explain a tenant, a decoration and an item. Each is created from an
 * id and keeps its record in a RefPtr. The shared base init takes the texts as a callback on the
 * panel, a signature that initTenant, initDeco and initItem fit, so a new kind of prize needs its
 * own record and its own describing method.
 */
#pragma once

#include "shop/shop_ui_layer.h"

// What a prize is and does. The popup removes itself; it is null for an id that the master doesn't have.
class ShopGachaBaseDetail : public ShopUILayer {
protected:
    // The init(int) of a subclass would hide this overload, hence the using line in each of them.
    bool init(SHOP_SCENE_TYPE kind, BUTTON_TYPE closeType, const std::function<void(NodeHandle panel)>& describe);
    using ShopUILayer::init;

private:
    void onCloceBtnClicked();
};

class SGCaravanTenantDetail : public ShopGachaBaseDetail {
public:
    static SGCaravanTenantDetail* create(int tenantId) { return createObject<SGCaravanTenantDetail>(tenantId); }
    virtual bool init(int tenantId);
    using ShopGachaBaseDetail::init;

private:
    bool initMaster(int tenantId);
    void initTenant(NodeHandle panel) const;

    RefPtr<CaravanTenantInfo> tenant_;
    RecordMap<VisitorInfo> visitors_; // whom it attracts
};

class SGCaravanDecoDetail : public ShopGachaBaseDetail {
public:
    static SGCaravanDecoDetail* create(int decoId) { return createObject<SGCaravanDecoDetail>(decoId); }
    virtual bool init(int decoId);
    using ShopGachaBaseDetail::init;

private:
    bool initMaster(int decoId);
    void initDeco(NodeHandle panel) const;

    RefPtr<CaravanDecoInfo> deco_;
};

class SGItemDetail : public ShopGachaBaseDetail {
public:
    static SGItemDetail* create(int itemId) { return createObject<SGItemDetail>(itemId); }
    virtual bool init(int itemId);
    using ShopGachaBaseDetail::init;

private:
    bool initMaster(int itemId);
    void initItem(NodeHandle panel) const;

    RefPtr<ItemInfo> item_;
};
