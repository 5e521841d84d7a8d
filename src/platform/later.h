#pragma once

#include <functional>

// From any thread: runs the function on the main thread after so much game time, with 0 in the next frame.
void runLater(double seconds, std::function<void()> function);
