#pragma once

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

class MediaReader;

// Everything that sounds at the same time: cues, files, movies. A thread of its own decodes and plays.
// With a sound device it follows the device; off screen and without one it renders exactly as much as
// the game's time has gone on, whenever `step` asks for it.
class Mixer {
public:
    struct Sound {
        // Called on the sound thread, again for each round of a loop.
        std::function<std::shared_ptr<MediaReader>()> open;
        // Told there once it has ended, by itself or stopped.
        std::function<void(uint32_t id)> ended;
        bool loop = false;
        float gain = 1;
        float pitch = 1;
        float pan = 0;  // -1 left, 1 right
        float fadeIn = 0, fadeOut = 0; // seconds; without them it just doesn't click
        bool paused = false;
    };

    static std::unique_ptr<Mixer> create();
    ~Mixer();
    // Null before launch.
    static Mixer* get() { return instance_; }

    uint32_t play(Sound sound);
    void stop(uint32_t id); // silent from now on
    void setPaused(uint32_t id, bool paused);
    void setGain(uint32_t id, float gain);
    bool isOver(uint32_t id) const;

    void setSuspended(bool suspended);
    void step();
    // For tests: hears what `step` renders, on the sound thread.
    void setListener(std::function<void(const int16_t* samples, size_t frames)> listener);

private:
    class Voice;
    class Output;
    using VoicePtr = std::shared_ptr<Voice>;
    Mixer();
    VoicePtr find(uint32_t id) const;
    void run();
    void serveVoices(float seconds);
    void render(size_t frames);

    static inline Mixer* instance_ = nullptr;
    std::unique_ptr<Output> output_;
    std::atomic<bool> suspended_ = false;
    int64_t startedAt_ = 0; // micros of the media's time
    int64_t rendered_ = 0;  // frames since then

    mutable std::mutex lock_; // over what follows
    std::condition_variable changed_;
    std::vector<VoicePtr> voices_; // in order of starting
    uint32_t lastId_ = 0;
    size_t wanted_ = 0; // frames that `step` waits for
    bool ended_ = false;
    std::function<void(const int16_t*, size_t)> listener_;
    std::thread thread_;
};
