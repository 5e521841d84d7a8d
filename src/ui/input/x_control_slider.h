/*
 * Hooks two optional callbacks into a slider's virtual methods. The base class does its work first
 * in each case, so the slider is up to date when a callback runs.
 */
#pragma once

#include "engine/control/slider.h"

#include <functional>

// A slider that reports every value it is given, and the last one when the finger is lifted.
class XControlSlider : public Slider {
public:
    using Callback = std::function<void(float)>;

    static XControlSlider* create(Sprite* background, Sprite* progress, Sprite* thumb, Callback changed,
                                  Callback ended) {
        return createObject<XControlSlider>(background, progress, thumb, std::move(changed), std::move(ended));
    }
    virtual bool init(Sprite* background, Sprite* progress, Sprite* thumb, Callback changed, Callback ended) {
        if (!Slider::init(background, progress, thumb)) return false;
        // Stored only after the base init, so a setValue() during it would find no callback and
        // report nothing.
        changed_ = std::move(changed);
        ended_ = std::move(ended);
        return true;
    }
    using Slider::init;

    void setValue(float value) override {
        Slider::setValue(value);
        // Values set from code are reported too, so a callback that calls setValue() comes back
        // here.
        if (changed_) changed_(value);
    }
    void onTouchEnded(Touch* touch, Event* event) override {
        Slider::onTouchEnded(touch, event);
        if (ended_) ended_(getValue());
    }

private:
    Callback changed_;
    Callback ended_;
};
