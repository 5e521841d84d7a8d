/*
 * Shows a layout above a shade that swallows touches, and gives it a node where labels are placed
 * in screen coordinates.
 */
#include "ui/layers/page_layer.h"

#include "engine/node/label.h"
#include "ui/layers/overlays.h"
#include "ui/placing.h"

bool PageLayer::init(const std::string& layout, int shadePercent) {
    static constexpr int kShadeZ = -100, kContentZ = 1000;
    if (!BaseLayer::init() || !playLayout(layout)) return false;
    addChild(ShadeLayer::create(shadePercent, true), kShadeZ);

    Node* root = mainNode_->getCCNode();
    content_ = Node::create();
    // Cancels the root's own place: with an unscaled root at (30, 700) the node sits at (-30,
    // -700), so a label at (100, 200) lands there on screen.
    content_->setPosition(-root->convertToWorldSpace(Vec2(0, 0)));
    root->addChild(content_, kContentZ);
    return true;
}

Label* PageLayer::addLabel(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position,
                           float lineHeight) {
    Label* label = placeLabel(content_, text, size, color, anchor, position);
    label->setHorizontalAlignment(TextHAlignment::LEFT);
    if (lineHeight > 0) label->setLineHeight(lineHeight);
    return label;
}
