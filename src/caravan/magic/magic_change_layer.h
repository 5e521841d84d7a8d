#pragma once

#include "caravan/magic/balloon_detail_dialog.h"

// While the player chooses a magic from the list: asks about the one that was tapped.
class MagicChangeLayer : public Layer {
public:
    // Not another balloon: the one that began the change, which can only be looked at. Null for an unknown one.
    static MagicChangeLayer* create(bool otherBalloon, int balloonId) {
        return createObject<MagicChangeLayer>(otherBalloon, balloonId);
    }
    bool init(bool otherBalloon, int balloonId);
    using Layer::init;

    void changeMagic();

private:
    int balloonId_ = 0;
};

class MagicChangeDialog : public BalloonDetailDialog {
public:
    static MagicChangeDialog* create(bool otherBalloon, int balloonId) {
        return createObject<MagicChangeDialog>(otherBalloon, balloonId);
    }
    virtual bool init(bool otherBalloon, int balloonId);
    using BalloonDetailDialog::init;

private:
    void createMenuItems() override;
    void setButtonVisible(NodeHandle panel) override;
    void setButtonEnabled() override {}
    using BalloonDetailDialog::setButtonEnabled;
    void setDetailText(NodeHandle panel) override;
    void lockEnded() override {} // it may still make room
    void onCloseBtnClicked() override;
    void onReplaceBtnClicked() override;
    void onCancelBtnClicked() override;

    bool otherBalloon_ = false;
};
