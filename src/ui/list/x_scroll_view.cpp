/*
 * Moves and zooms a container behind a window. The fingers in touches_ decide what a touch does:
 * one drags, two pinch, and when the last one lifts after a move, the container springs back if it
 * lies outside its range, or else glides on after a quick flick. A release and each glide step ask
 * modifyPosition, where true means that a spring has begun and the container is to be left to it.
 * A wheel turn that scrolls is held within the range beforehand.
 */
#include "ui/list/x_scroll_view.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/base/boxes.h"
#include "engine/control/scroll_view.h"
#include "engine/event/touch.h"
#include "engine/node/clipping_node.h"
#include "engine/node/sprite.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr size_t kMostTouches = 3;
constexpr float kFlick = 14;        // points in the last step that make the container glide on
constexpr float kRubberBand = 20;   // points beyond an end that double the finger's way
constexpr float kSpringBack = 0.2f; // seconds
constexpr int kSpringTag = 0x5350;
constexpr const char* kGlide = "glide";
}

bool XScrollView::initWithViewRect(const Rect& rect, Node* container) {
    if (!Layer::init()) return false;
    setTouchEnabled(true);
    container_ = container;
    if (!container_) {
        container_ = Layer::create();
        container_->setAnchorPoint(Anchor::kBottomLeft);
    }
    visibleRect_ = rect;
    // updateInset reads the view size, and the container needs the clipping node to hang in, so
    // both are made ready first.
    setViewSize(rect.size);
    setClippingNode(rect);
    clippingNode_->addChild(container_);
    updateInset();
    return true;
}

// ---- container and window -------------------------------------------------------------------------------

void XScrollView::setClippingNode(const Rect& rect) {
    // The container goes with the old window; whoever calls this adds one to the new window.
    if (clippingNode_) clippingNode_->removeFromParent();
    Sprite* window = EnviromentUtils::createBlankSpriteWithSize(rect.size);
    window->setAnchorPoint(Anchor::kBottomLeft);
    window->setPosition(rect.origin);
    clippingNode_ = ClippingNode::create(window);
    clippingNode_->setAnchorPoint(Anchor::kBottomLeft);
    addChild(clippingNode_);
}

void XScrollView::setContainer(Node* container) {
    if (!container) return;
    const RefPtr<Node> kept = container; // it may be the present one
    removeAllChildren();
    // The window went with the other children. From here on the container hangs in the layer
    // itself, and clipping rests on the scissor in `visit`.
    clippingNode_ = nullptr;
    container_ = kept;
    container_->setAnchorPoint(Anchor::kBottomLeft);
    container_->setAnchorCountsForPosition(true);
    scrollDistance_ = Vec2();
    addChild(container_);
    setViewSize(viewSize_);
    updateInset();
}

void XScrollView::setContainerSize(Size size) {
    container_->setContentSize(size);
    updateInset();
}

void XScrollView::setViewSize(Size size) {
    viewSize_ = size;
    setContentSize(size);
}

void XScrollView::setPosition(float x, float y) {
    Layer::setPosition(x, y);
    // isInReach compares touches with this rect in the parent's space, so it has to follow the
    // layer.
    visibleRect_.origin = Vec2(x, y);
}

Rect XScrollView::getViewRect() const {
    // Two corners are converted because a mirrored parent swaps them: (640, 0) and (0, 800) still
    // give a rect 640 wide from x 0.
    const Vec2 corner = convertToWorldSpace(Vec2(0, 0));
    const Vec2 opposite = convertToWorldSpace(Vec2(viewSize_.width, viewSize_.height));
    return {std::min(corner.x, opposite.x), std::min(corner.y, opposite.y), std::abs(opposite.x - corner.x),
            std::abs(opposite.y - corner.y)};
}

void XScrollView::adjustContainerPosition() {
    container_->setAnchorPoint(Anchor::kTopLeft);
    container_->setPosition(0, visibleRect_.size.height);
    anchorAdjusted_ = true;
}

void XScrollView::visit() {
    if (!clipping_ || !isVisible()) return Layer::visit();
    beforeDraw();
    Layer::visit();
    afterDraw();
}

