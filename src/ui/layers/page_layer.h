#pragma once

#include "ui/layers/base_layer.h"

#include <string>

class Label;

// A layout over a shade that keeps every touch from what lies behind. The page's own labels, lists and
// pictures hang in the content node, in the screen's coordinates.
class PageLayer : public BaseLayer {
public:
    bool init(const std::string& layout, int shadePercent = 70);
    using BaseLayer::init;

protected:
    Label* addLabel(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position,
                    float lineHeight = 0);

    RefPtr<Node> content_;
};
