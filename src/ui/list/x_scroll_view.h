#pragma once

#include "engine/event/touch.h"
#include "engine/node/clipping_node.h"
#include "engine/node/layer.h"

#include <functional>
#include <vector>

class View;

// A window onto a larger container: dragged with one finger, gliding after a flick, springing back
// from beyond its ends, zoomed with two fingers. Content starts at the top; a vertical container's y
// rises from 0 at its start to (its height - the view's) at its end.
class XScrollView : public Layer {
public:
    // Every other value: touches don't move the container.
    enum Direction { HORIZONTAL = 0, VERTICAL = 1, BOTH = 2, NOWHERE = 255 };

    static XScrollView* create(const Rect& rect, Node* container) { return createObject<XScrollView>(rect, container); }
    bool init(const Rect& rect, Node* container) { return initWithViewRect(rect, container); }
    bool init() override { return initWithViewRect(Rect(0, 0, 200, 200), nullptr); }
    bool initWithViewRect(const Rect& rect, Node* container); // null: an empty layer

    virtual void setDirection(int direction) { direction_ = direction; }
    int getDirection() const { return direction_; }
    virtual void setContainerSize(Size size);
    void setContainer(Node* container);
    Node* getContainer() const { return container_; }
    void setViewSize(Size size);
    void setClippingNode(const Rect& rect);
    using Layer::setPosition;
    void setPosition(float x, float y) override; // the touched area comes along
    Rect getViewRect() const;                    // in the world
    // The container hangs from its top left corner.
    void adjustContainerPosition();

    virtual void move(Vec2 delta);
    virtual void deaccelerateScrolling(float dt);
    virtual void stopScroll();
    bool isGliding() const { return gliding_; }
    virtual Vec2 maxContainerOffset() const;
    virtual Vec2 minContainerOffset() const;
    virtual void updateInset();
    virtual bool modifyPosition(); // true: it was out of range and springs back
    virtual bool checkContainerX(int& x) const;
    virtual bool checkContainerY(int& y) const;
    Rect getLimitPosition() const; // (x, least y, width, greatest y)
    float getZoomScale() const;
    void setZoomScale(float scale);
    bool isSamePosition(Touch* touch) const;
    virtual bool canReach(const Node* button) const { return true; } // asked by the menus in it

    virtual float getScrollDeaccelRate() const { return deaccelRate_; }
    virtual void setScrollDeaccelRate(float rate) { deaccelRate_ = rate; }
    virtual float getMinScale() const { return minScale_; }
    virtual void setMinScale(float scale) { minScale_ = scale; }
    virtual float getMaxScale() const { return maxScale_; }
    virtual void setMaxScale(float scale) { maxScale_ = scale; }
    virtual bool getTouchable() const { return touchable_; }
    virtual void setTouchable(bool touchable) { touchable_ = touchable; }
    // Cuts everything in the view, not only a container it was made with.
    virtual bool getClipping() const { return clipping_; }
    virtual void setClipping(bool clipping) { clipping_ = clipping; }
    virtual bool getScrollable() const { return scrollable_; }
    virtual void setScrollable(bool scrollable) { scrollable_ = scrollable; }
    using MovedListener = std::function<void(Vec2)>;
    virtual MovedListener getMovedListener() const { return moved_; }
    virtual void setMovedListener(MovedListener listener) { moved_ = std::move(listener); }
    virtual Rect getVisibleRect() const { return visibleRect_; }
    virtual void setVisibleRect(const Rect& rect) { visibleRect_ = rect; }
    virtual bool getAnchorAdjusted() const { return anchorAdjusted_; }
    virtual void setAnchorAdjusted(bool adjusted) { anchorAdjusted_ = adjusted; }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;
    // Zooms what can be zoomed, and scrolls the rest.
    bool onWheel(Vec2 place, float steps) override;
    void visit() override;
    bool showsChildrenAt(Vec2 worldPlace) const override { return !clipping_ || getViewRect().contains(worldPlace); }
    void onExit() override;

protected:
    RefPtr<Node> container_;
    Size viewSize_;

private:
    bool movesX() const { return direction_ == HORIZONTAL || direction_ == BOTH; }
    bool movesY() const { return direction_ == VERTICAL || direction_ == BOTH; }
    void forget(Touch* touch);
    bool isInReach(Vec2 worldPlace) const;
    void zoomAbout(Vec2 worldPlace, float scale);
    void moveContainerBy(Vec2 delta);
    void springTo(Vec2 place);
    // Other code asks the container's user object whether the list is being dragged.
    void markDragged(bool dragged);
    void beforeDraw();
    void afterDraw();
    void onBeforeDraw(View& view); // cuts what is drawn to the view rectangle
    void onAfterDraw(View& view);

    float deaccelRate_ = 0.9f;
    float minScale_ = 1, maxScale_ = 1;
    bool touchable_ = true;
    bool clipping_ = false;
    bool scrollable_ = true;
    bool gliding_ = false;
    bool touchMoved_ = false;
    bool anchorAdjusted_ = false;
    int direction_ = BOTH;
    MovedListener moved_;
    Vec2 touchPoint_;     // of the last move; in the view, y down
    Vec2 scrollDistance_; // a frame's glide; in the view, y down
    Vec2 pinchMiddle_;
    float pinchLength_ = 0;
    Vec2 maxInset_, minInset_;
    Rect visibleRect_; // where touches count; in the parent's space
    std::vector<RefPtr<Touch>> touches_;
    RefPtr<ClippingNode> clippingNode_;
    Rect parentScissorRect_; // as things were before this view began to draw
    bool parentScissorEnabled_ = false;
};
