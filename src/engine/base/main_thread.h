#pragma once

#include <functional>
#include <memory>

// The way back to the thread that runs the game. Functions of one caller keep their order; one that
// arrives while they are being run waits for the next frame.
namespace MainThread {

void run(std::function<void()> function); // from any thread
void runPending();                        // the director, once a frame
// Marks the calling thread as the one that runs the game.
void adopt();
bool isCurrent();

} // namespace MainThread

// Work whose result the game waits for: a request, a download, an atlas. Off screen no frame starts
// while such work is open, so that a run doesn't depend on how fast the machine is. Hold the token
// until the result has been handed to MainThread::run.
class OpenWork {
public:
    using Token = std::shared_ptr<void>;
    static Token begin();
    static bool isAnyOpen();
    // Blocks until nothing is open or `seconds` have passed; false in that case.
    static bool waitUntilDone(double seconds);
};
