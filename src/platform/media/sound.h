#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class ArchiveBinder;
class CueSheet;

using PlaybackId = uint32_t;
using CueSheetPtr = std::shared_ptr<const CueSheet>;

// Sound by cues: a cue sheet names them, with category, loop, volume and the seconds in which they come and go;
// its bank holds them as Ogg files. Where there is a sound device, a thread of its own plays them; off screen and
// without a device the game's time pulls the sound, to the sample.
namespace Sound {

inline constexpr PlaybackId kNoPlayback = 0xFFFFFFFF;

enum PlaybackStatus { kPreparing = 1, kPlaying = 2, kRemoved = 3 };

// Categories by id, from the packaged configuration. False when it is missing or damaged.
bool loadConfiguration(const ArchiveBinder& archives, const std::string& path);
// The 64-bit key that goes with enciphered banks, from the build's settings. Those of the package are plain.
inline void setBankKey(uint64_t) {}

// Loaded until its last holder lets go; what plays then plays on. The archive may be unbound at any time.
// Null when sheet or bank is missing or damaged.
CueSheetPtr loadCueSheet(const ArchiveBinder& archives, const std::string& sheet, const std::string& bank);

void setCategoryVolume(int category, float volume); // 0 to 1, effective at once
float getCategoryVolume(int category);

void stop(PlaybackId id);
void pause(PlaybackId id);
void resume(PlaybackId id);
PlaybackStatus getStatus(PlaybackId id);

// Told on the sound thread, whenever a playback has ended, by itself or stopped; perhaps before the one
// who started it has stored the id. Never inside `start` or `stop`.
inline constexpr int kVoiceRemoved = 6;
void setVoiceEventCallback(std::function<void(int event, PlaybackId id)> callback);

// Once a frame.
void step();

// Plays a file of any usual kind once or for ever, apart from the cues. A missing one is silence (0).
int playFile(const std::string& path, bool loop = false, float pitch = 1, float pan = 0, float gain = 1);

// What was asked for, oldest first: for tests and player scripts. An unknown cue is there without an id.
struct AskedCue {
    std::string name;
    PlaybackId id = kNoPlayback;
    int64_t askedAt = 0; // micros of the game's time
    bool ended = false;
    bool counted = false; // by a script
};
std::vector<AskedCue> getAskedCues();
// Whether this cue was asked for since then and not yet counted; counts it.
bool countAskedCue(const std::string& name, int64_t since);
void forgetAskedCues();

} // namespace Sound

// Holds what the next start will play.
class SoundPlayer {
public:
    // Null: whichever loaded sheet has the cue.
    void setCue(const CueSheetPtr& sheet, const std::string& name);
    void setVolume(float volume) { volume_ = volume; }
    // `Sound::kNoPlayback` for an empty or unknown cue.
    PlaybackId start();
    // Gives the current volume to a running playback.
    void update(PlaybackId id);
    void stopAll();

private:
    CueSheetPtr sheet_;
    std::string cue_;
    float volume_ = 1;
};
