/*
 * Makes plug-ins on first request and ties them to the platform classes that serve them, all under
 * one lock. The class name must be registered before that first load, because the tie is made only
 * once.
 */
#include "platform/services/plugin.h"

PluginManager* PluginManager::getInstance() {
    static auto* manager = new PluginManager; // the SDK may still report while the process ends
    return manager;
}

void PluginManager::registerFactory(const std::string& pluginName, Factory factory) {
    std::lock_guard guard(lock_);
    factories_[pluginName] = std::move(factory);
}

void PluginManager::registerPlatformClass(const std::string& pluginName, const std::string& className) {
    std::lock_guard guard(lock_);
    classNames_[pluginName] = className;
}

PluginProtocol* PluginManager::loadPlugin(const std::string& pluginName) {
    std::lock_guard guard(lock_);
    // This leaves an empty entry for an unknown name. A later load can still fill it, and
    // findByClassName has to skip it.
    auto& plugin = plugins_[pluginName];
    if (plugin) return plugin.get();

    auto factory = factories_.find(pluginName);
    if (factory == factories_.end()) return nullptr;
    // The factory runs with the lock held, so it must not call this manager.
    plugin = factory->second();
    auto className = classNames_.find(pluginName);
    if (className != classNames_.end()) {
        plugin->className_ = className->second;
        plugin->platformClass_ = &PlatformClass::named(className->second);
    }
    return plugin.get();
}

PluginProtocol* PluginManager::findByClassName(const std::string& className) const {
    std::lock_guard guard(lock_);
    for (auto& [name, plugin] : plugins_) {
        if (plugin && plugin->className_ == className) return plugin.get();
    }
    return nullptr;
}
