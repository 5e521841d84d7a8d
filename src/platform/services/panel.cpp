#include "platform/services/panel.h"

#include "engine/node/label.h"
#include "engine/node/shapes.h"

#include <cmath>

namespace {
constexpr Color4F kBorder{0.85f, 0.6f, 0.3f};
constexpr float kRadius = 12;
constexpr int kCornerSteps = 6;
} // namespace

Node* Panel::create(Size size, Color4F fill) {
    const Vec2 corners[] = {{size.width - kRadius, size.height - kRadius},
                            {kRadius, size.height - kRadius},
                            {kRadius, kRadius},
                            {size.width - kRadius, kRadius}};
    std::vector<Vec2> outline;
    for (int i = 0; i < 4; ++i) {
        for (int step = 0; step <= kCornerSteps; ++step) {
            const float angle = float(M_PI_2) * (i + float(step) / kCornerSteps);
            outline.push_back(corners[i] + Vec2(std::cos(angle), std::sin(angle)) * kRadius);
        }
    }
    DrawNode* panel = DrawNode::create();
    panel->drawPolygon(outline, fill, 2, kBorder);
    panel->setContentSize(size);
    return panel;
}

Label* Panel::createText(const std::string& text, float size) {
    Label* label = Label::createWithTTF(text, kFont, size);
    label->setColor(kInk);
    return label;
}
