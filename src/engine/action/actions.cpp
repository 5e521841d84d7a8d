/*
 * Makes the actions that change a node at once, over time or by driving other actions, and works
 * out their steps. A create function builds an autoreleased object with its settings;
 * startWithTarget then reads what it needs from the node, and update(t) sets the node for the part
 * t of the way. Combined actions work in step instead: they hand seconds to their children and
 * pass on what a finished child leaves over. Sequence and Spawn also turn t back into seconds, so
 * that a curve can drive them. A child's callback may stop or restart its parent, so the loops
 * compare run_ after such calls.
 */
#include "engine/action/actions.h"

#include "engine/app/director.h"
#include "engine/node/node.h"
#include "engine/node/sprite.h"

#include <algorithm>
#include <cmath>

namespace {

// Exactly the end at the end, so that there-and-back pairs don't drift.
float between(float from, float to, float t) { return t == 1 ? to : from + (to - from) * t; }

Vec2 between(Vec2 from, Vec2 to, float t) { return {between(from.x, to.x, t), between(from.y, to.y, t)}; }

// The result is autoreleased: whoever wants to keep it has to hold a reference, as holdAll and the
// RefPtr members do.
template <class T>
T* make(float duration) {
    T* action = new T;
    // Qualified, because ScaleTo declares an initWithDuration with three parameters, which hides
    // this one.
    action->ActionInterval::initWithDuration(duration);
    action->autorelease();
    return action;
}

template <class T>
T* make() {
    T* action = new T;
    action->autorelease();
    return action;
}

using Actions = std::vector<FiniteTimeAction*>;
using HeldActions = std::vector<RefPtr<FiniteTimeAction>>;

// Nulls are left out, so a Sequence or Spawn may be given some and the loops over held actions
// need no check.
HeldActions holdAll(const Actions& actions) {
    HeldActions held;
    for (FiniteTimeAction* action : actions) {
        if (action) held.emplace_back(action);
    }
    return held;
}

// `turn` is clone or reverse. False when one of them has none.
bool turnAll(const HeldActions& actions, FiniteTimeAction* (FiniteTimeAction::*turn)() const, Actions& turned) {
    for (const auto& action : actions) {
        // The pointer is to a virtual member, so each action's own clone or reverse runs. A null
        // ends up in `turned` too, so the list is of use only after true.
        turned.push_back((action.get()->*turn)());
        if (!turned.back()) return false;
    }
    return true;
}

// What a combined action has to catch up with when another one drives it along a curve.
float timeUntil(float t, const ActionInterval& action) {
    constexpr float kSurelyPastTheEnd = 1;
    // In seconds: with a duration of 2, 0.5 elapsed and t = 0.5, 1 is due and 0.5 is returned. At
    // t = 1 it is 3 - 0.5 = 2.5, a second more than needed, so that rounding can't leave the last
    // child just short of its end.
    const float due = t < 1 ? t * action.getDuration() : action.getDuration() + kSurelyPastTheEnd;
    // A curve that turns back, as a bounce does, asks for less than has elapsed. The result is
    // then 0 and the children wait, as they can't run backwards.
    return std::max(0.f, due - action.getElapsed());
}

} // namespace

// ---- instant --------------------------------------------------------------------------------------

CallFunc* CallFunc::create(std::function<void()> function) {
    CallFunc* action = make<CallFunc>();
    action->function_ = std::move(function);
    return action;
}

// The new action gets its own copy of the function, with whatever that captured by value.
CallFunc* CallFunc::clone() const { return create(function_); }

CallFuncN* CallFuncN::create(std::function<void(Node*)> function) {
    CallFuncN* action = make<CallFuncN>();
    action->function_ = std::move(function);
    return action;
}

CallFuncN* CallFuncN::clone() const { return create(function_); }

RemoveSelf* RemoveSelf::create(bool cleanUp) {
    RemoveSelf* action = make<RemoveSelf>();
    action->cleanUp_ = cleanUp;
    return action;
}

void RemoveSelf::update(float) { target_->removeFromParent(cleanUp_); }

Show* Show::create() { return make<Show>(); }

void Show::update(float) { target_->setVisible(true); }

Hide* Hide::create() { return make<Hide>(); }

void Hide::update(float) { target_->setVisible(false); }

Place* Place::create(Vec2 position) {
    Place* action = make<Place>();
    action->position_ = position;
    return action;
}

void Place::update(float) { target_->setPosition(position_); }

// ---- over time ------------------------------------------------------------------------------------

