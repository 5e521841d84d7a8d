/*
 * Implements menu items: a plain one that runs a callback and a script handler, one that switches
 * between images, and one around a label. The menu calls selected, unselected and activate; the
 * image item overrides the state changes so that each ends in showRightImage, which derives the
 * visible image from the current state.
 */
#include "engine/control/menu_item.h"

#include "engine/app/director.h"
#include "engine/app/script_engine.h"
#include "engine/node/label.h"
#include "engine/node/sprite.h"

MenuItem::MenuItem() {
    setAnchorPoint(Vec2(0.5f, 0.5f));
    setCascadeOpacityEnabled(true);
    setCascadeColorEnabled(true);
}

bool MenuItem::init(Callback callback) {
    callback_ = std::move(callback);
    return true;
}

void MenuItem::activate() {
    if (!enabled_) return;
    const RefPtr<MenuItem> held = this;
    // Works on a copy, so the callback may replace itself through setCallback while it runs. The
    // script handler comes second and is read afterwards, so a handler set in the callback already
    // counts.
    if (const Callback callback = callback_) callback(this);
    ScriptEngine* scripts = Director::getInstance()->getScriptEngine();
    if (!scriptHandler_ || !scripts) return;
    ScriptEvent event;
    event.kind = ScriptEvent::Kind::MENU_CLICK;
    event.handler = scriptHandler_;
    event.object = this;
    event.number = getTag();
    scripts->sendEvent(&event);
}

// ---- with images ----------------------------------------------------------------------------------

MenuItemSprite* MenuItemSprite::create(Node* normal, Node* selected, Node* disabled, Callback callback) {
    return createObject<MenuItemSprite>(normal, selected, disabled, std::move(callback));
}

bool MenuItemSprite::init(Node* normal, Node* selected, Node* disabled, Callback callback) {
    if (!MenuItem::init(std::move(callback))) return false;
    setNormalImage(normal);
    setSelectedImage(selected);
    setDisabledImage(disabled);
    return true;
}

void MenuItemSprite::setNormalImage(Node* image) {
    replaceImage(normal_, image);
    // The normal image alone sets the touch area; passing null keeps the former size.
    if (image) setContentSize(image->getContentSize());
}

void MenuItemSprite::setSelectedImage(Node* image) { replaceImage(chosen_, image); }

void MenuItemSprite::setDisabledImage(Node* image) { replaceImage(disabled_, image); }

void MenuItemSprite::replaceImage(RefPtr<Node>& slot, Node* image) {
    const RefPtr<Node> old = std::exchange(slot, RefPtr<Node>(image));
    // Asked after the slot has changed: a node that also serves as another state's image, or is
    // set again, must stay a child.
    const bool oldStillServes = old == normal_ || old == chosen_ || old == disabled_;
    if (old && !oldStillServes) removeChild(old);
    // A node already in use here isn't added twice.
    if (image && image->getParent() != this) {
        image->setAnchorPoint(Vec2());
        addChild(image);
    }
    showRightImage();
}

// A missing selected or disabled image falls back to the normal one, and being disabled outranks
// being selected.
void MenuItemSprite::showRightImage() {
    Node* shown = normal_;
    if (isEnabled() && isSelected() && chosen_) shown = chosen_;
    if (!isEnabled() && disabled_) shown = disabled_;
    for (const auto& image : {normal_, chosen_, disabled_}) {
        // Compares nodes, not slots, so one node used for two states stays visible in both.
        if (image) image->setVisible(image == shown);
    }
}

void MenuItemSprite::selected() {
    MenuItem::selected();
    showRightImage();
}

void MenuItemSprite::unselected() {
    MenuItem::unselected();
    showRightImage();
}

void MenuItemSprite::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    showRightImage();
}

MenuItemImage* MenuItemImage::create(const std::string& normal, const std::string& selected,
                                     const std::string& disabled, Callback callback) {
    return createObject<MenuItemImage>(normal, selected, disabled, std::move(callback));
}

bool MenuItemImage::init(const std::string& normal, const std::string& selected, const std::string& disabled,
                         Callback callback) {
    // An empty name gives null, which leaves that slot without an image.
    const auto load = [](const std::string& file) { return file.empty() ? nullptr : Sprite::create(file); };
    return MenuItemSprite::init(load(normal), load(selected), load(disabled), std::move(callback));
}

bool MenuItemLabel::init(Node* label, Callback callback) {
    if (!label || !MenuItem::init(std::move(callback))) return false;
    label_ = label;
    label->setAnchorPoint(Vec2());
    // Taken once; a label that grows later doesn't enlarge the touch area by itself.
    setContentSize(label->getContentSize());
    addChild(label);
    return true;
}
