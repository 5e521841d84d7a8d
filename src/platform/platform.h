#pragma once

#include <string>

// Everything a phone gives its programs, found on the desktop: `start` before the game launches.
struct PlatformOptions {
    std::string dataFolder; // settings and the SDK's identity lie in it, beside the game's writable folder
    std::string server;     // "http://127.0.0.1:8080", without a slash at the end
    std::string caFile;     // trusted beside nothing else when set; empty: the system's certificates
    std::string appVersion = "1.2.0";
};

namespace Platform {

void start(const PlatformOptions& options);
// Ends transfers and the threads behind them. What was asked for and not answered stays unanswered.
void stop();
// The player-script steps of this folder (script_steps.cpp): phone, disk, compose, confirm, cancel, note, recall,
// and expect sound, sounding, ended, movie.
void addScriptSteps();

} // namespace Platform
