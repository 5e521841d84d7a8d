#pragma once

#include "option/name_fields.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/dialog.h"
#include "ui/layers/popup_layer.h"

#include <functional>
#include <string>

// The first two questions of the game: what the player is called, and what the heroine is.
class NameSetTopLayer : public PopupLayer {
public:
    static NameSetTopLayer* create(std::function<void()> finished) {
        return createObject<NameSetTopLayer>(std::move(finished));
    }
    virtual bool init(std::function<void()> finished);
    using PopupLayer::init;

private:
    void showName(NameFields::Field field, const std::string& hint, float hintTop);

    void onUserInputClicked() { names_.openKeyboard(NameFields::kUser); }
    void onNameInputClicked() { names_.openKeyboard(NameFields::kHero); }
    void onOKClicked() { saveNameSetConf(); }
    void saveNameSetConf();
    void saveNameSet();
    void finish();

    HeldSheet sheet_{"image/ui/name_set.plist"};
    std::function<void()> finished_;
    NameFields names_{this};
};

// Both names once more, before they are sent.
class NameResultDialog : public Dialog {
public:
    static NameResultDialog* create(const std::string& userName, const std::string& heroName) {
        return createObject<NameResultDialog>(userName, heroName);
    }
    bool init(const std::string& userName, const std::string& heroName);
    using Dialog::init;
};
