#pragma once

#include "engine/base/value.h"
#include "engine/event/event.h"

#include <map>
#include <string>

// A custom event with several named payloads. They belong to the sender and live as long as the
// dispatch: a listener copies what it needs later.
class EventCustomEx : public EventCustom {
public:
    using EventCustom::EventCustom;
    using EventCustom::getUserData;
    using EventCustom::setUserData;

    void setUserData(void* data, const std::string& key) { payload_[key] = data; }
    void* getUserData(const std::string& key) const {
        const auto found = payload_.find(key);
        return found == payload_.end() ? nullptr : found->second;
    }

private:
    std::map<std::string, void*> payload_;
};

// The value that an event was sent with, alone or under a key; `Value::kNull` without one.
inline const Value& valueIn(const EventCustom* event) {
    return event->getUserData() ? *static_cast<const Value*>(event->getUserData()) : Value::kNull;
}
inline const Value& valueIn(const EventCustomEx* event, const std::string& key) {
    const void* value = event->getUserData(key);
    return value ? *static_cast<const Value*>(value) : Value::kNull;
}
