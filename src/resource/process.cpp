/*
 * Runs processes from a list, one step each per pass, by hand through `update` or with the frames
 * after `onAutoUpdate`. A step first deals with a killed process, then initializes a new one, then
 * runs its callbacks and `onUpdate`. Processes may attach and detach others meanwhile: detaching
 * only empties the entry, and `sweep` removes it once no pass is running.
 */
#include "resource/process.h"

#include "engine/app/director.h"

#include <algorithm>

void Process::setTimeCallback(float time, Function function) {
    auto place = std::upper_bound(timed_.begin(), timed_.end(), time,
                                  [](float t, const Timed& timed) { return t < timed.time; });
    // Keeps the index on the same pending entry. With 1 and 2 already called, adding 1.5 moves it
    // from 2 to 3; otherwise 2 would be called again.
    if (size_t(place - timed_.begin()) < nextTimed_) ++nextTimed_;
    timed_.insert(place, {time, std::move(function)});
}

void Process::privateInitialize() {
    elapsed_ = 0;
    nextTimed_ = 0;
}

void Process::privateUpdate(float seconds) {
    // A copy, since the callback may replace itself while it runs.
    if (const Function callback = updateCallback_) callback(this);
    elapsed_ += seconds;
    while (nextTimed_ < timed_.size() && elapsed_ >= timed_[nextTimed_].time) {
        // Copied and counted before the call, because the function may add to `timed_` and move
        // its entries.
        const Function due = timed_[nextTimed_++].function;
        due(this);
    }
}

ProcessManager::~ProcessManager() {
    // The scheduled function holds `this`, so it goes first.
    offAutoUpdate();
    allDetach();
}

void ProcessManager::attach(std::shared_ptr<Process> process) {
    processes_.push_back(process);
    process->setAttached(true);
    process->onAttach();
}

void ProcessManager::detach(const std::shared_ptr<Process>& process) {
    if (!process) return;
    const std::shared_ptr<Process> detached = process; // it may be the list's own entry
    std::replace(processes_.begin(), processes_.end(), detached, std::shared_ptr<Process>());
    detached->setAttached(false);
    sweep();
}

void ProcessManager::allDetach() {
    for (auto& process : processes_) {
        if (process) process->setAttached(false);
        process = nullptr;
    }
    sweep();
}

void ProcessManager::sweep() {
    // A nested `update` leaves the empty entries to the outermost pass, whose iterators may point
    // at them.
    if (passes_ == 0) processes_.remove(nullptr);
}

std::shared_ptr<Process> ProcessManager::getProcess(int type) const {
    auto found = std::find_if(processes_.begin(), processes_.end(),
                              [=](auto& process) { return process && process->getType() == type; });
    return found == processes_.end() ? nullptr : *found;
}

bool ProcessManager::isProcessActive(int type) const {
    return std::any_of(processes_.begin(), processes_.end(), [=](auto& process) {
        return process && process->getType() == type && (!process->isDead() || process->getFollowUp());
    });
}

size_t ProcessManager::getCount() const {
    return processes_.size() - std::count(processes_.begin(), processes_.end(), nullptr);
}

void ProcessManager::update(float seconds) {
    ++passes_;
    // What the last one attaches is left for the next pass, hence the look ahead.
    for (auto entry = processes_.begin(); entry != processes_.end();) {
        const auto next = std::next(entry);
        // This copy keeps a process alive that detaches itself in its step.
        if (const std::shared_ptr<Process> process = *entry) step(process, seconds * timeScale_);
        entry = next;
    }
    --passes_;
    sweep();
}

void ProcessManager::step(const std::shared_ptr<Process>& process, float seconds) {
    if (process->dead_) {
        // Checked before the pause, so a killed process hands over even when paused, in the pass
        // after its `kill` at the latest.
        if (process->followUp_) attach(process->followUp_);
        detach(process);
        return;
    }
    if (!process->active_ || process->paused_) return;
    if (process->needsInitialization_) {
        process->privateInitialize();
        process->onInitialize();
        process->needsInitialization_ = false;
    }
    process->privateUpdate(seconds);
    process->onUpdate(seconds);
}

void ProcessManager::onAutoUpdate() {
    // A second call doesn't schedule again.
    if (autoUpdate_) return;
    autoUpdate_ = true;
    Director::getInstance()->getScheduler()->scheduleEveryFrame(this, [this](float dt) { update(dt); });
}

void ProcessManager::offAutoUpdate() {
    if (!autoUpdate_) return;
    autoUpdate_ = false;
    Director::getInstance()->getScheduler()->unschedule(this);
}
