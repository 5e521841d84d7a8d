/*
 * Runs callbacks once a frame or at intervals. An entry is owned by one of the lists and is also
 * linked into a chain that starts at its target in byTarget_; lookups walk the chain, a pass walks
 * the lists. Starting and stopping change the chain at once, but while a pass runs the lists stay
 * as they are and settle catches up afterwards. In a frame beginFrame comes before update, so that
 * entries made between the two can leave out the current step.
 */
#include "engine/app/scheduler.h"

#include "engine/node/node.h"

#include <algorithm>

// The chain pointers own nothing, and the target isn't kept alive either: entries must be stopped
// before their node is destroyed, since rests looks into it.
struct Scheduler::Entry {
    Owner target;
    Callback callback; // none: the node's virtual `update`
    std::string name;
    int priority = 0;
    bool atIntervals = false;
    float interval = 0;
    float elapsed = 0;
    unsigned timesLeft = 0; // 0: for ever
    bool paused = false;
    bool stopped = false;
    Entry* nextOfTarget = nullptr;

    bool rests() const { return stopped || paused || (target.node && !target.node->isRunning()); }
};

Scheduler::Scheduler() = default;

// Nodes may outlive the scheduler, so their mark for having a chain here is taken back.
Scheduler::~Scheduler() {
    for (auto& [target, entry] : byTarget_) {
        if (entry->target.node) entry->target.node->hasSchedules_ = false;
    }
}

// ---- registration ---------------------------------------------------------------------------------

void Scheduler::scheduleUpdate(Node* node, int priority) {
    // The place in the list is fixed on entry, so another priority needs a new entry; with the
    // same one, waking it is enough.
    if (Entry* present = findUpdate(node)) {
        present->paused = false;
        if (present->priority == priority) return;
        stop(present);
    }
    auto entry = std::make_unique<Entry>();
    entry->target = node;
    entry->priority = priority;
    add(std::move(entry));
}

void Scheduler::unscheduleUpdate(Node* node) {
    if (Entry* entry = findUpdate(node)) stop(entry);
}

void Scheduler::scheduleEveryFrame(Owner target, Callback callback, int priority, bool paused,
                                   const std::string& name) {
    if (Entry* present = find(target, name)) {
        present->paused = paused;
        return;
    }
    auto entry = std::make_unique<Entry>();
    entry->target = target;
    entry->callback = std::move(callback);
    entry->name = name;
    entry->priority = priority;
    entry->paused = paused;
    add(std::move(entry));
}

void Scheduler::schedule(Owner target, Callback callback, float interval, const std::string& name, bool paused,
                         unsigned times) {
    if (interval <= 0 && times == 0) return scheduleEveryFrame(target, std::move(callback), 0, paused, name);
    // A timer that is already there keeps its callback, its elapsed time and its remaining count.
    if (Entry* present = find(target, name)) {
        present->paused = paused;
        present->interval = interval;
        return;
    }
    auto entry = std::make_unique<Entry>();
    entry->target = target;
    entry->callback = std::move(callback);
    entry->name = name;
    entry->atIntervals = true;
    entry->interval = interval;
    entry->timesLeft = times;
    entry->paused = paused;
    add(std::move(entry));
}

void Scheduler::unschedule(Owner target, const std::string& name) {
    if (Entry* entry = find(target, name)) stop(entry);
}

void Scheduler::unscheduleAll(Owner target) {
    while (Entry* entry = getFirst(target)) stop(entry);
}

bool Scheduler::isScheduled(Owner target, const std::string& name) const { return find(target, name) != nullptr; }

void Scheduler::pause(Owner target) {
    for (Entry* entry = getFirst(target); entry; entry = entry->nextOfTarget) entry->paused = true;
}

void Scheduler::resume(Owner target) {
    for (Entry* entry = getFirst(target); entry; entry = entry->nextOfTarget) entry->paused = false;
}

Scheduler::Entry* Scheduler::getFirst(Owner target) const {
    // The node's mark saves the lookup for nodes that have nothing scheduled.
    if (target.node && !target.node->hasSchedules_) return nullptr;
    const auto found = byTarget_.find(target.key);
    return found == byTarget_.end() ? nullptr : found->second;
}