void XScrollView::beforeDraw() {
    if (View* view = Director::getInstance()->getView()) onBeforeDraw(*view);
}

void XScrollView::afterDraw() {
    if (View* view = Director::getInstance()->getView()) onAfterDraw(*view);
}

void XScrollView::onBeforeDraw(View& view) {
    parentScissorEnabled_ = view.isScissorEnabled();
    parentScissorRect_ = view.getScissor();
    view.setScissor(getViewRect());
    view.setScissorEnabled(true);
}

void XScrollView::onAfterDraw(View& view) {
    view.setScissor(parentScissorRect_);
    view.setScissorEnabled(parentScissorEnabled_);
}

void XScrollView::onExit() {
    // A finger still down would make the next one count as the second of a pinch.
    touches_.clear();
    stopScroll();
    Layer::onExit();
}

// ---- range ------------------------------------------------------------------------------------------------

Vec2 XScrollView::maxContainerOffset() const {
    const Size size = container_->getContentSize();
    return {size.width * container_->getScaleX(), size.height * container_->getScaleY()};
}

Vec2 XScrollView::minContainerOffset() const { return Vec2(viewSize_.width, viewSize_.height) - maxContainerOffset(); }

void XScrollView::updateInset() {
    if (!container_) return;
    // A fifth of the view on each side: 640 over a container 1000 wide gives -360 - 128 = -488 and
    // 1000 + 128 = 1128. The results are stored, so a new size needs this call.
    const Vec2 margin = Vec2(viewSize_.width, viewSize_.height) * 0.2f;
    maxInset_ = maxContainerOffset() + margin;
    minInset_ = minContainerOffset() - margin;
}

Rect XScrollView::getLimitPosition() const {
    // The rect carries a range: origin.y is the container's least y, size.height its greatest. A
    // view of 800 over 1000 gives 0 to 200, or 800 to 1000 once the anchor is at the top.
    const float height = container_->getContentSize().height * getScaleY();
    if (anchorAdjusted_) return {0, visibleRect_.size.height, visibleRect_.size.width, height};
    return {0, 0, visibleRect_.size.width, height - getContentSize().height};
}

bool XScrollView::checkContainerX(int& x) const {
    // True means out of range, with `x` the place to go to: for 1000 over 640, -30 gives 0 and 400
    // gives 360. Content narrower than the view is left where it is.
    const float at = container_->getPositionX();
    const float width = container_->getContentSize().width * getZoomScale();
    x = static_cast<int>(at);
    if (width < getContentSize().width) return false;
    const float end = width - viewSize_.width;
    if (at < 0) x = 0;
    else if (at > end) x = static_cast<int>(end);
    else return false;
    return true;
}

bool XScrollView::checkContainerY(int& y) const {
    const Rect limit = getLimitPosition();
    const float start = limit.origin.y, end = limit.size.height;
    const float at = container_->getPositionY();
    // Content shorter than the view is sent to the start even when it is there already, so a
    // vertical view of that kind doesn't glide after a flick.
    const bool isShort = container_->getContentSize().height * getZoomScale() < getContentSize().height;
    if (isShort || at < start) y = static_cast<int>(start);
    else if (at > end) y = static_cast<int>(end);
    else {
        y = static_cast<int>(at);
        return false;
    }
    return true;
}

bool XScrollView::modifyPosition() {
    const Vec2 at = container_->getPosition();
    int x = static_cast<int>(at.x), y = static_cast<int>(at.y);
    switch (direction_) {
    case HORIZONTAL:
        if (!checkContainerX(x)) return false;
        springTo(Vec2(x, at.y));
        return true;
    case VERTICAL:
        if (!checkContainerY(y)) return false;
        springTo(Vec2(at.x, y));
        return true;
    case BOTH: {
        const auto correct = [](float at, float least, float greatest, int& to) {
            if (at >= greatest) to = static_cast<int>(greatest);
            else if (at <= least) to = 0;
            else return false;
            return true;
        };
        const bool wrongX = correct(at.x, minInset_.x, maxInset_.x, x);
        const bool wrongY = correct(at.y, minInset_.y, maxInset_.y, y);
        if (!wrongX && !wrongY) return false;
        springTo(Vec2(x, y));
        return true;
    }
    default: return false;
    }
}

