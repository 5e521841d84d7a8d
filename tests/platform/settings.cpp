/*
 * Checks Settings against real files in a temporary folder. What one object has written is read
 * back through another open of the same path, so a value must have gone through the disk to be
 * found. The order is open, then setters, then getters. A setter's change is expected in the file
 * as soon as the call returns, except while a OneWrite is alive, which holds changes back until
 * its scope ends.
 */
#include "platform/settings.h"
#include "tests/platform/fixtures.h"

#include <doctest/doctest.h>

#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <limits>

TEST_CASE("settings come back with their type, or as asked for when absent") {
    const TempFolder folder;
    Settings settings;
    settings.open(folder.file("settings.json"));
    // The text holds quotes, a line break and bytes outside ASCII, and JSON has no number for
    // infinity: the other entries must survive such neighbours.
    settings.set({{"mute", Value(true)},
                  {"bgm_volume", Value(0.7f)},
                  {"HomeCharaId", Value(-1)},
                  {"visitorinfo", Value("1001:\"3\"\n\xE9\x83\xBD")},
                  {"odd", Value(std::numeric_limits<float>::infinity())}});

    Settings later;
    later.open(folder.file("settings.json"));
    CHECK(later.getBool("mute"));
    CHECK(later.getFloat("bgm_volume") == 0.7f);
    CHECK(later.getInt("HomeCharaId", 5) == -1);
    CHECK(later.getText("visitorinfo") == "1001:\"3\"\n\xE9\x83\xBD");
    CHECK(later.getFloat("voice_volume", 0.8f) == 0.8f);
    CHECK(later.getBool("firstDownload", true));

    later.remove("mute");
    // This object still holds mute as true, so opening again has to replace its values by those of
    // the file.
    settings.open(folder.file("settings.json"));
    CHECK(settings.getBool("mute", false) == false);
    CHECK(settings.getInt("HomeCharaId") == -1);
}

TEST_CASE("a value set right before a kill is there") {
    const TempFolder folder;
    const std::string file = folder.file("settings.json");
    const pid_t child = fork();
    if (child == 0) {
        Settings settings;
        settings.open(file);
        // SIGKILL can't be caught and no destructor runs, so the 50 must be in the file once the
        // last setInt returns.
        for (int i = 1; i <= 50; ++i) settings.setInt("balloonpt", i);
        kill(getpid(), SIGKILL);
    }
    int state = 0;
    waitpid(child, &state, 0);
    REQUIRE(WIFSIGNALED(state));
    Settings settings;
    settings.open(file);
    CHECK(settings.getInt("balloonpt") == 50);

    struct stat info;
    stat(file.c_str(), &info);
    CHECK((info.st_mode & 0777) == 0600);
}

TEST_CASE("changes that belong together reach the disk at their end") {
    const TempFolder folder;
    Settings settings, onDisk;
    settings.open(folder.file("settings.json"));
    settings.setInt("balloonpt", 1);
    {
        const Settings::OneWrite together(settings);
        settings.setInt("balloonpt", 2);
        settings.setInt("balloonid", 31);
        CHECK(settings.getInt("balloonpt") == 2);
        onDisk.open(folder.file("settings.json"));
        CHECK(onDisk.getInt("balloonpt") == 1);
    }
    onDisk.open(folder.file("settings.json"));
    CHECK(onDisk.getInt("balloonpt") == 2);
    CHECK(onDisk.getInt("balloonid") == 31);
}

TEST_CASE("a damaged file starts empty and is written anew") {
    const TempFolder folder;
    Settings settings;
    // The text breaks off inside a word, so it is no valid JSON.
    settings.open(folder.write("settings.json", "{\"mute\": tr"));
    CHECK_FALSE(settings.getBool("mute"));
    settings.setBool("mute", true);
    Settings later;
    later.open(folder.file("settings.json"));
    CHECK(later.getBool("mute"));
}
