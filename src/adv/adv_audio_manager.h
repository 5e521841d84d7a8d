#pragma once

#include "engine/event/event_listener.h"

#include <string>

// The game's sound for the script of a story, which names music and interface sounds by number. Each stop of the
// script engine destroys it.
class ADVAudioManager {
public:
    static ADVAudioManager* create();
    static ADVAudioManager* share() { return create(); }
    static void deleter();

    void playBgm(int type, bool fadeIn, int slot);
    void stopBgm(int slot);
    void pauseBgm(int slot);
    void resumeBgm(int slot);
    void bgmFadeOut(int slot, float seconds);

    void playUISe(int type);
    void playSe(const std::string& cue);
    void stopSe(const std::string& cue, bool unused);

    void loadVoice(const std::string& name);
    void playVoice(const std::string& cue);
    void stopVoice();
    bool isPlayVoice() const;

    void stopAll();

private:
    ADVAudioManager();
    virtual ~ADVAudioManager();

    static inline ADVAudioManager* instance_ = nullptr;
    RefPtr<CustomListener> voiceEndListener_;
};
