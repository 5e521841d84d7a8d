#pragma once

#include <string>
#include <vector>

#define ENGINE_PRINTF(f, a) __attribute__((format(printf, f, a)))

// Text in the printf manner, of any length.
std::string formatText(const char* format, ...) ENGINE_PRINTF(1, 2);

// A complaint: something is missing or has gone wrong.
void logLine(const char* format, ...) ENGINE_PRINTF(1, 2);
// A picture, frame, layout or cue is missing, or a story script has failed. The game goes on; a player script fails.
void logContentError(const char* format, ...) ENGINE_PRINTF(1, 2);
std::vector<std::string> takeContentErrors(); // those since the last call
// What happens in the ordinary course of things; written only for those who have asked for it.
void logDebug(const char* format, ...) ENGINE_PRINTF(1, 2);
void setDebugLog(bool on);

// The game's own debug lines: where, and what.
#define GAME_LOG(...) logDebug("%s [L:%d]:\n-- %s", __PRETTY_FUNCTION__, __LINE__, formatText(__VA_ARGS__).c_str())

// Shows a message and returns at once; off screen it is only logged.
void showMessageBox(const std::string& text, const std::string& title);
