/*
 * Keeps one shared ServiceSettings object and lets text such as "read-timeout=5" change it. `set`
 * looks the name up in a table of member pointers, and `std::visit` picks the `read` that fits the
 * member's type. A new setting therefore needs its member and one line in the table, and
 * `listNames` shows it by itself.
 */
#include "net/service_settings.h"

#include <charconv>
#include <map>
#include <variant>

namespace {

const std::map<std::string, std::variant<std::string ServiceSettings::*, int ServiceSettings::*>> kByName = {
    {"download-host", &ServiceSettings::downloadHost},
    {"image-host", &ServiceSettings::imageHost},
    {"help-host", &ServiceSettings::helpHost},
    {"ca-file", &ServiceSettings::caFile},
    {"connect-timeout", &ServiceSettings::connectTimeout},
    {"read-timeout", &ServiceSettings::readTimeout},
    {"store-key", &ServiceSettings::storePublicKey},
    {"attribution-token", &ServiceSettings::attributionAppToken},
    {"attribution-environment", &ServiceSettings::attributionEnvironment},
    {"attribution-log-level", &ServiceSettings::attributionLogLevel},
    {"revenue-event", &ServiceSettings::revenueEvent},
    {"purchase-event", &ServiceSettings::purchaseEvent},
    {"tutorial-event", &ServiceSettings::tutorialEvent},
};

bool read(const std::string& text, std::string& value) {
    value = text;
    return true;
}

// The whole text has to be a number from 0 up: "5" passes, while "5s" stops before the end and an
// empty text has no digits, so both give false.
bool read(const std::string& text, int& value) {
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, value);
    return error == std::errc() && stop == end && value >= 0;
}

} // namespace

bool ServiceSettings::set(const std::string& assignment) {
    // The first "=" divides, so a base64 key that ends in "=" keeps its padding.
    const size_t equals = assignment.find('=');
    const auto found = kByName.find(assignment.substr(0, equals));
    // Without "=" `substr` yields the whole text, so a bare "ca-file" would be found; hence the
    // separate test.
    if (equals == std::string::npos || found == kByName.end()) return false;
    return std::visit([&](auto member) { return read(assignment.substr(equals + 1), this->*member); }, found->second);
}

std::string ServiceSettings::listNames() {
    std::string names;
    for (const auto& [name, member] : kByName) names += (names.empty() ? "" : ", ") + name;
    return names;
}

ServiceSettings& serviceSettings() {
    static ServiceSettings settings;
    return settings;
}
