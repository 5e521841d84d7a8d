#pragma once

#include <cstdint>
#include <memory>

class Mixer;

// Sound and movies, from launch to the end of the program. Without one they are silent.
class MediaContext {
public:
    static std::unique_ptr<MediaContext> create();
    ~MediaContext();

    // With the program in the background everything stands still.
    void suspend();
    void resume();
    // The time by which sound and movies run: without that in the background, whatever the clock is set to.
    static int64_t micros();
    static void skip(int64_t micros); // a script sets the clock ahead by so much

private:
    MediaContext() = default;
    std::unique_ptr<Mixer> mixer_;
};
