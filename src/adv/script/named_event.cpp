/*
 * Ties listeners to the notification center: each subscription registers a callback that holds a
 * bare `this`, so the destructor must remove the observer for every name.
 */
#include "adv/script/named_event.h"

#include "engine/base/notification_center.h"

EventListenerBase::~EventListenerBase() {
    for (const std::string& name : eventNames_) NotificationCenter::getInstance()->removeObserver(this, name);
}

void EventListenerBase::subscribe(const std::string& eventName) {
    eventNames_.push_back(eventName);
    const auto hear = [this](Ref* object) {
        // A notification with any other object, or none, is ignored.
        if (auto* event = dynamic_cast<NamedEvent*>(object)) callEvent(event);
    };
    NotificationCenter::getInstance()->addObserver(this, hear, eventName);
}
