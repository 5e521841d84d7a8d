#include "ui/list/scroll_view_menu.h"

#include "engine/control/menu_item.h"
#include "engine/event/touch.h"
#include "ui/list/x_scroll_view.h"

#include <algorithm>
#include <cmath>

namespace {

// The finger has strayed so far that it means the list, not the button.
bool isDrag(const Touch* touch, float across, float along) {
    const Vec2 way = touch->getLocation() - touch->getStartLocation();
    return std::abs(way.y) > along || std::abs(way.x) > across;
}

void letGo(RefPtr<MenuItem>& item) {
    item->unselected();
    item = nullptr;
}

// On whatever views hold such buttons.
struct Finger {
    RefPtr<Touch> touch;
    bool meansView = false; // it has moved the view, or rested while another one did: it presses nothing any more
    // As it was when a finger came down last: for that one, only what moves from then on counts.
    Vec2 place;
    float reach = 0;

    bool hasMoved() const {
        constexpr float kSlack = 8;
        return touch->getLocation().distance(place) > kSlack || touch->getReach() > reach + kSlack;
    }
};
std::vector<Finger> fingers;

// Another finger has moved meanwhile: this one has zoomed the view with it, though it rested on a button.
bool isPinching(const Touch* resting) {
    return std::ranges::any_of(fingers,
                               [=](const Finger& finger) { return finger.touch != resting && finger.hasMoved(); });
}

Finger& fingerOf(Touch* touch) { return *std::ranges::find(fingers, RefPtr(touch), &Finger::touch); }

void noteFinger(Touch* touch) {
    if (std::ranges::count(fingers, RefPtr(touch), &Finger::touch) != 0) return;
    for (Finger& finger : fingers) finger.meansView |= isPinching(finger.touch);
    std::erase_if(fingers, [](const Finger& finger) { return finger.touch->isOver(); });
    fingers.emplace_back(touch);
    for (Finger& finger : fingers) {
        finger.place = finger.touch->getLocation();
        finger.reach = finger.touch->getReach();
    }
}

} // namespace

// ---- in a list ------------------------------------------------------------------------------------------

bool ScrollViewMenu::init(XScrollView* scrollView) {
    scrollView_ = scrollView;
    return Menu::init();
}

void ScrollViewMenu::addMenuItems(const std::vector<MenuItem*>& items) {
    for (MenuItem* item : items) addChild(item);
}

bool ScrollViewMenu::canReach(const MenuItem* item) const { return !scrollView_ || scrollView_->canReach(item); }

bool ScrollViewMenu::mayTouch(Vec2 place) const {
    return scrollView_->showsChildrenAt(place) && (touchRect_ == Rect() || touchRect_.contains(place));
}

bool ScrollViewMenu::onTouchBegan(Touch* touch, Event* event) {
    if (!isEnabled() || !mayTouch(touch->getLocation()) || !Menu::onTouchBegan(touch, event)) return false;
    dragCancelled_ = false;
    scrollView_->onTouchBegan(touch, event);
    return true;
}

void ScrollViewMenu::onTouchMoved(Touch* touch, Event* event) {
    scrollView_->onTouchMoved(touch, event);
    if (dragCancelled_) return;
    Menu::onTouchMoved(touch, event);
    if (!selectedItem_ || !isDrag(touch, 50, 30)) return;
    dragCancelled_ = true;
    letGo(selectedItem_);
}

void ScrollViewMenu::onTouchEnded(Touch* touch, Event* event) {
    const RefPtr<XScrollView> alive = scrollView_;
    scrollView_->onTouchEnded(touch, event);
    const bool cancelled = dragCancelled_ || !mayTouch(touch->getLocation());
    dragCancelled_ = false;
    if (cancelled) Menu::onTouchCancelled(touch, event);
    else Menu::onTouchEnded(touch, event);
}

void ScrollViewMenu::onTouchCancelled(Touch* touch, Event* event) {
    scrollView_->onTouchCancelled(touch, event);
    dragCancelled_ = false;
    Menu::onTouchCancelled(touch, event);
}

// ---- in a scroll view of another kind ---------------------------------------------------------------------

XScrollViewMenu* XScrollViewMenu::createWithArray(const std::vector<MenuItem*>& items) {
    return createObject<XScrollViewMenu>(items);
}

bool XScrollViewMenu::initWithArray(const std::vector<MenuItem*>& items) {
    if (!Menu::initWithArray(items)) return false;
    createEventListener();
    return true;
}

// The scroll view below hears the same touches.
void XScrollViewMenu::createEventListener() {
    setTouchEnabled(true);
    setSwallowTouches(false);
}

bool XScrollViewMenu::onTouchBegan(Touch* touch, Event* event) {
    noteFinger(touch);
    for (const Finger& finger : fingers)
        if (finger.meansView) Menu::onTouchCancelled(finger.touch, event); // it leaves the buttons to this one
    return Menu::onTouchBegan(touch, event);
}

void XScrollViewMenu::onTouchMoved(Touch* touch, Event* event) {
    Finger& finger = fingerOf(touch);
    if (finger.meansView) return;
    Menu::onTouchMoved(touch, event);
    if (!selectedItem_ || !isDrag(touch, 30, 20)) return;
    finger.meansView = true;
    letGo(selectedItem_);
    Menu::onTouchCancelled(touch, event); // other menus leave their buttons to the next finger, too
}

void XScrollViewMenu::onTouchEnded(Touch* touch, Event* event) {
    if (fingerOf(touch).meansView || isPinching(touch)) Menu::onTouchCancelled(touch, event);
    else Menu::onTouchEnded(touch, event);
}
