/*
 * Plays named animations cut from one texture. Records are added and filled with frames first,
 * then `createAnimation` builds their actions, and only after that can `play` start one. The
 * running copy is remembered, so that a new animation replaces it.
 */
#include "adv/stage/simple_animator.h"

#include "engine/action/actions.h"
#include "resource/cpk_manager.h"

bool SimpleAnimator::init(const std::string& image, Size frameSize) {
    frameSize_ = frameSize;
    Texture* texture = CpkManager::getInstance()->loadTexture(image);
    return texture && initWithTexture(texture, Rect(Vec2(), frameSize));
}

SimpleAnimator::AnimationInfo* SimpleAnimator::addAnimation(const std::string& name, int defaultDelay, int loops) {
    const auto info = std::make_shared<AnimationInfo>(AnimationInfo{name, defaultDelay, loops, {}, nullptr});
    addAnimationWithStruct(name, info);
    // The map owns the record: the pointer ends with `clear` or with another animation of that
    // name.
    return info.get();
}

void SimpleAnimator::addAnimationWithStruct(const std::string& name, std::shared_ptr<AnimationInfo> info) {
    animations_[name] = std::move(info);
}

void SimpleAnimator::createAnimation() {
    // Frames added to a record later have no effect until this runs again.
    for (const auto& [name, info] : animations_) info->animation = build(*info);
}

ActionInterval* SimpleAnimator::build(const AnimationInfo& info) const {
    std::vector<FiniteTimeAction*> steps;
    for (const AnimationInfo::Frame& frame : info.frames) {
        // With cells of 32 by 48, row 1 and column 2 start at (64, 48).
        const Rect cell(Vec2(frameSize_.width * frame.column, frameSize_.height * frame.row), frameSize_);
        const int milliseconds = frame.delay != 0 ? frame.delay : info.defaultDelay;
        // One `Animate` for each frame lets every frame have its own delay.
        steps.push_back(Animate::create({SpriteFrame::create(getTexture(), cell)}, milliseconds / 1000.f));
    }
    Sequence* round = Sequence::create(steps);
    if (info.loops == 0) return RepeatForever::create(round);
    return Repeat::create(round, info.loops);
}

void SimpleAnimator::play(const std::string& name) {
    const auto found = animations_.find(name);
    // An unknown or unbuilt name leaves the running animation alone.
    if (found == animations_.end() || !found->second->animation) return;
    stop();
    running_ = found->second->animation->clone(); // the record may be shared with other sprites
    runAction(running_);
}

void SimpleAnimator::stop() { stopAction(std::exchange(running_, nullptr)); }

void SimpleAnimator::clear() {
    animations_.clear();
    stop();
}