DelayTime* DelayTime::create(float duration) { return make<DelayTime>(duration); }

MoveBy* MoveBy::create(float duration, Vec2 offset) {
    MoveBy* action = make<MoveBy>(duration);
    action->offset_ = offset;
    return action;
}

void MoveBy::startWithTarget(Node* target) {
    // Laid out from where the node stands at the start, not at create, so a repeated MoveBy goes
    // on from where the last round ended.
    moveBetween(target, target->getPosition(), target->getPosition() + offset_);
}

void MoveBy::moveBetween(Node* target, Vec2 from, Vec2 to) {
    ActionInterval::startWithTarget(target);
    start_ = from;
    end_ = to;
    previous_ = target->getPosition();
}

void MoveBy::update(float t) {
    // Whatever moved the node since the last update shifts the whole way. On a way from 0 to 100,
    // a node left at 50 and found at 60 makes it 10 to 110.
    const Vec2 carried = target_->getPosition() - previous_;
    if (carried != Vec2()) {
        start_ += carried;
        end_ += carried;
    }
    // Held locally, so that reading the position back still works should setPosition lead to the
    // end of this action.
    const RefPtr<Node> target = target_;
    target->setPosition(between(start_, end_, t));
    // Read back rather than computed, so that a node that alters the value it is given doesn't
    // count as moved by others.
    previous_ = target->getPosition();
}

MoveTo* MoveTo::create(float duration, Vec2 position) {
    MoveTo* action = make<MoveTo>(duration);
    action->goal_ = position;
    return action;
}

// The node ends at goal_ only if nothing else moves it meanwhile: update shifts this end like that
// of a MoveBy.
void MoveTo::startWithTarget(Node* target) { moveBetween(target, target->getPosition(), goal_); }

ScaleTo* ScaleTo::create(float duration, float scaleX, float scaleY) {
    ScaleTo* action = make<ScaleTo>(duration);
    action->initWithDuration(duration, scaleX, scaleY);
    return action;
}

bool ScaleTo::initWithDuration(float duration, float scaleX, float scaleY) {
    endX_ = scaleX;
    endY_ = scaleY;
    return ActionInterval::initWithDuration(duration);
}

void ScaleTo::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    startX_ = target->getScaleX();
    startY_ = target->getScaleY();
}

// Sets the scale outright, so of two scale actions on one node the one updated last wins.
void ScaleTo::update(float t) { target_->setScale(between(startX_, endX_, t), between(startY_, endY_, t)); }

ScaleBy* ScaleBy::create(float duration, float factorX, float factorY) {
    ScaleBy* action = make<ScaleBy>(duration);
    action->factorX_ = factorX;
    action->factorY_ = factorY;
    return action;
}

void ScaleBy::startWithTarget(Node* target) {
    ScaleTo::startWithTarget(target);
    // Worked out anew at each start, after the base has read the scale: a factor of 2 run twice
    // from 0.5 gives 1, then 2.
    endX_ = startX_ * factorX_;
    endY_ = startY_ * factorY_;
}

// Needs factors other than 0. For a factor of 4 the way back is 0.25.
ScaleBy* ScaleBy::reverse() const { return create(duration_, 1 / factorX_, 1 / factorY_); }

RotateBy* RotateBy::create(float duration, float degrees) {
    RotateBy* action = make<RotateBy>(duration);
    action->degrees_ = degrees;
    return action;
}

void RotateBy::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    start_ = target->getRotation();
}

// Counted from the angle at the start, so turns made by others in the meantime are overwritten,
// unlike moves in MoveBy.
void RotateBy::update(float t) { target_->setRotation(between(start_, start_ + degrees_, t)); }

FadeTo* FadeTo::create(float duration, uint8_t opacity) {
    FadeTo* action = make<FadeTo>(duration);
    action->end_ = opacity;
    return action;
}

void FadeTo::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    start_ = target->getOpacity();
}

// The cast drops the fraction: from 0 to 255, t = 0.5 gives 127.5 and sets 127. At t = 1 between()
// returns the goal itself, so 255 is reached.
void FadeTo::update(float t) { target_->setOpacity(uint8_t(between(start_, end_, t))); }

JumpBy* JumpBy::create(float duration, Vec2 offset, float height, int jumps) {
    JumpBy* action = make<JumpBy>(duration);
    action->offset_ = offset;
    action->height_ = height;
    action->jumps_ = jumps;
    return action;
}

void JumpBy::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    start_ = previous_ = target->getPosition();
}

