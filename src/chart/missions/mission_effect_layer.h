#pragma once

#include "data/sql_handler.h"
#include "engine/base/weak.h"
#include "ui/layers/base_layer.h"

#include <functional>

// The banner of a mission that starts or has been cleared. It slides in, waits for a tap and slides out;
// then it takes the shade away, calls back and is gone. `ChartManager` puts it on stage.
class MissionEffectLayer : public BaseLayer {
public:
    enum MISSION_EFFECT_TYPE { MISSION_START = 0, MISSION_CLEAR = 1 };

    static MissionEffectLayer* create(MISSION_EFFECT_TYPE type, MissionInfo* mission, int condType, Node* shade,
                                      Handler onEnd) {
        return createObject<MissionEffectLayer>(type, mission, condType, shade, std::move(onEnd));
    }
    bool init(MISSION_EFFECT_TYPE type, MissionInfo* mission, int condType, Node* shade, Handler onEnd);
    using BaseLayer::init;

    void setPause(bool paused) { actor_->pause(paused); }
    void addFrameCallback(int frame, Handler callback) { actor_->addFrameCallback(frame, std::move(callback), this); }
    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void hold();
    void teachTimedMissions();
    void end();

    MISSION_EFFECT_TYPE type_ = MISSION_START;
    int condType_ = 0;
    RefPtr<Node> shade_;
    Handler onEnd_;
    Lifeline alive_;
};
