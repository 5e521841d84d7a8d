#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/popup_layer.h"

#include <functional>

enum TITLE_DIALOG_TYPE { TITLE_DIALOG_TERMS = 0 };

// The title's own dialogs, drawn from its sheet.
class TitleDialogBase : public PopupLayer {
public:
    virtual bool init(TITLE_DIALOG_TYPE type);
    using PopupLayer::init;

private:
    HeldSheet sheet_{"image/ui/title.plist"};
};

// The terms of use: agreed to once, before the first login goes on.
class TitleDialog1 : public TitleDialogBase {
public:
    using Answer = std::function<void(bool agreed)>;

    static TitleDialog1* create(Answer answer) { return createObject<TitleDialog1>(std::move(answer)); }
    virtual bool init(Answer answer);
    using TitleDialogBase::init;

private:
    void onShowTermsClicked();
    void onConTermsClicked();
    void onCloseClicked();

    Answer answer_;
};
