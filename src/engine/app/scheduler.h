#pragma once

#include "engine/base/owner.h"

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

// Calls things every frame or at intervals, in ascending priority, equal priority in order of
// registration. It keeps no target alive between calls, and never calls one after it was stopped,
// not even later in the same pass. What a node scheduled rests while the node is off stage.
class Scheduler {
public:
    using Callback = std::function<void(float)>;

    Scheduler();
    ~Scheduler();

    // The node's virtual `update`.
    void scheduleUpdate(Node* node, int priority = 0);
    void unscheduleUpdate(Node* node);
    // Every frame; one per target and name. Starting again replaces nothing, but wakes a paused one.
    void scheduleEveryFrame(Owner target, Callback callback, int priority = 0, bool paused = false,
                            const std::string& name = "");
    // First after one interval, at most once a frame, handing over the time since the last call; due
    // when less than a third of a frame is missing. `times` 0 is for ever.
    void schedule(Owner target, Callback callback, float interval, const std::string& name, bool paused = false,
                  unsigned times = 0);
    void unschedule(Owner target, const std::string& name = "");
    void unscheduleAll(Owner target);
    bool isScheduled(Owner target, const std::string& name = "") const;

    void pause(Owner target); // what runs now; what is started afterwards runs
    void resume(Owner target);

    // Multiplies the step of every scheduled callback and every action.
    void setTimeScale(float scale) { timeScale_ = scale; }
    float getTimeScale() const { return timeScale_; }

    // At the start of a frame: what is scheduled from here until `update` doesn't count this step.
    void beginFrame(float dt) { elapsing_ = dt * timeScale_; }
    void update(float dt);

private:
    struct Entry;
    using Entries = std::vector<std::unique_ptr<Entry>>;
    Entry* getFirst(Owner target) const;
    Entry* find(Owner target, const std::string& name) const;
    Entry* findUpdate(const Node* node) const;
    void add(std::unique_ptr<Entry> entry);
    void enlist(std::unique_ptr<Entry> entry);
    void stop(Entry* entry);
    void call(Entry& entry, float dt);
    void settle();

    Entries everyFrame_;
    Entries atIntervals_;
    Entries added_;                                    // during a pass
    std::unordered_map<const void*, Entry*> byTarget_; // the first of a chain
    bool running_ = false;
    bool hasStopped_ = false;
    float timeScale_ = 1;
    float elapsing_ = 0;
};
