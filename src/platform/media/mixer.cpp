/*
 * Mixes sounds with OpenAL on a thread of its own. The game's calls append a voice to the list or
 * set its atomic flags, and the thread acts on them when it next serves the voices: each one
 * decodes ahead into a few buffers queued on its source. With a device the thread serves at a
 * steady pace; without one it sleeps until step tells how many frames are due, and step waits
 * until they are mixed. The lock covers the list and the counters, but is released while voices
 * open their content, decode or tell their end.
 */
#include "platform/media/mixer.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "platform/media/media_context.h"
#include "platform/media/media_reader.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>

namespace {
constexpr size_t kBufferFrames = 2048;
// Four buffers of 2048 frames hold about 186 ms at normal pitch, which is how long decoding may
// lag before a sound breaks off.
constexpr size_t kBuffers = 4;
constexpr size_t kRenderAtOnce = MediaReader::kSampleRate / 125; // a sound falls silent in so many frames
constexpr int64_t kLongestStep = 10 * MediaReader::kSampleRate;
constexpr float kServeEvery = 0.01f; // seconds
// A change of gain is spread over what is mixed at once. Who stops or pauses waits for that, so that it doesn't
// click; a device may mix up to 50 ms together.
constexpr int kServedUntilSilent = 5;
constexpr size_t kSoftStart = MediaReader::kSampleRate / 200;

// Each sound system that is tried in vain complains on the terminal, and they have no common switch.
ALCdevice* openDeviceQuietly() {
    // The standard error stream belongs to the whole process, so it is turned away only while the
    // device opens, and is back before the log line below.
    const int terminal = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY);
    dup2(nowhere, STDERR_FILENO);
    ALCdevice* device = alcOpenDevice(nullptr);
    dup2(terminal, STDERR_FILENO);
    close(nowhere);
    close(terminal);
    if (!device) logLine("no sound device: the game plays silently");
    return device;
}
} // namespace

// The device that is heard, or one that renders into memory.
class Mixer::Output {
public:
    Output() {
        // In stepped time no device is even tried, as the sound has to follow the game's clock.
        if (!Clock::isStepped()) device_ = openDeviceQuietly();
        isHeard_ = device_ != nullptr;
        if (!isHeard_) device_ = alcLoopbackOpenDeviceSOFT(nullptr);
        // clang-format off
        const ALCint heard[] = {ALC_FREQUENCY, MediaReader::kSampleRate, 0};
        // This has to agree with what render is given: two interleaved channels of 16 bits.
        const ALCint rendered[] = {ALC_FREQUENCY, MediaReader::kSampleRate,
                                   ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT,
                                   ALC_FORMAT_TYPE_SOFT, ALC_SHORT_SOFT,
                                   ALC_HRTF_SOFT, ALC_FALSE, 0};
        // clang-format on
        context_ = alcCreateContext(device_, isHeard_ ? heard : rendered);
        alcMakeContextCurrent(context_);
    }
    ~Output() {
        // A context can't be destroyed while it is current, nor a device closed before its context
        // is gone.
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context_);
        alcCloseDevice(device_);
    }

    bool isHeard() const { return isHeard_; }
    void render(int16_t* to, size_t frames) { alcRenderSamplesSOFT(device_, to, frames); }

private:
    ALCdevice* device_ = nullptr;
    ALCcontext* context_ = nullptr;
    bool isHeard_ = false;
};

// One sound. The game's side only changes what is atomic; the rest belongs to the sound thread.
class Mixer::Voice {
public:
    // The gain and the pause are read before the sound is moved from, because members are built in
    // the order of their declaration, where sound_ comes later.
    Voice(uint32_t id, Sound sound) : id(id), gain(sound.gain), paused(sound.paused), sound_(std::move(sound)) {}
    ~Voice() {
        // A voice that was stopped before its first turn never got a source. Otherwise the source
        // goes first, since buffers still queued on one can't be deleted.
        if (!source_) return;
        alDeleteSources(1, &source_);
        alDeleteBuffers(kBuffers, buffers_.data());
    }

    const uint32_t id;
    std::atomic<float> gain;
    std::atomic<bool> paused;
    std::atomic<bool> stopped = false; // by the game, or at its end
    bool over = false;                 // and silent: may be removed

    void serve(float seconds, bool suspended);
    void tellEnd() const {
        if (sound_.ended) sound_.ended(id);
    }

private:
    void start();
    void softenStart();
    bool fill(ALuint buffer);
    bool readMore();
    void refill();
    void sound(float seconds);
    bool fallSilent(float seconds);
    void fade(float seconds, bool in);
    ALint get(ALenum value) const;

    Sound sound_;
    std::shared_ptr<MediaReader> reader_;
    std::vector<int16_t> samples_; // decoded, not yet in a buffer
    ALuint source_ = 0;
    std::array<ALuint, kBuffers> buffers_ = {};
    float share_ = 0; // of its gain, while it comes and goes
    int servedSilent_ = 0;
};

