/*
 * Builds the looping effect around a waiting visitor: love picks the animation file, and a holder
 * sprite of a walking figure's size carries the actor, so that it sits as it would on a figure.
 */
#include "caravan/visitors/visitor_effects.h"

#include "caravan/common.h"
#include "caravan/walking_figure.h"

bool VisitorLoveRuvoEffect::init(bool love) {
    if (!Layer::init()) return false;
    Node* holder = Sprite::create();
    holder->setContentSize(Size(WalkingFigure::kWidth, WalkingFigure::kHeight));
    holder->setPosition(100, 112);
    addChild(holder);
    actor_ = Caravan::createActorIn(holder, love ? "image/effect/caravanef/caravan_oujiefe_love.xml"
                                                 : "image/effect/caravanef/caravan_oujiefe_ruvo.xml");
    actor_->setIsAutoCacheDelete(true);
    actor_->setLoop(true);
    actor_->play("main");
    return true;
}
