/*
 * Starts, fades and stops the game's sound through one shared player_. A play method sets cue and
 * volume on player_, starts it and, but for effects played by type, keeps the playback's id, by
 * which the sound is later faded or stopped. Fades move on in update, once a frame, while the
 * volumes of the settings act on whole categories, so neither overwrites the other. A voice is
 * followed through voiceId_, which the sound thread also writes; its end is passed on to the main
 * thread.
 */
#include "resource/audio_manager.h"

#include "engine/app/director.h"
#include "engine/app/scheduler.h"
#include "engine/base/clock.h"
#include "engine/base/main_thread.h"
#include "engine/files/files.h"
#include "platform/settings.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"

#include <algorithm>
#include <cstdlib>

namespace {

enum Category { kBgm = 5, kVoice = 6, kSe = 7 };

// Steps are taken per frame, whatever its length: music fades out from 1 in about 100 frames and
// in from 0 to 0.7 in about 70, an effect is gone after about 20.
constexpr float kMusicFade = 0.01f; // a frame
constexpr float kFadedIn = 0.7f;    // of the player's volume
constexpr float kEffectFade = 0.05f;
constexpr int64_t kSameMoment = 80000; // micros
constexpr const char* kBundle = "bundle";

CueSheetPtr loadSheet(const std::string& name) {
    return Sound::loadCueSheet(CpkManager::getInstance()->getBinder(), "sound/" + name + ".acb",
                               "sound/" + name + ".awb");
}

} // namespace

AudioManager* AudioManager::getInstance() {
    static AudioManager* const manager = [] {
        auto* made = new AudioManager;
        // Counts as the first user, so an init and finalize elsewhere go from 1 to 2 and back and
        // leave the sound running. Nothing called from init may ask for getInstance, as the static
        // isn't ready until this function returns.
        made->init();
        return made;
    }();
    return manager;
}

void AudioManager::init() {
    if (users_++ > 0) return;
    Sound::loadConfiguration(CpkManager::getInstance()->getBinder(), "sound/zelkora.acf");
    Sound::setBankKey(ZELKORA_AUDIO_KEY);
    sheets_[kBundle] = loadSheet(kBundle);
    Sound::setVoiceEventCallback([this](int event, PlaybackId id) {
        if (event == Sound::kVoiceRemoved) voiceRemoved(id);
    });
    const Settings& settings = Settings::get();
    // Read before the volumes, whose setters send 0 instead when mute_ is set.
    mute_ = settings.getBool("mute", false);
    setBgmVolume(settings.getFloat("bgm_volume", 0.7f));
    setSeVolume(settings.getFloat("se_volume", 0.7f));
    setVoiceVolume(settings.getFloat("voice_volume", 0.8f));
    Director::getInstance()->getScheduler()->scheduleEveryFrame(this, [this](float dt) { update(dt); });
}

void AudioManager::finalize() {
    if (users_ == 0 || --users_ > 0) return;
    Director::getInstance()->getScheduler()->unscheduleAll(this);
    Sound::setVoiceEventCallback(nullptr);
    stopAll();
    voices_.clear();
    sheets_.clear();
}

// ---- cue sheets ---------------------------------------------------------------------------------------------

// Anew at every login: an update may have brought others.
void AudioManager::loadAudioCpk() {
    for (const char* name : {"bgm", "se", "han"}) {
        const std::string archive = std::string("sound/") + name;
        if (!Files::get().exists(archive + ".cpk")) continue;
        // The archive has to be bound first, since loadSheet finds its files through the same
        // binder.
        CpkManager::getInstance()->loadCpk(archive);
        sheets_[name] = loadSheet(name);
    }
}

void AudioManager::loadVoice(const std::string& name) {
    CpkManager::getInstance()->loadCpk("sound/" + name);
    if (voices_.contains(name)) return;
    if (CueSheetPtr sheet = loadSheet(name)) voices_[name] = std::move(sheet);
}

void AudioManager::uncacheAll() { voices_.clear(); }

// ---- music --------------------------------------------------------------------------------------------------

