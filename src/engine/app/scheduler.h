#pragma once

#include <functional>
#include <memory>
#include <string>

// Calls things every frame or at intervals, in ascending priority, equal priority in order of
// registration. It keeps no target alive, and never calls one after it was stopped, not even later
// in the same pass.
class Scheduler {
public:
    using Callback = std::function<void(float)>;

    Scheduler();
    ~Scheduler();

    // Every frame; one per target and name. Starting again replaces nothing and changes nothing.
    void scheduleEveryFrame(const void* target, Callback callback, int priority = 0, bool paused = false,
                            const std::string& name = "");
    // First after one interval, at most once a frame, handing over the time since the last call; due
    // when less than a third of a frame is missing. `times` 0 is for ever.
    void schedule(const void* target, Callback callback, float interval, const std::string& name,
                  bool paused = false, unsigned times = 0);
    void unschedule(const void* target, const std::string& name = "");
    void unscheduleAll(const void* target);
    bool isScheduled(const void* target, const std::string& name = "") const;

    void pause(const void* target); // what runs now; what is started afterwards runs
    void resume(const void* target);
    void setOnStage(const void* target, bool onStage);

    // Multiplies the step of every scheduled callback and every action.
    void setTimeScale(float scale) { timeScale_ = scale; }
    float getTimeScale() const { return timeScale_; }

    void update(float dt);

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
    float timeScale_ = 1;
};
