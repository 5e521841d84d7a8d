/*
 * Keeps the listeners and hands them touches, wheel turns and custom events. Each registered
 * listener is in two places: a list that holds the reference and decides the order (by event name,
 * by node or by fixed priority), and its owner's list of bare pointers, for removal. Handlers may
 * change these lists, so dispatching walks copies and asks each listener's state just before
 * calling it. A touch is offered once when it begins; whoever claims it then is told of its moves
 * and its end.
 */
#include "engine/event/event_dispatcher.h"

#include "engine/app/director.h"
#include "engine/base/census.h"
#include "engine/event/touch.h"
#include "engine/node/scene.h"

#include <algorithm>

EventDispatcher::EventDispatcher() = default;

EventDispatcher::~EventDispatcher() {
    for (auto& [owner, listeners] : byOwner_) {
        // The bare pointers still hold here, because the lists with the references are destroyed
        // after this body. Listeners that live on elsewhere must no longer count as registered.
        for (EventListener* listener : listeners) {
            listener->registered_ = false;
            --Census::listeners;
            if (Node* node = listener->owner_.node) node->hasListeners_ = false;
        }
    }
}

// ---- registration ---------------------------------------------------------------------------------

void EventDispatcher::addEventListenerWithSceneGraphPriority(EventListener* listener, Node* node) {
    enlist(listener, node, 0, true);
}

void EventDispatcher::addEventListenerWithFixedPriority(EventListener* listener, int priority) {
    enlist(listener, nullptr, priority, false);
}

CustomListener* EventDispatcher::addCustomEventListener(const std::string& name, CustomListener::Handler handler) {
    return addCustomEventListener(name, std::move(handler), 1);
}

CustomListener* EventDispatcher::addCustomEventListener(const std::string& name, CustomListener::Handler handler,
                                                        int priority, Owner owner) {
    CustomListener* listener = CustomListener::create(name, std::move(handler));
    enlist(listener, owner, priority, false);
    return listener;
}

void EventDispatcher::enlist(EventListener* listener, Owner owner, int priority, bool bySceneGraph) {
    // The dispatcher may have the only reference, and the removal below would drop it.
    const RefPtr<EventListener> held = listener;
    // Must come before the fields are overwritten: removal finds the old lists by the old owner,
    // priority kind and node.
    removeEventListener(listener);
    listener->owner_ = owner;
    listener->priority_ = priority;
    listener->bySceneGraph_ = bySceneGraph;
    listener->registered_ = true;
    ++Census::listeners;
    listener->paused_ = false;
    insert(listener);
    byOwner_[owner.key].push_back(listener);
    // Lets `collect` pass over nodes without a lookup. Removing a listener doesn't clear it, so
    // `collect` still has to cope with finding none.
    if (owner.node) owner.node->hasListeners_ = true;
}

void EventDispatcher::insert(EventListener* listener) {
    // Goes before the first entry with a higher priority, hence behind its equals: a new 1 among
    // 1, 1, 3 becomes the third. Equal priorities are thus called in the order of registration.
    const auto insertByPriority = [=](auto& listeners, auto* entry) {
        const auto comesLater = [=](const auto& present) { return present->priority_ > listener->priority_; };
        listeners.emplace(std::find_if(listeners.begin(), listeners.end(), comesLater), entry);
    };
    if (auto* custom = dynamic_cast<CustomListener*>(listener)) {
        insertByPriority(custom_[custom->getEventName()], custom);
    } else if (auto* touch = static_cast<TouchListener*>(listener); listener->bySceneGraph_) {
        byNode_[listener->owner_.node].emplace_back(touch);
    } else {
        insertByPriority(byPriority_, touch);
    }
}

// Takes the same branches as `insert` and expects the listener to be in that list; the lookups
// aren't checked. `owner_`, `bySceneGraph_` and the event name must therefore stay as they were at
// insertion.
void EventDispatcher::erase(EventListener* listener) {
    const auto isIt = [=](const auto& present) { return present.get() == listener; };
    if (auto* custom = dynamic_cast<CustomListener*>(listener)) {
        const auto named = custom_.find(custom->getEventName());
        std::erase_if(named->second, isIt);
        if (named->second.empty()) custom_.erase(named);
    } else if (listener->bySceneGraph_) {
        const auto ofNode = byNode_.find(listener->owner_.node);
        std::erase_if(ofNode->second, isIt);
        if (ofNode->second.empty()) byNode_.erase(ofNode);
    } else {
        std::erase_if(byPriority_, isIt);
    }
}

