/*
 * Cuts round holes into a dark layer by drawing it through an inverted stencil, and lays a rim
 * over each. Hole and rim come from the same function, so they shrink in step.
 */
#include "ui/layers/spotlight.h"

#include "engine/action/actions.h"
#include "engine/node/clipping_node.h"
#include "engine/node/sprite.h"
#include "ui/afterimage.h"
#include "ui/layers/overlays.h"
#include "ui/run_after.h"

namespace {
constexpr const char* kHoleFrame = "mask_maru.png";
constexpr const char* kRimFrame = "mask_maru_rim.png";
constexpr int kShadePercent = 50;

Node* createRound(const char* frame, const Spotlight::Hole& hole) {
    Sprite* round = Sprite::createWithSpriteFrameName(frame);
    if (!round) return Node::create();
    round->setPosition(hole.middle);
    // An end scale of 2 with a flatness of 0.5 ends 2 wide and 1 high; a shrinking hole starts
    // round and flattens on the way.
    const float width = hole.endScale, height = hole.endScale * hole.flatness;
    if (hole.startScale == hole.endScale) {
        round->setScale(width, height);
    } else {
        round->setScale(hole.startScale);
        round->runAction(ScaleTo::create(Spotlight::kShrinkTime, width, height));
    }
    return round;
}

} // namespace

bool Spotlight::init(const std::vector<Hole>& holes, bool swallowsTouches, std::function<void()> onSettled) {
    if (!Node::init()) return false;
    Node* stencil = Node::create();
    ClippingNode* shade = ClippingNode::create(stencil);
    shade->setInverted(true);
    // Keeps the transparent corners of the hole's picture from cutting out a square.
    shade->setAlphaThreshold(0.1f);
    shade->addChild(ShadeLayer::create(kShadePercent, swallowsTouches));
    addChild(shade);

    float settlesAfter = 0;
    for (const Hole& hole : holes) {
        stencil->addChild(createRound(kHoleFrame, hole));
        addChild(createRound(kRimFrame, hole)); // over the edge, which has no half-covered pixels
        // One moving hole is enough to delay `onSettled`; with none, or with no holes at all, the
        // wait is 0.
        if (hole.startScale != hole.endScale) settlesAfter = kShrinkTime;
    }
    if (onSettled) runAfter(this, settlesAfter, std::move(onSettled));
    return true;
}

void Spotlight::onEnter() {
    Node::onEnter();
    Afterimage::show(); // its shade does so when it goes
}
