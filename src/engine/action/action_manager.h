#pragma once

#include "engine/action/action.h"

#include <memory>
#include <unordered_map>
#include <vector>

class Node;

// Runs the actions of all nodes, once a frame.
class ActionManager {
public:
    ActionManager();
    ~ActionManager();

    void add(Action* action, Node* target, bool paused);
    void remove(Action* action);
    void removeByTag(int tag, const Node* target);
    void removeAll(const Node* target);
    Action* getByTag(int tag, const Node* target) const;
    size_t count(const Node* target) const;

    // Rests what runs on the target now; what is added afterwards runs.
    void pause(const Node* target);
    void resume(const Node* target);
    // Off stage nothing runs, whatever was paused.
    void setOnStage(const Node* target, bool onStage);

    void update(float dt);

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};