void JumpBy::update(float t) {
    // Shifting start_ is enough, as the end is start_ + offset_. previous_ includes the height of
    // the jump, so the arc itself isn't taken for a foreign move.
    start_ += target_->getPosition() - previous_;
    const float part = t == 1 ? 0 : std::fmod(t * jumps_, 1.f); // of the jump at hand
    // A parabola that is 0 at both ends of a jump and height_ in its middle, as 4 * 0.5 * 0.5 = 1.
    // With 2 jumps, t = 0.25 is the top of the first and t = 0.5 is back on the line.
    const float height = height_ * 4 * part * (1 - part);
    const RefPtr<Node> target = target_;
    target->setPosition(between(start_, start_ + offset_, t) + Vec2(0, height));
    previous_ = target->getPosition();
}

Animate* Animate::create(const std::vector<SpriteFrame*>& frames, float delay, int loops) {
    Animate* action = make<Animate>(frames.size() * delay * loops);
    action->frames_.assign(frames.begin(), frames.end());
    action->loops_ = loops;
    return action;
}

void Animate::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    // Null for a node that isn't a Sprite: the action then only lets its time pass.
    sprite_ = dynamic_cast<Sprite*>(target);
    shown_ = -1;
}

void Animate::update(float t) {
    if (!sprite_ || frames_.empty()) return;
    const int count = frames_.size();
    // With 4 frames and 2 loops, t = 0.6 gives 4.8, thus 4, and 4 % 4 = 0: the first frame of the
    // second loop. At t = 1 the remainder would be 0 as well, so the last frame is picked
    // explicitly and stays on show.
    const int due = t == 1 ? count - 1 : int(t * loops_ * count) % count;
    if (due == shown_) return;
    shown_ = due;
    sprite_->setSpriteFrame(frames_[due]);
}

Animate* Animate::clone() const {
    const std::vector<SpriteFrame*> frames(frames_.begin(), frames_.end());
    // The delay isn't kept, so it is worked out again: 4 frames in 2 loops over 0.8 s give 0.8 / 4
    // / 2 = 0.1. Without frames there is nothing to divide by.
    return create(frames, frames.empty() ? 0 : duration_ / frames.size() / loops_, loops_);
}

// ---- combined -------------------------------------------------------------------------------------

Sequence* Sequence::create(std::vector<FiniteTimeAction*> steps) {
    Sequence* action = make<Sequence>(0);
    action->steps_ = holdAll(steps);
    for (const auto& step : action->steps_) action->duration_ += step->getDuration();
    return action;
}

void Sequence::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    current_ = 0;
    started_ = false;
}

void Sequence::step(float dt) {
    const uint32_t run = run_;
    leftover_ = countStep(dt);
    elapsed_ += leftover_;
    while (current_ < steps_.size()) {
        FiniteTimeAction* step = steps_[current_];
        if (!started_) {
            // Set before the call, so that a stop() of the sequence from within startWithin also
            // stops this step.
            started_ = true;
            step->startWithin(target_);
            if (run_ != run) return;
        }
        step->step(leftover_);
        if (run_ != run || !step->isDone()) return;
        // Of 0.5 s, a step with 0.3 s to go leaves 0.2 for the next one.
        leftover_ = step->getLeftover();
        // Moved on before step->stop(), with started_ false, so that a stop() of the sequence from
        // there neither stops this step twice nor touches the next one.
        ++current_;
        started_ = false;
        step->stop();
        if (run_ != run) return;
    }
}

void Sequence::update(float t) { step(timeUntil(t, *this)); }

// By steps and not by time, as an instant step at the very end must have run too. An empty
// sequence is done from the outset.
bool Sequence::isDone() const { return current_ >= steps_.size(); }

void Sequence::stop() {
    ActionInterval::stop();
    // Cleared before the call, so a second stop() finds nothing to do. While started_ is true,
    // current_ is a valid index.
    if (std::exchange(started_, false)) steps_[current_]->stop();
}

Sequence* Sequence::clone() const {
    Actions copies;
    return turnAll(steps_, &FiniteTimeAction::clone, copies) ? create(copies) : nullptr;
}

Sequence* Sequence::reverse() const {
    Actions turned;
    if (!turnAll(steps_, &FiniteTimeAction::reverse, turned)) return nullptr;
    // The steps are turned one by one and their order as well: A, B becomes B back, A back.
    std::reverse(turned.begin(), turned.end());
    return create(turned);
}

