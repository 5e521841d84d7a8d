/*
 * Keeps running actions in an array of slots and also links those of one node into a list that
 * starts at the node. `update` steps the slots in order, while `stop` unlinks an action and only
 * empties its slot, so that indexes hold during the pass. `closeHoles` then moves the slots
 * together and releases what was stopped.
 */
#include "engine/action/action_manager.h"

#include "engine/node/node.h"

ActionManager::ActionManager() = default;

ActionManager::~ActionManager() {
    for (size_t i = 0; i < slots_.size(); ++i) stop(i);
}

void ActionManager::add(Action* action, Node* target) {
    // Keeps the action alive through `remove`, which may let go of the last other reference when
    // it is being restarted.
    const RefPtr<Action> held = action;
    remove(action);
    action->slot_ = slots_.size();
    action->nextOfTarget_ = nullptr;
    slots_.push_back({action, target, false});

    Action** last = &target->actions_;
    while (*last) last = &(*last)->nextOfTarget_;
    *last = action;
    // Comes last, when slot and list are complete, since it may call back into the manager.
    action->startWithTarget(target);
}

void ActionManager::remove(Action* action) {
    if (action && action->slot_ != Action::kNotRunning) stop(action->slot_);
}

void ActionManager::removeByTag(int tag, const Node* target) { remove(getByTag(tag, target)); }

void ActionManager::removeAll(const Node* target) {
    // Those that a `stop` starts anew are its own business.
    std::vector<RefPtr<Action>> present;
    for (Action* action = target->actions_; action; action = action->nextOfTarget_) present.emplace_back(action);
    for (const auto& action : present) {
        // Stopping an earlier one may have ended this one too, or moved it to another node.
        if (action->slot_ != Action::kNotRunning && slots_[action->slot_].target == target) stop(action->slot_);
    }
}

Action* ActionManager::getByTag(int tag, const Node* target) const {
    for (Action* action = target->actions_; action; action = action->nextOfTarget_) {
        if (action->tag_ == tag) return action;
    }
    return nullptr;
}

size_t ActionManager::count(const Node* target) const {
    size_t running = 0;
    for (Action* action = target->actions_; action; action = action->nextOfTarget_) ++running;
    return running;
}

void ActionManager::pause(const Node* target) {
    for (Action* action = target->actions_; action; action = action->nextOfTarget_) slots_[action->slot_].paused = true;
}

void ActionManager::resume(const Node* target) {
    for (Action* action = target->actions_; action; action = action->nextOfTarget_)
        slots_[action->slot_].paused = false;
}

void ActionManager::update(float dt) {
    running_ = true;
    for (size_t i = 0; i < due_; ++i) {
        // Read by index each time: a step may add actions, and the array may then move.
        Action* action = slots_[i].action;
        if (!action || slots_[i].paused || !slots_[i].target->isRunning()) continue;
        // The step may release the node.
        const RefPtr<Node> target = slots_[i].target;
        action->step(dt);
        // False if the step stopped its own action, whose slot is then empty.
        const bool stillRuns = slots_[i].action == action;
        if (stillRuns && action->isDone()) stop(i);
    }
    running_ = false;
    due_ = 0;
    closeHoles();
}

void ActionManager::stop(size_t slot) {
    if (!slots_[slot].action) return;
    const RefPtr<Action> action = std::move(slots_[slot].action);
    Action** link = &slots_[slot].target->actions_;
    while (*link != action) link = &(*link)->nextOfTarget_;
    *link = action->nextOfTarget_;
    action->nextOfTarget_ = nullptr;
    action->slot_ = Action::kNotRunning;
    hasHoles_ = true;
    if (running_) stopped_.push_back(action); // it may be the one being called
    // Last, because it may start this action or others anew.
    action->stop();
}

void ActionManager::closeHoles() {
    // Held until the function returns, so actions are released when the slots are in order again.
    const std::vector<RefPtr<Action>> ended = std::move(stopped_);
    stopped_.clear();
    if (!hasHoles_) return;
    hasHoles_ = false;
    size_t kept = 0;
    for (size_t i = 0; i < slots_.size(); ++i) {
        if (!slots_[i].action) continue;
        // From A, hole, C the third moves to slot 1 and learns its new index; the order stays.
        if (i != kept) slots_[kept] = std::move(slots_[i]);
        slots_[kept].action->slot_ = kept;
        ++kept;
    }
    slots_.resize(kept);
}
