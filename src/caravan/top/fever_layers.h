#pragma once

#include "caravan/caravan_ui_layer.h"
#include "resource/sprite_frame_cache_manager.h"

inline constexpr const char* kFeverSheet = "image/effect/caravan_fever/caravan_fever.plist";

// The banner that opens a fever.
class CaravanFeverLayer : public CaravanUILayer {
public:
    static CaravanFeverLayer* create() { return createObject<CaravanFeverLayer>(); }
    bool init() override { return initEffect(CARAVAN_UI_FEVER); }

private:
    HeldSheet sheet_{kFeverSheet};
};

// What shows while it lasts. The mascot cheers here, unless the magic layer shows him.
class CaravanFeverNowLayer : public CaravanUILayer {
public:
    static CaravanFeverNowLayer* create() { return createObject<CaravanFeverNowLayer>(); }
    bool init() override;
    void setMascotAway(bool away);
    void update(float dt) override;

private:
    HeldSheet sheet_{kFeverSheet};
    ActorPtr mascot_;
    bool mascotAway_ = false;
};
