#pragma once

#include "option/sdk_listener.h"
#include "ui/layers/overlays.h"
#include "ui/layers/page_layer.h"

#include <string>

// Has the publisher issue a code with which another device can take this account over. The code is only shown:
// it is stored nowhere.
class ModelChangeSetLayer : public PageLayer {
public:
    static ModelChangeSetLayer* create() { return createObject<ModelChangeSetLayer>(); }
    bool init() override;

private:
    void onModelChangeClicked();
    void onCloseClicked();
    void connectingLock();
    void connectingUnLock();
    void setModelChangeCode(const char* code, const char* expiryDate);
    void showModeChangeCode(const std::string& code, const std::string& expiryDate);
    void addNote(const char* text, Color3B color, float y);
    void showSuccessDialog();

    HeldSheet sheet_{"image/ui/model_change.plist"};
    HeldPicture ground_{"image/bg/base/bg_main3.png"};
    RefPtr<Label> code_, expiry_; // from the first code on
    RefPtr<LoadingLayer> loadingLayer_;
    SdkListener sdk_;
};
