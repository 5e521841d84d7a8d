/*
 * A sprite that holds the actor playing on it, so the animation is tied to the badge's lifetime.
 */
#pragma once

#include "animation/play/actor.h"
#include "engine/node/sprite.h"

enum FLASH_EFFECT_TYPE : int {
    kNewBadge = 1,
    kSaleBadge = 2,
    kNewCardBadge = 3,
};

// A small badge that plays its animation: new, sale, new card.
class FlashEffect : public Sprite {
public:
    static FlashEffect* create(FLASH_EFFECT_TYPE type) { return createObject<FlashEffect>(type); }
    FlashEffect();
    ~FlashEffect() override;
    virtual bool init(FLASH_EFFECT_TYPE type);
    using Sprite::init;

    FLASH_EFFECT_TYPE getType() const { return type_; }

private:
    // Size of the stage, which init also centres by it: 120 by 70 puts it at 60, 35.
    int width_ = 120;
    int height_ = 70;
    FlashMotion::ActorPtr actor_;
    FLASH_EFFECT_TYPE type_ = kNewBadge;
};
