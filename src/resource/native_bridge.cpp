/*
 * Passes each service on to a Java method of the activity class, found by its name and JNI
 * signature; both have to match the Java side exactly.
 */
#include "resource/native_bridge.h"

#include "platform/services/phone.h"
#include "platform/services/platform_class.h"

namespace {

PlatformClass& activity() { return PlatformClass::named(Phone::kActivityClass); }
std::string ask(const char* method) {
    // A call that yields no value becomes "".
    return activity().call<std::string>(method, "()Ljava/lang/String;").value_or("");
}
void tell(const char* method, const std::string& text) { activity().run(method, "(Ljava/lang/String;)V", text); }

} // namespace

std::string platform::NativeBridge::getVersionCode() { return ask("getVersionCode"); }
std::string platform::NativeBridge::getOSVersion() { return ask("getOSVersion"); }
std::string platform::NativeBridge::getUserAgent() { return ask("getUserAgent"); }
void platform::NativeBridge::copyClipBoard(const std::string& text) { tell("copyClipboard", text); }
void platform::NativeBridge::twitterAppOpen(const std::string& text) { tell("twitterAppOpen", text); }
// `url` becomes a `std::string` on the way, so it mustn't be null.
void platform::NativeBridge::openURL(const char* url) { tell("openURL", url); }
