#pragma once

#include "adv/script/named_event.h"
#include "engine/node/node.h"

class AdvEngine;

// The engine's invisible node, on stage without a scene: it brings the frames, keys and the wish to stop.
class AdvEngineImpl : public Node, public EventListenerBase {
public:
    static constexpr const char* kStopNotification = "AdvCode_onLuaStop";

    static AdvEngineImpl* create(AdvEngine* engine) { return createObject<AdvEngineImpl>(engine); }
    bool init(AdvEngine* engine);
    using Node::init;
    void shutDown(); // its engine is about to go

    void update(float seconds) override;
    void callEvent(NamedEvent* event) override; // "EventKeyDown" and "EventKeyUp"
    void onLuaStopProcess();                    // fades to black, then stops the story

private:
    AdvEngine* engine_ = nullptr;
};
