/*
 * Keeps the tree of nodes: who holds whom, where each one stands, how it looks, whether it is on
 * stage and when it is drawn. Children are held by reference and point back through parent_, so
 * addChild() and takeOut() change both ends together. Sorting and transforms are put off by stale
 * flags, while shown colour and opacity are pushed down the tree at once. Handlers may change the
 * tree during a walk, so the walks that call them go over a copy and check the child's state
 * again. Actions, schedules and listeners live in the Director's services, which are handed the
 * node as their key.
 */
#include "engine/node/node.h"

#include "engine/action/action_manager.h"
#include "engine/app/director.h"
#include "engine/app/scheduler.h"
#include "engine/base/census.h"
#include "engine/base/log.h"
#include "engine/draw/program.h"
#include "engine/draw/renderer.h"
#include "engine/event/event_dispatcher.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kRadians = 3.14159265358979f / 180;

// 255 stands for one: times(255, x) is x, and times(128, 128) is 16384 / 255 = 64, rounded down.
// The product is an int, so it doesn't overflow a byte before the division.
uint8_t times(uint8_t a, uint8_t b) { return uint8_t(a * b / 255); }

Color3B times(Color3B a, Color3B b) { return {times(a.r, b.r), times(a.g, b.g), times(a.b, b.b)}; }

} // namespace

Node::Node() { ++Census::nodes; }

// A child that someone else still holds outlives this node, so its parent_ must not go on pointing
// here.
Node::~Node() {
    --Census::nodes;
    for (auto& child : children_) {
        if (child->parent_ == this) child->parent_ = nullptr;
    }
    if (actions_) stopAllActions();
    if (hasSchedules_) unscheduleAllCallbacks();
    if (hasListeners_) getEventDispatcher()->removeEventListenersForTarget(this);
}

// ---- tree -----------------------------------------------------------------------------------------

void Node::addChild(Node* child, int z, int tag) {
    // isInside() counts the node itself, so one test refuses both the node and its ancestors. In a
    // ring, a walk up parent_ would never end.
    if (!child || isInside(child)) {
        logLine("a node can't be added to itself or below itself, nor nothing to a node");
        return;
    }
    // The old parent may hold the last reference. Nothing is cleaned up, so actions and schedules
    // survive the move.
    const RefPtr<Node> held = child;
    child->removeFromParent(false);

    static uint32_t arrivals = 0;
    // Grows with each adding, so among equal z the latest comes last, even if it was here before.
    child->arrival_ = ++arrivals;
    child->parent_ = this;
    child->z_ = z;
    child->tag_ = tag;
    // In a sorted list the last child has the greatest z. After 0 and 5, a new 3 makes the order
    // stale, while another 5 is already in its place.
    if (!children_.empty() && children_.back()->z_ > z) orderStale_ = true;
    children_.emplace_back(child);

    // Done before entering, so that onEnter() finds the displayed values ready.
    if (cascadeOpacity_) child->updateDisplayedOpacity(shownOpacity_);
    if (cascadeColor_) child->updateDisplayedColor(shownColor_);
    if (running_) enterChild(child);
}

// onEnter() may take the child out again, hence the second look at its state. A child that joins
// after the transition has ended is told of the end at once.
void Node::enterChild(Node* child) {
    if (!child->running_) child->onEnter();
    const bool isStillHere = child->parent_ == this && child->running_;
    if (isStillHere && enterTransitionDone_ && !child->enterTransitionDone_) child->onEnterTransitionDidFinish();
}

// Gives a running child both steps in order, the first only if it hasn't had it yet. running_ is
// read again because the first handler may already have taken the child off stage.
void Node::leave(Node* child) {
    if (child->running_ && !child->leaving_) child->onExitTransitionDidStart();
    if (child->running_) child->onExit();
}

void Node::removeChild(Node* child, bool cleanUp) {
    if (child && child->parent_ == this) takeOut(child, cleanUp);
}

// Exit handlers and cleanup() run while the child still has its parent. Either can change
// children_, so the place is looked up only afterwards, and the child may be gone by then.
void Node::takeOut(Node* child, bool cleanUp) {
    const RefPtr<Node> held = child;
    leave(child);
    if (child->parent_ != this) return; // its own handlers took it out
    if (cleanUp) child->cleanup();

    const auto place = std::find(children_.begin(), children_.end(), held);
    if (place == children_.end()) return;
    children_.erase(place);
    child->parent_ = nullptr;
    // Without a parent the child shows its own opacity and colour again.
    if (cascadeOpacity_) child->updateDisplayedOpacity(255);
    if (cascadeColor_) child->updateDisplayedColor(Color3B());
    // Whoever removes a node may go on using it for the rest of the frame.
    child->retain();
    child->autorelease();
}

