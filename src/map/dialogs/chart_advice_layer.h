#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

// A hint towards the LOVE ending: failed missions can still be cleared with gems.
class ChartAdviceLayer : public BaseLayer {
public:
    static ChartAdviceLayer* create() { return createObject<ChartAdviceLayer>(); }
    bool init() override;
    void setCloseCallback(std::function<void()> callback) { onClose_ = std::move(callback); }

private:
    void onCloseBtnClicked();

    HeldSheet sheet_{"image/ui/chapter.plist"};
    std::function<void()> onClose_;
};
