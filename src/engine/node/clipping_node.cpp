/*
 * Draws the stencil first and then the children, clipped by it. As the stencil is no child, each
 * life cycle call is passed on to it by hand: it enters after the node and leaves before it. A
 * stencil that is changed while the node runs is brought in or out at once.
 */
#include "engine/node/clipping_node.h"

#include "engine/app/director.h"
#include "engine/draw/renderer.h"

bool ClippingNode::init(Node* stencil) {
    setStencil(stencil);
    return true;
}

ClippingNode::~ClippingNode() = default;

void ClippingNode::setStencil(Node* stencil) {
    if (stencil_ == stencil) return;
    // Keeps the old stencil alive until its exit calls are done, since the next line lets go of
    // it.
    const RefPtr<Node> old = stencil_;
    stencil_ = stencil;
    if (!isRunning()) return;
    if (old) {
        old->onExitTransitionDidStart();
        old->onExit();
    }
    if (!stencil) return;
    stencil->onEnter();
    stencil->onEnterTransitionDidFinish();
}

void ClippingNode::onEnter() {
    Node::onEnter();
    if (stencil_) stencil_->onEnter();
}

void ClippingNode::onEnterTransitionDidFinish() {
    Node::onEnterTransitionDidFinish();
    if (stencil_) stencil_->onEnterTransitionDidFinish();
}

void ClippingNode::onExitTransitionDidStart() {
    if (stencil_) stencil_->onExitTransitionDidStart();
    Node::onExitTransitionDidStart();
}

void ClippingNode::onExit() {
    if (stencil_) stencil_->onExit();
    Node::onExit();
}

void ClippingNode::cleanup() {
    if (stencil_) stencil_->cleanup();
    Node::cleanup();
}

void ClippingNode::visit() {
    if (!isVisible()) return;
    if (!stencil_) {
        if (inverted_) Node::visit(); // nothing is cut out
        return;
    }
    Renderer* renderer = Director::getInstance()->getRenderer();
    // The stencil lives in this node's space. The transform is popped again before Node::visit,
    // which starts from the parent's, as it does without clipping.
    renderer->pushTransform(getNodeToParentTransform());
    renderer->beginStencil(inverted_, threshold_);
    stencil_->visit();
    renderer->beginClipped();
    renderer->popTransform();
    Node::visit();
    renderer->endClipped();
}

// As far as a size tells: shapes drawn by hand have none.
bool ClippingNode::showsChildrenAt(Vec2 worldPlace) const {
    // The stencil's bounding box is in this node's space, so the world place is converted to that
    // before comparing.
    if (!stencil_ || inverted_ || stencil_->getContentSize() == Size()) return true;
    return stencil_->getBoundingBox().contains(convertToNodeSpace(worldPlace));
}
