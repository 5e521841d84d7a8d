#include "ui/layers/spotlight.h"

#include "engine/action/actions.h"
#include "engine/node/sprite.h"
#include "ui/layers/overlays.h"
#include "ui/run_after.h"

namespace {
constexpr const char* kHoleFrame = "mask_maru.png";
constexpr int kShadePercent = 50;
}

bool Spotlight::init(const std::vector<Hole>& holes, bool swallowsTouches, std::function<void()> onSettled) {
    Node* stencil = Node::create();
    if (!ClippingNode::init(stencil)) return false;
    setInverted(true);
    setAlphaThreshold(0.1f);
    addChild(ShadeLayer::create(kShadePercent, swallowsTouches));

    float settlesAfter = 0;
    for (const Hole& hole : holes) {
        Sprite* circle = Sprite::createWithSpriteFrameName(kHoleFrame);
        if (!circle) continue;
        circle->setPosition(hole.middle);
        circle->setScale(hole.startScale);
        stencil->addChild(circle);
        if (hole.startScale == hole.endScale) continue;
        circle->runAction(ScaleTo::create(kShrinkTime, hole.endScale));
        settlesAfter = kShrinkTime;
    }
    if (onSettled) runAfter(this, settlesAfter, std::move(onSettled));
    return true;
}
