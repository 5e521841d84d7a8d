/*
 * Supplies the actions of a story: calls into scripts, event posts, a shake, moves and a sequence.
 * The moves start from the target's present position at each update instead of one stored at the
 * start, so they can work beside whatever else shifts the node. The sequence is built from nested
 * pairs that pass on to their second part as soon as the first is done.
 */
#include "adv/stage/story_actions.h"

#include "engine/engine.h"

#include <algorithm>

namespace {

// How far a point, given from the node's anchor, lies from the middle of the screen; zero means it
// is centred.
Vec2 offsetFromMiddle(const Node* node, Vec2 pointFromAnchor) {
    const Size screen = Director::getInstance()->getWinSize();
    return node->convertToWorldSpaceAR(pointFromAnchor) - Vec2(screen.width, screen.height) / 2;
}

} // namespace

// ---- calls ----------------------------------------------------------------------------------------

bool CCCallFuncLuaInstant::init(int handler) {
    handler_.reset(handler);
    return true;
}

bool CCCallFuncLuaInterval::init(int handler, float duration) {
    handler_.reset(handler);
    return initWithDuration(duration);
}

bool CAEventPost::init(NamedEvent* event) {
    event_ = event;
    // Failing on null here lets `update` use the event unchecked.
    return event != nullptr;
}

void CAEventPost::update(float) { NotificationCenter::getInstance()->postNotification(event_->getName(), event_); }

// ---- waiting and shaking --------------------------------------------------------------------------

void EndableAction::setEnd() {
    ended_ = true;
    // The largest float lies beyond any real duration, so a comparison by time ends too.
    setElapsed(FLT_MAX);
}

bool CCShake::init(float duration, Vec2 strength, float period) {
    strength_ = strength;
    period_ = period;
    return initWithDuration(duration);
}

void CCShake::startWithTarget(Node* target) {
    EndableAction::startWithTarget(target);
    positionBefore_ = target->getPosition();
    // Half a swing ahead, so that full swings go around the old position: a strength of 10 runs
    // between +5 and -5.
    target->setPosition(positionBefore_ + Vec2(std::trunc(strength_.x / 2), std::trunc(strength_.y / 2)));
    swinging_ = RepeatForever::create(
        Sequence::create(MoveBy::create(period_, -strength_), MoveBy::create(period_, strength_)));
    target->runAction(swinging_);
}

void CCShake::stop() {
    if (target_) {
        // The swing is an endless action of its own on the target and would go on after this one
        // if it were not stopped here.
        target_->stopAction(std::exchange(swinging_, nullptr));
        target_->setPosition(positionBefore_);
    }
    EndableAction::stop();
}

// ---- moves ----------------------------------------------------------------------------------------

bool CCMoveByFlexible::init(float duration, Vec2 delta) {
    delta_ = delta;
    return initWithDuration(duration);
}

void CCMoveByFlexible::update(float t) {
    if (!target_) return;
    // Adds only what is new since the last update: a delta of 100 moves by 25 at t = 0.25 and by
    // 25 more at 0.5.
    target_->setPosition(target_->getPosition() + delta_ * t - applied_);
    applied_ = delta_ * t;
}

void CCMoveByFlexible::stop() {
    // Left over, the old share would be taken off again in the first update of another run.
    applied_ = Vec2();
    ActionInterval::stop();
}

bool CCMoveLookAt::init(Node* node, float duration, Vec2 point) {
    if (!node) return false;
    node_ = node;
    point_ = point;
    startOffset_ = offsetFromMiddle(node, point);
    return initWithDuration(duration);
}

void CCMoveLookAt::update(float t) {
    if (!target_ || !node_) return;
    // Takes away the present offset and puts back a shrinking part of the first one. When the node
    // moves along with the target, half the offset is left at t = 0.5 and the point is centred at
    // 1.
    target_->setPosition(target_->getPosition() - offsetFromMiddle(node_, point_) + startOffset_ * (1 - t));
}

void CCMyFollow::step(float) {
    if (target_) target_->setPosition(target_->getPosition() - offsetFromMiddle(followed_, Vec2()));
}

// ---- one after another ----------------------------------------------------------------------------

CASequenceEx* CASequenceEx::create(const std::vector<Action*>& actions) {
    // The first null ends the list, whatever follows it.
    const auto end = std::ranges::find(actions, nullptr);
    const size_t count = end - actions.begin();
    if (count == 0) return nullptr;
    // A pair needs two actions, so a lone one gets an `ExtraAction` as its partner.
    CASequenceEx* sequence = createWithTwoActions(actions[0], count > 1 ? actions[1] : ExtraAction::create());
    // Nests to the left: three actions become ((1, 2), 3).
    for (size_t i = 2; i < count; ++i) sequence = createWithTwoActions(sequence, actions[i]);
    return sequence;
}

CASequenceEx* CASequenceEx::create(ObjectArray* actions) {
    std::vector<Action*> list;
    // An entry that is no action turns into null and so ends the list there.
    for (size_t i = 0; actions && i < actions->count(); ++i) list.push_back(dynamic_cast<Action*>(actions->at(i)));
    return create(list);
}

bool CASequenceEx::init(Action* first, Action* second) {
    actions_[0] = first;
    actions_[1] = second;
    return first && second;
}

void CASequenceEx::startWithTarget(Node* target) {
    ActionInstant::startWithTarget(target);
    current_ = 0;
    for (Action* action : actions_) {
        // A nested pair needs its own start, which sets `current_` back and hands the target to
        // its parts.
        if (auto* nested = dynamic_cast<CASequenceEx*>(action)) nested->startWithTarget(target);
        else action->Action::startWithTarget(target);
    }
}

// The second action has its first step in the frame in which the first one ends.
void CASequenceEx::step(float seconds) {
    while (!isDone()) {
        Action* action = actions_[current_];
        // The frame's time goes to the first action stepped; those that follow in the same frame
        // get 0.
        action->step(std::exchange(seconds, 0));
        if (!action->isDone()) return;
        ++current_;
    }
}
