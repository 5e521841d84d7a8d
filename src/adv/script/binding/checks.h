#pragma once

#include <algorithm>
#include <cstdint>

class Node;

namespace binding {

// Whether `child` may hang below `parent`, or be its stencil: it hangs nowhere yet, and closes no circle.
bool canAdopt(const Node* parent, const Node* child);

inline uint8_t toOpacity(int number) { return static_cast<uint8_t>(std::clamp(number, 0, UINT8_MAX)); }

} // namespace binding
