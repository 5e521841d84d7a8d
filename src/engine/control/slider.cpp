/*
 * Turns touches and set values into a place for the thumb and a cut width for the progress
 * picture. A touch passes through `valueForTouch` into `setValue`, which clamps the value, lays
 * the parts out and only then calls the callback. `layout` uses the sprites unchecked, so `init`
 * must have succeeded before a value or a range is set.
 */
#include "engine/control/slider.h"

#include "engine/event/touch.h"

#include <algorithm>

Slider::Slider() { setAnchorCountsForPosition(true); }

bool Slider::init(Sprite* background, Sprite* progress, Sprite* thumb) {
    if (!background || !progress || !thumb || !Layer::init()) return false;
    background_ = background;
    progress_ = progress;
    thumb_ = thumb;
    // Kept because `layout` cuts the sprite down, after which it no longer tells its full size.
    progressSize_ = progress->getContentSize();

    // Wide enough for the thumb at both ends.
    const Size track = background->getContentSize(), knob = thumb->getContentSize();
    setContentSize(Size(std::max(track.width, knob.width), std::max(track.height, knob.height)));
    const auto [width, height] = getContentSize();
    background->setPosition(width / 2, height / 2);
    progress->setAnchorPoint(Vec2(0, 0.5f));
    // Anchored at its left edge on the left end of the track, so that a change of width moves only
    // the right edge.
    progress->setPosition((width - track.width) / 2, height / 2);
    for (Sprite* part : {background, progress, thumb}) addChild(part);
    setTouchEnabled(true);
    setValue(0);
    return true;
}

void Slider::setValue(float value) {
    value_ = std::clamp(value, minimum_, maximum_);
    layout();
    // The callback may drop the last other reference to the slider or replace `changed_`, so both
    // are held while it runs. It is called even when the value stays the same.
    const RefPtr<Slider> held = this;
    if (const auto changed = changed_) changed(this);
}

void Slider::setRange(float minimum, float maximum) {
    minimum_ = minimum;
    maximum_ = std::max(minimum, maximum);
    setValue(value_);
}

void Slider::layout() {
    // An empty range would divide by zero and counts as 0. The value 3 between 2 and 6 gives a
    // share of 0.25.
    const float share = maximum_ > minimum_ ? (value_ - minimum_) / (maximum_ - minimum_) : 0;
    const Size track = background_->getContentSize();
    const auto [width, height] = getContentSize();
    thumb_->setPosition((width - track.width) / 2 + share * track.width, height / 2);

    const Size shown(share * progressSize_.width, progressSize_.height);
    progress_->setTextureRect(Rect(progress_->getTextureRect().origin, shown), progress_->isTextureRectRotated(),
                              shown);
}

float Slider::valueForTouch(Touch* touch) const {
    const float width = background_->getContentSize().width;
    // Measured in the background's own space, so its place and scale don't matter. With a width of
    // 200 and a range from 0 to 10, a touch at 50 gives 2.5; one beyond an end gives that end.
    const float along = background_->convertToNodeSpace(touch->getLocation()).x;
    return std::clamp(minimum_ + along / width * (maximum_ - minimum_), minimum_, maximum_);
}

bool Slider::onTouchBegan(Touch* touch, Event*) {
    const Rect area(Vec2(), getContentSize());
    if (!enabled_ || !isVisibleInTree() || !area.contains(convertToNodeSpace(touch->getLocation()))) return false;
    setValue(valueForTouch(touch));
    return true;
}

void Slider::onTouchMoved(Touch* touch, Event*) { setValue(valueForTouch(touch)); }

void Slider::onTouchEnded(Touch* touch, Event*) { setValue(valueForTouch(touch)); }
