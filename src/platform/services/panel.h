#pragma once

#include "engine/base/types.h"

#include <string>

class Label;
class Node;

// How the phone's own dialogs look.
namespace Panel {

inline constexpr const char* kFont = "fonts/FOT-NewRodinPro-DB.otf";
inline constexpr Color3B kInk{27, 41, 120};
inline constexpr Color4F kPaper{1, 0.97f, 0.9f}, kWhite{1, 1, 1}, kButton{1, 0.8f, 0.5f}, kPressed{1, 0.65f, 0.35f};

// A rounded rectangle with a thin border; its origin is the lower left corner.
Node* create(Size size, Color4F fill);
Label* createText(const std::string& text, float size);

} // namespace Panel
