#pragma once

#include "engine/event/touch.h"

#include <cmath>

// The mouse wheel reaches the screens as two fingers that spread or close, so that it zooms what a pinch zooms.
// A view that can't be zoomed tells them from real fingers, and scrolls.
namespace Wheel {

inline constexpr int kLeftFinger = 101, kRightFinger = 102; // no screen counts that far
inline constexpr float kReach = 50;                         // from the pointer to each finger
inline constexpr float kZoomPerStep = 1.1f;
inline constexpr float kScrollPerStep = 100;

inline bool isFinger(const Touch* touch) { return touch->getId() == kLeftFinger || touch->getId() == kRightFinger; }

// This finger's half of the way that the content moves up.
inline float getScroll(const Touch* touch) {
    const float spread = touch->getId() == kLeftFinger ? -touch->getDelta().x : touch->getDelta().x;
    const float steps = std::log(1 + spread / kReach) / std::log(kZoomPerStep);
    return -steps * kScrollPerStep / 2;
}

} // namespace Wheel
