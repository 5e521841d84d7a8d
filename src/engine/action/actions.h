/*
 * Offers ready-made actions to run on nodes: instant ones, ones that take time, ones that combine
 * or bend others, and a camera. A static create returns a new object, and clone and reverse go
 * through create with the settings alone, so a copy carries nothing over from a run in progress.
 * The fields that describe a run are set in startWithTarget, which makes an action fit to be
 * started again. Containers hold their children by RefPtr and drive them; as a child has just one
 * set of run fields, it can't serve two containers at the same time.
 */
#pragma once

#include "engine/action/action.h"
#include "engine/base/types.h"

#include <functional>
#include <string>
#include <vector>

class Sprite;
class SpriteFrame;

// ---- instant ----------------------------------------------------------------------------------

class CallFunc : public ActionInstant {
public:
    static CallFunc* create(std::function<void()> function);
    void update(float t) override {
        // An empty function is allowed and does nothing.
        if (function_) function_();
    }
    CallFunc* clone() const override;

private:
    std::function<void()> function_;
};

class CallFuncN : public ActionInstant { // with the target node
public:
    static CallFuncN* create(std::function<void(Node*)> function);
    void update(float t) override {
        if (function_) function_(target_);
    }
    CallFuncN* clone() const override;

private:
    std::function<void(Node*)> function_;
};

class RemoveSelf : public ActionInstant {
public:
    static RemoveSelf* create(bool cleanUp = true);
    void update(float t) override;
    RemoveSelf* clone() const override { return create(cleanUp_); }

private:
    bool cleanUp_ = true;
};

class Show : public ActionInstant {
public:
    static Show* create();
    void update(float t) override;
    Show* clone() const override { return create(); }
};

class Hide : public ActionInstant {
public:
    static Hide* create();
    void update(float t) override;
    Hide* clone() const override { return create(); }
};

class Place : public ActionInstant {
public:
    static Place* create(Vec2 position);
    void update(float t) override;
    Place* clone() const override { return create(position_); }

private:
    Vec2 position_;
};

// ---- over time --------------------------------------------------------------------------------

class DelayTime : public ActionInterval {
public:
    static DelayTime* create(float duration);
    DelayTime* clone() const override { return create(duration_); }
    // A pause is the same both ways; having a reverse keeps a Sequence with delays in it
    // reversible.
    DelayTime* reverse() const override { return create(duration_); }
};

// Moves on one node add up: each carries along whatever else moved the node since its last step.
class MoveBy : public ActionInterval {
public:
    static MoveBy* create(float duration, Vec2 offset);
    void startWithTarget(Node* target) override;
    void update(float t) override;
    MoveBy* clone() const override { return create(duration_, offset_); }
    MoveBy* reverse() const override { return create(duration_, -offset_); }

protected:
    // Shared by both starts: MoveBy passes the position plus offset_, MoveTo its goal, and the
    // same update then serves both.
    void moveBetween(Node* target, Vec2 from, Vec2 to);

    Vec2 offset_;

private:
    // The way as it stands now, with foreign moves added, and not as it was at the start.
    Vec2 start_;
    Vec2 end_;
    // Where the last update left the node. A different position at the next one means that
    // something else moved it.
    Vec2 previous_;
};

class MoveTo : public MoveBy {
public:
    static MoveTo* create(float duration, Vec2 position);
    void startWithTarget(Node* target) override;
    MoveTo* clone() const override { return create(duration_, goal_); }
    // There is no way back to give, as the starting point is known only once the action runs. A
    // Sequence or Spawn that contains a MoveTo returns null from reverse as well.
    MoveTo* reverse() const override { return nullptr; }

private:
    Vec2 goal_;
};

class ScaleTo : public ActionInterval {
public:
    static ScaleTo* create(float duration, float scale) { return create(duration, scale, scale); }
    static ScaleTo* create(float duration, float scaleX, float scaleY);
    bool initWithDuration(float duration, float scaleX, float scaleY);
    void startWithTarget(Node* target) override;
    void update(float t) override;
    ScaleTo* clone() const override { return create(duration_, endX_, endY_); }

protected:
    float startX_ = 1, startY_ = 1;
    // Given by create in ScaleTo but worked out at each start in ScaleBy, whose clone therefore
    // uses the factors.
    float endX_ = 1, endY_ = 1;
};

