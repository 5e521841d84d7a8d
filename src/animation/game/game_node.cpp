/*
 * Buttons, gauges and picture changes all work on the engine node behind a layout node. Requests
 * for buttons, layer visibility and sprite frames that come before that node exists are queued by
 * defer and run in order of arrival from onCreatedNodeCC. makeButton puts a button in place of the
 * engine node and showPercentBar puts a bar there, so later calls first check what the node holds
 * now.
 */
#include "animation/game/game_node.h"

#include "animation/game/animation_button.h"
#include "animation/game/removed_when_empty.h"
#include "engine/event/touch.h"

namespace FlashMotion {

// Made on first use and held by a bare static pointer, so no destructor runs for it at exit.
FLNodeVantor* FLNodeVantor::getInert() {
    static FLNodeVantor* const inert = new FLNodeVantor();
    return inert;
}

// ---- what waits for the engine node -------------------------------------------------------------

bool FLNodeVantor::defer(std::function<void()> action) {
    // False tells the caller to go on itself. True tells it to return, also when the node is no
    // longer alive and the action was discarded.
    if (ccNode_) return false;
    if (isAlive()) deferred_.push_back(std::move(action));
    return true;
}

void FLNodeVantor::onCreatedNodeCC() {
    // The list is emptied before the first action runs, so an action that queues another one does
    // not change the list being walked.
    for (auto& action : std::exchange(deferred_, {})) action();
}

// ---- buttons --------------------------------------------------------------------------------------

void FLNodeVantor::makeButton(Menu* menu, MenuItem::Callback callback, bool animated, Size size) {
    // The queued action may run much later, so it holds its own reference to the menu.
    if (defer([=, this, menu = RefPtr<Menu>(menu)] { makeButton(menu, callback, animated, size); })) return;

    // This reference keeps the look alive between leaving its parent and entering the button.
    // Parent and z-order are read now because they are needed after the look has been taken out.
    const RefPtr<Node> look = ccNode_;
    Node* parent = look->getParent();
    const int z = look->getLocalZOrder();
    if (!menu) {
        menu = createObject<RemovedWhenEmpty<Menu>>();
        menu->setSwallowTouches(false);
    }
    // Anchor and position at zero make the menu's coordinates match the parent's, so the button
    // can take over the look's position unchanged. A menu that already has a parent stays where it
    // is.
    if (!menu->getParent() && parent) {
        menu->setAnchorPoint({0, 0});
        menu->setPosition(0, 0);
        menu->setContentSize(parent->getContentSize());
        parent->addChild(menu, z);
    }
    if (size != Size()) {
        look->setContentSize(size);
        for (auto& child : children_) child->updateNodeTransform(); // they are placed from its anchor
    }

    // The button takes the place of its look, which moves into its corner.
    look->removeFromParent(false);
    look->setVisible(true);
    AnimationButton* button =
        animated ? AnimationButton::create(this, callback) : AnimationButton::create(look, look, callback);
    button->setName(name_);
    button->setPosition(look->getPosition());
    button->setScale(look->getScaleX(), look->getScaleY());
    button->setRotation(look->getRotation());
    button->setOpacity(look->getOpacity());
    button->setColor(look->getColor());
    button->setVisible(visible_);
    // The button now carries these values, so the look must give them up. A look scaled to 0.5
    // inside a button scaled to 0.5 would show at 0.25.
    look->setPosition(0, 0);
    look->setScale(1);
    look->setRotation(0);
    look->setOpacity(255);
    look->setColor(Color3B(255, 255, 255));
    menu->addChild(button, z);
    setNodeAndElement(button, elementType_);
}

void FLNodeVantor::makeButton(const std::string& childName, Menu* menu, MenuItem::Callback callback, bool animated,
                              Size size) {
    getNode(childName)->makeButton(menu, std::move(callback), animated, size);
}

// After makeButton the engine node is the button and the picture is its normal image; otherwise
// the engine node is returned as it is.
Node* FLNodeVantor::getInnerNode() const {
    auto* button = dynamic_cast<AnimationButton*>(ccNode_.get());
    return button ? button->getNormalImage() : ccNode_.get();
}

// ---- one layer of a group -------------------------------------------------------------------------

void FLNodeVantor::setVisibleLayerOnly(const std::string& childName, bool visible) {
    // The action calls this same method again, and defer lets it through once the engine node is
    // set.
    if (defer([=, this] { setVisibleLayerOnly(childName, visible); })) return;
    FLNode::setVisibleLayerOnly(childName, visible);
}

void FLNodeVantor::reloadlayerMotion(const std::string& childName, EndCallback onEnd) {
    getNode(childName)->reloadMotion(std::move(onEnd));
    setVisibleLayerOnly(childName, true);
}

void FLNodeVantor::restartLayerMotion(const std::string& childName, EndCallback onEnd) {
    getNode(childName)->restartMotion(std::move(onEnd));
    setVisibleLayerOnly(childName, true);
}

// ---- gauges ---------------------------------------------------------------------------------------

void FLNodeVantor::showPercentBar(float percent, bool twoEnded) {
    // The bar counts only while it is still the engine node; if another node has taken its place,
    // a new bar is made. For an existing bar, twoEnded is not looked at.
    if (bar_ && bar_ == ccNode_) return bar_->setPercentage(percent);
    // Held because the bar still reads size, colour and opacity from the old picture after
    // setCCNode has replaced it. A node without a sprite is left alone, and the request is not
    // queued.
    const RefPtr<Sprite> picture = dynamic_cast<Sprite*>(ccNode_.get());
    if (!picture) return;
    bar_ = NodePercentBar::create();
    setCCNode(bar_);
    bar_->setSpriteFrame(itemName_, picture, percent, twoEnded);
}

void FLNodeVantor::setPercentBar(float percent) {
    if (bar_ && bar_ == ccNode_) bar_->setPercentage(percent);
}

void FLNodeVantor::onUpdateNode() {
    if (bar_ && bar_ == ccNode_) bar_->updateSpriteParameter();
}

// ---- pictures ---------------------------------------------------------------------------------------

void FLNodeVantor::setSpriteFrame(const std::string& frameName, const std::string& filter) {
    if (defer([=, this] { setSpriteFrame(frameName, filter); })) return;
    FLNode::setSpriteFrame(frameName, filter);
}

// Subtracted pictures are shown by a plain sprite of their own.
void FLNodeVantor::setBlend(int mode) {
    if (mode == kBlendSubtract) {
        // If no sprite can be made, the present node stays. The swap comes before the base call so
        // that the blend mode is set on the new sprite.
        if (Sprite* sprite = Sprite::createWithSpriteFrameName(itemName_)) setCCNode(sprite);
    }
    FLNode::setBlend(mode);
}

// Items directly below a node whose name starts with '*' count as empty, whatever their own names
// are.
bool FLNodeVantor::isEmptyItem(const std::string& itemName) const {
    return FLNode::isEmptyItem(itemName) || (parent_ && parent_->getName().starts_with('*'));
}

// The screen puts something of its own there.
bool FLNodeVantor::isReplaceItem(const std::string& itemName) const {
    return itemName.starts_with("sysfo_") || itemName.starts_with("replace_");
}

} // namespace FlashMotion
