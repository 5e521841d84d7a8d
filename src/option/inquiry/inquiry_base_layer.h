#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/page_layer.h"

// Writing to the publisher's support desk takes three pages, each of which takes the place of the one before:
// the consent, the form, and the answers once more.
class InquiryBaseLayer : public PageLayer {
public:
    enum LAYER_TYPE { CONSENT = 1, FORM = 2, CONFIRMATION = 3 };

    // On the running scene. What opens over a page has it too, and is above because it comes later.
    static constexpr int kTopZ = 1000;

    bool init(LAYER_TYPE type);
    using BaseLayer::init;

    static bool checkRequiredInput(); // true: all is there
    static void deleteInputData();

    // Tell the player what is wrong.
    static void popRequiredDialog();
    static void showPreinqidErrorDialog();
    static void showMailAddressErrorDialog();

    // "（必須）" behind a title, which is placed by its upper left corner.
    static void addRequiredMark(Label* title);

protected:
    void giveWayTo(Node* nextPage, int zOrder);

private:
    HeldSheet sheet_{"image/ui/inquiry.plist"}, baseSheet_{"image/ui/base.plist"};
    HeldPicture ground_{"image/bg/base/bg_main3.png"};
};

inline constexpr Color3B kAnswerColor{19, 29, 84};
