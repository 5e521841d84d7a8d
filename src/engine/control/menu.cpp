/*
 * Turns touches into presses of menu items. A touch that begins on an item selects it, moving
 * shifts the selection to the item now under the finger, and lifting activates what is selected at
 * that moment. The pressing touch is shared by all menus, so dropSelection must run whenever a
 * press ends, also when a menu leaves the scene.
 */
#include "engine/control/menu.h"

#include "engine/event/touch.h"

namespace {
// One finger at a time presses buttons, of whichever menu: two would open two things over each other.
RefPtr<Touch> pressingTouch;
}

Menu::Menu() {
    setCascadeOpacityEnabled(true);
    setCascadeColorEnabled(true);
}

Menu* Menu::createWithArray(const std::vector<MenuItem*>& items) {
    Menu* menu = new Menu;
    menu->autorelease();
    return menu->initWithArray(items) ? menu : nullptr;
}

bool Menu::initWithArray(const std::vector<MenuItem*>& items) {
    if (!Layer::init()) return false;
    const auto [width, height] = getContentSize();
    // Item positions therefore count from the centre of the layer's area.
    setPosition(width / 2, height / 2);

    setTouchEnabled(true);
    int z = 0;
    for (MenuItem* item : items) addChild(item, z++);
    return true;
}

void Menu::setSwallowTouches(bool swallow) { touchListener_->setSwallowTouches(swallow); }

MenuItem* Menu::getItemForTouch(Touch* touch) const {
    const auto& children = getChildren();
    // From the last child back, so of two overlapping items the later one wins.
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        auto* item = dynamic_cast<MenuItem*>(child->get());
        if (!item || !item->isVisible() || !item->isEnabled() || !canReach(item)) continue;
        if (item->getTouchRect().contains(item->convertToNodeSpace(touch->getLocation()))) return item;
    }
    return nullptr;
}

bool Menu::onTouchBegan(Touch* touch, Event*) {
    if (!enabled_ || !isVisibleInTree()) return false;
    const RefPtr<MenuItem> item = getItemForTouch(touch);
    if (!item) return false;
    // A second finger presses nothing, but it doesn't reach what lies behind either.
    if (pressingTouch && pressingTouch != touch && !pressingTouch->isOver()) return true;
    // Clears what an earlier touch may have left selected before the new one takes over.
    dropSelection();
    pressingTouch = touch_ = touch;
    selectedItem_ = item;
    item->selected();
    return true;
}

void Menu::onTouchMoved(Touch* touch, Event*) {
    if (touch != touch_) return;
    const RefPtr<MenuItem> now = getItemForTouch(touch);
    if (now == selectedItem_) return;
    const RefPtr<MenuItem> before = std::exchange(selectedItem_, now);
    if (before) before->unselected();
    if (now) now->selected();
}

void Menu::onTouchEnded(Touch* touch, Event*) {
    if (touch != touch_) return;
    const RefPtr<MenuItem> item = selectedItem_;
    // Before the callback, which then finds the item unselected and may remove the menu; the local
    // reference keeps the item alive.
    dropSelection();
    if (item) item->activate();
}

void Menu::onTouchCancelled(Touch* touch, Event*) {
    if (touch == touch_) dropSelection();
}

void Menu::dropSelection() {
    // Another menu's press is left alone.
    if (pressingTouch == touch_) pressingTouch = nullptr;
    touch_ = nullptr;
    const RefPtr<MenuItem> item = std::exchange(selectedItem_, nullptr);
    if (item) item->unselected();
}

void Menu::onExit() {
    dropSelection();
    Layer::onExit();
}
