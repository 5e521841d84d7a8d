#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

// Announces over the whole screen that a lock falls or opens. It ends by itself or by a tap.
class ScenarioEffectLayer : public BaseLayer {
public:
    enum Type {
        KEY_LOCK = 0,
        LOVE_LOCK = 1,
        RUVO_LOCK = 2,
        KEY_UNLOCK = 3,
        LOVE_UNLOCK = 4,
        RUVO_UNLOCK = 5,
        MISSION_STARTED = 6,
        MISSION_SUCCEEDED = 7,
        MISSION_FAILED = 8,
    };

    static ScenarioEffectLayer* create(int type) { return createObject<ScenarioEffectLayer>(type); }
    static ScenarioEffectLayer* createWithEndCallback(int type, Handler onEnd);
    bool init(int type);
    using BaseLayer::init;

    // Called once; whoever set it takes the layer away. Without one the layer waits for a tap and goes.
    void setEndCallback(Handler callback) { onEnd_ = std::move(callback); }
    void playMotion() { setPause(false); }
    void setPause(bool pause) { actor_->pause(pause); }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onExitTransitionDidStart() override;

private:
    void playSound() const;
    void showCaption(const std::string& caption);
    void end();

    HeldSheet lockSheet_{"image/ui/map_lockunlock.plist"};
    HeldSheet smokeSheet_{"image/effect/advef_pokksmoke/advef_pokksmoke.plist"};
    HeldSheet caravanSheet_{"image/effect/caravanef/caravanef.plist"};
    AUDIO_SE_TYPE sound_ = SE_NONE;
    Handler onEnd_;
    bool touched_ = false;
    bool toldEnd_ = false;
};
