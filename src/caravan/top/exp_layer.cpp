/*
 * Stacks a frame sprite and a horizontal progress bar, follows the caravan's experience rate each
 * frame, and once there is no next level puts a third sprite in place of the bar and stops
 * updating.
 */
#include "caravan/top/exp_layer.h"

#include "caravan/common.h"

#include <algorithm>

using namespace Caravan;

bool CaravanExpLayer::init() {
    if (!Layer::init()) return false;
    addPart(makeSprite("caravan_gauge_e.png"));
    bar_ = ProgressTimer::create(makeSprite("caravan_gauge_m.png"));
    // With the midpoint on the left edge and a change rate in x alone, the bar fills from left to
    // right.
    bar_->setMidpoint(Vec2(0, 0.5f));
    bar_->setBarChangeRate(Vec2(1, 0));
    bar_->setPercentage(caravan()->getExpRate());
    addPart(bar_);
    scheduleUpdate();
    return true;
}

void CaravanExpLayer::addPart(Node* part) {
    part->setAnchorPoint(Anchor::kMiddle);
    part->setScale(0.8f);
    addChild(part);
}

void CaravanExpLayer::update(float) {
    if (caravan()->getNextCaravanInfo()) return bar_->setPercentage(std::min(caravan()->getExpRate(), 100.f));
    addPart(makeSprite("caravan_gauge_MAX.png"));
    bar_->setVisible(false);
    unscheduleUpdate();
}
