#pragma once

#include "engine/base/ref.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// Notifications by name, apart from the events of the node tree: what the phone's side and scripts
// tell each other. Synchronous, main thread only.
class NotificationCenter {
public:
    using Handler = std::function<void(Ref* object)>;

    static NotificationCenter* getInstance();

    void addObserver(const void* target, Handler handler, const std::string& name);
    void removeObserver(const void* target, const std::string& name);
    void postNotification(const std::string& name, Ref* object = nullptr);

private:
    struct Observer {
        const void* target;
        std::string name;
        Handler handler;
        bool removed;
    };
    std::vector<std::shared_ptr<Observer>> observers_;
};
