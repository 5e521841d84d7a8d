/*
 * A window-sized node that can pass touches and the wheel to its virtual handlers, and a flat
 * coloured quad built on it. Touch input arrives only while touchListener_ is set:
 * setTouchEnabled() makes the listener, points it at the handlers and registers it, or takes it
 * out again. The quad keeps its colour and alpha as the node's own colour and opacity, so draw()
 * shows whatever the tree makes of them.
 */
#include "engine/node/layer.h"

#include "engine/app/director.h"
#include "engine/draw/renderer.h"
#include "engine/event/event_dispatcher.h"

// The position places the layer's origin, while scale and rotation still work about its middle.
Layer::Layer() {
    setAnchorCountsForPosition(false);
    setAnchorPoint(Vec2(0.5f, 0.5f));
}

bool Layer::init() {
    setContentSize(Director::getInstance()->getWinSize());
    return true;
}

bool Layer::onTouchBegan(Touch*, Event*) { return true; }
void Layer::onTouchMoved(Touch*, Event*) {}
void Layer::onTouchEnded(Touch*, Event*) {}
void Layer::onTouchCancelled(Touch*, Event*) {}
bool Layer::onWheel(Vec2, float) { return isVisibleInTree() && touchListener_->isSwallowTouches(); }
void Layer::onTouchesEnded(const std::vector<Touch*>&, Event*) {}

// Asking for the state already held does nothing, so a second call doesn't register a second
// listener. The callbacks go through the virtual handlers and so reach a subclass's overrides;
// onTouchesEnded() isn't bound here.
void Layer::setTouchEnabled(bool enabled) {
    if (enabled == isTouchEnabled()) return;
    if (!enabled) {
        getEventDispatcher()->removeEventListener(touchListener_);
        touchListener_ = nullptr;
        return;
    }
    touchListener_ = TouchListener::create();
    touchListener_->setSwallowTouches(true);
    touchListener_->onTouchBegan = [this](Touch* touch, Event* event) { return onTouchBegan(touch, event); };
    touchListener_->onTouchMoved = [this](Touch* touch, Event* event) { onTouchMoved(touch, event); };
    touchListener_->onTouchEnded = [this](Touch* touch, Event* event) { onTouchEnded(touch, event); };
    touchListener_->onTouchCancelled = [this](Touch* touch, Event* event) { onTouchCancelled(touch, event); };
    touchListener_->onWheel = [this](Vec2 place, float steps) { return onWheel(place, steps); };
    getEventDispatcher()->addEventListenerWithSceneGraphPriority(touchListener_, this);
}

// Layer::init() sets the window size, so the given size must come after it.
bool ColorLayer::init(Color4B color, float width, float height) {
    if (!Layer::init()) return false;
    setContentSize(Size(width, height));
    setColor(Color3B(color));
    setOpacity(color.a);
    return true;
}

bool ColorLayer::init(Color4B color) {
    const Size window = Director::getInstance()->getWinSize();
    return init(color, window.width, window.height);
}

void ColorLayer::draw() {
    const auto [width, height] = getContentSize();
    const Color4B color = premultiply(getDisplayedColor(), getDisplayedOpacity());
    // Corners are in the node's own space: Node::visit() pushes the transform before draw() runs.
    const Vertex corners[4] = {
        {0, 0, 0, 0, color}, {width, 0, 0, 0, color}, {0, height, 0, 0, color}, {width, height, 0, 0, color}};
    Director::getInstance()->getRenderer()->drawQuad(corners, nullptr, blend_, getProgramState());
}
