/*
 * Turns the button of the menu effect into a way to pause the caravan at once and open its data
 * panel 0.2 seconds later.
 */
#include "caravan/top/menu_layer.h"

#include "caravan/caravan_scene.h"
#include "caravan/common.h"

bool CaravanMenuLayer::init() {
    if (!initEffect(CARAVAN_UI_MENU)) return false;
    addButton("menu", BUTTON_DETAIL, [this] { onMenuBtnClicked(); });
    return true;
}

void CaravanMenuLayer::onMenuBtnClicked() {
    CaravanScene* scene = CaravanScene::of(this);
    if (!scene) return;
    scene->pauseCaravan(true);
    runAfter(scene, 0.2f, [scene] { scene->showCaravanDataLayer(); });
}
