#pragma once

#include "caravan/caravan_ui_layer.h"
#include "caravan/editor/layout_list.h"

// The layout editor's list window: a tab for the player's tenants, one for the decorations, and the way to the shop.
class CaravanLayoutLayer : public CaravanUILayer {
public:
    using Tenants = CaravanLayoutItemListView::Tenants;
    using Decos = CaravanLayoutItemListView::Decos;

    // The masters are borrowed.
    static CaravanLayoutLayer* create(const Tenants* tenants, const Decos* decos, bool showsTenants) {
        return createObject<CaravanLayoutLayer>(tenants, decos, showsTenants);
    }
    bool init(const Tenants* tenants, const Decos* decos, bool showsTenants);
    using CaravanUILayer::init;

    void refresh(); // it appears anew, with the rows as they are now
    void showTenantList();
    void showDecoList();
    void setTenantTabEnabled(bool enabled);
    void setEnabled(bool enabled) override;
    void setListEnabled(bool enabled);

private:
    using List = RefPtr<CaravanLayoutItemListView>;

    void createMenuItems();
    Menu* addTab(const char* name, BUTTON_TYPE type, std::function<void()> clicked);
    List addList(NodeHandle panel, bool ofTenants);
    List& shownList() { return tenantTabShown_ ? tenantList_ : decoList_; }
    void showTab();
    void onTenantBtnClicked() { showTenantList(); }
    void onDecoBtnClicked() { showDecoList(); }
    void onCloseBtnClicked();
    void onShopBtnClicked();

    const Tenants* tenantMaster_ = nullptr;
    const Decos* decoMaster_ = nullptr;
    bool tenantTabShown_ = true;
    bool tenantTabEnabled_ = true;
    RefPtr<Menu> tenantTabMenu_, decoTabMenu_;
    List tenantList_, decoList_;
    List leavingList_; // the copy that the exit shows
};
