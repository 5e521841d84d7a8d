/*
 * Moves and scales a container node behind a fixed view. One finger drags, two pinch, and lifting
 * after a move starts a glide that slows down and brings the container back into range. The offset
 * is the container's position, and changes to it go through placeContainer, which tells the
 * delegate. Children added to the view land in the container, so code that means the view's own
 * children has to call Layer's methods.
 */
#include "engine/control/scroll_view.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/app/view.h"
#include "engine/event/touch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kTapSlack = 8;      // a finger that strays less is tapping
constexpr float kFriction = 0.95f;  // of the speed, each frame
constexpr float kSlowest = 1;       // points per frame
constexpr float kBounceRoom = 0.2f; // of the view
constexpr float kRelocateTime = 0.15f;
// One tag for these animations, so a new one or a touch can stop the one that runs.
constexpr int kAnimationTag = 0x5c011; // on the view itself

// Hands a value that changes over time to a function.
class Slide : public ActionInterval {
public:
    static Slide* create(float duration, Vec2 from, Vec2 to, std::function<void(Vec2)> place) {
        Slide* action = new Slide;
        action->autorelease();
        action->initWithDuration(duration);
        action->from_ = from;
        action->to_ = to;
        action->place_ = std::move(place);
        action->setTag(kAnimationTag);
        return action;
    }
    // The end is handed over exactly: computed as from + (to - from) * 1 it could miss by a
    // rounding error, and comparisons with the range would fail.
    void update(float t) override { place_(t == 1 ? to_ : from_ + (to_ - from_) * t); }

private:
    Vec2 from_, to_;
    std::function<void(Vec2)> place_;
};

} // namespace

ScrollView::ScrollView() = default;
ScrollView::~ScrollView() = default;

bool ScrollView::init(Size viewSize, Node* container) {
    if (!Layer::init()) return false;
    // Needed before anything below, since the offset limits are computed from the container.
    setContainer(container ? container : Layer::create());
    setViewSize(viewSize);
    setTouchEnabled(true);
    return true;
}

// ---- what it holds --------------------------------------------------------------------------------

void ScrollView::setContainer(Node* container) {
    if (!container || container == container_) return;
    if (container_) Layer::removeChild(container_);
    container_ = container;
    // The position then means the lower left corner, which the offset arithmetic counts on.
    container->setAnchorCountsForPosition(false);
    container->setAnchorPoint(Vec2());
    // The view's own addChild would put the container into itself.
    Layer::addChild(container, container->getLocalZOrder(), container->getTag());
    setViewSize(viewSize_);
}

void ScrollView::setViewSize(Size size) {
    viewSize_ = size;
    Layer::setContentSize(size);
    const Vec2 room = Vec2(size.width, size.height) * kBounceRoom;
    // Limits for a bouncing glide, a fifth of the view beyond the normal range: a view of 300 by
    // 200 allows 60 and 40 more on each side.
    minInset_ = minContainerOffset() - room;
    maxInset_ = maxContainerOffset() + room;
}

void ScrollView::setContentSize(Size size) {
    // Before there is a container, as may happen while the layer is set up, the size is the view's
    // own. Afterwards it means the content.
    if (!container_) return Layer::setContentSize(size);
    container_->setContentSize(size);
    setViewSize(viewSize_);
}

Size ScrollView::getContainerSize() const { return container_->getContentSize(); }

void ScrollView::addChild(Node* child, int z, int tag) { container_->addChild(child, z, tag); }

void ScrollView::removeChild(Node* child, bool cleanUp) {
    child == container_ ? Layer::removeChild(child, cleanUp) : container_->removeChild(child, cleanUp);
}

void ScrollView::removeAllChildren(bool cleanUp) { container_->removeAllChildren(cleanUp); }

// ---- where it stands ------------------------------------------------------------------------------

Vec2 ScrollView::minContainerOffset() const {
    const Size content = container_->getContentSize();
    return {std::min(0.f, viewSize_.width - content.width * container_->getScaleX()),
            std::min(0.f, viewSize_.height - content.height * container_->getScaleY())};
}

Vec2 ScrollView::maxContainerOffset() const { return {}; }

Vec2 ScrollView::keepInRange(Vec2 offset, Vec2 least, Vec2 most) const {
    return {std::clamp(offset.x, least.x, most.x), std::clamp(offset.y, least.y, most.y)};
}

Vec2 ScrollView::getContentOffset() const { return container_->getPosition(); }