// Passes over the entry without a callback, which is the node's own update, so an empty name can't
// hit it.
Scheduler::Entry* Scheduler::find(Owner target, const std::string& name) const {
    Entry* entry = getFirst(target);
    while (entry && (!entry->callback || entry->name != name)) entry = entry->nextOfTarget;
    return entry;
}

Scheduler::Entry* Scheduler::findUpdate(const Node* node) const {
    Entry* entry = getFirst(node);
    while (entry && entry->callback) entry = entry->nextOfTarget;
    return entry;
}

void Scheduler::add(std::unique_ptr<Entry> entry) {
    // Starts below zero by the step under way: with a step of 0.016 the coming update brings it to
    // 0, and counting begins a frame later. Inside a pass elapsing_ is 0.
    entry->elapsed = -elapsing_;
    Entry*& first = byTarget_[entry->target.key];
    entry->nextOfTarget = first;
    first = entry.get();
    if (entry->target.node) entry->target.node->hasSchedules_ = true;
    // Inserting now would upset the loop in update that is walking the list.
    if (running_) {
        added_.push_back(std::move(entry));
    } else {
        enlist(std::move(entry));
    }
}

void Scheduler::enlist(std::unique_ptr<Entry> entry) {
    Entries& entries = entry->atIntervals ? atIntervals_ : everyFrame_;
    // Goes behind its equals: a new 0 among 0, 0, 5 becomes the third.
    const auto place = std::upper_bound(entries.begin(), entries.end(), entry->priority,
                                        [](int priority, const auto& present) { return priority < present->priority; });
    entries.insert(place, std::move(entry));
}

// The entry itself stays until nobody can be calling it.
void Scheduler::stop(Entry* entry) {
    // The entry must still be on its chain, because the walk below doesn't check for the end.
    const auto chain = byTarget_.find(entry->target.key);
    Entry** link = &chain->second;
    while (*link != entry) link = &(*link)->nextOfTarget;
    *link = entry->nextOfTarget;
    if (!chain->second) {
        byTarget_.erase(chain);
        if (entry->target.node) entry->target.node->hasSchedules_ = false;
    }
    entry->stopped = true;
    hasStopped_ = true;
}

// ---- a frame --------------------------------------------------------------------------------------

void Scheduler::update(float dt) {
    settle();
    dt *= timeScale_;
    elapsing_ = 0;
    running_ = true;
    for (const auto& entry : everyFrame_) {
        if (!entry->rests()) call(*entry, dt);
    }
    // With steps of 0.016 and an interval of 0.05, the third frame reaches 0.048; adding 0.0053
    // passes 0.05, so it fires there and not a frame late.
    const float nearlyDue = dt / 3;
    for (const auto& entry : atIntervals_) {
        if (entry->rests()) continue;
        entry->elapsed += dt;
        if (entry->elapsed <= 0 || entry->elapsed + nearlyDue < entry->interval) continue;
        const float elapsed = std::exchange(entry->elapsed, 0);
        // Stopped before its last call, so the callback finds the name free and can schedule
        // itself again.
        if (entry->timesLeft == 1) stop(entry.get());
        if (entry->timesLeft > 1) --entry->timesLeft;
        call(*entry, elapsed);
    }
    running_ = false;
    settle();
}

void Scheduler::call(Entry& entry, float dt) {
    // The callback may drop the last other reference to its own node.
    const RefPtr<Node> held = entry.target.node;
    if (entry.callback) {
        entry.callback(dt);
    } else {
        held->update(dt);
    }
}

void Scheduler::settle() {
    // New entries come first, so that one started and stopped within the same pass is sorted out
    // below as well.
    for (auto& entry : std::exchange(added_, {})) enlist(std::move(entry));
    if (!std::exchange(hasStopped_, false)) return;
    // What the callbacks own is released only after the lists are in order again.
    Entries ended;
    for (Entries* entries : {&everyFrame_, &atIntervals_}) {
        const auto going =
            std::stable_partition(entries->begin(), entries->end(), [](auto& entry) { return !entry->stopped; });
        std::move(going, entries->end(), std::back_inserter(ended));
        entries->erase(going, entries->end());
    }
}
