#pragma once

#include "engine/node/sprite.h"

// A gauge cut from one picture, filled from the left or from the right.
class NodePercentBar : public Node {
public:
    static NodePercentBar* create() { return createObject<NodePercentBar>(); }

    // The picture by frame name, else by file name; size and colour are those of the reference.
    void setSpriteFrame(const std::string& name, Sprite* reference, float percentage, bool twoEnded);
    virtual void setPercentage(float percentage);
    float getPercentage() const { return percentage_; } // as last set
    // Two-ended: it shrinks from the picture's middle and keeps both ends.
    void setIsRadiusBar(bool twoEnded);
    void setFixedRight(bool fixedRight);
    void updateSpriteParameter(); // the bar's colour and opacity to its pictures

private:
    Sprite* addSprite(const std::string& name, Sprite* reference);
    // Columns of the picture, counted from its left.
    void showColumns(Sprite* sprite, float from, float width);

    float percentage_ = 0;
    RefPtr<Sprite> left_;
    RefPtr<Sprite> right_;
    Rect frame_;
    bool rotated_ = false;
    bool twoEnded_ = false;
    bool fixedRight_ = false;
};
