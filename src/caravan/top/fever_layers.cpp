/*
 * Loops the fever effect with the mascot as a second actor, and hides him while he is shown
 * elsewhere or a balloon has appeared.
 */
#include "caravan/top/fever_layers.h"

#include "manager/caravan/balloon_manager.h"

bool CaravanFeverNowLayer::init() {
    if (!initEffect(CARAVAN_UI_FEVER_NOW)) return false;
    setName("fever_now");
    actor_->setLoop(true);
    mascot_ = createActor("image/effect/caravanef/caravan_pokkanime.xml");
    mascot_->setLoop(true);
    mascot_->play("fever");
    // Run once by hand, so that he isn't seen for a frame when he should be hidden.
    update(0);
    scheduleUpdate();
    return true;
}

void CaravanFeverNowLayer::setMascotAway(bool away) {
    mascotAway_ = away;
    update(0);
}

void CaravanFeverNowLayer::update(float) {
    mascot_->setVisible(!mascotAway_ && BalloonManager::getInstance()->getAppearBalloonId() == 0);
    mascot_->getNode("hata")->setVisible(false);
}
