#include "adv/stage/adv_still_layer.h"

#include "data/sql_handler.h"
#include "game_ui/still_layer.h"

void ADVStillLayer::setStillId(int stillId) {
    removeChild(getChildByType<StillLayer>());
    StillInfo* still = StillInfo::create();
    SQLHandler::getStillInfo(still, stillId);
    if (still->getStillId() >= 1) addChild(StillLayer::create(still, StillLayer::kPlain, nullptr));
}

void ADVStillLayer::onNextStep() {
    if (StillLayer* shown = getChildByType<StillLayer>()) shown->onNextStep();
}
