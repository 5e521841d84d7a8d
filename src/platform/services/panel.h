#pragma once

#include "engine/base/types.h"

#include <string>

class Label;
class Node;

// How the phone's own dialogs look: like the game's, but drawn without its pictures, which may not be there yet.
namespace Panel {

inline constexpr const char* kFont = "fonts/FOT-NewRodinPro-DB.otf";
inline constexpr Color3B kInk{27, 41, 120};
inline constexpr Color4F kPaper{1, 0.97f, 0.9f}, kWhite{1, 1, 1};

struct Gloss {
    Color4F light, body, edge;
};
inline constexpr Gloss kPink{{1, 0.55f, 0.62f}, {0.94f, 0.34f, 0.48f}, {0.7f, 0.17f, 0.36f}};
inline constexpr Gloss kViolet{{0.63f, 0.57f, 0.89f}, {0.49f, 0.41f, 0.79f}, {0.3f, 0.24f, 0.57f}};

// A rounded rectangle with a border; its origin is the lower left corner.
Node* create(Size size, Color4F fill);
Node* createButton(Size size, const Gloss& gloss, bool pressed);
Label* createText(const std::string& text, float size);

} // namespace Panel
