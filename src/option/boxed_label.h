#pragma once

#include "engine/node/clipping_node.h"
#include "engine/node/layer.h"
#include "ui/placing.h"

// For a text of any length: it begins at the top of the box, wraps, and is not shown below the box.
inline Label* placeBoxedLabel(Node* parent, const std::string& text, float size, Color3B color, Rect box,
                              int zOrder = 0) {
    auto* window = ClippingNode::create(ColorLayer::create(Color4B(0, 0, 0, 255), box.size.width, box.size.height));
    window->setPosition(box.origin);
    parent->addChild(window, zOrder);
    Label* label = placeLabel(window, text, size, color, Anchor::kBottomLeft, Vec2(0, 0));
    label->setDimensions(box.size.width, box.size.height);
    return label;
}
