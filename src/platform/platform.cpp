/*
 * Opens the settings and sets up the phone's services for the game, then takes them down again.
 */
#include "platform/platform.h"

#include "platform/services/phone.h"
#include "platform/services/publisher_sdk.h"
#include "platform/services/text_dialog.h"
#include "platform/settings.h"
#include "platform/transfer.h"

void Platform::start(const PlatformOptions& options) {
    Settings::get().open(options.dataFolder + "/settings.json");
    Transfer::setCaFile(options.caFile);
    Phone::install(options.appVersion);
    PublisherSdk::install(options.server, options.dataFolder + "/device.json");
}

void Platform::stop() {
    withdrawXEditTextDialog();
    // Before the transfers stop, so that their late replies find no SDK to answer.
    PublisherSdk::uninstall();
    Transfer::stopAll();
}
