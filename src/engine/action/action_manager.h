#pragma once

#include "engine/action/action.h"

#include <vector>

class Node;

// Runs the actions of all nodes, once a frame, in the order in which they were started. They rest
// while their node is off stage or paused.
class ActionManager {
public:
    ActionManager();
    ~ActionManager();

    // An action that still runs somewhere is stopped there first.
    void add(Action* action, Node* target);
    void remove(Action* action);
    void removeByTag(int tag, const Node* target);
    void removeAll(const Node* target);
    Action* getByTag(int tag, const Node* target) const;
    size_t count(const Node* target) const;

    void pause(const Node* target); // what runs now; what is added afterwards runs
    void resume(const Node* target);

    // At the start of a frame: what is started from here on waits for the next one, so that the time
    // it took to build a screen doesn't count for the actions on it.
    void beginFrame() { due_ = slots_.size(); }
    void update(float dt);

private:
    struct Slot {
        RefPtr<Action> action; // null: a hole, closed after the next pass
        Node* target;
        bool paused;
    };
    void stop(size_t slot);
    void closeHoles();

    std::vector<Slot> slots_;
    std::vector<RefPtr<Action>> stopped_; // during a pass: whoever is being called lives on
    size_t due_ = 0;
    bool running_ = false;
    bool hasHoles_ = false;
};
