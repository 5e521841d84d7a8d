/*
 * Two short effects laid over the chapter banner, of which only the first reports when it has
 * finished.
 */
#pragma once

#include "ui/layers/base_layer.h"

// "Chapter clear!"
class ChapterClearLayer : public BaseLayer {
public:
    static ChapterClearLayer* create() { return createObject<ChapterClearLayer>(); }
    bool init() override;
    // Set it right after `create`; it is read when the animation ends.
    void setEndCallback(std::function<void()> callback) { onEnd_ = std::move(callback); }

private:
    std::function<void()> onEnd_;
};

// The sparkle on the conquest gauge.
class ChapterInfoKiranLayer : public BaseLayer {
public:
    static ChapterInfoKiranLayer* create() { return createObject<ChapterInfoKiranLayer>(); }
    bool init() override;
};
