#include "adv/stage/lit_sprite.h"

#include <algorithm>

namespace {

constexpr float kReach = 180; // from a figure's middle to where the colour is the side's own
constexpr int kStrips = 24;   // too many for the eye to tell one from the next

uint8_t between(uint8_t from, uint8_t to, float part) { return static_cast<uint8_t>(from + (to - from) * part + 0.5f); }

} // namespace

bool LitSprite::init(SpriteFrame* frame, Color3B left, Color3B right) {
    left_ = left;
    right_ = right;
    return initWithSpriteFrame(frame);
}

void LitSprite::draw() {
    const float width = getContentSize().width;
    for (int strip = 0; strip < kStrips; ++strip) {
        const float from = float(strip) / kStrips, to = float(strip + 1) / kStrips;
        drawPart({from, 0}, {to, 1}, lightAt(((from + to) / 2 - 0.5f) * width), getDisplayedOpacity());
    }
}

Color3B LitSprite::lightAt(float fromMiddle) const {
    const float part = std::clamp(0.5f + fromMiddle / (2 * kReach), 0.f, 1.f);
    return {between(left_.r, right_.r, part), between(left_.g, right_.g, part), between(left_.b, right_.b, part)};
}
