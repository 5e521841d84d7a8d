#pragma once

#include "caravan/caravan_ui_layer.h"
#include "caravan/visitors/visitor.h"
#include "resource/sprite_frame_cache_manager.h"

// A character's portrait sweeps over the scene, which has zoomed in on him. A touch skips it.
class CaravanCutInLayer : public CaravanUILayer {
public:
    static CaravanCutInLayer* create(CaravanVisitor* visitor) { return createObject<CaravanCutInLayer>(visitor); }
    bool init(CaravanVisitor* visitor);
    using CaravanUILayer::init;

    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void showPortrait();
    void end(bool skipped);

    HeldSheet sheet_{"image/effect/advef_syutyu/advef_syutyu.plist"};
    RefPtr<CaravanVisitor> visitor_;
};