Spawn* Spawn::create(std::vector<FiniteTimeAction*> parts) {
    Spawn* action = make<Spawn>(0);
    action->parts_ = holdAll(parts);
    for (const auto& part : action->parts_) action->duration_ = std::max(action->duration_, part->getDuration());
    return action;
}

void Spawn::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    const uint32_t run = run_;
    // Filled before the first part starts, because stop() goes through done_ and may be called
    // from within a part's start.
    done_.assign(parts_.size(), false);
    for (const auto& part : parts_) {
        part->startWithin(target);
        if (run_ != run) return;
    }
}

void Spawn::step(float dt) {
    const uint32_t run = run_;
    const float counted = countStep(dt);
    elapsed_ += counted;
    leftover_ = counted;
    for (size_t i = 0; i < parts_.size(); ++i) {
        if (done_[i]) continue;
        parts_[i]->step(counted);
        if (run_ != run) return;
        if (!parts_[i]->isDone()) continue;
        // The part that took longest leaves the least: with 0.1 and 0.3 s to go out of 0.5, 0.4
        // and 0.2 remain, and 0.2 is passed on.
        leftover_ = std::min(leftover_, parts_[i]->getLeftover());
        // Marked before the call, so that a stop() of the whole from within doesn't reach this
        // part again.
        done_[i] = true;
        parts_[i]->stop();
        if (run_ != run) return;
    }
}

void Spawn::update(float t) { step(timeUntil(t, *this)); }

bool Spawn::isDone() const { return std::find(done_.begin(), done_.end(), false) == done_.end(); }

void Spawn::stop() {
    ActionInterval::stop();
    for (size_t i = 0; i < done_.size(); ++i) {
        if (done_[i]) continue;
        done_[i] = true;
        parts_[i]->stop();
    }
}

Spawn* Spawn::clone() const {
    Actions copies;
    return turnAll(parts_, &FiniteTimeAction::clone, copies) ? create(copies) : nullptr;
}

Spawn* Spawn::reverse() const {
    Actions turned;
    return turnAll(parts_, &FiniteTimeAction::reverse, turned) ? create(turned) : nullptr;
}

RepeatForever* RepeatForever::create(ActionInterval* action) {
    // `action` must not be null. The duration is that of a single round.
    RepeatForever* repeat = make<RepeatForever>(action->getDuration());
    repeat->action_ = action;
    return repeat;
}

void RepeatForever::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    action_->startWithin(target);
}

void RepeatForever::step(float dt) {
    const uint32_t run = run_;
    float left = countStep(dt);
    // One frame may hold several rounds: a round of 0.3 s given 0.7 leaves 0.4, then 0.1, and the
    // third goes on from there.
    for (;;) {
        action_->step(left);
        if (run_ != run || !action_->isDone()) return;
        action_->stop();
        if (run_ != run) return;
        const float next = action_->getLeftover();
        // Started again even when the loop ends here, so that the next frame finds the action
        // ready to run.
        action_->startWithin(target_);
        const bool tookTime = next < left; // a round that takes none runs once a frame
        if (run_ != run || !tookTime) return;
        left = next;
    }
}

void RepeatForever::stop() {
    ActionInterval::stop();
    action_->stop();
}

RepeatForever* RepeatForever::clone() const {
    auto* copy = static_cast<ActionInterval*>(action_->clone());
    return copy ? create(copy) : nullptr;
}

Repeat* Repeat::create(FiniteTimeAction* action, int times) {
    Repeat* repeat = make<Repeat>(action->getDuration() * times);
    repeat->action_ = action;
    repeat->times_ = times;
    return repeat;
}

void Repeat::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    done_ = 0;
    // With `times` 0 or less nothing is started and isDone is true at once.
    if (times_ > 0) action_->startWithin(target);
}

void Repeat::step(float dt) {
    const uint32_t run = run_;
    leftover_ = countStep(dt);
    while (done_ < times_) {
        action_->step(leftover_);
        if (run_ != run || !action_->isDone()) return;
        leftover_ = action_->getLeftover();
        // Counted before stop(): after the last round done_ equals times_, and Repeat::stop then
        // leaves the finished action alone.
        ++done_;
        action_->stop();
        if (run_ != run) return;
        if (done_ < times_) action_->startWithin(target_);
        if (run_ != run) return;
    }
}

void Repeat::stop() {
    ActionInterval::stop();
    if (done_ < times_) action_->stop();
}

Repeat* Repeat::clone() const {
    FiniteTimeAction* copy = action_->clone();
    return copy ? create(copy, times_) : nullptr;
}

