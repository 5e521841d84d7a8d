#pragma once

#include "engine/control/edit_box.h"
#include "option/sdk_listener.h"
#include "ui/layers/popup_layer.h"

#include <string>

// What the two popups of a move share.
class ModelChangePopUp : public PopupLayer {
protected:
    bool initWithLayout(const std::string& layout);
    void appearPopUp() { fadeIn(nullptr); }
    void disappearPopUp(std::function<void()> gone) { fadeOut(std::move(gone)); }
    void closePopUp();
    void onCancelBtnClicked() { closePopUp(); }

private:
    HeldSheet sheet_{"image/ui/model_change.plist"};
    HeldPicture ground_{"image/bg/base/bg_main3.png"};
};

// Over the title: asks for the code that the old device has issued, and the server whose it is.
class ModelChangeExePopUp : public ModelChangePopUp {
public:
    static ModelChangeExePopUp* create() { return createObject<ModelChangeExePopUp>(); }
    bool init() override;

private:
    void addCodeField();
    void onCheckBtnClicked();
    void askWhoseItIs(const std::string& code);

    RefPtr<EditBox> codeField_;
};

// Names the account of that code, and takes it over. The player that this device had is given up.
class ModelChangeCheckPopUp : public ModelChangePopUp {
public:
    static ModelChangeCheckPopUp* create(const std::string& heroName, const std::string& userName,
                                         const std::string& code) {
        return createObject<ModelChangeCheckPopUp>(heroName, userName, code);
    }
    bool init(const std::string& heroName, const std::string& userName, const std::string& code);
    using PopupLayer::init;

private:
    void addName(const char* title, const std::string& name, float y);
    void onExeBtnClicked();
    void onMoveCompleted();

    std::string code_;
    SdkListener sdk_;
};
