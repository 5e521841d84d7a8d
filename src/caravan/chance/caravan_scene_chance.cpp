// The LOVE x RUVO chance in the scene.

#include "caravan/caravan_scene.h"

void CaravanScene::playPendingChances(std::function<void()> done) { done(); }

CallFunc* CaravanScene::createMiniGameFunc(int charaId, std::function<void()> endFunc,
                                           std::function<void(int)> responseOkFunc) {
    return CallFunc::create(std::move(endFunc));
}
