/*
 * Plays music, effects and voices through the audio manager and tells on the board what came of
 * each. Music buttons work as switches, and the end of a voice arrives as an event rather than
 * from the button that started it.
 */
#include "engine/engine.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "tests/showroom/phone/booth.h"
#include "tests/showroom/phone/booths.h"

namespace {

class SoundBooth : public Booth {
public:
    bool init() override {
        if (!build("音と声", "ボタンを押すと、音が鳴ります。")) return false;
        addButton("一曲目", [this] { toggleMusic(BGM_TITLE, 0); });
        addButton("二曲目", [this] { toggleMusic(BGM_PACKING, 1); });
        addButton("効果音", [this] { playEffect("ruvo_ui_0044"); });
        addButton("呼びかけ", [this] { speak("tit_01_01_c_002"); });
        addButton("ない声", [this] { speak("tit_nobody"); });
        addButton("ぜんぶ止める", [this] { audio_->stopAll(); });
        getEventDispatcher()->addCustomEventListener(
            Events::kVoiceStop, [this](EventCustom*) { say("声が終わりました。"); }, 1, this);
        return true;
    }

private:
    // Each song has its own slot, so one can fade out while the other plays on. The state is read
    // before it is changed, because the text at the end depends on what was playing when the
    // button was pressed.
    void toggleMusic(AUDIO_BGM_TYPE type, int slot) {
        const bool wasPlaying = audio_->isPlayBgm(slot);
        if (wasPlaying) audio_->setBgmFadeOut(slot, 0);
        else audio_->playBgm(type, false, slot);
        say(AudioResource::getBgmResourcePath(type) + (wasPlaying ? "\n小さくなっていきます。" : "\n流れています。"));
    }
    void playEffect(const std::string& cue) {
        audio_->playSe(cue);
        say(cue + "\n鳴らしました。");
    }
    void speak(const std::string& cue) {
        audio_->playVoice(cue);
        // Asks the manager after the order, so a cue that starts no voice is told as silence.
        say(cue + (audio_->isPlayVoice() ? "\n話しています。" : "\nだれも話していません。"));
    }

    AudioManager* audio_ = AudioManager::getInstance();
};

} // namespace

Scene* Booths::createSound() { return Booth::createScene<SoundBooth>("SoundBooth"); }
