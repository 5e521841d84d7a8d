/*
 * Declares the settings page and what it holds between opening and saving. The init methods build
 * one section each, the click handlers change the sound or the page's own members, and saving or
 * cancelling decides what becomes of those changes.
 */
#pragma once

#include "option/name_fields.h"
#include "option/settings/text_speed.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/page_layer.h"

// Volumes, text speed and names. Volumes are heard at once; nothing is kept before the save button.
class GameSettingLayer : public PageLayer {
public:
    static GameSettingLayer* create() { return createObject<GameSettingLayer>(); }
    bool init() override;

private:
    struct Volumes {
        float bgm = 1, se = 1, voice = 1;
    };

    void initSoundSetting();
    void addSlider(const char* title, float y, float volume, std::function<void(float)> changed,
                   std::function<void(float)> released);
    void initMessageSpeed();
    void onMSpeedBDClicked() { chooseMessageSpeed(MESSAGE_SPEED_SLOW); }
    void onMSpeedSTClicked() { chooseMessageSpeed(MESSAGE_SPEED_NORMAL); }
    void onMSpeedFAClicked() { chooseMessageSpeed(MESSAGE_SPEED_FAST); }
    void chooseMessageSpeed(MESSAGE_SPEED_TYPE speed);
    void setMessageSpeed(MESSAGE_SPEED_TYPE speed);
    void initNameSetting();
    void onUserInputClicked() { names_.openKeyboard(NameFields::kUser); }
    void onNameInputClicked() { names_.openKeyboard(NameFields::kHero); }
    void initMenuButton();

    void rememberVolumes();
    void onSaveButtonClicked();
    void saveNames();
    void cancelSaveSetting(const std::string& message);
    void onCloseButtonClicked();
    void cancelSetting();

    HeldSheet sheet_{"image/ui/setting.plist"};
    HeldPicture ground_{"image/bg/base/bg_main3.png"};
    // The volumes when the page opened or at the last save, whichever is later.
    Volumes savedVolumes_;
    // The speed whose tab is on, not necessarily the stored one.
    MESSAGE_SPEED_TYPE speed_ = MESSAGE_SPEED_NORMAL;
    // Is given the page itself, and holds the typed names until they are compared with the stored
    // ones and sent.
    NameFields names_{this};
};
