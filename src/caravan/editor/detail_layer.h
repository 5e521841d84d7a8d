#pragma once

#include "caravan/caravan_ui_layer.h"
#include "data/records.h"

// The details of a tenant or a decoration in the layout editor. Once it has left it sends "close_tenant_detail"
// or "close_deco_detail", and the scene removes it. There is none without a record.
class CaravanLayoutDetailLayer : public CaravanUILayer {
public:
    static CaravanLayoutDetailLayer* create(CaravanTenantInfo* tenant) {
        return createObject<CaravanLayoutDetailLayer>(tenant);
    }
    static CaravanLayoutDetailLayer* create(CaravanDecoInfo* deco) {
        return createObject<CaravanLayoutDetailLayer>(deco);
    }
    bool init(CaravanTenantInfo* tenant);
    bool init(CaravanDecoInfo* deco);
    using CaravanUILayer::init;

protected:
    virtual void createMenuItems();
    virtual void onCloseBtnClicked();
    void showButton(const char* name, BUTTON_TYPE type, std::function<void()> clicked);

    RefPtr<CaravanTenantInfo> tenant_;
    RefPtr<CaravanDecoInfo> deco_;

private:
    bool initWindow(CARAVAN_UI_TYPE type);
    void setTenantInfo(NodeHandle panel);
    void setDecoInfo(NodeHandle panel);

    RecordMap<VisitorInfo> visitors_; // whom the tenant attracts
};

// Over the caravan: with a button that opens the editor's list of tenants.
class CaravanTenantDetailLayer : public CaravanLayoutDetailLayer {
public:
    static CaravanTenantDetailLayer* create(CaravanTenantInfo* tenant) {
        return createObject<CaravanTenantDetailLayer>(tenant);
    }

private:
    void createMenuItems() override;
    virtual void onChangeBtnClicked();
};

// Over the caravan: with a button that opens the editor with this decoration picked up.
class CaravanDecoDetailLayer : public CaravanLayoutDetailLayer {
public:
    // The index is among the placed decorations.
    static CaravanDecoDetailLayer* create(CaravanDecoInfo* deco, int index) {
        return createObject<CaravanDecoDetailLayer>(deco, index);
    }
    virtual bool init(CaravanDecoInfo* deco, int index);
    using CaravanLayoutDetailLayer::init;

private:
    void createMenuItems() override;
    void onCloseBtnClicked() override;
    void onLayoutBtnClicked();

    int decoIndex_ = 0;
};
