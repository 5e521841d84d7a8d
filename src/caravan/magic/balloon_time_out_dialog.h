#pragma once

#include "caravan/caravan_ui_layer.h"

// Tells that a balloon's time has run out; closed, it has the scene give the balloon up.
class BalloonTimeOutDialog : public CaravanUILayer {
public:
    static BalloonTimeOutDialog* createWithBalloonId(int balloonId) {
        return createObject<BalloonTimeOutDialog>(balloonId);
    }
    bool init(int balloonId) { return initWithBalloonId(balloonId); }
    using CaravanUILayer::init;
    virtual bool initWithBalloonId(int balloonId);

private:
    void onCloseBtnClicked();

    int balloonId_ = 0;
};
