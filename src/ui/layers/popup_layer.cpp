/*
 * Plays a popup's motions: `fadeIn` appears and then changes to the waiting state, `close` leaves
 * and then removes the layer. Each motion rewinds the layout, moves the content node into the
 * state shown and blocks touches for its length, after which the follow-up runs.
 */
#include "ui/layers/popup_layer.h"

#include "ui/afterimage.h"
#include "ui/look.h"

namespace {
constexpr float kMotionTime = 0.34f;
}

bool PopupLayer::init(const std::string& layout, int shadePercent) {
    if (!initHidden(layout, shadePercent)) return false;
    fadeIn(nullptr);
    return true;
}

bool PopupLayer::initHidden(const std::string& layout, int shadePercent) {
    if (!PageLayer::init(layout, shadePercent)) return false;
    mainNode_ = actor_->getNode(LayoutState::kIdle);
    const Node* idle = mainNode_->getCCNode();
    if (!idle) return false;
    // Cancels the waiting node's own offset: if that lies at (320, 480), the content goes to
    // (-320, -480) and its child at (100, 100) appears there on the screen.
    content_->setPosition(-idle->convertToWorldSpace(Vec2(0, 0)));
    return true;
}

void PopupLayer::fadeIn(std::function<void()> done) {
    playMotion(LayoutState::kAppear, [this, done = std::move(done)] {
        changeActorNode(LayoutState::kIdle);
        if (done) done();
    });
}

void PopupLayer::fadeOut(std::function<void()> done) { playMotion(LayoutState::kExit, std::move(done)); }

void PopupLayer::close(std::function<void()> closed) {
    fadeOut([this, closed = std::move(closed)] {
        // `closed` may drop the last other reference; this one keeps the layer alive for
        // removeFromParent.
        const RefPtr<Node> self = this;
        Afterimage::show();
        if (closed) closed();
        removeFromParent();
    });
}

// The layout is rewound, not built anew: its buttons and whatever else hangs in it stay.
void PopupLayer::playMotion(const char* motion, std::function<void()> done) {
    actor_->replay();
    changeActorNode(motion);
    touchBlocker_.setFor(kMotionTime, std::move(done));
}

void PopupLayer::changeActorNode(const char* motion) {
    showState(actor_->getFLNode(), motion);
    if (Node* shown = actor_->getCCNode(motion)) content_->moveTo(shown);
}
