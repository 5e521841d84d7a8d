/*
 * Calls the game's bridges to the phone and reads from Phone what reached the device: the screen
 * lock, the clipboard, the opened addresses. The notification test follows a result from the push
 * manager to whichever callback is set when it is delivered.
 */
#include "platform/services/phone.h"
#include "engine/app/application.h"
#include "net/sdk/push_manager.h"
#include "platform/services/platform_class.h"
#include "resource/keep_screen_manager.h"
#include "resource/native_bridge.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

using platform::NativeBridge;

TEST_CASE_FIXTURE(TestGame, "the screen stays on while somebody holds it and the game is in front") {
    Application* game = Application::getInstance();
    KeepScreenManager::On(), KeepScreenManager::On(), KeepScreenManager::Off();
    CHECK(Phone::isScreenKeptOn());
    game->applicationDidEnterBackground();
    CHECK_FALSE(Phone::isScreenKeptOn());
    game->applicationWillEnterForeground();
    CHECK(Phone::isScreenKeptOn());
    // One hold is left, so the second Off is one too many. Going to the background and back must
    // not switch the screen lock on again.
    KeepScreenManager::Off(), KeepScreenManager::Off();
    game->applicationDidEnterBackground(), game->applicationWillEnterForeground();
    CHECK_FALSE(Phone::isScreenKeptOn());
}

TEST_CASE_FIXTURE(TestGame, "the phone's services; only web addresses are opened") {
    CHECK(NativeBridge::getVersionCode() != "");
    NativeBridge::copyClipBoard("１２３");
    CHECK(Phone::getClipboard() == "１２３");

    // Compared with the count before, since addresses may have been opened already.
    const size_t opened = Phone::getOpenedUrls().size();
    NativeBridge::openURL("file:///etc/passwd");
    NativeBridge::twitterAppOpen("--help");
    NativeBridge::openURL("https://example.com/a;b");
    CHECK(Phone::getOpenedUrls().size() == opened + 1);
    CHECK(Phone::getOpenedUrls().back() == "https://example.com/a;b");

    // With the Java method gone, the call has to give an empty string instead of failing.
    PlatformClass::named(Phone::kActivityClass).remove("getOSVersion", "()Ljava/lang/String;");
    CHECK(NativeBridge::getOSVersion() == "");
}

TEST_CASE_FIXTURE(TestGame,
                  "the first use registers for notifications; results come later, to the callback of that time") {
    chooseAccount("home");
    CHECK_FALSE(PushManager::isInstanceMade());
    PushManager* push = PushManager::getInstance();
    std::vector<int> results;
    push->setInitializedCallback([&](int ok) {
        push->setInitializedCallback(nullptr);
        results.push_back(ok);
    });
    runUntil([&] { return !results.empty(); });
    push->onRegistSuccess(0);
    runFrames();
    // The failure is reported before the new callback is set but delivered in a later frame, so
    // that callback receives the 0. The success above met no callback and leaves no trace.
    push->onRegistFail(0);
    push->setInitializedCallback([&](int ok) { results.push_back(ok); });
    runFrames();
    CHECK(results == std::vector{1, 0});
    push->setInitializedCallback(nullptr);
}