// Differs from ScaleTo only in where the end comes from; update is inherited. Factors multiply, so
// two runs by 3 make 9.
class ScaleBy : public ScaleTo {
public:
    static ScaleBy* create(float duration, float factor) { return create(duration, factor, factor); }
    static ScaleBy* create(float duration, float factorX, float factorY);
    void startWithTarget(Node* target) override;
    ScaleBy* clone() const override { return create(duration_, factorX_, factorY_); }
    ScaleBy* reverse() const override;

private:
    float factorX_ = 1, factorY_ = 1;
};

// Relative, so a change of sign turns it round. The angle may be more than a full turn, as nothing
// here wraps it at 360.
class RotateBy : public ActionInterval {
public:
    static RotateBy* create(float duration, float degrees);
    void startWithTarget(Node* target) override;
    void update(float t) override;
    RotateBy* clone() const override { return create(duration_, degrees_); }
    RotateBy* reverse() const override { return create(duration_, -degrees_); }

private:
    float degrees_ = 0;
    float start_ = 0;
};

// From the opacity at hand.
class FadeTo : public ActionInterval {
public:
    static FadeTo* create(float duration, uint8_t opacity);
    void startWithTarget(Node* target) override;
    void update(float t) override;
    FadeTo* clone() const override { return create(duration_, end_); }

private:
    uint8_t start_ = 0;
    uint8_t end_ = 255;
};

// A shorthand that returns a plain FadeTo, which begins at the opacity the node has and not at 0.
// To fade in from nothing, make the node transparent first.
class FadeIn {
public:
    static FadeTo* create(float duration) { return FadeTo::create(duration, 255); }
};

// Ends at opacity 0 and doesn't touch the visible flag, unlike Hide, so Show alone doesn't bring
// the node back.
class FadeOut {
public:
    static FadeTo* create(float duration) { return FadeTo::create(duration, 0); }
};

// Follows a straight line to `offset` while hopping above it. The jumps share the duration evenly:
// 3 in 1.5 s take 0.5 s each.
class JumpBy : public ActionInterval {
public:
    static JumpBy* create(float duration, Vec2 offset, float height, int jumps);
    void startWithTarget(Node* target) override;
    void update(float t) override;
    JumpBy* clone() const override { return create(duration_, offset_, height_, jumps_); }
    // The offset is turned but the height isn't, so the hops go the same way up on the way back.
    JumpBy* reverse() const override { return create(duration_, -offset_, height_, jumps_); }

private:
    Vec2 offset_;
    Vec2 start_;
    Vec2 previous_;
    float height_ = 0;
    int jumps_ = 1;
};

// Sprite frames, each shown for `delay` seconds.
class Animate : public ActionInterval {
public:
    // `loops` counts whole passes through the frames and has to be at least 1, as clone divides by
    // it.
    static Animate* create(const std::vector<SpriteFrame*>& frames, float delay, int loops = 1);
    void startWithTarget(Node* target) override;
    void update(float t) override;
    Animate* clone() const override;

private:
    std::vector<RefPtr<SpriteFrame>> frames_;
    // A plain pointer that keeps nothing alive; looked up again at each start.
    Sprite* sprite_ = nullptr; // the target
    int loops_ = 1;
    // Index of the frame set last, -1 for none yet, so that the sprite is touched only when the
    // frame changes.
    int shown_ = -1;
};

// ---- combined ---------------------------------------------------------------------------------

// One after the other. What is left of a frame goes to the next step, and all instant steps that
// are due run in the same frame.
class Sequence : public ActionInterval {
public:
    static Sequence* create(std::vector<FiniteTimeAction*> steps);
    template <class... More>
    static Sequence* create(FiniteTimeAction* first, More*... more) {
        // Each argument is taken as a FiniteTimeAction*, so a RepeatForever fits in as well; since
        // it is never done, steps after it don't get their turn.
        return create(std::vector<FiniteTimeAction*>{first, more...});
    }
    void startWithTarget(Node* target) override;
    void step(float dt) override;
    void update(float t) override;
    bool isDone() const override;
    void stop() override;
    Sequence* clone() const override;
    Sequence* reverse() const override;

private:
    std::vector<RefPtr<FiniteTimeAction>> steps_;
    // Runs from 0 to steps_.size(), and the latter means done.
    size_t current_ = 0;
    bool started_ = false; // the current one
};

