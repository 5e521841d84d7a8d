#pragma once

#include "ui/layers/popup_layer.h"

#include <functional>
#include <string>

// Not enough coins: offers the caravan, where they are earned. With a callback of its own, that one
// decides what happens and takes the dialog away.
class CharinShortDialog : public PopupLayer {
public:
    enum CS_BUTTON_TYPE { CANCEL = 0, GO_TO_CARAVAN = 1 };
    using Callback = std::function<void(CS_BUTTON_TYPE)>;

    static CharinShortDialog* create(Callback callback, const std::string& message) {
        return createObject<CharinShortDialog>(std::move(callback), message);
    }
    virtual bool init(Callback callback, const std::string& message);
    using PopupLayer::init;

private:
    void initLabel(NodeHandle motion, const std::string& message);
    void initButton();
    void onGoToCaravanClicked();
    void onCancelClicked();

    Callback callback_;
};
