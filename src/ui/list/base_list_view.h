#pragma once

#include "engine/node/sprite.h"
#include "ui/layers/base_layer.h"
#include "ui/list/scroll_view_menu.h"
#include "ui/list/x_scroll_view.h"

// A row with a layout and buttons of its own. A drag that begins on one of them moves the list.
class ListRow : public BaseLayer {
public:
    bool init(const std::string& layout, XScrollView* list);
    using BaseLayer::init;

    virtual void setTouchRect(const Rect& rect) { buttons_->setTouchRect(rect); }

private:
    RefPtr<ScrollViewMenu> buttons_;
};

// A vertical list, 640 wide. A list says how many items it has and makes them: rows with `addRow`, or
// buttons that it places in its menu from the top down, the first at y near the view's height, those
// below the view at negative y. Those near the edges rest, so that one half hidden can't be pressed,
// and no button takes a touch outside the list's window.
class BaseListView : public XScrollView {
public:
    static BaseListView* create(int viewHeight, int itemHeight) {
        return createObject<BaseListView>(viewHeight, itemHeight);
    }
    virtual bool init(int viewHeight, int itemHeight);
    using XScrollView::init;

    virtual void setEnabled(bool enabled);
    virtual void refresh() {}
    virtual int getListItemCnt() { return 0; }
    virtual void setTouchRect();                 // the whole window, wherever it is: as from the start
    virtual void setTouchRect(const Rect& rect); // only this part of it, in the world
    virtual bool getScrollBarVisible() const { return scrollBarVisible_; }
    virtual void setScrollBarVisible(bool visible) { scrollBarVisible_ = visible; }

    float getScrollPosY() const { return container_->getPositionY(); }
    void setScrollPosY(float y) { container_->setPositionY(y); }
    void showNoItemMessage(float xOffset);

    bool canReach(const Node* button) const override;
    bool showsChildrenAt(Vec2 worldPlace) const override { return getViewRect().contains(worldPlace); }
    void update(float dt) override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;
    bool onWheel(Vec2 place, float steps) override;

protected:
    virtual bool createScrollView();
    virtual void createListItems() {}
    virtual void changeScrollBarPosition();
    virtual void changeMenuItemEnabled();
    bool createScrollView(int contentHeight, bool canScroll);
    // Below the rows before it, with the upper left corner of its layout `x` from the left.
    void addRow(ListRow* row, float x);
    void clearRows(); // the next row is the first again

    static constexpr int kWidth = 640;
    int itemMargin_ = 5; // above the first and below the last
    int itemCount_ = 0;
    int itemHeight_ = 0;
    int viewHeight_ = 0;
    float scrollBarX_ = 520;
    RefPtr<ScrollViewMenu> menu_;

private:
    bool isWellInside(float y) const; // in the view

    bool scrollBarVisible_ = true;
    bool enabled_ = true;
    bool touching_ = false;
    float wheelTime_ = 0; // for so long the bar still shows a turn of the wheel
    RefPtr<NineSliceSprite> scrollBar_;
    std::vector<RefPtr<ListRow>> rows_;
};

// One ready-made node of known height: a long page of text or pictures.
class BaseListView2 : public BaseListView {
public:
    static BaseListView2* create(int creationBarX, int viewHeight, int contentHeight, Node* content, float scrollBarX) {
        return createObject<BaseListView2>(creationBarX, viewHeight, contentHeight, content, scrollBarX);
    }
    virtual bool init(int creationBarX, int viewHeight, int contentHeight, Node* content, float scrollBarX);
    using BaseListView::init;

protected:
    bool createScrollView() override;
    void createListItems() override;

private:
    int contentHeight_ = 0;
    RefPtr<Node> content_;
};