void EventDispatcher::setPriority(EventListener* listener, int priority) {
    if (!listener || !listener->registered_ || listener->bySceneGraph_) return;
    // `erase` drops the list's reference, and the listener has to survive until it is inserted
    // again.
    const RefPtr<EventListener> held = listener;
    erase(listener);
    listener->priority_ = priority;
    insert(listener);
}

void EventDispatcher::removeEventListener(EventListener* listener) {
    if (!listener || !listener->registered_) return;
    const RefPtr<EventListener> held = listener;
    // Cleared first of all: a dispatch under way has the listener in its copy and passes it over
    // by this flag. It also makes a second removal harmless.
    listener->registered_ = false;
    --Census::listeners;
    const auto owned = byOwner_.find(listener->owner_.key);
    std::erase(owned->second, listener);
    if (owned->second.empty()) byOwner_.erase(owned);
    erase(listener);
}

void EventDispatcher::removeCustomEventListeners(const std::string& name) {
    const auto named = custom_.find(name);
    if (named == custom_.end()) return;
    // A copy, since each removal shortens the list and the last one erases the map's entry.
    const auto listeners = named->second;
    for (const auto& listener : listeners) removeEventListener(listener);
}

void EventDispatcher::removeEventListenersForTarget(Owner owner) {
    const auto owned = byOwner_.find(owner.key);
    // Listeners without an owner share the null key; asking for null must not remove all of them.
    if (!owner.key || owned == byOwner_.end()) return;
    const std::vector<RefPtr<EventListener>> listeners(owned->second.begin(), owned->second.end());
    for (const auto& listener : listeners) removeEventListener(listener);
}

// Reaches only touch listeners registered by scene graph; those with a fixed priority and custom
// ones aren't in this map.
void EventDispatcher::pauseEventListenersForTarget(const Node* target) {
    const auto ofNode = byNode_.find(target);
    if (ofNode == byNode_.end()) return;
    for (const auto& listener : ofNode->second) listener->paused_ = true;
}

void EventDispatcher::resumeEventListenersForTarget(const Node* target) {
    const auto ofNode = byNode_.find(target);
    if (ofNode == byNode_.end()) return;
    for (const auto& listener : ofNode->second) listener->paused_ = false;
}

// Kept without a reference: whoever sets it must take it away before the node is destroyed.
void EventDispatcher::setOverlayRoot(Node* overlay) { overlay_ = overlay; }

bool EventDispatcher::isListening(const EventListener* listener) {
    // The order counts. A removed listener's node may be gone, and the first test ends the
    // expression before the node is read.
    return listener->registered_ && listener->enabled_ && !listener->paused_ &&
           (!listener->bySceneGraph_ || listener->owner_.node->isRunning());
}

// ---- custom events --------------------------------------------------------------------------------

void EventDispatcher::dispatchCustomEvent(const std::string& name, void* data) {
    EventCustom event(name);
    event.setUserData(data);
    dispatchEvent(&event);
}

void EventDispatcher::dispatchEvent(EventCustom* event) {
    const auto named = custom_.find(event->getEventName());
    if (named == custom_.end()) return;
    const RefPtr<EventCustom> held = event;
    const auto listeners = named->second; // the list may change while it is walked
    for (const auto& listener : listeners) {
        // Asked again for each listener, as an earlier handler may have removed or disabled it.
        // Pausing has no say in custom events.
        if (!listener->registered_ || !listener->enabled_) continue;
        const RefPtr<Node> owner = listener->owner_.node;
        event->setCurrentTarget(owner);
        listener->call(event);
        if (event->isStopped()) return;
    }
}

// ---- touches --------------------------------------------------------------------------------------

void EventDispatcher::dispatchTouch(TouchPhase phase, Touch* touch) {
    if (phase == TouchPhase::BEGAN) return offer(touch);
    // The touch ends even when nobody has claimed it.
    if (phase != TouchPhase::MOVED) touch->end();
    const auto found =
        std::find_if(fingers_.begin(), fingers_.end(), [=](auto& finger) { return finger.touch.get() == touch; });
    if (found == fingers_.end()) return;
    // A copy, and on the last phase the entry goes before anyone is told. A handler may change
    // `fingers_`, for instance through `cancelAllTouches`, which then can't end this touch a
    // second time.
    const Finger finger = *found;
    if (phase != TouchPhase::MOVED) fingers_.erase(found);
    tellClaimers(finger, phase);
}

