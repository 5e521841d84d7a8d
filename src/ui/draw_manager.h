#pragma once

#include "engine/base/types.h"

#include <string>

class Label;
class Sprite;

// Labels and plain rectangles for all screens. Texts with tags carry colours in them:
// "ホーム画面の<color=F73170>はじめから</color>を選択".
class DrawManager {
public:
    static DrawManager* getInstance();

    Label* createLabel(const std::string& text, float fontSize, Color3B color, TextHAlignment alignment,
                       const std::string& fontFile) const;
    Label* createLabelWithTag(const std::string& text, float fontSize, Color3B color, TextHAlignment alignment,
                              const std::string& fontFile) const;
    Label* createBMLabel(const std::string& text, const std::string& fontFile) const;
    // With a text in its middle, unless that is null.
    Sprite* createSprite(float width, float height, Color3B color, int opacity, float rotation, const char* text) const;
    float getSpriteScale(Size size, Size box) const; // never enlarges
    // One line only; it ends with the suffix when it has to be cut.
    void abridgeLabelInWidth(Label* label, float width, const std::string& suffix) const;
};
