#pragma once

#include "engine/event/event_listener.h"
#include "engine/node/node.h"

#include <vector>

class Event;
class Touch;

// A node of window size. Its touch handlers do nothing until a listener is bound to them.
class Layer : public Node {
public:
    static Layer* create() { return createObject<Layer>(); }
    bool init() override;
    Layer();

    virtual bool onTouchBegan(Touch* touch, Event* event);
    virtual void onTouchMoved(Touch* touch, Event* event);
    virtual void onTouchEnded(Touch* touch, Event* event);
    virtual void onTouchCancelled(Touch* touch, Event* event);
    virtual void onTouchesEnded(const std::vector<Touch*>& touches, Event* event);
    // What lies behind a layer that swallows touches doesn't hear the mouse wheel.
    virtual bool onWheel(Vec2 place, float steps);
    // Binds the handlers to a swallowing listener by scene graph, or takes it away.
    virtual void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return touchListener_ != nullptr; }

protected:
    RefPtr<TouchListener> touchListener_; // while touches are on
};

// A flat quad; colour, opacity and size can change and be animated.
class ColorLayer : public Layer {
public:
    static ColorLayer* create(Color4B color, float width, float height) {
        return createObject<ColorLayer>(color, width, height);
    }
    static ColorLayer* create(Color4B color) { return createObject<ColorLayer>(color); }
    bool init(Color4B color, float width, float height);
    bool init(Color4B color); // of window size
    using Layer::init;

    void draw() override;
    bool hasBlendFunc() const override { return true; }
    void setBlendFunc(BlendFunc blend) override { blend_ = blend; }
    BlendFunc getBlendFunc() const override { return blend_; }

private:
    BlendFunc blend_;
};
