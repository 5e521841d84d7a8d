/*
 * Writes a settings file, reads it through the shared settings manager and checks the fields that
 * come out, among them numbers that the file holds as strings.
 */
#include "adv/setting_manager.h"
#include "tests/animation/playhouse.h"

TEST_CASE("fixed story settings are read from their file, and a missing one changes nothing") {
    View::setOffscreen(true); // no message box opens
    const Package package;
    package.write("settings.plist", R"(<plist><dict>
        <key>Lua</key><dict><key>CallFunc</key><string>start</string></dict>
        <key>User</key><dict><key>Name</key><string>ミレ</string><key>Jewel</key><string>7</string></dict>
        <key>Other</key><dict><key>Year</key><string>2026</string><key>Minute</key><string>59</string></dict>
        </dict></plist>)");
    getSettingManager()->loadXML("settings.plist");
    // All checks come after this second load, so they also prove that it has left the first one's
    // values alone.
    getSettingManager()->loadXML("missing.plist");

    const auto& settings = getSettingManager()->getSettings();
    CHECK(settings.callFunction == "start");
    CHECK(settings.userName == "ミレ");
    CHECK(settings.jewels == 7);
    CHECK(settings.year == 2026);
    CHECK(settings.minute == 59);
    // Reading settings doesn't by itself put them to use.
    CHECK_FALSE(getSettingManager()->isUsed());
    SettingManager::deleter();
}