void Node::removeChildByTag(int tag, bool cleanUp) { removeChild(getChildByTag(tag), cleanUp); }

void Node::removeFromParent(bool cleanUp) {
    if (parent_) parent_->removeChild(this, cleanUp);
}

// Goes through tellChildren() because takeOut() erases from children_, which would upset a direct
// loop.
void Node::removeAllChildren(bool cleanUp) {
    tellChildren([=, this](Node* child) { takeOut(child, cleanUp); });
}

// The held reference carries the node over the gap between two parents. A running node exits, and
// enters again if the new parent is running.
void Node::moveTo(Node* newParent, int z) {
    const RefPtr<Node> held = this;
    removeFromParent(false);
    if (newParent) newParent->addChild(this, z);
}

// Walks a copy: children taken out meanwhile are left out, new ones wait for the next call.
template <class Call>
void Node::tellChildren(Call call) {
    if (children_.empty()) return;
    // The copy holds references, so a child let go during an earlier call can still be asked for
    // its parent_.
    const std::vector<RefPtr<Node>> present = getChildren();
    for (const auto& child : present) {
        if (child->parent_ == this) call(child.get());
    }
}

Node* Node::getChildByTag(int tag) const {
    for (const auto& child : getChildren()) {
        if (child->tag_ == tag) return child;
    }
    return nullptr;
}

Node* Node::getChildByName(const std::string& name) const {
    for (const auto& child : getChildren()) {
        if (child->name_ == name) return child;
    }
    return nullptr;
}

bool Node::isInside(const Node* ancestor) const {
    for (const Node* node = this; node; node = node->parent_) {
        if (node == ancestor) return true;
    }
    return false;
}

// arrival_ stays as it was: a node that returns to an earlier z also returns to its earlier place
// among equals.
void Node::setLocalZOrder(int z) {
    if (z_ == z) return;
    z_ = z;
    if (parent_) parent_->orderStale_ = true;
}

// arrival_ has to settle equal z, since std::sort doesn't keep the order of equals.
void Node::sortChildren() const {
    orderStale_ = false;
    std::sort(children_.begin(), children_.end(),
              [](const auto& a, const auto& b) { return a->z_ != b->z_ ? a->z_ < b->z_ : a->arrival_ < b->arrival_; });
}

// ---- place ----------------------------------------------------------------------------------------

void Node::setPosition(float x, float y) {
    position_ = {x, y};
    transformStale_ = true;
}

void Node::setAnchorPoint(Vec2 anchor) {
    anchor_ = anchor;
    transformStale_ = true;
}

void Node::setAnchorCountsForPosition(bool counts) {
    anchorCounts_ = counts;
    transformStale_ = true;
}

void Node::setContentSize(Size size) {
    size_ = size;
    transformStale_ = true;
}

void Node::setScale(float x, float y) {
    scaleX_ = x;
    scaleY_ = y;
    transformStale_ = true;
}

void Node::setRotation(float degrees) {
    rotation_ = degrees;
    transformStale_ = true;
}

// setRotation() marks the transform stale for all three angles.
void Node::setRotation3D(Vec3 degrees) {
    rotationX_ = degrees.x;
    rotationY_ = degrees.y;
    setRotation(degrees.z);
}

void Node::setSkewX(float degrees) {
    skewX_ = degrees;
    transformStale_ = true;
}

void Node::setSkewY(float degrees) {
    skewY_ = degrees;
    transformStale_ = true;
}

