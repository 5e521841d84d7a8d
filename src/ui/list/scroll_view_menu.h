#pragma once

#include "engine/control/menu.h"
#include "engine/event/touch.h"

#include <vector>

class XScrollView;

// The buttons of a list. Its touches also go to the list, so that a drag may begin on a button; once
// the finger has gone far enough, the button lets go.
class ScrollViewMenu : public Menu {
public:
    static ScrollViewMenu* create(XScrollView* scrollView) { return createObject<ScrollViewMenu>(scrollView); }
    bool init(XScrollView* scrollView);
    using Menu::init;
    void addMenuItems(const std::vector<MenuItem*>& items);

    virtual XScrollView* getScrollView() const { return scrollView_; }
    virtual void setScrollView(XScrollView* scrollView) { scrollView_ = scrollView; }
    // In the world; an empty one is wherever the list shows its buttons.
    virtual Rect getTouchRect() const { return touchRect_; }
    virtual void setTouchRect(const Rect& rect) { touchRect_ = rect; }

    bool canReach(const MenuItem* item) const override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

private:
    bool mayTouch(Vec2 place) const;

    XScrollView* scrollView_ = nullptr; // holds this menu
    bool dragCancelled_ = false;
    Rect touchRect_;
};

// Buttons inside somebody else's scroll view: a drag from one of them reaches the view.
class XScrollViewMenu : public Menu {
public:
    static XScrollViewMenu* createWithArray(const std::vector<MenuItem*>& items);
    bool init(const std::vector<MenuItem*>& items) { return initWithArray(items); }
    using Menu::init;
    bool initWithArray(const std::vector<MenuItem*>& items) override;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void createEventListener();
};
