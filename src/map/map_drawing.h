#pragma once

#include "engine/node/label.h"
#include "engine/node/sprite.h"
#include "ui/look.h"

#include <string>

// How the map's layers put words and pictures on their layouts.

inline constexpr Color3B kWhite{255, 255, 255};
inline const Vec2 kScreenMiddle(320, 568);

namespace Anchor {
inline const Vec2 kBottomLeft(0, 0), kBottom(0.5f, 0), kBottomRight(1, 0);
inline const Vec2 kMiddle(0.5f, 0.5f), kRight(1, 0.5f);
inline const Vec2 kTopLeft(0, 1), kTop(0.5f, 1), kTopRight(1, 1);
} // namespace Anchor

struct TextLook {
    float size;
    Vec2 anchor;
    Color3B color = kTextColor;
    TextHAlignment alignment = TextHAlignment::CENTER;
};

// The text may carry colours. None of them is ever null: a missing frame or file gives an empty sprite.
Label* makeLabel(const std::string& text, Vec2 position, const TextLook& look);
Sprite* makeSprite(const std::string& frame, Vec2 position, float scale = 1, Vec2 anchor = Anchor::kMiddle);
Sprite* makePicture(const std::string& file); // in the middle of the screen

// In front of what a layout's node shows. The node may be missing.
void putOn(Node* holder, Node* node);
Size sizeOf(const Node* holder);
