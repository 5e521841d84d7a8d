#pragma once

#include "animation/animation.h"
#include "engine/node/node.h"
#include "resource/sprite_frame_cache_manager.h"

class Sprite;

// What moves on a still picture of the street: lamps, steam, a shopkeeper's eyes.
class LivingDetails : public Node {
public:
    // Does nothing to a picture that has no such motion, or is faded.
    static void addTo(Sprite* picture, const std::string& motion, bool mirrored = false);
    bool init(Sprite* picture, const std::string& motion, bool mirrored);
    using Node::init;

private:
    HeldSheet sheet_{"image/effect/caravanef/caravan_street.plist"};
    FlashMotion::ActorPtr actor_;
};