// About the anchor: scale, the turn about the axes in the plane (seen from the front, a squeeze or a
// mirror), skew, rotation. Then to its place.
void Node::updateTransform() const {
    transformStale_ = false;
    float a = scaleX_, b = 0, c = 0, d = scaleY_;
    // 60 degrees halves the width, 90 leaves next to nothing and 180 mirrors it.
    if (rotationY_ != 0) a *= std::cos(rotationY_ * kRadians);
    if (rotationX_ != 0) d *= std::cos(rotationX_ * kRadians);
    if (skewX_ != 0 || skewY_ != 0) {
        // Each skew leans on the axis already scaled: d = 2 with a skewX_ of 45 gives c = 2.
        b = a * std::tan(skewY_ * kRadians);
        c = d * std::tan(skewX_ * kRadians);
    }
    if (rotation_ != 0) {
        // The minus makes positive degrees turn clockwise where y points up: at 90 the x axis (1,
        // 0) goes to (0, -1).
        const float cosine = std::cos(-rotation_ * kRadians), sine = std::sin(-rotation_ * kRadians);
        const Transform turned = Transform{a, b, c, d}.then({cosine, sine, -sine, cosine});
        a = turned.a, b = turned.b, c = turned.c, d = turned.d;
    }
    const Vec2 pivot = getAnchorPointInPoints();
    // The pivot must land on this place. With scale 2, pivot (50, 50) and position (200, 100), the
    // x shift is 200 - 2 * 50 = 100, and the pivot comes out at 2 * 50 + 100 = 200. If the anchor
    // doesn't count, adding the pivot puts the origin of an unscaled, unturned node at position_.
    const Vec2 place = anchorCounts_ ? position_ : position_ + pivot;
    transform_ = {a, b, c, d, place.x - a * pivot.x - c * pivot.y, place.y - b * pivot.x - d * pivot.y};
}

// The node's own transform comes first, then each parent's up to the root; the order matters, as
// transforms don't commute.
Transform Node::getNodeToWorldTransform() const {
    Transform transform = getNodeToParentTransform();
    for (const Node* node = parent_; node; node = node->parent_) {
        transform = transform.then(node->getNodeToParentTransform());
    }
    return transform;
}

// In the parent's space. A turn or a mirror can make any corner the outermost, so all four are
// compared: 100 by 50 turned by 90 degrees gives 50 by 100.
Rect Node::getBoundingBox() const {
    const Transform& transform = getNodeToParentTransform();
    const Vec2 corners[] = {transform.apply({0, 0}), transform.apply({size_.width, 0}),
                            transform.apply({0, size_.height}), transform.apply({size_.width, size_.height})};
    Vec2 least = corners[0], most = corners[0];
    for (Vec2 corner : corners) {
        least = {std::min(least.x, corner.x), std::min(least.y, corner.y)};
        most = {std::max(most.x, corner.x), std::max(most.y, corner.y)};
    }
    return {least, Size(most - least)};
}

// ---- looks ----------------------------------------------------------------------------------------

bool Node::isVisibleInTree() const {
    for (const Node* node = this; node; node = node->parent_) {
        if (!node->visible_) return false;
    }
    return true;
}

// The parent's shown value already has its ancestors' part in it. Where the parent doesn't
// cascade, 255 leaves the node's own opacity unchanged.
void Node::setOpacity(uint8_t opacity) {
    opacity_ = opacity;
    updateDisplayedOpacity(parent_ && parent_->cascadeOpacity_ ? parent_->shownOpacity_ : 255);
}

void Node::setColor(Color3B color) {
    color_ = color;
    updateDisplayedColor(parent_ && parent_->cascadeColor_ ? parent_->shownColor_ : Color3B());
}

void Node::setCascadeOpacityEnabled(bool cascade) {
    if (cascadeOpacity_ == cascade) return;
    cascadeOpacity_ = cascade;
    // When cascading goes off, the children must be given 255 here, since updateDisplayedOpacity()
    // no longer passes anything on to them.
    tellChildren([=, this](Node* child) { child->updateDisplayedOpacity(cascade ? shownOpacity_ : 255); });
}

void Node::setCascadeColorEnabled(bool cascade) {
    if (cascadeColor_ == cascade) return;
    cascadeColor_ = cascade;
    tellChildren([=, this](Node* child) { child->updateDisplayedColor(cascade ? shownColor_ : Color3B()); });
}

// Worked out from opacity_ each time, so rounding doesn't pile up over repeated changes. An own
// 128 under a parent's 128 shows as 64.
void Node::updateDisplayedOpacity(uint8_t parentOpacity) {
    shownOpacity_ = times(opacity_, parentOpacity);
    if (cascadeOpacity_) tellChildren([this](Node* child) { child->updateDisplayedOpacity(shownOpacity_); });
}

void Node::updateDisplayedColor(Color3B parentColor) {
    shownColor_ = times(color_, parentColor);
    if (cascadeColor_) tellChildren([this](Node* child) { child->updateDisplayedColor(shownColor_); });
}

void Node::setProgramState(ProgramState* state) { programState_ = state; }

