#pragma once

#include "engine/action/actions.h"
#include "engine/node/node.h"

#include <functional>

// As an action of the node: it waits while the node is paused, and goes with it.
inline void runAfter(Node* node, float seconds, std::function<void()> function) {
    node->runAction(Sequence::create(DelayTime::create(seconds), CallFunc::create(std::move(function))));
}

// Seconds. The second of two hasty taps isn't meant for what the first has brought under the finger.
inline constexpr float kDoubleTap = 0.4f;
