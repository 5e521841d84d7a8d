#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "shop/shop_parts.h"
#include "ui/layers/panel_layer.h"
#include "ui/list/base_list_view.h"

// A page or dialog of the shop, with the layout of its kind.
class ShopUILayer : public PanelLayer {
public:
    enum SHOP_SCENE_TYPE {
        SHOP_TOP_MENU,
        SHOP_GACHA_TOP,
        SHOP_GACHA_DETAIL,
        SHOP_GACHA_TENANT_DIALOG,
        SHOP_GACHA_DECO_DIALOG,
        SHOP_GACHA_ITEM_DIALOG,
        SHOP_GACHA_BUY,
        SHOP_CARAVAN_TOP,
        SHOP_CARAVAN_BUY,
        SHOP_ITEM_TOP,
        SHOP_ITEM_BUY,
        SHOP_CHARIN_BUY,
        SHOP_SPECIAL_TOP,
        SHOP_SPECIAL_DETAIL,
    };

    static ShopUILayer* create(SHOP_SCENE_TYPE kind) { return createObject<ShopUILayer>(kind); }
    virtual bool init(SHOP_SCENE_TYPE kind); // a panel begins to appear
    using BaseLayer::init;

private:
    // Some of them open over other screens.
    HeldSheet sheet_{Shop::kSheet}, itemIcons_{Shop::kItemIconSheet};
};

// A page with a list, which the scene keeps after its exit and lets appear again.
class ShopBaseLayer : public ShopUILayer {
public:
    static ShopBaseLayer* create(SHOP_SCENE_TYPE kind) { return createObject<ShopBaseLayer>(kind); }
    ~ShopBaseLayer() override;

    virtual void refresh() {}
    void appear() override;
    void setListEnabled(bool enabled);

protected:
    // The second list is the still copy that the exit shows.
    virtual BaseListView* createListView(bool second) { return nullptr; }
    void showList();            // in place of the present one
    void rebuildList();         // at the same scroll position
    void scrollListTo(float y); // or to its end, if it isn't that long
    void leaveWithList(std::function<void()> done, float seconds = kExitTime);

    RefPtr<BaseListView> list_;

private:
    void removeExitList();

    RefPtr<BaseListView> exitList_;
    bool listEnabled_ = true;
};

// A row of a shop's list. A press on its button blocks the touches until something has opened.
class ShopRow : public ListRow {
protected:
    void addRowButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked);
};

// A list whose rows are drawn around places of their own.
class ShopListView : public BaseListView {
protected:
    void addRowAt(ListRow* row, Vec2 position);
    void addRowBelow(ListRow* row, Vec2 firstPosition); // one row's height below the last one added this way

private:
    int rowsAdded_ = 0;
};
