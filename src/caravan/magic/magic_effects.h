#pragma once

#include "caravan/caravan_ui_layer.h"

#include <functional>

// Each of these plays once and removes itself.

// The exclamation before the dialog of a balloon that has just arrived.
class BalloonAppearEffectLayer : public CaravanUILayer {
public:
    static BalloonAppearEffectLayer* create() { return createObject<BalloonAppearEffectLayer>(); }
    bool init() override;
    void showExclamation();
};

// Sparkles at the place where a new magic's icon is about to show.
class MagicAppearEffectLayer : public CaravanUILayer {
public:
    static MagicAppearEffectLayer* create() { return createObject<MagicAppearEffectLayer>(); }
    bool init() override;
    virtual void setEndCallback(std::function<void()> callback) { endCallback_ = std::move(callback); }

private:
    void glow();

    std::function<void()> endCallback_;
};

// A burst of light, out of which the caravan scene shows a magic's reward.
class CastMagicLayer : public CaravanUILayer {
public:
    static CastMagicLayer* create() { return createObject<CastMagicLayer>(); }
    bool init() override;
};
