#pragma once

#include "engine/node/layer.h"

// A still inside a story.
class ADVStillLayer : public Layer {
public:
    static ADVStillLayer* create() { return createObject<ADVStillLayer>(); }
    bool init() override;
    void setStillId(int stillId); // an unknown one shows nothing
    void onNextStep();            // its next variant
};

// Keeps the place of an avatar of the player.
class ADVPlayer : public Layer {
public:
    static ADVPlayer* create() { return createObject<ADVPlayer>(); }
    void preparationAvatar() {}
    void setExpression(int) {}
};