// Runs on the sound thread at the voice's first turn, so opening and decoding don't hold up the
// game.
void Mixer::Voice::start() {
    alGenSources(1, &source_);
    alGenBuffers(kBuffers, buffers_.data());
    alSourcef(source_, AL_PITCH, std::max(sound_.pitch, 0.01f));
    reader_ = sound_.open();
    if (sound_.loop) softenStart();
    for (ALuint buffer : buffers_) {
        // A short sound leaves buffers unused: 5000 frames fill 2048, 2048 and 904, and the fourth
        // is never queued.
        if (fill(buffer)) alSourceQueueBuffers(source_, 1, &buffer);
    }
}

// A loop begins where its end leads to, in the middle of a wave.
void Mixer::Voice::softenStart() {
    while (samples_.size() < kSoftStart * 2 && readMore()) {
    }
    const size_t count = std::min(samples_.size(), kSoftStart * 2);
    // Both samples of a frame get the same factor: frame 110 of 220 is halved. Only the very first
    // round is softened; later rounds join the end before them.
    for (size_t i = 0; i < count; ++i) samples_[i] = int16_t(samples_[i] * int(i / 2) / int(kSoftStart));
}

// False when there is nothing left to hear.
bool Mixer::Voice::readMore() {
    if (!reader_) return false;
    if (reader_->readSound(samples_)) return true;
    // The loop opens its content anew and tries it just once, so content without any sound gives
    // false instead of going round for ever.
    reader_ = sound_.loop ? sound_.open() : nullptr;
    return reader_ && reader_->readSound(samples_);
}

bool Mixer::Voice::fill(ALuint buffer) {
    while (samples_.size() < kBufferFrames * 2 && readMore()) {
    }
    const size_t count = std::min(samples_.size(), kBufferFrames * 2);
    if (count == 0) return false;
    // A pan of 0.5 gives the left side half and the right side all. It is worked into the samples
    // because OpenAL doesn't place stereo sources.
    const float left = std::min(1 - sound_.pan, 1.f), right = std::min(1 + sound_.pan, 1.f);
    if (left != right) {
        for (size_t i = 0; i < count; ++i) samples_[i] *= i % 2 == 0 ? left : right;
    }
    // OpenAL copies the samples, so they can be erased right away. What is left over begins the
    // next buffer.
    alBufferData(buffer, AL_FORMAT_STEREO16, samples_.data(), count * sizeof(int16_t), MediaReader::kSampleRate);
    samples_.erase(samples_.begin(), samples_.begin() + count);
    return true;
}

ALint Mixer::Voice::get(ALenum value) const {
    ALint result = 0;
    alGetSourcei(source_, value, &result);
    return result;
}

void Mixer::Voice::refill() {
    for (ALint played = get(AL_BUFFERS_PROCESSED); played > 0; --played) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(source_, 1, &buffer);
        // A buffer that finds nothing to hold stays out of the queue; an empty queue is how serve
        // knows the end.
        if (fill(buffer)) alSourceQueueBuffers(source_, 1, &buffer);
    }
}

void Mixer::Voice::fade(float seconds, bool in) {
    const float whole = in ? sound_.fadeIn : sound_.fadeOut;
    // With a fade of 2 s, 0.01 s changes the share by 0.005. Without a fade it goes all the way at
    // once. It moves on from where it stands, so a stop during the fade in doesn't jump.
    const float change = whole > 0 ? seconds / whole : 1;
    share_ = std::clamp(in ? share_ + change : share_ - change, 0.f, 1.f);
    // Set at each turn, also when the share stays the same, as this is where a new gain takes
    // effect.
    alSourcef(source_, AL_GAIN, gain * share_);
}

void Mixer::Voice::sound(float seconds) {
    servedSilent_ = 0;
    fade(seconds, true);
    // Starts a new source, goes on after a pause, and restarts one that had run out of buffers.
    if (get(AL_SOURCE_STATE) != AL_PLAYING) alSourcePlay(source_);
}

// True once it is so.
bool Mixer::Voice::fallSilent(float seconds) {
    if (get(AL_SOURCE_STATE) != AL_PLAYING) return true;
    fade(seconds, false);
    // The count starts with the first turn at share 0 and is met on the sixth, five turns later,
    // which is 50 ms at the pace of a device.
    return share_ == 0 && servedSilent_++ == kServedUntilSilent;
}

// So many seconds after the last time.
void Mixer::Voice::serve(float seconds, bool suspended) {
    if (over) return;
    if (!source_ && !stopped) start();
    if (source_) refill();
    // Asked after the refill, so an empty queue means that all was played and nothing more could
    // be read.
    if (!source_ || get(AL_BUFFERS_QUEUED) == 0) {
        stopped = over = true;
    } else if (!stopped && !paused && !suspended) {
        sound(seconds);
    } else if (fallSilent(seconds)) {
        alSourcePause(source_);
        // A paused or suspended voice keeps its place and its buffers; only a stopped one may go.
        over = stopped;
    }
}

