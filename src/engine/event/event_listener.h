#pragma once

#include "engine/base/owner.h"
#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <functional>
#include <string>

class Event;
class EventCustom;
class EventDispatcher;
class Node;
class Touch;

class EventListener : public Ref {
public:
    void setEnabled(bool enabled) { enabled_ = enabled; }
    bool isEnabled() const { return enabled_; }

private:
    friend class EventDispatcher;
    Owner owner_; // the node it hangs on, or on whose behalf else it was registered
    int priority_ = 0;
    bool bySceneGraph_ = false;
    bool registered_ = false;
    bool paused_ = false;
    bool enabled_ = true;
};

// Answers in `onTouchBegan` whether it claims the touch; only claimers get its later phases.
// A swallowing listener that claims leaves it to nobody behind.
class TouchListener : public EventListener {
public:
    static TouchListener* create() { return createObject<TouchListener>(); }
    bool init() { return true; }

    void setSwallowTouches(bool swallow) { swallow_ = swallow; }
    bool isSwallowTouches() const { return swallow_; }

    std::function<bool(Touch*, Event*)> onTouchBegan;
    std::function<void(Touch*, Event*)> onTouchMoved;
    std::function<void(Touch*, Event*)> onTouchEnded;
    std::function<void(Touch*, Event*)> onTouchCancelled;
    // The mouse wheel, turned over a place in the world: steps away from the player. True keeps it from those behind.
    std::function<bool(Vec2 place, float steps)> onWheel;

private:
    bool swallow_ = false;
};

class CustomListener : public EventListener {
public:
    using Handler = std::function<void(EventCustom*)>;
    static CustomListener* create(const std::string& name, Handler handler) {
        return createObject<CustomListener>(name, std::move(handler));
    }
    bool init(const std::string& name, Handler handler) {
        name_ = name;
        handler_ = std::move(handler);
        return true;
    }

    const std::string& getEventName() const { return name_; }
    void call(EventCustom* event) const {
        if (handler_) handler_(event);
    }

private:
    std::string name_;
    Handler handler_;
};
