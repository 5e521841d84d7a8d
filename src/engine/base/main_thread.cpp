/*
 * Collects functions from any thread for runPending to call, and counts open work in the same
 * record under one mutex. OpenWork::begin raises the count, the end of a token's last copy lowers
 * it, and reaching zero wakes waitUntilDone.
 */
#include "engine/base/main_thread.h"

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <vector>

namespace {
struct Handover {
    std::mutex lock;
    std::condition_variable allDone;
    std::vector<std::function<void()>> functions;
    int open = 0;
    std::thread::id mainThread = std::this_thread::get_id();
};

Handover& handover() {
    static Handover* shared = new Handover; // threads may still report while the process ends
    return *shared;
}
} // namespace

void MainThread::run(std::function<void()> function) {
    std::lock_guard guard(handover().lock);
    handover().functions.push_back(std::move(function));
}

void MainThread::runPending() {
    std::vector<std::function<void()>> due;
    {
        std::lock_guard guard(handover().lock);
        // Taken out under the lock but called without it: a function that calls MainThread::run
        // would otherwise block on the mutex.
        due.swap(handover().functions);
    }
    for (auto& function : due) {
        function();
        function = nullptr; // what it owned goes in order too
    }
}

void MainThread::adopt() { handover().mainThread = std::this_thread::get_id(); }

bool MainThread::isCurrent() { return handover().mainThread == std::this_thread::get_id(); }

OpenWork::Token OpenWork::begin() {
    std::lock_guard guard(handover().lock);
    ++handover().open;
    // The pointer only makes the token non-null; its deleter frees nothing and just counts down.
    return Token(&handover(), [](void*) {
        std::lock_guard guard(handover().lock);
        if (--handover().open == 0) handover().allDone.notify_all();
    });
}

bool OpenWork::isAnyOpen() {
    std::lock_guard guard(handover().lock);
    return handover().open > 0;
}

bool OpenWork::waitUntilDone(double seconds) {
    std::unique_lock guard(handover().lock);
    // Waiting gives up the lock, so tokens can still end meanwhile.
    return handover().allDone.wait_for(guard, std::chrono::duration<double>(seconds),
                                       [] { return handover().open == 0; });
}
