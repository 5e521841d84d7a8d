/*
 * Times a resting finger with the game manager's touch timer: begin() starts it, the caller's
 * update polls hasLastedLongEnough(), and openEditor() follows once that is true.
 */
#include "caravan/world/long_press.h"

#include "caravan/common.h"
#include "ui/game_manager.h"
#include "ui/screens.h"

void LongPress::begin() { GameManager::getInstance()->touchStart(); }

bool LongPress::hasLastedLongEnough() {
    // Exactly 1500 is still a tap.
    constexpr int kLongestTapMillis = 1500;
    return GameManager::getInstance()->getTouchTime() > kLongestTapMillis;
}

void LongPress::openEditor(Node* sender, LAYOUT_MODE mode, int tenantId, int decoId, int position) {
    Stage::dispatch(Events::kCaravanPause);
    Caravan::reportAndGoOn(sender, 0, [=] { Stage::open(screens().caravanLayout, mode, tenantId, decoId, position); });
}
