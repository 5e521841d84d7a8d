#pragma once

#include "ui/base_layer.h"

#include <functional>
#include <string>

// Not enough coins: offers the caravan, where they are earned. With a callback of its own, that one
// decides what happens and takes the dialog away.
class CharinShortDialog : public BaseLayer {
public:
    enum CS_BUTTON_TYPE { CANCEL = 0, GO_TO_CARAVAN = 1 };
    using Callback = std::function<void(CS_BUTTON_TYPE)>;

    static CharinShortDialog* create(Callback callback, const std::string& message) {
        return createObject<CharinShortDialog>(std::move(callback), message);
    }
    virtual bool init(Callback callback, const std::string& message);
    using BaseLayer::init;

private:
    void fadeIn(std::function<void()> done);
    void fadeOut(std::function<void()> done);
    void showOnly(const char* motion);
    void initLabel(NodeHandle motion);
    void initButton();
    void onGoToCaravanClicked(Ref* sender);
    void onCancelClicked(Ref* sender);

    Callback callback_;
    std::string message_;
};
