#pragma once

#include "platform/services/platform_class.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

// The game's side of a plug-in. What it asks for is done by the platform class behind it.
class PluginProtocol {
public:
    virtual ~PluginProtocol() = default;

    // Null when nothing stands behind the plug-in.
    PlatformClass* getPlatformClass() const { return platformClass_; }

private:
    friend class PluginManager;
    std::string className_;
    PlatformClass* platformClass_ = nullptr;
};

// Makes plug-ins by name, once; they live to the end of the process.
class PluginManager {
public:
    using Factory = std::function<std::unique_ptr<PluginProtocol>()>;
    static PluginManager* getInstance();

    void registerFactory(const std::string& pluginName, Factory factory);
    // Which platform class serves the plug-in: told by the service behind it.
    void registerPlatformClass(const std::string& pluginName, const std::string& className);

    // The same object each time; null when there is no factory.
    PluginProtocol* loadPlugin(const std::string& pluginName);
    template <class T>
    T* loadPlugin(const std::string& pluginName) {
        return dynamic_cast<T*>(loadPlugin(pluginName));
    }

    // For reports from the platform class, on any thread; null when unknown or of another type.
    PluginProtocol* findByClassName(const std::string& className) const;
    template <class T>
    T* findByClassName(const std::string& className) const {
        return dynamic_cast<T*>(findByClassName(className));
    }

private:
    mutable std::mutex lock_;
    std::map<std::string, Factory> factories_;
    std::map<std::string, std::string> classNames_;
    std::map<std::string, std::unique_ptr<PluginProtocol>> plugins_;
};
