/*
 * Gives a clipping node a filled rectangle as its stencil, so that children show only inside its
 * content size.
 */
#include "adv/stage/my_cc_clipping_node.h"

#include "engine/node/shapes.h"
#include "ui/look.h"

MyCCClippingNode* MyCCClippingNode::createWithSize(Size size) {
    MyCCClippingNode* node = create();
    node->initWithSize(size);
    return node;
}

bool MyCCClippingNode::initWithSize(Size size) {
    setAnchorPoint(Anchor::kTopLeft);
    setPosition(0, 0);
    setContentSize(size);
    // Must follow `setContentSize`, because the rectangle is measured from the content size.
    createTargetWithSize(size);
    return true;
}

void MyCCClippingNode::createTargetWithSize(Size) {
    constexpr Color4F kWhite(1, 1, 1, 1);
    const auto [width, height] = getContentSize();
    DrawNode* rectangle = DrawNode::create();
    rectangle->drawPolygon({{0, 0}, {width, 0}, {width, height}, {0, height}}, kWhite, 1, kWhite);
    setStencil(rectangle);
}
