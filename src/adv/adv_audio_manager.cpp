/*
 * Passes the sound calls of a story's script on to AudioManager and, while it exists, answers each
 * end of a voice with a stop event. The single instance is made on first use and lives until
 * deleter(); it holds no sound state of its own, only the listener.
 */
#include "adv/adv_audio_manager.h"

#include "engine/engine.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"

namespace {

constexpr int kListenerPriority = 4;

// Looked up at each call, so no pointer is kept between calls.
AudioManager* audio() { return AudioManager::getInstance(); }

} // namespace

ADVAudioManager* ADVAudioManager::create() {
    if (!instance_) instance_ = new ADVAudioManager;
    return instance_;
}

// The pointer is cleared before the destructor runs. A second call deletes null, which does
// nothing, and a later share() makes a new instance.
void ADVAudioManager::deleter() { delete std::exchange(instance_, nullptr); }

// `AudioManager` tells of the end of its own voices with "voice_stop" directly, so none is told twice.
ADVAudioManager::ADVAudioManager()
    : voiceEndListener_(Stage::listen(
          Events::kVoicePlayend, [] { Stage::dispatch(Events::kVoiceStop); }, kListenerPriority)) {}

ADVAudioManager::~ADVAudioManager() {
    // Otherwise the listener would stay on beside that of the next instance, and one end of a
    // voice would be told as two stops.
    Director::getInstance()->getEventDispatcher()->removeEventListener(voiceEndListener_);
}

void ADVAudioManager::playBgm(int type, bool fadeIn, int slot) {
    // The number is cast without a check, so the script's numbers must agree with the values of
    // AUDIO_BGM_TYPE.
    audio()->playBgm(static_cast<AUDIO_BGM_TYPE>(type), fadeIn, slot);
}
void ADVAudioManager::stopBgm(int slot) { audio()->stopBgm(slot); }
void ADVAudioManager::pauseBgm(int slot) { audio()->pauseBgm(slot); }
void ADVAudioManager::resumeBgm(int slot) { audio()->resumeBgm(slot); }
void ADVAudioManager::bgmFadeOut(int slot, float seconds) { audio()->setBgmFadeOut(slot, seconds); }

void ADVAudioManager::playUISe(int type) { audio()->playSe(static_cast<AUDIO_SE_TYPE>(type)); }
void ADVAudioManager::playSe(const std::string& cue) { audio()->playSe(cue); }
// The caller's flag has no effect: false is passed on whatever it says.
void ADVAudioManager::stopSe(const std::string& cue, bool) { audio()->stopSe(cue, false); }

void ADVAudioManager::loadVoice(const std::string& name) { audio()->loadVoice(name); }
void ADVAudioManager::playVoice(const std::string& cue) { audio()->playVoice(cue); }
void ADVAudioManager::stopVoice() { audio()->stopVoice(); }
bool ADVAudioManager::isPlayVoice() const { return audio()->isPlayVoice(); }

void ADVAudioManager::stopAll() { audio()->stopAll(); }
