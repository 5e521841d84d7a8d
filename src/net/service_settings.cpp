#include "net/service_settings.h"

ServiceSettings& serviceSettings() {
    static ServiceSettings settings;
    return settings;
}
