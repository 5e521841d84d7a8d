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
constexpr size_t kBuffers = 4;
constexpr size_t kRenderAtOnce = MediaReader::kSampleRate / 125; // a sound falls silent in so many frames
constexpr int64_t kLongestStep = 10 * MediaReader::kSampleRate;
constexpr std::chrono::milliseconds kServeEvery(10);
// A change of gain is spread over what is mixed at once. A stopped sound waits for that, so that it doesn't
// click; a device may mix up to 50 ms together.
constexpr int kServedWhileFalling = 5;

// Each sound system that is tried in vain complains on the terminal, and they have no common switch.
ALCdevice* openDeviceQuietly() {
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
        if (!Clock::isStepped()) device_ = openDeviceQuietly();
        isHeard_ = device_ != nullptr;
        if (!isHeard_) device_ = alcLoopbackOpenDeviceSOFT(nullptr);
        // clang-format off
        const ALCint heard[] = {ALC_FREQUENCY, MediaReader::kSampleRate, 0};
        const ALCint rendered[] = {ALC_FREQUENCY, MediaReader::kSampleRate,
                                   ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT,
                                   ALC_FORMAT_TYPE_SOFT, ALC_SHORT_SOFT,
                                   ALC_HRTF_SOFT, ALC_FALSE, 0};
        // clang-format on
        context_ = alcCreateContext(device_, isHeard_ ? heard : rendered);
        alcMakeContextCurrent(context_);
    }
    ~Output() {
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context_);
        alcCloseDevice(device_);
    }

    bool isHeard() const { return isHeard_; }
    void setSuspended(bool suspended) {
        if (isHeard_) suspended ? alcDevicePauseSOFT(device_) : alcDeviceResumeSOFT(device_);
    }
    void render(int16_t* to, size_t frames) { alcRenderSamplesSOFT(device_, to, frames); }

private:
    ALCdevice* device_ = nullptr;
    ALCcontext* context_ = nullptr;
    bool isHeard_ = false;
};

// One sound. The game's side only changes what is atomic; the rest belongs to the sound thread.
class Mixer::Voice {
public:
    Voice(uint32_t id, Sound sound) : id(id), gain(sound.gain), paused(sound.paused), sound_(std::move(sound)) {}
    ~Voice() {
        if (!source_) return;
        alDeleteSources(1, &source_);
        alDeleteBuffers(kBuffers, buffers_.data());
    }

    const uint32_t id;
    std::atomic<float> gain;
    std::atomic<bool> paused;
    std::atomic<bool> stopped = false; // by the game, or at its end
    bool over = false;                 // and silent: may be removed

    void serve();
    void tellEnd() const {
        if (sound_.ended) sound_.ended(id);
    }

private:
    void start();
    bool fill(ALuint buffer);
    bool readMore();
    void fallSilent();

    Sound sound_;
    std::shared_ptr<MediaReader> reader_;
    std::vector<int16_t> samples_; // decoded, not yet in a buffer
    ALuint source_ = 0;
    std::array<ALuint, kBuffers> buffers_ = {};
    int servedWhileFalling_ = 0;
};

void Mixer::Voice::start() {
    alGenSources(1, &source_);
    alGenBuffers(kBuffers, buffers_.data());
    alSourcef(source_, AL_PITCH, std::max(sound_.pitch, 0.01f));
    reader_ = sound_.open();
    for (ALuint buffer : buffers_) {
        if (fill(buffer)) alSourceQueueBuffers(source_, 1, &buffer);
    }
}

// False when there is nothing left to hear.
bool Mixer::Voice::readMore() {
    if (!reader_) return false;
    if (reader_->readSound(samples_)) return true;
    reader_ = sound_.loop ? sound_.open() : nullptr;
    return reader_ && reader_->readSound(samples_);
}

bool Mixer::Voice::fill(ALuint buffer) {
    while (samples_.size() < kBufferFrames * 2 && readMore()) {
    }
    const size_t count = std::min(samples_.size(), kBufferFrames * 2);
    if (count == 0) return false;
    const float left = std::min(1 - sound_.pan, 1.f), right = std::min(1 + sound_.pan, 1.f);
    if (left != right) {
        for (size_t i = 0; i < count; ++i) samples_[i] *= i % 2 == 0 ? left : right;
    }
    alBufferData(buffer, AL_FORMAT_STEREO16, samples_.data(), count * sizeof(int16_t), MediaReader::kSampleRate);
    samples_.erase(samples_.begin(), samples_.begin() + count);
    return true;
}

