#include "engine/base/notification_center.h"

#include "engine/app/director.h"
#include "engine/app/script_engine.h"

NotificationCenter* NotificationCenter::getInstance() {
    static NotificationCenter center;
    return &center;
}

void NotificationCenter::addObserver(const void* target, Handler handler, const std::string& name) {
    for (auto& observer : observers_) {
        if (observer->target == target && observer->name == name && observer->handler) return;
    }
    observers_.push_back(std::make_shared<Observer>(Observer{target, name, std::move(handler), 0, false}));
}

void NotificationCenter::removeObserver(const void* target, const std::string& name) {
    std::erase_if(observers_, [&](auto& observer) {
        return observer->target == target && observer->name == name && (observer->removed = true);
    });
}

void NotificationCenter::removeAllObservers(const void* target) {
    std::erase_if(observers_, [&](auto& observer) { return observer->target == target && (observer->removed = true); });
}

void NotificationCenter::postNotification(const std::string& name, Ref* object) {
    RefPtr<Ref> held(object);
    const auto walked = observers_;
    for (auto& observer : walked) {
        if (observer->removed || observer->name != name) continue;
        if (observer->handler) {
            observer->handler(object);
        } else if (ScriptEngine* scripts = Director::getInstance()->getScriptEngine()) {
            ScriptEvent event;
            event.handler = observer->scriptHandler;
            event.name = name;
            event.object = object;
            scripts->sendEvent(&event);
        }
    }
}

void NotificationCenter::registerScriptObserver(const void* target, int handler, const std::string& name) {
    unregisterScriptObserver(target, name);
    observers_.push_back(std::make_shared<Observer>(Observer{target, name, nullptr, handler, false}));
}

void NotificationCenter::unregisterScriptObserver(const void* target, const std::string& name) {
    std::erase_if(observers_, [&](auto& observer) {
        return observer->scriptHandler && observer->name == name && (observer->removed = true);
    });
}
