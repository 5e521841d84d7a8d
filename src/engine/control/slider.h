/*
 * A touch layer that keeps a number within a range and holds the three sprites that show it. Both
 * range setters end in `setValue`, so a change of range also reaches an override and the callback.
 */
#pragma once

#include "engine/node/layer.h"
#include "engine/node/sprite.h"

#include <functional>

// Background, progress and thumb. Every step of a drag calls the virtual `setValue`.
class Slider : public Layer {
public:
    static Slider* create(Sprite* background, Sprite* progress, Sprite* thumb) {
        return createObject<Slider>(background, progress, thumb);
    }
    // Returns false when a sprite is null. It ends with `setValue(0)`, so an override of that runs
    // before `init` has returned.
    virtual bool init(Sprite* background, Sprite* progress, Sprite* thumb);
    using Layer::init;
    Slider();

    virtual void setValue(float value);
    float getValue() const { return value_; }
    // From 0 to 1 until told otherwise. The value moves into the new range.
    void setMinimumValue(float value) { setRange(value, maximum_); }
    // A maximum below the minimum is raised to it. For -20 to -10, set the minimum first: the
    // other way round, -10 becomes 0 and the range ends as -20 to 0.
    void setMaximumValue(float value) { setRange(minimum_, value); }
    float getMinimumValue() const { return minimum_; }
    float getMaximumValue() const { return maximum_; }
    // Asked only when a touch begins; `setValue` works from code either way.
    void setEnabled(bool enabled) { enabled_ = enabled; }
    bool isEnabled() const { return enabled_; }
    void setValueChangedCallback(std::function<void(Ref*)> callback) { changed_ = std::move(callback); }

    Sprite* getThumb() const { return thumb_; }
    Sprite* getProgress() const { return progress_; }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    bool onWheel(Vec2, float) override { return false; }

protected:
    float valueForTouch(Touch* touch) const;
    void layout();

private:
    void setRange(float minimum, float maximum);

    RefPtr<Sprite> background_;
    RefPtr<Sprite> progress_;
    RefPtr<Sprite> thumb_;
    Size progressSize_; // when full
    std::function<void(Ref*)> changed_;
    // After each `setValue`, `minimum_ <= value_ <= maximum_`.
    float value_ = 0, minimum_ = 0, maximum_ = 1;
    bool enabled_ = true;
};
