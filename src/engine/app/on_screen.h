#pragma once

#include "engine/base/types.h"

#include <functional>

class Label;
class Node;

// What stands on the screen, for the steps of player scripts.
namespace OnScreen {

// The visible nodes of the running scene, then those of the overlay, from back to front.
void forEachNode(const std::function<void(Node*)>& function);
Vec2 middleOf(const Node* node);
bool contains(const Node* node); // its middle is neither off the screen nor clipped away
bool canBePressed(const Node* node);
bool isReadable(const Label* label);

} // namespace OnScreen
