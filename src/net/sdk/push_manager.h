#pragma once

#include "net/sdk/zymo3_protocols.h"

#include <functional>

// Registers this device for notifications, and keeps the reminder to start the game away from those
// who do.
class PushManager : public ZymoRemotePushListener {
public:
    using Initialized = std::function<void(int ok)>; // 1 registered, 0 refused

    static PushManager* getInstance(); // the first call registers
    static bool isInstanceMade();
    static void cancelNoStartNotification();
    static void cancelAllLocalNotification();
    static void disableRemoteNotificationInstance();

    void onRegistSuccess(long result) override;
    void onRegistFail(long code) override;
    virtual Initialized getInitializedCallback() const { return initialized_; }
    // On the main thread; a result that comes without one is dropped.
    virtual void setInitializedCallback(Initialized callback) { initialized_ = std::move(callback); }

private:
    PushManager() = default;
    virtual ~PushManager() = default;
    void report(int ok);

    Initialized initialized_;
};
