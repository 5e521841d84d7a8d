#pragma once

#include "net/sdk/pellora_zymo3_manager.h"

// Lets a page hear the publisher's answers for as long as the page lives, so that the slots may use its `this`.
class SdkListener {
public:
    SdkListener() = default;
    SdkListener(const SdkListener&) = delete;
    ~SdkListener() { stop(); }

    // Empty slots for the answer to the next call; those of the call before hear nothing more.
    Zymo3CallbackAdapter& listenAnew() {
        stop();
        adapter_ = Zymo3CallbackAdapter::create();
        PelloraZymo3Manager::getSharedInstance()->addAdapter(adapter_);
        return *adapter_;
    }

    static zymo3::ProtocolZymo3Core* getCore() {
        return PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Core>(zymo3::kCorePlugin);
    }

private:
    void stop() {
        if (adapter_) PelloraZymo3Manager::getSharedInstance()->removeAdapter(adapter_);
    }

    RefPtr<Zymo3CallbackAdapter> adapter_;
};
