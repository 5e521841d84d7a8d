/*
 * Turns places whose y counts upward into view places: in a window 640 high, y 600 becomes 40.
 */
#include "engine/event/touch.h"

#include "engine/app/director.h"

namespace {
Vec2 fromTop(Vec2 place) { return {place.x, Director::getInstance()->getWinSize().height - place.y}; }
} // namespace

Vec2 Touch::getLocationInView() const { return fromTop(location_); }

Vec2 Touch::getPreviousLocationInView() const { return fromTop(previous_); }
