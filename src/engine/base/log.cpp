#include "engine/base/log.h"

#include "engine/app/view.h"

#include <SDL_messagebox.h>

#include <cstdarg>
#include <cstdio>
#include <thread>

namespace {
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
    const std::string text = formatList(format, arguments) + "\n";
    va_end(arguments);
    std::fputs(text.c_str(), stderr);
}

void showMessageBox(const std::string& text, const std::string& title) {
    logLine("[%s] %s", title.c_str(), text.c_str());
    if (View::isOffscreen()) return;
    // The game goes on behind the box.
    std::thread([=] {
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
    }).detach();
}