void ScrollView::setContentOffset(Vec2 offset, bool animated) {
    if (animated) return setContentOffsetInDuration(offset, kRelocateTime);
    // With bouncing the offset is taken as given, even far outside the range; bringing it back is
    // up to relocateContainer.
    placeContainer(bounceable_ ? offset : keepInRange(offset, minContainerOffset(), maxContainerOffset()));
}

void ScrollView::setContentOffsetInDuration(Vec2 offset, float seconds) {
    stopActionByTag(kAnimationTag);
    // Each step goes through setContentOffset without animation, so the delegate hears of it and
    // the clamping applies as for a direct call.
    runAction(Slide::create(seconds, getContentOffset(), offset, [this](Vec2 place) { setContentOffset(place); }));
}

void ScrollView::placeContainer(Vec2 offset) {
    container_->setPosition(offset);
    if (delegate_) delegate_->scrollViewDidScroll(this);
}

void ScrollView::relocateContainer(bool animated) {
    const Vec2 inRange = keepInRange(getContentOffset(), minContainerOffset(), maxContainerOffset());
    // An offset already in range starts no animation and causes no callback.
    if (inRange != getContentOffset()) setContentOffset(inRange, animated);
}

float ScrollView::getZoomScale() const { return container_->getScale(); }

// About the middle of the two fingers, else of the view.
void ScrollView::setZoomScale(float scale) {
    const Vec2 middle = touches_.size() == 2
                            ? convertToNodeSpace((touches_[0]->getLocation() + touches_[1]->getLocation()) / 2)
                            : Vec2(viewSize_.width / 2, viewSize_.height / 2);
    zoomAbout(middle, scale);
}

// Keeps the content under the given point where it is. With offset 0, middle 100 and a scale going
// from 1 to 2, the distance -100 becomes -200 and the new offset is -100: content point 100 is
// drawn at -100 + 2 * 100 = 100 again.
void ScrollView::zoomAbout(Vec2 middle, float scale) {
    scale = std::clamp(scale, minScale_, maxScale_);
    if (scale == getZoomScale()) return;
    const Vec2 fromMiddle = (getContentOffset() - middle) * (scale / getZoomScale());
    container_->setScale(scale);
    if (delegate_) delegate_->scrollViewDidZoom(this);
    setContentOffset(middle + fromMiddle);
}

Rect ScrollView::getViewRect() const {
    const Transform world = getNodeToWorldTransform();
    const Vec2 a = world.apply({0, 0}), b = world.apply({viewSize_.width, viewSize_.height});
    // Sorting the corners keeps the size positive when an ancestor mirrors the view.
    const Vec2 low(std::min(a.x, b.x), std::min(a.y, b.y));
    return {low, Size(std::abs(a.x - b.x), std::abs(a.y - b.y))};
}

// ---- touches --------------------------------------------------------------------------------------

void ScrollView::setTouchEnabled(bool enabled) {
    Layer::setTouchEnabled(enabled);
    if (enabled) {
        // Buttons inside the content have to get the same touches.
        touchListener_->setSwallowTouches(false);
    } else {
        letGoOfTouches();
    }
}

void ScrollView::letGoOfTouches() {
    touches_.clear();
    dragging_ = false;
    touchMoved_ = false;
}

bool ScrollView::onTouchBegan(Touch* touch, Event*) {
    const Rect area(Vec2(), viewSize_);
    // Touches that ended without this view being told would otherwise count as fingers and block
    // new ones.
    std::erase_if(touches_, [](const auto& tracked) { return tracked->isOver(); });
    if (touches_.size() == 2 || !isVisibleInTree() || !area.contains(convertToNodeSpace(touch->getLocation())))
        return false;
    stopActionByTag(kAnimationTag);
    touches_.emplace_back(touch);
    // The second finger turns a drag into a pinch; a third is refused above.
    dragging_ = touches_.size() == 1;
    velocity_ = Vec2();
    touchMoved_ = false;
    touchLength_ = dragging_ ? 0 : touches_[0]->getLocation().distance(touches_[1]->getLocation());
    return true;
}

void ScrollView::onTouchMoved(Touch* touch, Event*) {
    if (std::find(touches_.begin(), touches_.end(), touch) == touches_.end()) return;
    touches_.size() == 2 ? pinch() : drag(touch);
}

