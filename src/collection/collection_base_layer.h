#pragma once

#include "collection/collection_ui_layer.h"
#include "ui/list/base_list_view.h"

class ScrollView;

// The two tabs of the replay page and of the album.
enum COLLECTION_TYPE { COLLECTION_MAIN = 0, COLLECTION_EVENT = 1 };

// A list of the collection: rows across the screen, or cells three in a row.
class CollectionListView : public BaseListView {
public:
    static constexpr int kListHeight = 762;

    // The window that a page shows the list through.
    ScrollView* createHolder(Size size);

protected:
    static constexpr int kRowHeight = 170;
    static constexpr int kCellHeight = 225;

    static int countRowsOfCells(size_t cells);
    Vec2 getRowPosition(int index) const;
    Vec2 getCellPosition(int index) const;
    MenuItemSprite* addItem(Node* normal, Node* selected, Vec2 position, MenuItem::Callback tapped);
};

// A page with a list.
class CollectionBaseLayer : public CollectionUILayer {
public:
    static CollectionBaseLayer* create(COLLECTION_SCENE_TYPE type) { return createObject<CollectionBaseLayer>(type); }
    virtual bool init(COLLECTION_SCENE_TYPE type) { return CollectionUILayer::init(type); }
    using BaseLayer::init;

    virtual void refresh(); // makes the list anew, where it was scrolled to
    virtual void setListEnabled(bool enabled);
    virtual void appear();
    // Makes the page's list and gives its holder, which is not yet added anywhere.
    virtual Node* createListView() { return nullptr; }

protected:
    // For `createListView`: the list becomes the page's, in a holder of its size.
    Node* holdList(CollectionListView* list);
    // Puts a new list into the layout, in place of the old one.
    void showList(float y = 150);
    float getListScroll() const;
    void setListScroll(float y);

    RefPtr<BaseListView> listView_;
    RefPtr<Node> listHolder_;

private:
    void removeList();
};

// A list page with a main and an event tab, each of which keeps its scroll position.
class CollectionTabLayer : public CollectionBaseLayer {
public:
    void setEnabled(bool enabled) override;
    void setVisible(bool visible) override;

    void showMainList() { showTab(true); }
    void showEventList() { showTab(false); }
    void refreshButton();

protected:
    bool initWithTab(COLLECTION_SCENE_TYPE type, bool mainTab);
    bool isMainTab() const { return mainTab_; }

private:
    RefPtr<Menu> addTab(const char* name, BUTTON_TYPE type, std::function<void()> clicked);
    void showTab(bool mainTab);
    void onMainBtnClicked() { showMainList(); }
    void onEventBtnClicked() { showEventList(); }
    void onBackBtnClicked();

    bool mainTab_ = true;
    RefPtr<Menu> mainTabMenu_, eventTabMenu_;
    float otherTabScroll_ = 0;
};
