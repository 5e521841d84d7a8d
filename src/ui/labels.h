#pragma once

#include "engine/node/label.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

#include <string>

// A left-aligned label in the game's font, added to the parent if there is one.
inline Label* placeLabel(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position) {
    Label* label = DrawManager::getInstance()->createLabel(text, size, color, TextHAlignment::LEFT, kFontFile);
    label->setAnchorPoint(anchor);
    label->setPosition(position);
    if (parent) parent->addChild(label);
    return label;
}
