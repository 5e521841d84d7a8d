/*
 * Passes the function to the main thread, through the scheduler if there is a delay.
 */
#include "platform/later.h"

#include "engine/app/director.h"
#include "engine/base/main_thread.h"

void runLater(double seconds, std::function<void()> function) {
    if (seconds <= 0) return MainThread::run(std::move(function));
    MainThread::run([seconds, function = std::move(function)] {
        // Its address is the shared target, its value a new key per call.
        static int count = 0;
        Director::getInstance()->getScheduler()->schedule(
            &count, [function](float) { function(); }, seconds, std::to_string(++count), false, 1);
    });
}
