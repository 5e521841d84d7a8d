/*
 * Shows one still at a time, as a child layer that is replaced whenever another id is set.
 */
#include "adv/stage/adv_still_layer.h"

#include "data/sql_handler.h"
#include "game_ui/still_layer.h"

bool ADVStillLayer::init() {
    setCascadeOpacityEnabled(true); // a script fades it in and out
    return Layer::init();
}

void ADVStillLayer::setStillId(int stillId) {
    removeChild(getChildByType<StillLayer>());
    StillInfo* still = StillInfo::create();
    SQLHandler::getStillInfo(still, stillId);
    // The old still is already gone here, so an id without a record leaves the layer empty.
    if (still->getStillId() < 1) return;
    StillLayer* layer = StillLayer::create(still, StillLayer::kPlain, nullptr);
    layer->setCascadeOpacityEnabled(true);
    addChild(layer);
}

void ADVStillLayer::onNextStep() {
    if (StillLayer* shown = getChildByType<StillLayer>()) shown->onNextStep();
}
