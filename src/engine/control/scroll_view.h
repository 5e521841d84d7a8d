#pragma once

#include "engine/node/layer.h"

#include <vector>

class ScrollView;

class ScrollViewDelegate {
public:
    virtual void scrollViewDidScroll(ScrollView* view) {}
    virtual void scrollViewDidZoom(ScrollView* view) {}

protected:
    ~ScrollViewDelegate() = default;
};

// Clips a container to a view, drags it with one finger and zooms it with two. Claims touches inside
// its view without swallowing them. The content offset is the place of the container's origin in
// the view: 0 or negative.
class ScrollView : public Layer {
public:
    enum class Direction { HORIZONTAL, VERTICAL, BOTH };
    // What one step of the mouse wheel does.
    static constexpr float kWheelZoom = 1.1f;
    static constexpr float kWheelScroll = 100; // points

    static ScrollView* create() { return createObject<ScrollView>(Size(200, 200), nullptr); }
    static ScrollView* create(Size viewSize, Node* container = nullptr) {
        return createObject<ScrollView>(viewSize, container);
    }
    virtual bool init(Size viewSize, Node* container);
    bool init() override { return init(Size(200, 200), nullptr); }
    ScrollView();
    ~ScrollView() override;

    void setViewSize(Size size);
    Size getViewSize() const { return viewSize_; }
    void setContainer(Node* container);
    Node* getContainer() const { return container_; }
    void setDirection(Direction direction) { direction_ = direction; }
    Direction getDirection() const { return direction_; }
    void setBounceable(bool bounce) { bounceable_ = bounce; }
    void setClippingToBounds(bool clip) { clipping_ = clip; }
    void setDelegate(ScrollViewDelegate* delegate) { delegate_ = delegate; }
    ScrollViewDelegate* getDelegate() const { return delegate_; }
    void setTouchEnabled(bool enabled) override;

    void setMinScale(float scale) { minScale_ = scale; }
    void setMaxScale(float scale) { maxScale_ = scale; }
    void setZoomScale(float scale);
    float getZoomScale() const;
    void setContentOffset(Vec2 offset, bool animated = false);
    void setContentOffsetInDuration(Vec2 offset, float seconds);
    Vec2 getContentOffset() const;
    Vec2 minContainerOffset() const; // both follow the zoom
    Vec2 maxContainerOffset() const;

    // Unscaled.
    void setContentSize(Size size) override;
    Size getContainerSize() const;
    // Children go into the container.
    using Layer::addChild;
    void addChild(Node* child, int z, int tag) override;
    void removeChild(Node* child, bool cleanUp = true) override;
    void removeAllChildren(bool cleanUp = true) override;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;
    // Zooms what can be zoomed, and scrolls the rest.
    bool onWheel(Vec2 place, float steps) override;
    void onExit() override;
    void visit() override;
    bool showsChildrenAt(Vec2 worldPlace) const override { return !clipping_ || getViewRect().contains(worldPlace); }

protected:
    // Every frame from `startGliding` until it unschedules `kGliding`.
    virtual void deaccelerateScrolling(float dt);
    static constexpr const char* kGliding = "deaccelerateScrolling";
    void startGliding();
    void relocateContainer(bool animated); // back into its range
    Rect getViewRect() const;              // in the world

    std::vector<RefPtr<Touch>> touches_; // at most 2
    RefPtr<Node> container_;
    Vec2 velocity_;
    Vec2 minInset_;
    Vec2 maxInset_;
    bool dragging_ = false;
    bool touchMoved_ = false;
    bool bounceable_ = true;

private:
    void letGoOfTouches();
    void placeContainer(Vec2 offset);
    void drag(Touch* touch);
    void pinch();
    void zoomAbout(Vec2 middle, float scale); // in the view
    Vec2 keepInRange(Vec2 offset, Vec2 least, Vec2 most) const;

    ScrollViewDelegate* delegate_ = nullptr;
    Size viewSize_;
    Direction direction_ = Direction::BOTH;
    float minScale_ = 1;
    float maxScale_ = 1;
    float touchLength_ = 0;      // between two fingers
    unsigned lastDragFrame_ = 0; // a finger that rested before it was lifted leaves no speed
    bool clipping_ = true;
};