void AudioManager::playBgm(AUDIO_BGM_TYPE type, bool fadeIn, int number) {
    if (!hasSlot(number)) return;
    Slot& slot = slots_[number];
    // Music that already plays goes on without a new start. A paused slot doesn't count as
    // playing: even the same piece is started anew, after the old playback is stopped.
    if (slot.playing && slot.type == type) {
        if (slot.fade == Fade::OUT) slot.fade = Fade::IN; // or it would stay as soft as it is
        return;
    }
    const bool isHeard = !mute_ && bgmVolume_ > 0;
    if (slot.playing || slot.paused) Sound::stop(slot.id);
    slot = Slot();
    // A slow start makes no difference when nothing is heard, so the slot begins at 0.7, and the
    // first step to 0.71 ends the fade.
    slot.volume = !fadeIn ? 1 : isHeard ? 0 : kFadedIn;
    player_.setCue(nullptr, AudioResource::getBgmResourcePath(type));
    // player_ keeps the volume of the last fade step, so every start has to set its own.
    player_.setVolume(slot.volume);
    slot.id = player_.start();
    slot.type = type;
    slot.playing = true;
    if (fadeIn) slot.fade = Fade::IN;
}

void AudioManager::stopBgm(int number) {
    if (hasSlot(number)) stop(slots_[number]);
}

void AudioManager::stop(Slot& slot) {
    if (!slot.playing) return;
    Sound::stop(slot.id);
    slot = Slot();
}

void AudioManager::pauseBgm(int number) {
    if (!hasSlot(number)) return;
    Slot& slot = slots_[number];
    if (!slot.playing) return;
    Sound::pause(slot.id);
    slot.playing = false;
    slot.paused = true;
}

void AudioManager::resumeBgm(int number) {
    if (!hasSlot(number)) return;
    Slot& slot = slots_[number];
    if (!slot.paused) return;
    Sound::resume(slot.id);
    slot.playing = true;
    slot.paused = false;
}

void AudioManager::pauseBgmAll() {
    for (size_t i = 0; i < slots_.size(); ++i) pauseBgm(static_cast<int>(i));
}

void AudioManager::resumeBgmAll() {
    for (size_t i = 0; i < slots_.size(); ++i) resumeBgm(static_cast<int>(i));
}

void AudioManager::setBgmFadeOut(int number, float) {
    if (!hasSlot(number)) return;
    if (Slot& slot = slots_[number]; slot.playing) slot.fade = Fade::OUT;
}

bool AudioManager::isPlayBgm(int number) const { return hasSlot(number) && slots_[number].playing; }

void AudioManager::fade(Slot& slot) {
    if (slot.fade == Fade::NONE) return;
    slot.volume += slot.fade == Fade::IN ? kMusicFade : -kMusicFade;
    if (slot.playing) {
        player_.setVolume(std::max(0.f, slot.volume));
        player_.update(slot.id);
    }
    if (slot.fade == Fade::IN) {
        // A fade-out turned back at 0.95 ends at once at 0.96; one turned back at 0.4 climbs to
        // just above 0.7.
        if (slot.volume > kFadedIn) slot.fade = Fade::NONE;
    } else if (slot.volume < 0) {
        slot.fade = Fade::NONE;
        stop(slot);
    }
}

// ---- effects ------------------------------------------------------------------------------------------------

// What happens to many at once sounds once: together they would only be louder.
void AudioManager::playSe(AUDIO_SE_TYPE type) {
    int64_t& startedAt = effectStarts_[type];
    // Of requests at 0, 50 and 90 ms the second is dropped and doesn't move startedAt, so the
    // third plays. abs keeps a clock that was set back by more than the 80 ms from silencing the
    // effect.
    if (std::abs(Clock::micros() - startedAt) < kSameMoment) return;
    startedAt = Clock::micros();
    player_.setCue(sheets_[kBundle], AudioResource::getSeResourcePath(type));
    player_.setVolume(1);
    player_.start();
}

void AudioManager::playSe(const std::string& name) {
    // An entry stays until update finds its playback removed, so a second request is ignored even
    // while the first fades out.
    if (effects_.contains(name)) return;
    player_.setCue(nullptr, name);
    player_.setVolume(1);
    effects_[name].id = player_.start();
}

