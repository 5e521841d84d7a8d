/*
 * Builds labels and sprites, then passes them through one helper that sets anchor and position and
 * attaches them to the parent, if there is one. Labels take their line alignment from the anchor.
 * Frames go through the picture path, which stops at null and applies the scale.
 */
#include "ui/placing.h"

namespace {

// The node is used before any check, so callers rule out null first.
template <class T>
T* place(Node* parent, T* node, Vec2 anchor, Vec2 position) {
    node->setAnchorPoint(anchor);
    node->setPosition(position);
    if (parent) parent->addChild(node);
    return node;
}

// Compares exactly: an x of 0 gives left, 1 gives right, and anything else, such as 0.25, is
// centred.
TextHAlignment alignmentOf(Vec2 anchor) {
    if (anchor.x == Anchor::kLeft.x) return TextHAlignment::LEFT;
    return anchor.x == Anchor::kRight.x ? TextHAlignment::RIGHT : TextHAlignment::CENTER;
}

} // namespace

Label* placeLabel(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position) {
    Label* label = DrawManager::getInstance()->createLabel(text, size, color, alignmentOf(anchor), kFontFile);
    return place(parent, label, anchor, position);
}

Label* placeTaggedLabel(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position) {
    Label* label = DrawManager::getInstance()->createLabelWithTag(text, size, color, alignmentOf(anchor), kFontFile);
    return place(parent, label, anchor, position);
}

Label* makeTaggedLabel(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position) {
    return placeTaggedLabel(nullptr, text, size, color, anchor, position);
}

Sprite* placePicture(Node* parent, Sprite* picture, Vec2 position, Vec2 anchor, float scale) {
    if (!picture) return nullptr;
    // Multiplies the scale the picture already has: 0.5 with a factor of 2 ends at 1.
    picture->setScale(picture->getScale() * scale);
    return place(parent, picture, anchor, position);
}

Sprite* placeFrame(Node* parent, const std::string& frame, Vec2 position, Vec2 anchor, float scale) {
    return placePicture(parent, Sprite::createWithSpriteFrameName(frame), position, anchor, scale);
}

Sprite* makeSprite(const std::string& frame, Vec2 position, Vec2 anchor, float scale) {
    Sprite* sprite = frame.empty() ? nullptr : Sprite::createWithSpriteFrameName(frame);
    if (!sprite) sprite = Sprite::create();
    // Lets what is hung on the sprite fade with it, even when the sprite itself is empty.
    sprite->setCascadeOpacityEnabled(true);
    return placePicture(nullptr, sprite, position, anchor, scale);
}
