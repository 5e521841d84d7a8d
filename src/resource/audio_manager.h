#pragma once

#include "engine/base/ref.h"
#include "platform/media/sound.h"
#include "resource/audio_resource.h"

#include <array>
#include <atomic>
#include <map>
#include <string>
#include <vector>

// All sound of the game: music in two slots, effects, one voice at a time, and the player's volumes.
class AudioManager {
public:
    static AudioManager* getInstance();
    virtual ~AudioManager() = default;

    void init(); // counted, like its counterpart
    void finalize();

    // ---- cue sheets: the effects of "bundle" are there from the start ------------------------------
    void loadAudioCpk(); // "bgm", "se" and "han", those that are downloaded
    void loadVoice(const std::string& name);
    void uncacheAll(); // the voices

    // ---- music: slots other than 0 and 1 are ignored --------------------------------------------
    static constexpr int kMusicSlot = 0; // where stories and screens play theirs
    void playBgm(AUDIO_BGM_TYPE type, bool fadeIn, int slot);
    void stopBgm(int slot);
    void pauseBgm(int slot);
    void resumeBgm(int slot);
    void pauseBgmAll();
    void resumeBgmAll();
    void setBgmFadeOut(int slot, float seconds); // at its own pace, whatever the seconds
    bool isPlayBgm(int slot) const;

    // ---- effects --------------------------------------------------------------------------------
    void playSe(AUDIO_SE_TYPE type);
    void playSe(const std::string& name); // once at a time, may be stopped
    void stopSe(const std::string& name, bool fadeOut);
    void fadeOutSeAll(); // that were played by name
    void subSeList(const std::string& name);

    // ---- voice ----------------------------------------------------------------------------------
    void playVoice(const std::string& name); // Events::kVoiceStop when it has ended
    bool isPlayVoice() const { return voiceId_ != Sound::kNoPlayback; }
    void stopVoice();
    virtual PlaybackId getVoiceId() const { return voiceId_; }
    virtual void setVoiceId(PlaybackId id) { voiceId_ = id; }

    void stop(PlaybackId id);
    void stopAll();

    // ---- settings -------------------------------------------------------------------------------
    virtual float getBgmVolume() const { return bgmVolume_; }
    virtual void setBgmVolume(float volume);
    virtual float getSeVolume() const { return seVolume_; }
    virtual void setSeVolume(float volume);
    virtual float getVoiceVolume() const { return voiceVolume_; }
    virtual void setVoiceVolume(float volume);
    void setVolume(float volume); // all three
    virtual bool getMute() const { return mute_; }
    virtual void setMute(bool mute);
    void saveParams();

    void update(float dt); // every frame

private:
    enum class Fade { NONE, IN, OUT };
    struct Slot {
        PlaybackId id = Sound::kNoPlayback;
        int type = BGM_NONE;
        float volume = 1;
        bool playing = false;
        bool paused = false;
        Fade fade = Fade::NONE;
    };
    struct NamedEffect {
        PlaybackId id = Sound::kNoPlayback;
        float volume = 1;
        bool fadingOut = false;
    };

    AudioManager() = default;
    bool hasSlot(int number) const { return number >= 0 && number < static_cast<int>(slots_.size()); }
    void fade(Slot& slot);
    void stop(Slot& slot);
    void voiceRemoved(PlaybackId id); // on the sound thread

    float bgmVolume_ = 1, seVolume_ = 1, voiceVolume_ = 1;
    bool mute_ = false;
    std::atomic<PlaybackId> voiceId_{Sound::kNoPlayback};
    std::array<Slot, 2> slots_;
    std::map<int, int64_t> effectStarts_; // micros, by type
    std::map<std::string, NamedEffect> effects_;
    std::map<std::string, CueSheetPtr> sheets_; // "bundle", "bgm", "se", "han"
    std::map<std::string, CueSheetPtr> voices_;
    SoundPlayer player_;
    int users_ = 0;
};
