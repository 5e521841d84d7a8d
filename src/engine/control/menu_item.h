/*
 * Declares the items a menu can press. The base class holds callback, script handler and the
 * enabled and selected flags; the derived ones add what is seen and set the content size from it,
 * which in turn decides where a touch hits.
 */
#pragma once

#include "engine/node/node.h"

#include <functional>
#include <string>

class Label;

// What a menu can hit. Its content size is the touch area, through all scales.
class MenuItem : public Node {
public:
    using Callback = std::function<void(Ref*)>; // the item itself is handed over

    bool init(Callback callback);
    using Node::init;
    MenuItem();

    // Does nothing while the item is disabled. Calls the callback first, then the script handler.
    virtual void activate();
    // Overrides have to call the base version, or isSelected goes stale.
    virtual void selected() { selected_ = true; }
    virtual void unselected() { selected_ = false; }
    virtual void setEnabled(bool enabled) { enabled_ = enabled; }
    bool isEnabled() const { return enabled_; }
    bool isSelected() const { return selected_; }
    void setCallback(Callback callback) { callback_ = std::move(callback); }
    // Zero means no handler.
    void setScriptHandler(int handler) { scriptHandler_ = handler; }
    // In the item's own coordinates, so it starts at zero whatever the anchor; the touch must be
    // converted to that space first.
    Rect getTouchRect() const { return {0, 0, getContentSize().width, getContentSize().height}; }

private:
    Callback callback_;
    int scriptHandler_ = 0;
    bool enabled_ = true;
    bool selected_ = false;
};

// Shows one of three images. One node may be given for several of them. Images get anchor (0, 0) and
// keep their position.
class MenuItemSprite : public MenuItem {
public:
    // Null is accepted for any image; the slot then stays empty.
    static MenuItemSprite* create(Node* normal, Node* selected, Node* disabled = nullptr, Callback callback = nullptr);
    static MenuItemSprite* create(Node* normal, Node* selected, Callback callback) {
        return create(normal, selected, nullptr, std::move(callback));
    }
    bool init(Node* normal, Node* selected, Node* disabled, Callback callback);
    using MenuItem::init;

    void setNormalImage(Node* image);
    void setSelectedImage(Node* image);
    void setDisabledImage(Node* image);
    Node* getNormalImage() const { return normal_; }

    void selected() override;
    void unselected() override;
    void setEnabled(bool enabled) override;

private:
    void replaceImage(RefPtr<Node>& slot, Node* image);
    void showRightImage();

    // Several slots may hold the same node, so removing one slot's image has to check the others.
    RefPtr<Node> normal_;
    RefPtr<Node> chosen_;
    RefPtr<Node> disabled_;
};

// From files; names may be empty.
class MenuItemImage : public MenuItemSprite {
public:
    static MenuItemImage* create(const std::string& normal, const std::string& selected,
                                 const std::string& disabled = "", Callback callback = nullptr);
    bool init(const std::string& normal, const std::string& selected, const std::string& disabled, Callback callback);
    using MenuItemSprite::init;
};

class MenuItemLabel : public MenuItem {
public:
    static MenuItemLabel* create(Node* label, Callback callback = nullptr) {
        return createObject<MenuItemLabel>(label, std::move(callback));
    }
    // Fails without a label, whose size becomes the touch area.
    bool init(Node* label, Callback callback);
    using MenuItem::init;
    Node* getLabel() const { return label_; }

private:
    RefPtr<Node> label_;
};
