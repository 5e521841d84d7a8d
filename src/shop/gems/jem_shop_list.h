#pragma once

#include "shop/shop_ui_layer.h"

class JemShopLayer;

// One product of the store. Over the limit its button is grey, and a press says why.
class JemShopListIcon : public ShopRow {
public:
    // Rows count from 1, and the heap of gems grows with them.
    static JemShopListIcon* create(JemShopLayer* shop, AppProductInfo* product, int row, bool buyEnabled,
                                   BaseListView* list) {
        return createObject<JemShopListIcon>(shop, product, row, buyEnabled, list);
    }
    bool init(JemShopLayer* shop, AppProductInfo* product, int row, bool buyEnabled, BaseListView* list);
    using ShopRow::init;

    void setBuyButtonEnableView(bool enabled);
    Menu* getMenu() const { return menu_; }
    AppProductInfo* getAppProductInfo() const { return product_; }
    static int getDealsAddCnt(AppProductInfo* product) { return product->getAddedNum(); } // the bonus gems

private:
    void addName();
    void addPrice();
    void onBuyClicked();

    JemShopLayer* shop_ = nullptr; // holds the list
    RefPtr<AppProductInfo> product_;
    bool buyEnabled_ = false;
};

class JemShopListView : public ShopListView {
public:
    static JemShopListView* create(JemShopLayer* shop) { return createObject<JemShopListView>(shop); }
    virtual bool init(JemShopLayer* shop);
    using ShopListView::init;

    // The player's gems stay below their limit.
    static bool checkBuyEnable(AppProductInfo* product);
    void refresh() override;
    int getListItemCnt() override { return static_cast<int>(products_.size()); }

private:
    void createListItems() override;
    JemShopListIcon* createJemShopIcon(AppProductInfo* product, int row, bool buyEnabled);

    JemShopLayer* shop_ = nullptr; // holds this list
    RecordList<AppProductInfo> products_;
    std::vector<RefPtr<JemShopListIcon>> icons_;
};
