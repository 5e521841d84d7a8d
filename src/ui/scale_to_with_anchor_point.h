/*
 * Runs a uniform scale while sliding the target's anchor in step, both driven by the same progress
 * value.
 */
#pragma once

#include "engine/action/actions.h"
#include "engine/node/node.h"

// Zooms towards a point: the anchor moves along with the scale.
class ScaleToWithAnchorPoint : public ScaleTo {
public:
    static ScaleToWithAnchorPoint* create(float duration, float scale, Vec2 anchor) {
        auto* action = new ScaleToWithAnchorPoint;
        action->autorelease();
        action->initWithDuration(duration, scale, anchor);
        return action;
    }
    bool initWithDuration(float duration, float scale, Vec2 anchor) {
        endAnchor_ = anchor;
        return ScaleTo::initWithDuration(duration, scale, scale);
    }
    void startWithTarget(Node* target) override {
        ScaleTo::startWithTarget(target);
        // Read at the start, not at creation, so an earlier action may still move the anchor.
        startAnchor_ = target->getAnchorPoint();
    }
    void update(float t) override {
        ScaleTo::update(t);
        // From (0.5, 0.5) to (0, 1), halfway gives (0.25, 0.75).
        if (target_) target_->setAnchorPoint(startAnchor_ + (endAnchor_ - startAnchor_) * t);
    }
    // One scale is enough, as both axes were given the same.
    ScaleToWithAnchorPoint* clone() const override { return create(duration_, endX_, endAnchor_); }

private:
    Vec2 startAnchor_;
    Vec2 endAnchor_;
};