void XScrollView::springTo(Vec2 place) {
    // A glide still running would push the container off the spring's path.
    stopScroll();
    container_->stopActionByTag(kSpringTag); // two moves would add up
    Action* spring = EaseSineOut::create(MoveTo::create(kSpringBack, place));
    spring->setTag(kSpringTag);
    container_->runAction(spring);
}

// ---- moving -----------------------------------------------------------------------------------------------

void XScrollView::markDragged(bool dragged) { container_->setUserObject(dragged ? IntBox::create(1) : nullptr); }

void XScrollView::moveContainerBy(Vec2 delta) {
    container_->setPosition(container_->getPosition() + Vec2(movesX() ? delta.x : 0, movesY() ? delta.y : 0));
    const Rect limit = getLimitPosition();
    // Told as a distance from the start of the range: y 850 in a range from 800 gives 50. Springs
    // and zooms don't come through here.
    if (moved_) moved_(container_->getPosition() - limit.origin);
}

void XScrollView::move(Vec2 delta) {
    if (scrollable_) moveContainerBy(delta);
}

void XScrollView::stopScroll() {
    gliding_ = false;
    markDragged(false);
    unschedule(kGlide);
}

void XScrollView::deaccelerateScrolling(float) {
    // A new finger only clears gliding_; the next step then ends the schedule here.
    if (!gliding_) return stopScroll();
    // y changes sign because the step was measured in view coordinates, which run downwards.
    if (!modifyPosition()) moveContainerBy(Vec2(scrollDistance_.x, -scrollDistance_.y));
    // At a rate of 0.5 a first step of 16 moves 16, 8, 4 and 2, then ends at 1.
    scrollDistance_ = scrollDistance_ * deaccelRate_;
    const bool restsX = std::abs(scrollDistance_.x) <= 1, restsY = std::abs(scrollDistance_.y) <= 1;
    const bool rests = direction_ == HORIZONTAL ? restsX : direction_ == VERTICAL ? restsY : restsX && restsY;
    if (!rests) return;
    gliding_ = false;
    modifyPosition();
}

float XScrollView::getZoomScale() const { return container_->getScale(); }

void XScrollView::setZoomScale(float scale) {
    const Vec2 viewMiddle = Vec2(viewSize_.width, viewSize_.height) / 2;
    // During a pinch the place between the fingers stays put, otherwise the view's middle.
    zoomAbout(convertToWorldSpace(pinchLength_ != 0 ? pinchMiddle_ : viewMiddle), scale);
}

void XScrollView::zoomAbout(Vec2 worldPlace, float scale) {
    if (container_->getScale() == scale) return;
    const Vec2 inContainer = container_->convertToNodeSpace(worldPlace);
    container_->setScale(std::clamp(scale, minScale_, maxScale_));
    const Vec2 strayed = container_->convertToWorldSpace(inContainer);
    // Takes back what the scaling has shifted: zoomed from 1 to 2 about x 100 with the container
    // at 0, that point lands on 200, so the container goes to -100.
    container_->setPosition(container_->getPosition() + worldPlace - strayed);
}

// ---- touches ------------------------------------------------------------------------------------------------

bool XScrollView::isSamePosition(Touch* touch) const {
    return touch->getLocation().distance(touch->getStartLocation()) <
           EnviromentUtils::getInstance()->getXScrollViewMovementTolerance();
}

void XScrollView::forget(Touch* touch) {
    std::erase_if(touches_, [=](auto& tracked) { return tracked.get() == touch; });
}

bool XScrollView::isInReach(Vec2 worldPlace) const {
    return visibleRect_.contains(getParent() ? getParent()->convertToNodeSpace(worldPlace) : worldPlace);
}

