/*
 * Moves a figure in a straight line, with speeds counted per frame. headFor() splits the speed
 * over both axes and stores the target, step() adds the speed to the position, and hasArrive()
 * stops each axis that has got there. step() does not look at the target, so hasArrive() has to be
 * asked between steps.
 */
#include "caravan/walking_figure.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kFramesPerSecond = 30;

bool hasReached(float position, float target, float speed) {
    // Speed 0 counts as arrived at any position, so an axis that hasArrive() has stopped stays
    // arrived while the other goes on.
    if (speed >= 0 && position >= target) return true;
    if (speed <= 0 && position <= target) return true;
    return std::abs(speed) < 0.1f && std::abs(position - target) <= 1;
}

float secondsFor(float distance, float speed) { return speed == 0 ? 0 : distance / speed / kFramesPerSecond; }

} // namespace

bool WalkingFigure::init() {
    if (!Sprite::init()) return false;
    setContentSize(Size(kWidth, kHeight));
    return true;
}

bool WalkingFigure::hasArrive() {
    const bool inX = hasReached(getPositionX(), PosX_, SpeedX_), inY = hasReached(getPositionY(), PosY_, SpeedY_);
    if (inX) SpeedX_ = 0;
    if (inY) SpeedY_ = 0;
    return inX && inY;
}

void WalkingFigure::setTarget(Vec2 target) {
    PosX_ = target.x;
    PosY_ = target.y;
}

void WalkingFigure::standAt(Vec2 point) {
    setPosition(point);
    setTarget(point);
    SpeedX_ = SpeedY_ = 0;
}

void WalkingFigure::step() { setPosition(getPosition() + Vec2(SpeedX_, SpeedY_)); }

bool WalkingFigure::isFacingAwayFrom(Vec2 target) const {
    // Direction_ true means facing larger x; a target straight above or below needs no turn.
    return Direction_ ? target.x < getPositionX() : target.x > getPositionX();
}

float WalkingFigure::headFor(Vec2 target, float speed) {
    const Vec2 way = target - getPosition();
    const float length = std::hypot(way.x, way.y);
    // Speed 5 over a way of (30, 40) gives 3 and 4. Without a way both are 0, which avoids
    // dividing by zero.
    SpeedX_ = length == 0 ? 0 : speed * way.x / length;
    SpeedY_ = length == 0 ? 0 : speed * way.y / length;
    const float seconds = std::max(secondsFor(target.x - PosX_, SpeedX_), secondsFor(target.y - PosY_, SpeedY_));
    setTarget(target);
    return seconds;
}

void WalkingFigure::mirror(Node* node) { node->setRotation3D({0, node->getRotation3D().y < 180 ? 180.f : 0.f, 0}); }
