/*
 * Draws dialog panels, buttons and their text from code alone. Outlines come from one helper that
 * turns a box into a rounded polygon, and the callers stack such polygons from back to front in a
 * single node.
 */
#include "platform/services/panel.h"

#include "engine/node/label.h"
#include "engine/node/shapes.h"

#include <cmath>

namespace {

constexpr Color4F kBorder{0.91f, 0.69f, 0.36f}, kNone{0, 0, 0, 0};

// Goes counterclockwise from the upper right corner, with 11 points for each quarter circle and 44
// in all. The straight sides appear where one corner's last point joins the next one's first. The
// radius may be at most half the shorter side, or the corners cross.
std::vector<Vec2> rounded(Rect box, float radius) {
    constexpr int kCornerSteps = 10;
    const float left = box.origin.x + radius, right = box.origin.x + box.size.width - radius;
    const float bottom = box.origin.y + radius, top = box.origin.y + box.size.height - radius;
    const Vec2 corners[] = {{right, top}, {left, top}, {left, bottom}, {right, bottom}};
    std::vector<Vec2> outline;
    for (int i = 0; i < 4; ++i) {
        for (int step = 0; step <= kCornerSteps; ++step) {
            const float angle = float(M_PI_2) * (i + float(step) / kCornerSteps);
            outline.push_back(corners[i] + Vec2(std::cos(angle), std::sin(angle)) * radius);
        }
    }
    return outline;
}

} // namespace

Node* Panel::create(Size size, Color4F fill) {
    constexpr float kRadius = 16, kBorderWidth = 3;
    DrawNode* panel = DrawNode::create();
    panel->drawPolygon(rounded(Rect(0, 0, size.width, size.height), kRadius), fill, kBorderWidth, kBorder);
    panel->setContentSize(size);
    return panel;
}

Node* Panel::createButton(Size size, const Gloss& gloss, bool pressed) {
    constexpr float kDepth = 5, kRim = 3;
    constexpr Color4F kShine{1, 1, 1, 0.85f};
    // The face is shorter than the button by kDepth: a height of 65 gives a face of 60 with radius
    // 30, so its ends are half circles.
    const float width = size.width, height = size.height - kDepth, radius = height / 2;
    // The edge stays at 0 and shows below the body, 5 high at rest and 2.5 when pressed.
    const float bottom = pressed ? kDepth / 2 : kDepth;
    const float shineHeight = height * 0.4f;

    DrawNode* button = DrawNode::create();
    button->drawPolygon(rounded(Rect(0, 0, width, height), radius), gloss.edge, 0, kNone);
    button->drawPolygon(rounded(Rect(0, bottom, width, height), radius), gloss.body, 0, kNone);
    button->drawPolygon(rounded(Rect(radius / 2, bottom + height - shineHeight - kRim * 2, width - radius, shineHeight),
                                shineHeight / 2),
                        pressed ? gloss.body : gloss.light, 0, kNone);
    button->drawPolygon(rounded(Rect(kRim, bottom + kRim, width - 2 * kRim, height - 2 * kRim), radius - kRim), kNone,
                        2, kShine);
    button->setContentSize(size);
    return button;
}

Label* Panel::createText(const std::string& text, float size) {
    Label* label = Label::createWithTTF(text, kFont, size);
    label->setColor(kInk);
    return label;
}
