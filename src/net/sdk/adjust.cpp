/*
 * Defines natives on the activity class through which Java fetches the attribution settings; each
 * call reads serviceSettings() anew, so nothing is fixed at registration.
 */
#include "net/sdk/adjust.h"

#include "net/service_settings.h"
#include "platform/services/phone.h"
#include "platform/services/platform_class.h"

void AdjustBridge::registerNatives() {
    auto& activity = PlatformClass::named(Phone::kActivityClass);
    activity.define<int>("nativeGetEnvironment", "()I", [] { return serviceSettings().attributionEnvironment; });
    activity.define<int>("nativeGetLogLevel", "()I", [] { return serviceSettings().attributionLogLevel; });
    // The token crosses as a byte array ([B), not as a Java string.
    activity.define<std::string>("nativeGetAppToken", "()[B", [] { return serviceSettings().attributionAppToken; });
}
