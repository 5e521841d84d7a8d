#pragma once

#include <string>

// The phone's small services, by name. One that is missing does nothing and answers "".
namespace platform {

class NativeBridge {
public:
    static std::string getVersionCode();
    static std::string getOSVersion();
    static std::string getUserAgent();
    static void copyClipBoard(const std::string& text);
    static void twitterAppOpen(const std::string& text);
    static void openURL(const char* url);
};

} // namespace platform
