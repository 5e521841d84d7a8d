/*
 * Turns the time that each step counts into the progress from 0 to 1 that `update` gets, and works
 * out what is left over at the end.
 */
#include "engine/action/action.h"

#include <algorithm>

bool ActionInterval::initWithDuration(float duration) {
    duration_ = duration;
    elapsed_ = 0;
    return true;
}

void ActionInterval::startWithTarget(Node* target) {
    FiniteTimeAction::startWithTarget(target);
    elapsed_ = 0;
    leftover_ = 0;
    firstStep_ = true;
}

void ActionInterval::step(float dt) {
    if (duration_ < 0 && elapsed_ <= 0) return;
    const float counted = countStep(dt);
    elapsed_ += counted;
    // With a duration of 1, 0.9 elapsed and a step of 0.3, 0.2 is left over.
    leftover_ = std::clamp(elapsed_ - duration_, 0.f, counted);
    // A duration of 0 takes the first branch, so nothing is divided by it.
    update(elapsed_ >= duration_ ? 1 : elapsed_ / duration_);
}

bool ActionInterval::isDone() const { return duration_ < 0 ? elapsed_ > 0 : elapsed_ >= duration_; }
