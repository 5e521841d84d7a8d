/*
 * Keeps named objects for the whole run, each with methods stored under name and signature
 * together; the list of classes and each object's methods have separate locks.
 */
#include "platform/services/platform_class.h"

#include <algorithm>
#include <memory>

PlatformClass& PlatformClass::named(const std::string& className) {
    static std::mutex lock;
    static std::map<std::string, std::unique_ptr<PlatformClass>> classes;

    std::string name = className;
    std::replace(name.begin(), name.end(), '/', '.');
    std::lock_guard guard(lock);
    auto& found = classes[name];
    if (!found) {
        found = std::make_unique<PlatformClass>();
        found->name_ = className;
    }
    return *found;
}

void PlatformClass::add(const std::string& key, std::any method) {
    std::lock_guard guard(lock_);
    methods_[key] = std::move(method);
}

void PlatformClass::remove(const std::string& method, const std::string& signature) {
    std::lock_guard guard(lock_);
    methods_.erase(method + signature);
}

std::any PlatformClass::find(const std::string& key) const {
    std::lock_guard guard(lock_);
    auto found = methods_.find(key);
    // The caller gets a copy and runs it after the lock is released, so a method may define,
    // remove or call others here.
    return found == methods_.end() ? std::any() : found->second;
}
