/*
 * Draws a sprite as up to three upright strips, with the change of light in the middle one. `draw`
 * chooses the cuts, `drawBetween` turns a strip into a quad, and `lightAt` finds the colour at
 * each edge from its distance to the middle.
 */
#include "adv/stage/lit_sprite.h"

#include "engine/app/director.h"
#include "engine/draw/renderer.h"

#include <algorithm>

namespace {

constexpr float kReach = 180; // from a figure's middle to where the colour is the side's own

// The added 0.5 rounds to the nearest: from 10 to 0 at 0.25 gives 7.5 + 0.5, so 8.
uint8_t between(uint8_t from, uint8_t to, float part) { return static_cast<uint8_t>(from + (to - from) * part + 0.5f); }

} // namespace

bool LitSprite::init(SpriteFrame* frame, Color3B left, Color3B right) {
    left_ = left;
    right_ = right;
    return initWithSpriteFrame(frame);
}

void LitSprite::draw() {
    const float width = getContentSize().width, middle = width / 2;
    // A width of 500 is cut at 70 and 430. A width of 300 gives one strip from 0 to 300, as
    // `drawBetween` leaves out the empty outer ones.
    const float left = std::max(0.f, middle - kReach), right = std::min(width, middle + kReach);
    drawBetween(0, left);
    drawBetween(left, right);
    drawBetween(right, width);
}

// The corners carry the colours, so the light changes evenly from one side to the other.
void LitSprite::drawBetween(float left, float right) {
    if (left >= right) return;
    const SpriteFrame* frame = getSpriteFrame();
    const float height = getContentSize().height, middle = getContentSize().width / 2;
    const auto [u, v] = TextureCorners(getTexture()->getContentSize(), frame->getRect(), frame->isRotated(),
                                       Rect(left, 0, right - left, height));
    const Color4B leftLight = premultiply(lightAt(left - middle), getDisplayedOpacity());
    const Color4B rightLight = premultiply(lightAt(right - middle), getDisplayedOpacity());
    const Vertex corners[4] = {{left, 0, u[0], v[0], leftLight},
                               {right, 0, u[1], v[1], rightLight},
                               {left, height, u[2], v[2], leftLight},
                               {right, height, u[3], v[3], rightLight}};
    Director::getInstance()->getRenderer()->drawQuad(corners, getTexture(), getBlendFunc(), getProgramState());
}

Color3B LitSprite::lightAt(float fromMiddle) const {
    // -180 gives 0, the middle 0.5 and 90 gives 0.75; from 180 on it stays 1.
    const float part = std::clamp(0.5f + fromMiddle / (2 * kReach), 0.f, 1.f);
    return {between(left_.r, right_.r, part), between(left_.g, right_.g, part), between(left_.b, right_.b, part)};
}
