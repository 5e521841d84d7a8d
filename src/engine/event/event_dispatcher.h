#pragma once

#include "engine/base/owner.h"
#include "engine/event/event.h"
#include "engine/event/event_listener.h"

#include <string>
#include <unordered_map>
#include <vector>

class Node;

enum class TouchPhase { BEGAN, MOVED, ENDED, CANCELLED };

// The one place where touches and custom events are given out. Listeners may be added and removed
// from inside any call; what was removed is not called any more, what was added is not called in
// this pass, and whoever is being called lives until the call returns.
class EventDispatcher : public Ref {
public:
    EventDispatcher();
    ~EventDispatcher() override;

    // Asked front-most first, while the node is on stage, and gone with it.
    void addEventListenerWithSceneGraphPriority(EventListener* listener, Node* node);
    // Touches: below 0 before the scene graph, above 0 after it. Custom events: ascending.
    void addEventListenerWithFixedPriority(EventListener* listener, int priority);
    // (name, handler) at a fixed priority of 1.
    CustomListener* addCustomEventListener(const std::string& name, CustomListener::Handler handler);
    // Belongs to `owner`, so that removing all of the owner's finds it.
    CustomListener* addCustomEventListener(const std::string& name, CustomListener::Handler handler, int priority,
                                           Owner owner = nullptr);
    // Changes nothing for a listener that was registered by scene graph.
    void setPriority(EventListener* listener, int priority);

    void removeEventListener(EventListener* listener);
    void removeCustomEventListeners(const std::string& name);
    void removeEventListenersForTarget(Owner owner);

    void pauseEventListenersForTarget(const Node* target);
    void resumeEventListenersForTarget(const Node* target);

    // Synchronous: all listeners have run when these return. Dispatches nest.
    void dispatchCustomEvent(const std::string& name, void* data = nullptr);
    void dispatchEvent(EventCustom* event);

    void dispatchTouch(TouchPhase phase, Touch* touch);
    void dispatchWheel(Vec2 place, float steps);
    // Claimed touches end as cancelled, for a change of scenes.
    void cancelAllTouches();
    // An overlay is asked first, before every other listener. Null takes it away.
    void setOverlayRoot(Node* overlay);

private:
    using TouchListeners = std::vector<RefPtr<TouchListener>>;
    struct Finger {
        RefPtr<Touch> touch;
        TouchListeners claims; // in the order in which they were asked
    };

    void enlist(EventListener* listener, Owner owner, int priority, bool bySceneGraph);
    void insert(EventListener* listener);
    void erase(EventListener* listener);
    void collect(const Node* root, TouchListeners& frontToBack) const;
    TouchListeners getTouchOrder() const;
    static bool isListening(const EventListener* listener);
    void offer(Touch* touch);
    static void tellClaimers(const Finger& finger, TouchPhase phase);

    std::unordered_map<const Node*, TouchListeners> byNode_;
    TouchListeners byPriority_;
    std::unordered_map<std::string, std::vector<RefPtr<CustomListener>>> custom_;
    std::unordered_map<const void*, std::vector<EventListener*>> byOwner_;
    std::vector<Finger> fingers_;
    Node* overlay_ = nullptr;
};
