#include "engine/control/menu.h"

#include "engine/event/touch.h"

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
    setPosition(width / 2, height / 2);

    setTouchEnabled(true);
    int z = 0;
    for (MenuItem* item : items) addChild(item, z++);
    return true;
}

void Menu::setSwallowTouches(bool swallow) {
    touchListener_->setSwallowTouches(swallow);
}

MenuItem* Menu::getItemForTouch(Touch* touch) const {
    const auto& children = getChildren();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        auto* item = dynamic_cast<MenuItem*>(child->get());
        if (!item || !item->isVisible() || !item->isEnabled()) continue;
        if (item->getTouchRect().contains(item->convertToNodeSpace(touch->getLocation()))) return item;
    }
    return nullptr;
}

bool Menu::onTouchBegan(Touch* touch, Event*) {
    if (tracking_ || !enabled_ || !isVisibleInTree()) return false;
    selectedItem_ = getItemForTouch(touch);
    if (!selectedItem_) return false;
    tracking_ = true;
    const RefPtr<MenuItem> item = selectedItem_;
    item->selected();
    return true;
}

void Menu::onTouchMoved(Touch* touch, Event*) {
    const RefPtr<MenuItem> now = getItemForTouch(touch);
    if (now == selectedItem_) return;
    const RefPtr<MenuItem> before = std::exchange(selectedItem_, now);
    if (before) before->unselected();
    if (now) now->selected();
}

void Menu::onTouchEnded(Touch*, Event*) {
    tracking_ = false;
    const RefPtr<MenuItem> item = std::exchange(selectedItem_, nullptr);
    if (!item) return;
    item->unselected();
    item->activate();
}

void Menu::onTouchCancelled(Touch*, Event*) {
    tracking_ = false;
    const RefPtr<MenuItem> item = std::exchange(selectedItem_, nullptr);
    if (item) item->unselected();
}

void Menu::onExit() {
    if (tracking_) onTouchCancelled(nullptr, nullptr);
    Layer::onExit();
}
