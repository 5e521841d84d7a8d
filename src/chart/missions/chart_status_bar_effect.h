#pragma once

#include "engine/node/sprite.h"
#include "ui/layers/base_layer.h"

// Where the two figures of a full status bar meet: a burst of light, then a heart that stays.
class ChartStatusBarEffect : public Sprite {
public:
    static ChartStatusBarEffect* create() { return createObject<ChartStatusBarEffect>(); }
    bool init() override;
    void playWaitEffect();

private:
    ActorPtr play(const char* document);

    RefPtr<Node> holder_;
    ActorPtr burst_, heart_;
};
