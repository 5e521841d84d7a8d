#pragma once

#include <algorithm>
#include <cstdint>
#include <string_view>

class Node;

namespace binding {

// Whether `child` may hang below `parent`, or be its stencil: it hangs nowhere yet, and closes no circle.
bool canAdopt(const Node* parent, const Node* child);

// Full paths into those folders are fine: `AP_MakePathCString` hands them to scripts.
bool leavesGameFolders(std::string_view fileName);

inline uint8_t toOpacity(int number) { return static_cast<uint8_t>(std::clamp(number, 0, UINT8_MAX)); }

} // namespace binding
