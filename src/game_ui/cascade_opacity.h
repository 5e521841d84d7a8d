#pragma once

#include "engine/node/node.h"

// Lets all that hangs in a node now fade with it. By themselves, layouts and menus don't.
inline void cascadeOpacity(Node* node) {
    node->setCascadeOpacityEnabled(true);
    for (const auto& child : node->getChildren()) cascadeOpacity(child);
}
