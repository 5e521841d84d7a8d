#pragma once

#include "data/records/caravan.h"
#include "engine/control/menu.h"
#include "engine/node/sprite.h"

// The caravan itself: the tenants in their slots, on a chassis. A tap asks for a tenant's details.
class CaravanTenantLayer : public Layer {
public:
    using Tenants = RecordMap<CaravanTenantInfo>;

    // The master is borrowed.
    static CaravanTenantLayer* create(const Tenants* master) { return createObject<CaravanTenantLayer>(master); }
    virtual bool init(const Tenants* master);
    using Layer::init;

    void showTenant(); // draws all anew

protected:
    bool initWithMenu(const Tenants* master, Menu* menu);

    virtual int getDrawTenantId(int slot) const;
    virtual void touchTenantAction(int tenantId);
    virtual void setTenantOpacity(Sprite* tenant, int slot) const {}
    virtual void createMenuItems();

private:
    void showSlot(int slot);

    const Tenants* master_ = nullptr;
    RefPtr<Menu> menu_;
};

// The slots' tap areas, tagged by slot. A long press opens the layout editor.
class CaravanTenantMenu : public Menu {
public:
    static CaravanTenantMenu* create() { return createObject<CaravanTenantMenu>(); }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void update(float dt) override;
};

// In the layout editor: a tap chooses a slot, or moves the tenant that is being placed.
class CaravanLayoutTenantLayer : public CaravanTenantLayer {
public:
    enum Mode { kOnlyDrawn = 0, kSlotSelected = 1, kArranging = 2 };

    static CaravanLayoutTenantLayer* create(const Tenants* master, Mode mode, int tenantId, int targetPosition) {
        return createObject<CaravanLayoutTenantLayer>(master, mode, tenantId, targetPosition);
    }
    virtual bool init(const Tenants* master, Mode mode, int tenantId, int targetPosition);
    using CaravanTenantLayer::init;

    FIELD(Mode, Mode, kOnlyDrawn)

private:
    int getDrawTenantId(int slot) const override;
    void touchTenantAction(int tenantId) override;
    void setTenantOpacity(Sprite* tenant, int slot) const override;

    int targetPosition_ = 0;
};
