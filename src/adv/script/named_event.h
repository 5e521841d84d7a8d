#pragma once

#include "engine/base/ref.h"

#include <string>
#include <vector>

// Something that has happened, by name; a key event carries the key's name as its text.
class NamedEvent : public Ref {
public:
    static NamedEvent* create(const std::string& name, const std::string& text = "") {
        return createObject<NamedEvent>(name, text);
    }
    bool init(const std::string& name, const std::string& text) {
        name_ = name;
        text_ = text;
        return true;
    }
    const std::string& getName() const { return name_; }
    const std::string& getText() const { return text_; }

private:
    std::string name_, text_;
};

// Hears the named events that are posted as notifications, once it has subscribed to their names.
class EventListenerBase {
public:
    virtual ~EventListenerBase();
    void subscribe(const std::string& eventName);
    virtual void callEvent(NamedEvent* event) = 0;

private:
    std::vector<std::string> eventNames_;
};
