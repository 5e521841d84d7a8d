/*
 * Declares the editor's list and its rows, which serve tenants and decorations with the same code.
 * The pointer that isn't null, a master in the view and a record in the row, decides the kind
 * throughout. The view creates the rows from ids_, and a row keeps its record but reports presses
 * by event, so it needs no pointer to the editor.
 */
#pragma once

#include "data/records/caravan.h"
#include "ui/list/base_list_view.h"

// The tenants or the decorations that the player owns.
class CaravanLayoutItemListView : public BaseListView {
public:
    using Tenants = RecordMap<CaravanTenantInfo>;
    using Decos = RecordMap<CaravanDecoInfo>;

    // One of the two masters, borrowed.
    static CaravanLayoutItemListView* create(const Tenants* tenants, const Decos* decos) {
        return createObject<CaravanLayoutItemListView>(tenants, decos);
    }
    // With both masters given the ids would be those of tenants, so pass one and null for the
    // other.
    bool init(const Tenants* tenants, const Decos* decos);
    using BaseListView::init;

    int getListItemCnt() override { return static_cast<int>(ids_.size()); }

private:
    void createListItems() override;
    void changeMenuItemEnabled() override {}

    const Tenants* tenantMaster_ = nullptr;
    const Decos* decoMaster_ = nullptr;
    // In the order of the rows; it is filled once in init(), so goods bought later need a new
    // view.
    std::vector<int> ids_;
};

// One row. Its buttons reach the editor by events. Without a record it is blank and can't be placed.
class CaravanLayoutListIcon : public ListRow {
public:
    // The static type of the record picks the init() overload, which is why a null record has to
    // come as a typed pointer.
    template <class Record>
    static CaravanLayoutListIcon* create(Record* record, XScrollView* list) {
        return createObject<CaravanLayoutListIcon>(record, list);
    }
    bool init(CaravanTenantInfo* tenant, XScrollView* list) { return initWithTenantInfo(tenant, list); }
    bool init(CaravanDecoInfo* deco, XScrollView* list) { return initWithDecoInfo(deco, list); }
    using ListRow::init;
    bool initWithTenantInfo(CaravanTenantInfo* tenant, XScrollView* list);
    bool initWithDecoInfo(CaravanDecoInfo* deco, XScrollView* list);
    bool initWithNone(XScrollView* list);

    // Needs a row whose init() has succeeded, as the line is created there.
    void setBorderLineVisible(bool visible) { borderLine_->setVisible(visible); }

private:
    void setTenantInfo();
    void setDecoInfo();
    void showGoods(Sprite* picture, const std::string& name, bool isPlaced);
    bool canBeSet() const;
    int getGoodsId() const;
    void onSetBtnClicked();
    void onDetailBtnClicked();

    RefPtr<CaravanTenantInfo> tenant_;
    RefPtr<CaravanDecoInfo> deco_;
    RefPtr<Sprite> borderLine_;
};
