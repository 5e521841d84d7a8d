/*
 * Keeps observers in order of registration and calls those of a matching name inside
 * postNotification. A target has one handler per name: a repeated addObserver keeps the first.
 */
#include "engine/base/notification_center.h"

NotificationCenter* NotificationCenter::getInstance() {
    static NotificationCenter center;
    return &center;
}

void NotificationCenter::addObserver(const void* target, Handler handler, const std::string& name) {
    for (auto& observer : observers_) {
        if (observer->target == target && observer->name == name) return;
    }
    observers_.push_back(std::make_shared<Observer>(Observer{target, name, std::move(handler), false}));
}

void NotificationCenter::removeObserver(const void* target, const std::string& name) {
    std::erase_if(observers_, [&](auto& observer) {
        // The assignment is meant: it marks the observer for a post still walking its copy.
        return observer->target == target && observer->name == name && (observer->removed = true);
    });
}

void NotificationCenter::postNotification(const std::string& name, Ref* object) {
    RefPtr<Ref> held(object);
    // Handlers may add or remove observers; added ones wait for the next post.
    const auto walked = observers_;
    for (auto& observer : walked) {
        if (!observer->removed && observer->name == name) observer->handler(object);
    }
}