Mixer::Mixer() : output_(std::make_unique<Output>()), startedAt_(MediaContext::micros()) {
    instance_ = this;
    // Started last, since the thread uses the output and the other members at once.
    thread_ = std::thread([this] { run(); });
}

std::unique_ptr<Mixer> Mixer::create() { return std::unique_ptr<Mixer>(new Mixer); }

Mixer::~Mixer() {
    {
        // Set under the lock, so the thread can't miss it between looking at the flag and going to
        // sleep.
        std::lock_guard guard(lock_);
        ended_ = true;
        changed_.notify_all();
    }
    thread_.join();
    instance_ = nullptr;
}

uint32_t Mixer::play(Sound sound) {
    std::lock_guard guard(lock_);
    // Ids count up from 1, which leaves 0 to mean no sound.
    voices_.push_back(std::make_shared<Voice>(++lastId_, std::move(sound)));
    changed_.notify_all();
    return lastId_;
}

Mixer::VoicePtr Mixer::find(uint32_t id) const {
    std::lock_guard guard(lock_);
    const auto found = std::find_if(voices_.begin(), voices_.end(), [=](auto& voice) { return voice->id == id; });
    // The shared pointer keeps the voice alive for the caller even if the sound thread removes it
    // meanwhile.
    return found == voices_.end() ? nullptr : *found;
}

void Mixer::stop(uint32_t id) {
    if (auto voice = find(id)) voice->stopped = true;
}
void Mixer::setPaused(uint32_t id, bool paused) {
    if (auto voice = find(id)) voice->paused = paused;
}
void Mixer::setGain(uint32_t id, float gain) {
    if (auto voice = find(id)) voice->gain = gain;
}
bool Mixer::isOver(uint32_t id) const {
    const auto voice = find(id);
    // True as soon as a stop is asked for, although the sound may still be fading out.
    return !voice || voice->stopped;
}

void Mixer::setSuspended(bool suspended) { suspended_ = suspended; }

void Mixer::setListener(std::function<void(const int16_t*, size_t)> listener) {
    std::lock_guard guard(lock_);
    listener_ = std::move(listener);
}

void Mixer::step() {
    if (output_->isHeard()) return;
    // Counted from the start each time, so that the rounding doesn't add up. One sixtieth of a
    // second gives 735 frames.
    const int64_t due = (MediaContext::micros() - startedAt_) * MediaReader::kSampleRate / 1000000;
    if (due < rendered_ || due - rendered_ > kLongestStep) { // the clock was set
        startedAt_ = MediaContext::micros();
        rendered_ = 0;
        return;
    }
    std::unique_lock guard(lock_);
    // Hands over the frames since the last step and notes the new total in one go.
    wanted_ = due - std::exchange(rendered_, due);
    changed_.notify_all();
    changed_.wait(guard, [this] { return wanted_ == 0; });
}

void Mixer::run() {
    std::unique_lock guard(lock_);
    while (!ended_) {
        const size_t wanted = wanted_;
        guard.unlock();
        if (output_->isHeard()) {
            serveVoices(kServeEvery);
        } else {
            render(wanted);
        }
        guard.lock();
        if (output_->isHeard()) {
            // A new sound or the end of the mixer wakes it earlier.
            changed_.wait_for(guard, std::chrono::duration<float>(kServeEvery));
            continue;
        }
        wanted_ -= wanted;
        changed_.notify_all();
        changed_.wait(guard, [this] { return ended_ || wanted_ > 0; });
    }
    // Marked as over, the voices are only taken off the list and told their end, still on this
    // thread and before the destructor's join returns.
    for (auto& voice : voices_) voice->stopped = voice->over = true;
    guard.unlock();
    serveVoices(0);
}

void Mixer::render(size_t frames) {
    std::vector<int16_t> samples(kRenderAtOnce * 2);
    // In small pieces, so that fades and stops take effect inside a long step too: 735 frames are
    // mixed as 352, 352 and 31.
    while (frames > 0) {
        const size_t now = std::min(frames, kRenderAtOnce);
        serveVoices(float(now) / MediaReader::kSampleRate);
        output_->render(samples.data(), now);
        if (listener_) listener_(samples.data(), now);
        frames -= now;
    }
    // No time passes here, but what ended in the last piece is noticed and told before step
    // returns.
    serveVoices(0);
}

void Mixer::serveVoices(float seconds) {
    std::unique_lock guard(lock_);
    // Works on a copy, since play may append to the list meanwhile.
    const std::vector<VoicePtr> voices = voices_;
    guard.unlock();
    for (auto& voice : voices) voice->serve(seconds, suspended_);

    std::vector<VoicePtr> over;
    guard.lock();
    std::erase_if(voices_, [&](auto& voice) {
        if (voice->over) over.push_back(voice);
        return voice->over;
    });
    guard.unlock();
    // Outside the lock, so the listener of an end may start another sound.
    for (auto& voice : over) voice->tellEnd();
}