void EventDispatcher::cancelAllTouches() {
    // The list is emptied and all touches are ended before the first handler runs, so none of them
    // finds an old touch still in progress.
    const std::vector<Finger> fingers = std::exchange(fingers_, {});
    for (const Finger& finger : fingers) finger.touch->end();
    for (const Finger& finger : fingers) tellClaimers(finger, TouchPhase::CANCELLED);
}

// Say A claims without swallowing, B claims and swallows, and C is behind them: A and B get the
// touch, and C is never asked. Stopping the event ends the round too, claimed or not. Without a
// claim the touch isn't kept, and its later phases reach nobody.
void EventDispatcher::offer(Touch* touch) {
    Finger finger{touch, {}};
    for (const auto& listener : getTouchOrder()) {
        if (!isListening(listener) || !listener->onTouchBegan) continue;
        const RefPtr<Node> target = listener->owner_.node;
        const auto began = listener->onTouchBegan; // may be replaced by what it calls
        Event event;
        event.setCurrentTarget(target);
        if (began(touch, &event)) {
            finger.claims.push_back(listener);
            if (listener->isSwallowTouches()) break;
        }
        if (event.isStopped()) break;
    }
    if (!finger.claims.empty()) fingers_.push_back(finger);
}

void EventDispatcher::dispatchWheel(Vec2 place, float steps) {
    for (const auto& listener : getTouchOrder()) {
        if (!isListening(listener) || !listener->onWheel) continue;
        const RefPtr<Node> target = listener->owner_.node;
        const auto turned = listener->onWheel; // may be replaced by what it calls
        // The first handler to return true has used the turn, and those behind it aren't asked.
        if (turned(place, steps)) return;
    }
}

void EventDispatcher::tellClaimers(const Finger& finger, TouchPhase phase) {
    for (const auto& listener : finger.claims) {
        // A claim doesn't outlast its listener: one that was removed, disabled or paused since the
        // touch began hears nothing, not even the end.
        if (!isListening(listener)) continue;
        const auto tell = phase == TouchPhase::MOVED   ? listener->onTouchMoved
                          : phase == TouchPhase::ENDED ? listener->onTouchEnded
                                                       : listener->onTouchCancelled;
        if (!tell) continue;
        const RefPtr<Node> target = listener->owner_.node;
        // A new event for each claimer, and its stop flag isn't read here: no claimer can keep the
        // news from the others.
        Event event;
        event.setCurrentTarget(target);
        tell(finger.touch, &event);
    }
}

// The order of drawing, backwards.
void EventDispatcher::collect(const Node* root, TouchListeners& frontToBack) const {
    // There may be no overlay or no running scene.
    if (!root) return;
    const auto& children = root->getChildren();
    auto child = children.rbegin();
    // Relies on the children being sorted by ascending local z. For -1, 0 and 2 the order is 2, 0,
    // the node itself, then -1; each child brings its whole subtree.
    for (; child != children.rend() && (*child)->getLocalZOrder() >= 0; ++child) collect(*child, frontToBack);
    if (root->hasListeners_) {
        const auto ofNode = byNode_.find(root);
        if (ofNode != byNode_.end())
            frontToBack.insert(frontToBack.end(), ofNode->second.begin(), ofNode->second.end());
    }
    for (; child != children.rend(); ++child) collect(*child, frontToBack);
}

EventDispatcher::TouchListeners EventDispatcher::getTouchOrder() const {
    TouchListeners order;
    collect(overlay_, order);
    // `insert` keeps this list sorted, so one split is enough. With -5, 0 and 3 the order is
    // overlay, -5, scene, 0, 3: a fixed priority of 0 comes after the scene.
    const auto afterScenes =
        std::find_if(byPriority_.begin(), byPriority_.end(), [](auto& listener) { return listener->priority_ >= 0; });
    order.insert(order.end(), byPriority_.begin(), afterScenes);
    collect(Director::getInstance()->getRunningScene(), order);
    order.insert(order.end(), afterScenes, byPriority_.end());
    return order;
}
