#pragma once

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