void AudioManager::stopSe(const std::string& name, bool fadeOut) {
    const auto effect = effects_.find(name);
    if (effect == effects_.end()) return;
    if (fadeOut) effect->second.fadingOut = true;
    else Sound::stop(effect->second.id);
}

void AudioManager::fadeOutSeAll() {
    for (auto& [name, effect] : effects_) effect.fadingOut = true;
}

// Forgets the effect without stopping it: it can't be stopped by name any more, and the name may
// start again beside it.
void AudioManager::subSeList(const std::string& name) { effects_.erase(name); }

// ---- voice --------------------------------------------------------------------------------------------------

void AudioManager::playVoice(const std::string& name) {
    player_.setCue(nullptr, AudioResource::getVoiceResourcePath(name));
    player_.setVolume(1);
    const PlaybackId id = player_.start();
    voiceId_ = id;
    // A short one may have ended before its id was known here.
    if (id != Sound::kNoPlayback && Sound::getStatus(id) == Sound::kRemoved) voiceRemoved(id);
}

void AudioManager::stopVoice() {
    // voiceId_ isn't cleared here; voiceRemoved does that and sends kVoiceStop, for a stopped
    // voice as for one that ran out.
    if (isPlayVoice()) Sound::stop(voiceId_);
}

void AudioManager::voiceRemoved(PlaybackId id) {
    // The callback and playVoice may both report the same end. The exchange lets one of them
    // through, and the id of an older voice doesn't match, so kVoiceStop is sent once and for the
    // current voice. A failed exchange overwrites id, which is a copy.
    if (!voiceId_.compare_exchange_strong(id, Sound::kNoPlayback)) return;
    MainThread::run([] { Stage::dispatch(Events::kVoiceStop); });
}

void AudioManager::stop(PlaybackId id) { Sound::stop(id); }

void AudioManager::stopAll() {
    player_.stopAll();
    for (Slot& slot : slots_) slot = Slot();
}

// ---- settings -----------------------------------------------------------------------------------------------

void AudioManager::setBgmVolume(float volume) {
    bgmVolume_ = volume;
    // The volume is kept even when 0 is sent: muted at 0.5, setMute(false) brings 0.5 back.
    Sound::setCategoryVolume(kBgm, mute_ ? 0 : volume);
}

void AudioManager::setSeVolume(float volume) {
    seVolume_ = volume;
    Sound::setCategoryVolume(kSe, mute_ ? 0 : volume);
}

void AudioManager::setVoiceVolume(float volume) {
    voiceVolume_ = volume;
    Sound::setCategoryVolume(kVoice, mute_ ? 0 : volume);
}

void AudioManager::setVolume(float volume) {
    setBgmVolume(volume);
    setSeVolume(volume);
    setVoiceVolume(volume);
}

void AudioManager::setMute(bool mute) {
    if (mute_ == mute) return;
    mute_ = mute;
    setBgmVolume(bgmVolume_);
    setSeVolume(seVolume_);
    setVoiceVolume(voiceVolume_);
}

void AudioManager::saveParams() {
    Settings::get().set(
        {{"mute", mute_}, {"bgm_volume", bgmVolume_}, {"se_volume", seVolume_}, {"voice_volume", voiceVolume_}});
}

// ---- every frame --------------------------------------------------------------------------------------------

void AudioManager::update(float) {
    for (Slot& slot : slots_) fade(slot);
    // Ended effects go before the loop, so that it doesn't fade a playback already known to be
    // over.
    std::erase_if(effects_, [](const auto& effect) { return Sound::getStatus(effect.second.id) == Sound::kRemoved; });
    for (auto& [name, effect] : effects_) {
        if (!effect.fadingOut) continue;
        effect.volume -= kEffectFade;
        player_.setVolume(std::max(0.f, effect.volume));
        player_.update(effect.id);
        if (effect.volume >= 0) continue;
        effect.fadingOut = false;
        Sound::stop(effect.id);
    }
    Sound::step();
}
