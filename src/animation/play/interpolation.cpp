/*
 * Blends the pose of one key frame towards the next and puts the result on a node. calcTween()
 * picks the case: at the ends it hands over to calcFrame(), and it calls towards() only in
 * between, with a progress above 0 and below 1. The sum of two colours stands apart and stops at
 * 255 in each channel.
 */
#include "animation/document/motion.h"
#include "animation/play/node.h"

#include <algorithm>
#include <cmath>

namespace FlashMotion {

Color3B calcSumColor3B(Color3B a, Color3B b) {
    auto sum = [](int x, int y) { return uint8_t(std::min(x + y, 255)); };
    return {sum(a.r, b.r), sum(a.g, b.g), sum(a.b, b.b)};
}

FLPose FLPose::towards(const FLPose& next, float progress) const {
    const float t = progress;
    auto number = [t](float from, float to) { return from + (to - from) * t; };
    auto point = [&](FLPoint from, FLPoint to) { return FLPoint{number(from.x, to.x), number(from.y, to.y)}; };
    // Cuts the fraction off: 0 to 255 at 0.5 gives 127.
    auto byte = [&](uint8_t from, uint8_t to) { return uint8_t(number(from, to)); };

    FLPose pose;
    pose.anchor = point(anchor, next.anchor);
    pose.position = point(position, next.position);
    pose.scale = point(scale, next.scale);
    pose.rotation = number(rotation, next.rotation); // 350 to 10 turns back through 180
    pose.color = {number(color.r, next.color.r), number(color.g, next.color.g), number(color.b, next.color.b),
                  number(color.a, next.color.a)};
    pose.addColor = {byte(addColor.r, next.addColor.r), byte(addColor.g, next.addColor.g),
                     byte(addColor.b, next.addColor.b)};
    return pose;
}

void FLFrame::calcFrame(FLNode& node) const { node.place(pose); }

void FLFrame::calcTween(FLNode& node, const FLFrame* next) const {
    const float progress = next ? getProgress(node.getCurrentFrame()) : 0;
    // A NaN fails both comparisons, so without its own test it would be blended into the pose.
    if (progress <= 0 || std::isnan(progress)) return calcFrame(node);
    if (progress >= 1) return next->calcFrame(node);
    node.place(pose.towards(next->pose, progress));
}

} // namespace FlashMotion