void ScrollView::drag(Touch* touch) {
    if (!dragging_) return;
    // Counts from where the finger went down. Once past the slack, only the latest step is
    // applied, so the content doesn't jump by the distance already covered.
    if (!touchMoved_ && touch->getLocation().distance(touch->getStartLocation()) < kTapSlack) return;
    touchMoved_ = true;
    // Both points are converted, so a scaled view still follows the finger.
    Vec2 moved = convertToNodeSpace(touch->getLocation()) - convertToNodeSpace(touch->getPreviousLocation());
    const Vec2 room = minContainerOffset(); // none: the content is no larger than the view
    if (direction_ == Direction::VERTICAL || room.x == 0) moved.x = 0;
    if (direction_ == Direction::HORIZONTAL || room.y == 0) moved.y = 0;
    velocity_ = moved;
    lastDragFrame_ = Director::getInstance()->getTotalFrames();
    if (moved != Vec2()) setContentOffset(getContentOffset() + moved);
}

void ScrollView::pinch() {
    const float length = touches_[0]->getLocation().distance(touches_[1]->getLocation());
    touchMoved_ = true;
    // Grows with the finger distance: from 100 to 150 turns scale 1 into 1.5, within the limits.
    // The check for zero avoids a division by zero when both fingers began at one spot.
    if (touchLength_ > 0 && minScale_ != maxScale_) setZoomScale(getZoomScale() * length / touchLength_);
    touchLength_ = length;
}

void ScrollView::onTouchEnded(Touch* touch, Event*) {
    const auto tracked = std::find(touches_.begin(), touches_.end(), touch);
    if (tracked == touches_.end()) return;
    touches_.erase(tracked);
    dragging_ = touches_.size() == 1; // after a pinch the other finger drags
    if (dragging_) return;
    // A finger that paused before lifting must not fling the content: after a last drag in frame
    // 100, lifting in 102 keeps the speed, in 103 it drops it.
    const bool rested = Director::getInstance()->getTotalFrames() > lastDragFrame_ + 2;
    if (rested) velocity_ = Vec2();
    // Gliding starts even at speed zero; its first step then ends it and moves the container back
    // into range.
    touchMoved_ ? startGliding() : relocateContainer(true);
    touchMoved_ = false;
}

void ScrollView::onTouchCancelled(Touch* touch, Event* event) { onTouchEnded(touch, event); }

// Zooms about the pointer if the scale may change, otherwise scrolls vertically without bounce.
// Inside the view it returns true even when nothing moved.
bool ScrollView::onWheel(Vec2 place, float steps) {
    const Vec2 inView = convertToNodeSpace(place);
    if (!isVisibleInTree() || !Rect(Vec2(), viewSize_).contains(inView)) return false;
    if (minScale_ != maxScale_) {
        zoomAbout(inView, getZoomScale() * std::pow(kWheelZoom, steps));
    } else {
        const Vec2 wanted = getContentOffset() - Vec2(0, steps * kWheelScroll);
        setContentOffset(keepInRange(wanted, minContainerOffset(), maxContainerOffset()));
    }
    return true;
}

void ScrollView::onExit() {
    letGoOfTouches();
    Layer::onExit();
}

void ScrollView::startGliding() {
    schedule([this](float dt) { deaccelerateScrolling(dt); }, kGliding);
}

// One step per call, whatever time has passed. A speed of 10 falls to 9.5, then 9.025, and the
// glide ends once neither axis exceeds kSlowest.
void ScrollView::deaccelerateScrolling(float) {
    // A finger has taken over, so the glide must not move the content against it.
    if (dragging_) return unschedule(kGliding);
    const Vec2 least = bounceable_ ? minInset_ : minContainerOffset();
    const Vec2 most = bounceable_ ? maxInset_ : maxContainerOffset();
    const Vec2 wanted = getContentOffset() + velocity_;
    const Vec2 reached = keepInRange(wanted, least, most);
    if (reached != getContentOffset()) placeContainer(reached);
    // An axis that hit its limit stops while the other goes on: if 65 is wanted and 60 allowed, x
    // stays at 60 with no speed left.
    velocity_ = Vec2(reached.x == wanted.x ? velocity_.x : 0, reached.y == wanted.y ? velocity_.y : 0) * kFriction;
    if (std::abs(velocity_.x) > kSlowest || std::abs(velocity_.y) > kSlowest) return;
    unschedule(kGliding);
    relocateContainer(true);
}

// ---- drawing --------------------------------------------------------------------------------------

void ScrollView::visit() {
    View* view = Director::getInstance()->getView();
    if (!clipping_ || !view || !isVisible()) return Layer::visit();
    const bool wasOn = view->isScissorEnabled();
    const Rect outer = view->getScissor();
    // Inside another clipped view the two areas are intersected, so content can't show outside the
    // outer one.
    view->setScissor(wasOn ? outer.intersection(getViewRect()) : getViewRect());
    view->setScissorEnabled(true);
    Layer::visit();
    // What is drawn next must find the former clipping state.
    view->setScissorEnabled(wasOn);
    view->setScissor(outer);
}
