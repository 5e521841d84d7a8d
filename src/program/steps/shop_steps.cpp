/*
 * Registers one step that replaces the running scene with the shop and waits for the change to
 * finish.
 */
#include "program/steps/shop_steps.h"

#include "engine/app/director.h"
#include "engine/app/player_script.h"
#include "ui/enviroment_utils.h"
#include "ui/scene_type.h"
#include "ui/screens.h"

namespace {

// Done once the shop has faded in.
bool enterShop(PlayerScript::Step& step) {
    const auto number = [&](size_t index, int otherwise) { return static_cast<int>(step.number(index, otherwise)); };
    if (Director::getInstance()->isInTransition()) return false;
    // Phase 0 replaces the scene; the second later call outside a transition ends the step.
    if (step.phase++ > 0) return step.phase > 2;
    EnviromentUtils::replaceScene(screens().shop(number(0, SCENE_SHOP_TOP), number(1, 0), number(2, SCENE_SHOP_TOP)));
    return false;
}

} // namespace

void addShopStep() { PlayerScript::addStep("shop", enterShop); }
