#pragma once

#include "engine/base/ref.h"

#include <string>

class Node;

// What a listener is handed beside the touch.
class Event : public Ref {
public:
    // The node that the listener in charge belongs to; null for fixed priorities.
    Node* getCurrentTarget() const { return target_; }
    void setCurrentTarget(Node* target) { target_ = target; }
    void stopPropagation() { stopped_ = true; }
    bool isStopped() const { return stopped_; }

private:
    Node* target_ = nullptr;
    bool stopped_ = false;
};

// An event by name with one untyped pointer, which lives on the sender's stack.
class EventCustom : public Event {
public:
    explicit EventCustom(const std::string& name) : name_(name) {}

    const std::string& getEventName() const { return name_; }
    void setUserData(void* data) { data_ = data; }
    void* getUserData() const { return data_; }

private:
    std::string name_;
    void* data_ = nullptr;
};
