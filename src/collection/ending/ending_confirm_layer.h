#pragma once

#include "ui/layers/base_layer.h"

// The ending's title. Once it stands, one tap sends "ending_play_story".
class EndingConfirmLayer : public BaseLayer {
public:
    // Null for an unknown type.
    static EndingConfirmLayer* create(int endingType) { return createObject<EndingConfirmLayer>(endingType); }
    bool init(int endingType);
    using BaseLayer::init;

    void acceptTap() { ready_ = true; }
    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void askForTap();
    void onPlayEndingBtnClicked();

    bool ready_ = false;
};
