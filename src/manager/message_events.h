#pragma once

#include <functional>
#include <string>

// The running screen shows the error. Without a code its button runs `retry`.
void dispatchErrorMessage(const std::string& message, long code, std::function<void()> retry = nullptr);
void dispatchEvent(const char* name);
