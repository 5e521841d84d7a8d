/*
 * Registers the device for remote notifications through the publisher's push plug-in and tells the
 * game how it went. The first getInstance loads the plug-in and starts the registration; the
 * result comes back to report, which calls the callback on the main thread. Until then, or without
 * the plug-in, the static cancel and disable methods do nothing.
 */
#include "net/sdk/push_manager.h"

#include "engine/base/main_thread.h"

namespace {

PushManager* instance = nullptr;
zymo3::ProtocolZymo3Push* push = nullptr;

} // namespace

PushManager* PushManager::getInstance() {
    if (instance) return instance;
    instance = new PushManager;
    push = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Push>(zymo3::kPushPlugin);
    if (push) {
        push->initZymo3Push();
        // Set before enableRemoteNotification, so the result finds its listener.
        push->setRemoteDelegate(instance);
        push->loadZymo3PushGameEnv(zymo3::kReleaseEnvironment);
        push->enableRemoteNotification();
    }
    return instance;
}

bool PushManager::isInstanceMade() { return instance != nullptr; }

void PushManager::cancelNoStartNotification() {
    if (push) push->cancelLocalNotificationWithName("no_start_remind_notification");
}
void PushManager::cancelAllLocalNotification() {
    if (push) push->cancelAllLocalNotification();
}
void PushManager::disableRemoteNotificationInstance() {
    if (push) push->disableRemoteNotification();
}

void PushManager::onRegistSuccess(long) { report(1); }
void PushManager::onRegistFail(long) { report(0); }

void PushManager::report(int ok) {
    MainThread::run([this, ok] {
        // Called through a copy, since the callback may replace initialized_ while it runs.
        if (const Initialized initialized = initialized_) initialized(ok);
    });
}
