/*
 * Reads the command line into an Options, then puts it into effect. parse notes a mistake in
 * `complaint` and goes on, so the caller has to look there before apply sets the log, services,
 * clock, chance and folders for the whole program. apply has to run before claimDataFolder, which
 * asks Files for the writable path.
 */
#include "program/options.h"

#include "engine/app/view.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/files/files.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <map>

namespace fs = std::filesystem;

const char* const Options::kHelp =
    "zelkora [options]\n"
    "  --server URL      play on another game server than the one inside the program\n"
    "  --data DIR        keep all data there (default: the user's data folder)\n"
    "  --offscreen       no window: the same pictures off screen\n"
    "  --script FILE     a player script; the exit code tells whether it passed\n"
    "  --shots DIR       where the script's pictures go\n"
    "  --seed N          chance starts from here\n"
    "  --clock TIME      so does the clock: 2026-01-01T10:00:00\n"
    "  --set NAME=VALUE  a host, time-out or key of the services; --set help names them\n"
    "  --verbose         debug lines in the terminal\n";

namespace {

std::string userDataFolder() {
    const char* folder = std::getenv("XDG_DATA_HOME");
    // An empty variable counts as unset.
    if (folder && *folder) return std::string(folder) + "/zelkora";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/zelkora";
}

bool isHelp(const std::string& word) { return word == "--help" || word == "-h"; }

} // namespace

// Beside the program when it was built in place, else where CMake was told to look.
std::string Options::packageFolder() {
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error);
    // Climbs from the program's folder to the root, which has no relative path and ends the loop.
    // For /x/build/zelkora, a `content` without fonts in /x/build is passed over at first, then
    // found from /x as build/content. If the link can't be read, the path is empty and the
    // relative folder below is the answer.
    for (fs::path folder = program.parent_path(); folder.has_relative_path(); folder = folder.parent_path()) {
        if (fs::is_directory(folder / "content" / "fonts", error)) return folder / "content";
        if (fs::is_directory(folder / "build" / "content", error)) return folder / "build" / "content";
    }
    return "build/content";
}

Options Options::parse(int count, char** words) {
    Options options;
    // Help wins over all else, even where the word stands as another option's value.
    options.help = std::any_of(words + 1, words + count, isHelp);
    if (options.help) return options;
    // The server's address loses the slashes at its end: "host//" becomes "host".
    const std::map<std::string, std::function<void(const std::string&)>> withValue = {
        {"--server", [&](auto& value) { options.server = value.substr(0, value.find_last_not_of('/') + 1); }},
        {"--data", [&](auto& value) { options.data = value; }},
        {"--script", [&](auto& value) { options.script = value; }},
        {"--shots", [&](auto& value) { options.shots = value; }},
        {"--clock", [&](auto& value) { options.clock = value; }},
        {"--seed", [&](auto& value) { options.seed = std::atoll(value.c_str()); }},
        {"--set",
         [&](auto& value) {
             if (!options.services.set(value)) options.complaint = "what can be set: " + ServiceSettings::listNames();
         }},
    };
    // The ++i in the last condition moves on to the value, so the loop doesn't take it for an
    // option; if the name was the last word, i reaches count there. A later complaint replaces an
    // earlier one.
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--offscreen") {
            options.offscreen = true;
        } else if (word == "--verbose") {
            options.verbose = true;
        } else if (auto found = withValue.find(word); found == withValue.end()) {
            options.complaint = "unknown option " + word;
        } else if (++i == count) {
            options.complaint = word + " needs a value";
        } else {
            found->second(words[i]);
        }
    }
    if (options.offscreen && options.script.empty())
        options.complaint = "--offscreen plays a script: give one with --script";
    if (!options.clock.empty() && Clock::parse(options.clock) == 0)
        options.complaint = "unreadable time " + options.clock;
    if (options.data.empty()) options.data = userDataFolder();
    options.data = fs::absolute(options.data); // a relative search path would name a folder of the package
    // A neighbour of the package folder: build/content gives build/hosts.
    options.hosts = (fs::path(packageFolder()).parent_path() / "hosts").string();
    return options;
}

void Options::apply() const {
    setDebugLog(verbose);
    serviceSettings() = services;
    View::setOffscreen(offscreen);
    if (offscreen) {
        // The same run everywhere: the game's own time zone, and a fixed morning unless told otherwise.
        setenv("TZ", "JST-9", 1);
        // POSIX counts the hours of a zone westward, so JST-9 lies nine hours ahead of UTC. tzset
        // makes the C library take it before the start time is parsed.
        tzset();
        Clock::startFrom(Clock::parse(clock.empty() ? "2026-01-01T10:00:00" : clock));
        // A seed below 0 means that none was given. openServer also turns it into 1 off screen, so
        // game and server both start from a fixed seed.
        Chance::seed(seed < 0 ? 1 : seed);
    } else {
        if (!clock.empty()) Clock::runFrom(Clock::parse(clock));
        if (seed >= 0) Chance::seed(seed);
    }

    Files& files = Files::get();
    files.setPackageFolder(packageFolder());
    files.setWritableFolder(data + "/files/");
}