ProgramState* Node::getProgramState() const { return static_cast<ProgramState*>(programState_.get()); }

// ---- on stage -------------------------------------------------------------------------------------

void Node::onEnter() {
    // Set before the children are told: one added by a handler meanwhile isn't in the copy, but
    // addChild() sees running_ and enters it. The check in the walk keeps such early entries from
    // happening twice.
    running_ = true;
    enterTransitionDone_ = false;
    leaving_ = false;
    tellChildren([](Node* child) {
        if (!child->running_) child->onEnter();
    });
}

void Node::onEnterTransitionDidFinish() {
    // Set first because enterChild() reads it for children added during the walk.
    enterTransitionDone_ = true;
    tellChildren([](Node* child) {
        if (child->running_ && !child->enterTransitionDone_) child->onEnterTransitionDidFinish();
    });
}

void Node::onExitTransitionDidStart() {
    leaving_ = true;
    tellChildren([](Node* child) {
        if (child->running_ && !child->leaving_) child->onExitTransitionDidStart();
    });
}

void Node::onExit() {
    // Cleared before the children leave, so that a child added by their handlers isn't entered.
    running_ = false;
    enterTransitionDone_ = false;
    tellChildren([](Node* child) { leave(child); });
}

// Event listeners are left alone here; the destructor removes those.
void Node::cleanup() {
    if (actions_) stopAllActions();
    if (hasSchedules_) unscheduleAllCallbacks();
    tellChildren([](Node* child) { child->cleanup(); });
}

// ---- time -----------------------------------------------------------------------------------------

namespace {
ActionManager* actions() { return Director::getInstance()->getActionManager(); }

Scheduler* scheduler() { return Director::getInstance()->getScheduler(); }
} // namespace

void Node::runAction(Action* action) {
    if (action) actions()->add(action, this);
}

void Node::stopAction(Action* action) { actions()->remove(action); }

void Node::stopActionByTag(int tag) { actions()->removeByTag(tag, this); }

void Node::stopAllActions() { actions()->removeAll(this); }

size_t Node::getNumberOfRunningActions() const { return actions()->count(this); }

void Node::scheduleUpdateWithPriority(int priority) { scheduler()->scheduleUpdate(this, priority); }

void Node::unscheduleUpdate() { scheduler()->unscheduleUpdate(this); }

void Node::schedule(std::function<void(float)> callback, float interval, const std::string& name) {
    scheduler()->schedule(this, std::move(callback), interval, name);
}

// The delay goes where schedule() passes its interval.
void Node::scheduleOnce(std::function<void(float)> callback, float delay, const std::string& name) {
    scheduler()->schedule(this, std::move(callback), delay, name, false, 1);
}

void Node::unschedule(const std::string& name) { scheduler()->unschedule(this, name); }

bool Node::isScheduled(const std::string& name) const { return scheduler()->isScheduled(this, name); }

void Node::unscheduleAllCallbacks() { scheduler()->unscheduleAll(this); }

// Passes on this node alone; the children aren't walked, and the same goes for resume().
void Node::pause() {
    scheduler()->pause(this);
    actions()->pause(this);
    getEventDispatcher()->pauseEventListenersForTarget(this);
}

void Node::resume() {
    scheduler()->resume(this);
    actions()->resume(this);
    getEventDispatcher()->resumeEventListenersForTarget(this);
}

EventDispatcher* Node::getEventDispatcher() const { return Director::getInstance()->getEventDispatcher(); }

// ---- drawing --------------------------------------------------------------------------------------

void Node::visit() {
    if (!visible_) return;
    Renderer* renderer = Director::getInstance()->getRenderer();
    renderer->pushTransform(getNodeToParentTransform());
    visitChildren(true);
    // Only the node's own drawing can be postponed for a global z; its children are still visited
    // here.
    if (globalZ_ == 0 || !renderer->postpone(this)) draw();
    visitChildren(false);
    renderer->popTransform();
}

// One sorted list serves both passes. With z of -1, 0 and 2, the first pass visits -1 and stops at
// 0; the second skips -1 and visits the others.
void Node::visitChildren(bool behind) {
    if (orderStale_) sortChildren();
    for (size_t i = 0; i < children_.size(); ++i) {
        Node* child = children_[i];
        const bool isBehind = child->z_ < 0;
        if (isBehind == behind) {
            child->visit();
        } else if (behind) {
            return;
        }
    }
}
