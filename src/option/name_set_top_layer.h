#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/dialog.h"
#include "ui/enviroment_utils.h"
#include "ui/input/x_keyboard_layer.h"
#include "ui/popup_layer.h"

#include <functional>
#include <string>

// The first two questions of the game: what the player is called, and what the heroine is.
class NameSetTopLayer : public PopupLayer, public XKeyboardDelegate {
public:
    static NameSetTopLayer* create(std::function<void()> finished) {
        return createObject<NameSetTopLayer>(std::move(finished));
    }
    virtual bool init(std::function<void()> finished);
    using PopupLayer::init;

    using XKeyboardDelegate::editBoxReturn;
    void editBoxReturn(XEditBox* box, XKeyboardLayer* keyboard) override;

private:
    struct Name {
        int tag;       // of its keyboard
        int maxLength; // in characters
        std::string text;
        RefPtr<Label> label;
    };
    void showName(Name& name, Vec2 position, const std::string& hint, Vec2 hintPosition);
    void openKeyboard(const Name& name);
    // Tells the player what is wrong; true when nothing is.
    bool check(const Name& name, bool withSound);

    void onUserInputClicked() { openKeyboard(user_); }
    void onNameInputClicked() { openKeyboard(hero_); }
    void onOKClicked() { saveNameSetConf(); }
    void saveNameSetConf();
    void saveNameSet();

    HeldSheet sheet_{"image/ui/name_set.plist"};
    std::function<void()> finished_;
    Name user_{1, 10, "", nullptr};
    Name hero_{2, 6, "", nullptr};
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
