#pragma once

#include "adv/script/named_event.h"
#include "adv/script/script_handler.h"
#include "engine/action/actions.h"
#include "engine/base/boxes.h"
#include "engine/node/node.h"

// The actions that stories have beside the engine's own.

// Calls a script's handler once, without arguments.
class CCCallFuncLuaInstant : public ActionInstant {
public:
    static CCCallFuncLuaInstant* create(int handler) { return createObject<CCCallFuncLuaInstant>(handler); }
    bool init(int handler);
    void update(float t) override { handler_(); }
    bool isDone() const override { return true; }
    void setArray(ObjectArray* array) { array_ = array; } // only kept
    void unregisterScriptHandler() { handler_.reset(); }

private:
    ScriptHandler handler_;
    RefPtr<ObjectArray> array_;
};

// Calls a script's handler every frame, with the part of the duration that has passed.
class CCCallFuncLuaInterval : public ActionInterval {
public:
    static CCCallFuncLuaInterval* create(int handler, float duration) {
        return createObject<CCCallFuncLuaInterval>(handler, duration);
    }
    bool init(int handler, float duration);
    void update(float t) override { handler_({FloatBox::create(t)}); }
    void unregisterScriptHandler() { handler_.reset(); }

private:
    ScriptHandler handler_;
};

// Ends when its duration has passed, or in the frame after `setEnd`.
class EndableAction : public ActionInterval {
public:
    static constexpr float _INFINITE = -1; // as the duration
    void setEnd();
    bool isDone() const override { return ended_ || ActionInterval::isDone(); }

private:
    bool ended_ = false;
};

class CCWaitAction : public EndableAction {
public:
    static CCWaitAction* create(float duration) { return createObject<CCWaitAction>(duration); }
    bool init(float duration) { return initWithDuration(duration); }
    CCWaitAction* clone() const override { return create(duration_); }
};

// Swings its target to and fro, a period each way, and puts it back at the end.
class CCShake : public EndableAction {
public:
    static CCShake* create(float duration, float strengthX, float strengthY, float period) {
        return createObject<CCShake>(duration, Vec2(strengthX, strengthY), period);
    }
    bool init(float duration, Vec2 strength, float period);
    void startWithTarget(Node* target) override;
    void stop() override;
    CCShake* reverse() const override { return create(duration_, strength_.x, strength_.y, period_); }

private:
    Vec2 strength_;
    float period_ = 0;
    Vec2 positionBefore_;
    RefPtr<Action> swinging_;
};

// A move that adds up with whatever else moves its target.
class CCMoveByFlexible : public ActionInterval {
public:
    static CCMoveByFlexible* create(float duration, Vec2 delta) {
        return createObject<CCMoveByFlexible>(duration, delta);
    }
    bool init(float duration, Vec2 delta);
    void update(float t) override;
    void stop() override;

private:
    Vec2 delta_;
    Vec2 applied_;
};

// Moves its target until a point of a node in it, counted from that node's anchor, is in the middle of the screen.
class CCMoveLookAt : public ActionInterval {
public:
    static CCMoveLookAt* create(Node* node, float duration, float x, float y) {
        return createObject<CCMoveLookAt>(node, duration, Vec2(x, y));
    }
    bool init(Node* node, float duration, Vec2 point);
    void update(float t) override;

private:
    RefPtr<Node> node_;
    Vec2 point_;
    Vec2 startOffset_; // from the middle of the screen
};

// Moves its target so that a node in it stays in the middle of the screen. The rectangle sets no limit.
class CCMyFollow : public Follow {
public:
    static CCMyFollow* create(Node* followed, const Rect& rect) { return createObject<CCMyFollow>(followed, rect); }
    bool init(Node* followed, const Rect& rect) { return initWithTarget(followed, rect); }
    void step(float seconds) override;
};

// Does nothing, and is done at once.
class ExtraAction : public ActionInstant {
public:
    static ExtraAction* create() { return createObject<ExtraAction>(); }
    bool init() { return true; }
    ExtraAction* reverse() const override { return create(); }
};

// Posts an event as the notification of its name.
class CAEventPost : public ActionInstant {
public:
    static CAEventPost* create(NamedEvent* event) { return createObject<CAEventPost>(event); }
    bool init(NamedEvent* event);
    void update(float t) override;

private:
    RefPtr<NamedEvent> event_;
};

// One action after another, each for as long as it says that it isn't done. They are given their target but are not
// started: this is for calls, waits and texts, not for moves that need to know where they begin.
class CASequenceEx : public ActionInstant {
public:
    static CASequenceEx* createWithTwoActions(Action* first, Action* second) {
        return createObject<CASequenceEx>(first, second);
    }
    // Null for none. Both lists end at their first null.
    static CASequenceEx* create(const std::vector<Action*>& actions);
    static CASequenceEx* create(ObjectArray* actions);
    bool init(Action* first, Action* second);

    void startWithTarget(Node* target) override;
    void step(float seconds) override;
    bool isDone() const override { return current_ == std::size(actions_); }

private:
    RefPtr<Action> actions_[2];
    size_t current_ = 0;
};
