#pragma once

#include <memory>

// Sound and movies, from launch to the end of the program. Without one they are silent and end at once.
class MediaContext {
public:
    struct Options {
        int sampleRate = 44100; // stereo
        int voices = 16;        // cues that sound at the same time
        bool movies = true;
    };

    static std::unique_ptr<MediaContext> create(const Options& options);
    static std::unique_ptr<MediaContext> create() { return create(Options()); }
    ~MediaContext();

    // With the program in the background everything stands still.
    void suspend();
    void resume();

private:
    MediaContext() = default;
};
