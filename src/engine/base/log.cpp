#include "engine/base/log.h"

#include "engine/app/view.h"

#include <SDL.h>
#include <pthread.h>
#include <sys/prctl.h>

#include <algorithm>
#include <atomic>
#include <csignal>
#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <thread>
#include <utility>

namespace {
std::atomic<bool> debugLog = false;
std::mutex contentErrorsLock;
std::vector<std::string> contentErrors;

std::string formatList(const char* format, va_list arguments) {
    va_list again;
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, again);
    va_end(again);
    if (length <= 0) return "";
    std::string text(length, '\0');
    std::vsnprintf(text.data(), text.size() + 1, format, arguments);
    return text;
}

// A message box is a process of its own, which would outlive the game and keep its data folder locked. It is known by
// the thread that opens it, so one opens after the other. (A thread-local variable can keep the program from starting.)
std::mutex boxLock;
std::atomic<std::thread::id> boxThread;

void endWithGame() {
    if (boxThread == std::this_thread::get_id()) prctl(PR_SET_PDEATHSIG, SIGKILL);
}

void writeLine(const char* format, va_list arguments) {
    std::fputs((formatList(format, arguments) + "\n").c_str(), stderr);
}
} // namespace

std::string formatText(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    std::string text = formatList(format, arguments);
    va_end(arguments);
    return text;
}

void logLine(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    writeLine(format, arguments);
    va_end(arguments);
}

// Each is written once: a layout asks for its missing picture in every frame.
void logContentError(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string error = formatList(format, arguments);
    va_end(arguments);
    std::lock_guard guard(contentErrorsLock);
    if (std::find(contentErrors.begin(), contentErrors.end(), error) != contentErrors.end()) return;
    contentErrors.push_back(error);
    logLine("%s", error.c_str());
}

std::vector<std::string> takeContentErrors() {
    std::lock_guard guard(contentErrorsLock);
    return std::exchange(contentErrors, {});
}

void logDebug(const char* format, ...) {
    if (!debugLog) return;
    va_list arguments;
    va_start(arguments, format);
    writeLine(format, arguments);
    va_end(arguments);
}

void setDebugLog(bool on) { debugLog = on; }

void showMessageBox(const std::string& text, const std::string& title) {
    logContentError("[%s] %s", title.c_str(), text.c_str());
    if (View::isOffscreen() || !SDL_WasInit(SDL_INIT_VIDEO)) return;
    [[maybe_unused]] static const int prepared = pthread_atfork(nullptr, nullptr, endWithGame);
    // The game goes on behind the box.
    std::thread([=] {
        std::lock_guard guard(boxLock);
        boxThread = std::this_thread::get_id();
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
        boxThread = std::thread::id();
    }).detach();
}
