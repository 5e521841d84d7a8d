#pragma once

#include "engine/node/label.h"
#include "engine/node/sprite.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

#include <string>

// How screens put words and pictures on their layouts. The parent may be null, as when a layout lacks the node.

// In the game's font; its lines are aligned to the side on which the anchor lies.
Label* placeLabel(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position);
// The text may carry colours.
Label* placeTaggedLabel(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position);
Label* makeTaggedLabel(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position);

// Null when the picture or the frame is missing.
Sprite* placePicture(Node* parent, Sprite* picture, Vec2 position, Vec2 anchor = Anchor::kMiddle, float scale = 1);
Sprite* placeFrame(Node* parent, const std::string& frame, Vec2 position, Vec2 anchor = Anchor::kMiddle,
                   float scale = 1);
// Never null: a missing frame gives an empty sprite.
Sprite* makeSprite(const std::string& frame, Vec2 position = {}, Vec2 anchor = Anchor::kMiddle, float scale = 1);
