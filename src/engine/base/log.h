#pragma once

#include <string>

#define ENGINE_PRINTF(f, a) __attribute__((format(printf, f, a)))

// Text in the printf manner, of any length.
std::string formatText(const char* format, ...) ENGINE_PRINTF(1, 2);

void logLine(const char* format, ...) ENGINE_PRINTF(1, 2);

// The game's own lines: where, and what.
#define GAME_LOG(...) logLine("%s [L:%d]:\n-- %s", __PRETTY_FUNCTION__, __LINE__, formatText(__VA_ARGS__).c_str())

// Shows a message and returns at once; off screen it is only logged.
void showMessageBox(const std::string& text, const std::string& title);
