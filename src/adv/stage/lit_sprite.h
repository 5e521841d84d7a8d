#pragma once

#include "engine/node/sprite.h"

// A picture of someone on whom the light falls from one side: its colour changes from left to right. Pictures of one
// figure, whatever their sizes, take the same colours when their middles lie above one another.
class LitSprite : public Sprite {
public:
    static LitSprite* create(SpriteFrame* frame, Color3B left, Color3B right) {
        return createObject<LitSprite>(frame, left, right);
    }
    bool init(SpriteFrame* frame, Color3B left, Color3B right);
    using Sprite::init;

    void draw() override;

private:
    void drawBetween(float left, float right);
    Color3B lightAt(float fromMiddle) const;

    Color3B left_, right_;
};