// ---- eased ----------------------------------------------------------------------------------------

namespace {

float bounceOut(float t) {
    // kSteepness is kPart squared, so the first arc reaches 1 at t = 1 / kPart. The other three
    // are the same parabola moved to lowest points at 0.75, 0.9375 and 0.984375, and come to 1 at
    // both of their ends.
    constexpr float kSteepness = 7.5625f, kPart = 2.75f;
    if (t < 1 / kPart) return kSteepness * t * t;
    if (t < 2 / kPart) {
        t -= 1.5f / kPart;
        return kSteepness * t * t + 0.75f;
    }
    if (t < 2.5f / kPart) {
        t -= 2.25f / kPart;
        return kSteepness * t * t + 0.9375f;
    }
    t -= 2.625f / kPart;
    return kSteepness * t * t + 0.984375f;
}

} // namespace

float EaseAction::curve(Ease ease, float t, float rate) {
    // Exact at both ends whatever the curve, since between() and timeUntil() look for t = 1 to
    // land on the goal.
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    switch (ease) {
    case Ease::IN: return std::pow(t, rate);
    case Ease::OUT: return std::pow(t, 1 / rate);
    // Two halves that meet at 0.5: with rate 2, t = 0.25 gives 0.125 and t = 0.75 gives 0.875.
    case Ease::IN_OUT: return t < 0.5f ? 0.5f * std::pow(2 * t, rate) : 1 - 0.5f * std::pow(2 - 2 * t, rate);
    case Ease::SINE_OUT: return std::sin(t * 1.57079633f);
    // The outward bounce mirrored in time and in value.
    case Ease::BOUNCE_IN: return 1 - bounceOut(1 - t);
    case Ease::BOUNCE_OUT: return bounceOut(t);
    case Ease::BOUNCE_IN_OUT: return t < 0.5f ? (1 - bounceOut(1 - 2 * t)) / 2 : (1 + bounceOut(2 * t - 1)) / 2;
    }
    return t;
}

EaseAction* EaseAction::create(ActionInterval* action, Ease ease, float rate) {
    EaseAction* eased = make<EaseAction>(action->getDuration());
    eased->action_ = action;
    eased->ease_ = ease;
    eased->rate_ = rate;
    return eased;
}

void EaseAction::startWithTarget(Node* target) {
    ActionInterval::startWithTarget(target);
    action_->startWithTarget(target);
}

// The wrapped action's step isn't called, so its own clock stands still; Sequence and Spawn move
// theirs on in update.
void EaseAction::update(float t) { action_->update(curve(ease_, t, rate_)); }

void EaseAction::stop() {
    ActionInterval::stop();
    action_->stop();
}

EaseAction* EaseAction::clone() const {
    auto* copy = static_cast<ActionInterval*>(action_->clone());
    return copy ? create(copy, ease_, rate_) : nullptr;
}

EaseAction* EaseAction::reverse() const {
    auto* turned = static_cast<ActionInterval*>(action_->reverse());
    // The way is turned but not the curve: a move eased in with rate 2 starts slowly on the way
    // back too.
    return turned ? create(turned, ease_, rate_) : nullptr;
}

// ---- camera ---------------------------------------------------------------------------------------

Follow* Follow::create(Node* followed, const Rect& world) {
    Follow* action = make<Follow>();
    action->initWithTarget(followed, world);
    return action;
}

// `followed` must not be null for the action to run: step and isDone use it without a check.
bool Follow::initWithTarget(Node* followed, const Rect& world) {
    followed_ = followed;
    world_ = world;
    return followed != nullptr;
}

void Follow::step(float) {
    const Size window = Director::getInstance()->getWinSize();
    // Where the target has to be for `followed` to appear in the middle: in a window of 640 by
    // 1136, a node at (1000, 500) asks for (-680, 68).
    Vec2 place = Vec2(window.width / 2, window.height / 2) - followed_->getPosition();
    if (world_ != Rect()) {
        // Keeps what lies beyond the world out of the window. A world of 2000 by 1136 from (0, 0)
        // allows x from -1360 to 0 and y only 0, so (-680, 68) becomes (-680, 0). If the world is
        // smaller than the window, max has the last word and maxX and maxY lie on the window's
        // edge.
        place.x = std::max(std::min(place.x, -world_.minX()), window.width - world_.maxX());
        place.y = std::max(std::min(place.y, -world_.minY()), window.height - world_.maxY());
    }
    target_->setPosition(place);
}

bool Follow::isDone() const { return !followed_->isRunning(); }
