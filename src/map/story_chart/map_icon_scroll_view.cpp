/*
 * Limits and slows the movement of the content: setInset fixes the outer bounds for the present
 * zoom, and deaccelerateScrolling moves the content each frame until it is slow enough to rest.
 */
#include "map/story_chart/map_icon_scroll_view.h"

#include "engine/event/touch.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kBounceRoom = 100;
constexpr float kFriction = 0.8f; // of the speed, each frame
constexpr float kSlowest = 1;     // points per frame
}

void MapIconScrollView::setInset() {
    const Vec2 room = Vec2(kBounceRoom, kBounceRoom) / getZoomScale();
    maxInset_ = maxContainerOffset() + room;
    minInset_ = minContainerOffset() - room;
}

void MapIconScrollView::onTouchEnded(Touch* touch, Event* event) {
    // Looked up before the base class handles the touch, since that may change touches_.
    const bool endsPinch = touches_.size() == 2 && !dragging_ && std::ranges::count(touches_, RefPtr(touch)) > 0;
    if (endsPinch) startGliding();
    ScrollView::onTouchEnded(touch, event);
}

void MapIconScrollView::deaccelerateScrolling(float) {
    if (dragging_) return unschedule(kGliding);
    const Vec2 least = bounceable_ ? minInset_ : minContainerOffset();
    const Vec2 most = bounceable_ ? maxInset_ : maxContainerOffset();
    const Vec2 wanted = getContentOffset() + velocity_;
    setContentOffset(Vec2(std::clamp(wanted.x, least.x, most.x), std::clamp(wanted.y, least.y, most.y)));

    // A speed of 10 is 8 after one frame and falls below kSlowest after eleven. A direction that
    // has reached its limit stops at once, while the other glides on.
    velocity_ = velocity_ * kFriction;
    if (wanted.x <= least.x || wanted.x >= most.x) velocity_.x = 0;
    if (wanted.y <= least.y || wanted.y >= most.y) velocity_.y = 0;
    if (std::abs(velocity_.x) > kSlowest || std::abs(velocity_.y) > kSlowest) return;
    unschedule(kGliding);
    relocateContainer(true);
}
