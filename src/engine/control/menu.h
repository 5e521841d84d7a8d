#pragma once

#include "engine/control/menu_item.h"
#include "engine/node/layer.h"

#include <vector>

// Takes a touch only when it hits an enabled item under the finger, in an enabled menu, with item and
// all ancestors visible. Opacity plays no part; an item without callback takes the touch as well.
class Menu : public Layer {
public:
    static Menu* create() { return createWithArray({}); }
    static Menu* createWithItem(MenuItem* item) { return createWithArray({item}); }
    static Menu* createWithArray(const std::vector<MenuItem*>& items);
    Menu();

    bool init() override { return initWithArray({}); }
    virtual bool initWithArray(const std::vector<MenuItem*>& items); // z = index

    void setEnabled(bool enabled) { enabled_ = enabled; }
    bool isEnabled() const { return enabled_; }
    void setSwallowTouches(bool swallow);

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;
    bool onWheel(Vec2, float) override { return false; } // a list scrolls under its buttons
    void onExit() override;

    // False for an item that takes no touch where it stands now, enabled or not.
    virtual bool canReach(const MenuItem*) const { return true; }
    MenuItem* getItemForTouch(Touch* touch) const;

protected:
    RefPtr<MenuItem> selectedItem_;

private:
    void dropSelection();

    RefPtr<Touch> touch_; // the one that selects
    bool enabled_ = true;
};