// All together; done when the longest is.
class Spawn : public ActionInterval {
public:
    static Spawn* create(std::vector<FiniteTimeAction*> parts);
    template <class... More>
    static Spawn* create(FiniteTimeAction* first, More*... more) {
        return create(std::vector<FiniteTimeAction*>{first, more...});
    }
    void startWithTarget(Node* target) override;
    void step(float dt) override;
    void update(float t) override;
    bool isDone() const override;
    void stop() override;
    Spawn* clone() const override;
    Spawn* reverse() const override;

private:
    std::vector<RefPtr<FiniteTimeAction>> parts_;
    // One flag per part, set when the part has ended or been stopped, so that each is stopped once
    // per run.
    std::vector<bool> done_;
};

// Goes on until it is stopped from outside. It takes an ActionInterval, so an instant action goes
// in by way of a Sequence, which then runs once a frame.
class RepeatForever : public ActionInterval {
public:
    static RepeatForever* create(ActionInterval* action);
    void startWithTarget(Node* target) override;
    void step(float dt) override;
    bool isDone() const override { return false; }
    void stop() override;
    RepeatForever* clone() const override;

private:
    RefPtr<ActionInterval> action_;
};

// Starts the same object afresh for each round, so relative actions add up: a MoveBy of 10
// repeated 3 times moves by 30.
class Repeat : public ActionInterval {
public:
    static Repeat* create(FiniteTimeAction* action, int times);
    void startWithTarget(Node* target) override;
    void step(float dt) override;
    bool isDone() const override { return done_ >= times_; }
    void stop() override;
    Repeat* clone() const override;

private:
    RefPtr<FiniteTimeAction> action_;
    int times_ = 0;
    // Rounds completed in this run; while it is below times_, the action is started and stop() has
    // to reach it.
    int done_ = 0;
};

// ---- eased ------------------------------------------------------------------------------------

enum class Ease { IN, OUT, IN_OUT, SINE_OUT, BOUNCE_IN, BOUNCE_OUT, BOUNCE_IN_OUT };

// Runs another action along a curve. `rate` counts for IN (t^rate), OUT (t^(1/rate)) and IN_OUT.
class EaseAction : public ActionInterval {
public:
    // `action` must not be null; its duration becomes that of the eased one. With `rate` 1, IN,
    // OUT and IN_OUT are straight lines.
    static EaseAction* create(ActionInterval* action, Ease ease, float rate = 1);
    // Keeps no state, so it can be used apart from any action. A t below 0 or above 1 counts as
    // the nearer end, and OUT needs a rate other than 0.
    static float curve(Ease ease, float t, float rate);
    void startWithTarget(Node* target) override;
    void update(float t) override;
    void stop() override;
    EaseAction* clone() const override;
    EaseAction* reverse() const override;

private:
    RefPtr<ActionInterval> action_;
    Ease ease_ = Ease::IN;
    float rate_ = 1;
};

// Like the classes below, only a home for a create that picks the curve; what comes back is a
// plain EaseAction.
class EaseIn {
public:
    static EaseAction* create(ActionInterval* a, float rate) { return EaseAction::create(a, Ease::IN, rate); }
};
class EaseOut {
public:
    static EaseAction* create(ActionInterval* a, float rate) { return EaseAction::create(a, Ease::OUT, rate); }
};
class EaseInOut {
public:
    static EaseAction* create(ActionInterval* a, float rate) { return EaseAction::create(a, Ease::IN_OUT, rate); }
};
// Takes no rate, since the sine and bounce curves don't use one.
class EaseSineOut {
public:
    static EaseAction* create(ActionInterval* a) { return EaseAction::create(a, Ease::SINE_OUT); }
};
class EaseBounceIn {
public:
    static EaseAction* create(ActionInterval* a) { return EaseAction::create(a, Ease::BOUNCE_IN); }
};
class EaseBounceOut {
public:
    static EaseAction* create(ActionInterval* a) { return EaseAction::create(a, Ease::BOUNCE_OUT); }
};
class EaseBounceInOut {
public:
    static EaseAction* create(ActionInterval* a) { return EaseAction::create(a, Ease::BOUNCE_IN_OUT); }
};

// ---- camera -----------------------------------------------------------------------------------

// Keeps `followed` in the middle of the window, within `world` when that isn't empty.
class Follow : public Action {
public:
    static Follow* create(Node* followed, const Rect& world = Rect());
    bool initWithTarget(Node* followed, const Rect& world);
    void step(float dt) override;
    bool isDone() const override;
    Follow* clone() const override { return create(followed_, world_); }

protected:
    // Held, so that isDone can still ask a node that has been taken off the stage.
    RefPtr<Node> followed_;
    Rect world_;
};
