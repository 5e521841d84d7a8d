#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/page_layer.h"

// The player's gems and charin, paid and free ones apart, and the user id to copy.
class UserDataLayer : public PageLayer {
public:
    static UserDataLayer* create() { return createObject<UserDataLayer>(); }
    bool init() override;

    void updateDia(); // all four amounts; the options call it whenever the header is refreshed

private:
    void onCopyClicked();
    void onCloseClicked();

    HeldSheet sheet_{"image/ui/user_data.plist"};
    HeldPicture ground_{"image/bg/base/bg_main3.png"};
    RefPtr<Label> paidGems_, freeGems_, paidCharin_, freeCharin_;
};
