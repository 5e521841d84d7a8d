/*
 * Turns the touches of one listener into four kinds of event for a single callback. The listener
 * exists only while touch is enabled; where a touch begins decides whether the widget follows it,
 * and where it is lifted decides how it ends.
 */
#include "engine/control/widget.h"

#include "engine/event/event_dispatcher.h"
#include "engine/event/event_listener.h"
#include "engine/event/touch.h"

Widget::Widget() { setAnchorPoint(Vec2(0.5f, 0.5f)); }

bool Widget::init() { return true; }

void Widget::setTouchEnabled(bool enabled) {
    // Enabling twice would register a second listener and lose hold of the first.
    if (enabled == isTouchEnabled()) return;
    if (!enabled) {
        getEventDispatcher()->removeEventListener(listener_);
        listener_ = nullptr;
        return;
    }
    listener_ = TouchListener::create();
    listener_->setSwallowTouches(true);
    listener_->onTouchBegan = [this](Touch* touch, Event*) {
        // Only the start has to hit the widget: later moves are told wherever the finger is.
        if (!isVisibleInTree() || !isHit(touch)) return false;
        tell(TouchEventType::BEGAN);
        return true;
    };
    listener_->onTouchMoved = [this](Touch*, Event*) { tell(TouchEventType::MOVED); };
    listener_->onTouchEnded = [this](Touch* touch, Event*) {
        // Sliding off before lifting takes a press back.
        tell(isHit(touch) ? TouchEventType::ENDED : TouchEventType::CANCELED);
    };
    listener_->onTouchCancelled = [this](Touch*, Event*) { tell(TouchEventType::CANCELED); };
    getEventDispatcher()->addEventListenerWithSceneGraphPriority(listener_, this);
}

bool Widget::isHit(Touch* touch) const {
    // Tested in the widget's own space, so the hit area follows its scale and rotation.
    return Rect(Vec2(), getContentSize()).contains(convertToNodeSpace(touch->getLocation()));
}

void Widget::tell(TouchEventType type) {
    const auto touched = touched_; // may be replaced by what it calls
    if (touched) touched(this, type);
}