bool XScrollView::onTouchBegan(Touch* touch, Event*) {
    if (!touchable_) return false;
    // A row that went away under a finger never passed its end on.
    std::erase_if(touches_, [](auto& tracked) { return tracked->isOver(); });
    // A third finger is tracked but neither drags nor pinches; a fourth is refused.
    if (touches_.size() >= kMostTouches || !isInReach(touch->getLocation())) return false;
    // ScrollViewMenu passes its touches on, so one may arrive twice; counted twice it would look
    // like a pinch.
    if (std::find(touches_.begin(), touches_.end(), touch) == touches_.end()) touches_.emplace_back(touch);
    if (touches_.size() == 1) {
        scrollDistance_ = Vec2();
        touchPoint_ = touch->getPreviousLocationInView();
        pinchLength_ = 0;
        gliding_ = false;
        touchMoved_ = false;
        markDragged(false);
    } else if (touches_.size() == 2) {
        const Vec2 a = touches_[0]->getLocation(), b = touches_[1]->getLocation();
        pinchMiddle_ = convertToNodeSpace((a + b) / 2);
        pinchLength_ = container_->convertToNodeSpace(a).distance(container_->convertToNodeSpace(b));
    }
    return true;
}

void XScrollView::onTouchMoved(Touch* touch, Event*) {
    if (isSamePosition(touch)) return;
    if (touches_.size() == 1) {
        if (!scrollable_) return;
        Vec2 delta = touch->getDelta();
        const Rect limit = getLimitPosition();
        const float y = container_->getPositionY();
        if (direction_ == VERTICAL && (y < limit.origin.y || y > limit.size.height)) {
            // Up to 20 points from its start the finger moves the list fully; at 60 a step of 9
            // becomes 3. Content shorter than the view has its end below its start, so it counts
            // as past an end wherever it lies.
            delta = delta / std::max(1.f, touch->getStartLocation().distance(touch->getLocation()) / kRubberBand);
        }
        move(delta);
        markDragged(true);
    } else if (touches_.size() == 2) {
        const Vec2 a = container_->convertToNodeSpace(touches_[0]->getLocation());
        const Vec2 b = container_->convertToNodeSpace(touches_[1]->getLocation());
        // Both lengths are in container units: fingers spread from 100 to 150 give 1.5, after
        // which the same fingers measure 100 again and the zoom holds still. Two fingers on one
        // spot have no length to divide by.
        if (pinchLength_ > 0) setZoomScale(getZoomScale() * a.distance(b) / pinchLength_);
    } else {
        return;
    }
    // The place before this step, so that onTouchEnded can measure the last step.
    touchPoint_ = touch->getPreviousLocationInView();
    touchMoved_ = true;
}

void XScrollView::onTouchEnded(Touch* touch, Event*) {
    forget(touch);
    if (!touches_.empty() || !touchMoved_) return;
    touchMoved_ = false;
    if (modifyPosition()) return;
    const Vec2 step = touch->getLocationInView() - touchPoint_;
    if (std::abs(step.x) <= kFlick && std::abs(step.y) <= kFlick) return;
    gliding_ = true;
    scrollDistance_ = step;
    schedule([this](float dt) { deaccelerateScrolling(dt); }, kGlide);
}

void XScrollView::onTouchCancelled(Touch* touch, Event*) {
    forget(touch);
    if (!isVisible()) return;
    stopScroll();
    if (touches_.empty()) modifyPosition();
}

bool XScrollView::onWheel(Vec2 place, float steps) {
    if (!touchable_ || !isVisibleInTree() || !isInReach(place)) return false;
    if (minScale_ != maxScale_) {
        zoomAbout(place, getZoomScale() * std::pow(ScrollView::kWheelZoom, steps));
    } else {
        const Rect limit = getLimitPosition();
        // Short content has its end below its start, and std::clamp needs ordered bounds.
        const float y = container_->getPositionY(), end = std::max(limit.origin.y, limit.size.height);
        stopScroll();
        // At y 190 in a range up to 200, a turn worth 50 moves only 10, so no spring is needed.
        move(Vec2(0, std::clamp(y - steps * ScrollView::kWheelScroll, limit.origin.y, end) - y));
    }
    return true;
}
