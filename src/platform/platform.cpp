#include "platform/platform.h"

#include "platform/phone.h"
#include "platform/publisher_sdk.h"
#include "platform/settings.h"
#include "platform/text_dialog.h"
#include "platform/transfer.h"

void Platform::start(const PlatformOptions& options) {
    Settings::get().open(options.dataFolder + "/settings.json");
    Transfer::setCaFile(options.caFile);
    Phone::install(options.appVersion);
    PublisherSdk::install(options.server, options.dataFolder + "/device.json");
}

void Platform::stop() {
    withdrawXEditTextDialog();
    PublisherSdk::uninstall();
    Transfer::stopAll();
}
