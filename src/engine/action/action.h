#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <cfloat>
#include <cstdint>

class ActionManager;
class Node;

// Something that happens to one node over one or many frames. Actions are objects: built early,
// kept, run later on another node, or released unused.
// Every frame the manager calls `step`, then asks `isDone`, instant ones included.
class Action : public Ref {
public:
    static constexpr int kNoTag = -1;

    virtual void startWithTarget(Node* target) {
        target_ = target;
        ++run_;
    }
    virtual void step(float dt) {}
    virtual void update(float t) {}
    virtual bool isDone() const { return true; }
    // At the end, on being stopped and on clean-up.
    virtual void stop() {
        target_ = nullptr;
        ++run_;
    }
    virtual Action* clone() const { return nullptr; } // a copy that runs on its own; null where there is none
    virtual Action* reverse() const { return nullptr; }

    Node* getTarget() const { return target_; }
    void setTag(int tag) { tag_ = tag; }
    int getTag() const { return tag_; }

protected:
    Node* target_ = nullptr;
    // Another one after each start and stop: whoever calls out compares it to see whether it still runs.
    uint32_t run_ = 0;

private:
    friend class ActionManager;
    static constexpr uint32_t kNotRunning = UINT32_MAX;
    int tag_ = kNoTag;
    uint32_t slot_ = kNotRunning;
    Action* nextOfTarget_ = nullptr;
};

class FiniteTimeAction : public Action {
public:
    float getDuration() const { return duration_; }
    FiniteTimeAction* clone() const override { return nullptr; }
    FiniteTimeAction* reverse() const override { return nullptr; }

    // How much of the last step was left over once the action was done: sequences hand it on.
    float getLeftover() const { return leftover_; }
    // Starts in the middle of a frame, as a part of another action: the first step counts its time.
    void startWithin(Node* target) {
        leftover_ = 0;
        startWithTarget(target);
        firstStep_ = false;
    }

protected:
    float duration_ = 0;
    float leftover_ = 0;
    bool firstStep_ = true;
};

// Done in the frame that runs it, unless a derived class says otherwise.
class ActionInstant : public FiniteTimeAction {
public:
    void step(float dt) override {
        leftover_ = dt;
        update(1);
    }
    bool isDone() const override { return true; }
};

// `update` gets t rising to exactly 1 over the duration. The first step after the start counts no
// time, so that the long frame that built a screen doesn't swallow its fade. A duration of -1
// neither advances nor ends by itself.
class ActionInterval : public FiniteTimeAction {
public:
    bool initWithDuration(float duration);
    void startWithTarget(Node* target) override;
    void step(float dt) override;
    bool isDone() const override;
    float getElapsed() const { return elapsed_; }
    void setElapsed(float elapsed) { elapsed_ = elapsed; } // the largest float ends it in the next frame

protected:
    // The time that this step counts.
    float countStep(float dt) {
        if (!firstStep_) return dt;
        firstStep_ = false;
        return 0;
    }

    float elapsed_ = 0;
};