void Mixer::Voice::fallSilent() {
    ALint state = AL_STOPPED;
    if (source_) alGetSourcei(source_, AL_SOURCE_STATE, &state);
    over = state != AL_PLAYING || servedWhileFalling_++ == kServedWhileFalling;
    if (!over) alSourcef(source_, AL_GAIN, 0);
}

void Mixer::Voice::serve() {
    if (over) return;
    if (stopped) return fallSilent();
    if (!source_) start();
    alSourcef(source_, AL_GAIN, gain);

    ALint played = 0;
    alGetSourcei(source_, AL_BUFFERS_PROCESSED, &played);
    while (played-- > 0) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(source_, 1, &buffer);
        if (fill(buffer)) alSourceQueueBuffers(source_, 1, &buffer);
    }
    ALint queued = 0, state = 0;
    alGetSourcei(source_, AL_BUFFERS_QUEUED, &queued);
    alGetSourcei(source_, AL_SOURCE_STATE, &state);
    if (queued == 0) {
        stopped = over = true;
    } else if (paused && state == AL_PLAYING) {
        alSourcePause(source_);
    } else if (!paused && state != AL_PLAYING) {
        alSourcePlay(source_);
    }
}

Mixer::Mixer() : output_(std::make_unique<Output>()), startedAt_(MediaContext::micros()) {
    instance_ = this;
    thread_ = std::thread([this] { run(); });
}

std::unique_ptr<Mixer> Mixer::create() { return std::unique_ptr<Mixer>(new Mixer); }

Mixer::~Mixer() {
    {
        std::lock_guard guard(lock_);
        ended_ = true;
        changed_.notify_all();
    }
    thread_.join();
    instance_ = nullptr;
}

uint32_t Mixer::play(Sound sound) {
    std::lock_guard guard(lock_);
    voices_.push_back(std::make_shared<Voice>(++lastId_, std::move(sound)));
    changed_.notify_all();
    return lastId_;
}

Mixer::VoicePtr Mixer::find(uint32_t id) const {
    std::lock_guard guard(lock_);
    const auto found = std::find_if(voices_.begin(), voices_.end(), [=](auto& voice) { return voice->id == id; });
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
    return !voice || voice->stopped;
}

void Mixer::setSuspended(bool suspended) { output_->setSuspended(suspended); }

void Mixer::setListener(std::function<void(const int16_t*, size_t)> listener) {
    std::lock_guard guard(lock_);
    listener_ = std::move(listener);
}

void Mixer::step() {
    if (output_->isHeard()) return;
    const int64_t due = (MediaContext::micros() - startedAt_) * MediaReader::kSampleRate / 1000000;
    if (due < rendered_ || due - rendered_ > kLongestStep) { // the clock was set
        startedAt_ = MediaContext::micros();
        rendered_ = 0;
        return;
    }
    std::unique_lock guard(lock_);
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
            serveVoices();
        } else {
            render(wanted);
        }
        guard.lock();
        if (output_->isHeard()) {
            changed_.wait_for(guard, kServeEvery);
            continue;
        }
        wanted_ -= wanted;
        changed_.notify_all();
        changed_.wait(guard, [this] { return ended_ || wanted_ > 0; });
    }
    for (auto& voice : voices_) voice->stopped = voice->over = true;
    guard.unlock();
    serveVoices();
}

void Mixer::render(size_t frames) {
    std::vector<int16_t> samples(kRenderAtOnce * 2);
    while (frames > 0) {
        const size_t now = std::min(frames, kRenderAtOnce);
        serveVoices();
        output_->render(samples.data(), now);
        if (listener_) listener_(samples.data(), now);
        frames -= now;
    }
    serveVoices();
}

void Mixer::serveVoices() {
    std::unique_lock guard(lock_);
    const std::vector<VoicePtr> voices = voices_;
    guard.unlock();
    for (auto& voice : voices) voice->serve();

    std::vector<VoicePtr> over;
    guard.lock();
    std::erase_if(voices_, [&](auto& voice) {
        if (voice->over) over.push_back(voice);
        return voice->over;
    });
    guard.unlock();
    for (auto& voice : over) voice->tellEnd();
}
