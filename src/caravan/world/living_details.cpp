/*
 * Lays a looping animation over a still picture as its child, centred and of the same size. If the
 * motion cannot be played, init fails and nothing is added.
 */
#include "caravan/world/living_details.h"

#include "caravan/common.h"

void LivingDetails::addTo(Sprite* picture, const std::string& motion, bool mirrored) {
    // Opacity is read only here, so callers fade the picture first.
    if (picture->getOpacity() < 255) return;
    if (auto* details = createObject<LivingDetails>(picture, motion, mirrored)) picture->addChild(details);
}

bool LivingDetails::init(Sprite* picture, const std::string& motion, bool mirrored) {
    if (!Node::init()) return false;
    setContentSize(picture->getContentSize());
    setAnchorPoint(Anchor::kMiddle);
    if (mirrored) setScaleX(-1);
    setPosition(picture->getContentSize().width / 2, picture->getContentSize().height / 2);
    actor_ = Caravan::createActorIn(this, "image/effect/caravanef/caravan_street.xml");
    actor_->setLoop(true);
    return actor_->play(motion);
}
