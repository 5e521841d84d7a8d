/*
 * Plays short effects in which the end of a motion triggers what follows: the next motion, a
 * callback or the effect's own removal.
 */
#include "caravan/magic/magic_effects.h"

#include "caravan/caravan_scene.h"
#include "caravan/common.h"

using namespace Caravan;

bool BalloonAppearEffectLayer::init() {
    if (!CaravanUILayer::init(CARAVAN_UI_BALLOON_APPEAR)) return false;
    setEnterFinishEnabled(false);
    onMotionEnd([this] { removeFromParent(); });
    return true;
}

void BalloonAppearEffectLayer::showExclamation() {
    mainNode_->setVisible("bikkuri", true);
    mainNode_->restartMotion();
}

bool MagicAppearEffectLayer::init() {
    if (!initEffect(CARAVAN_UI_MAGIC_APPEAR)) return false;
    actor_->play("hosi");
    onMotionEnd([this] { glow(); });
    return true;
}

void MagicAppearEffectLayer::glow() {
    actor_->play("hikari");
    onMotionEnd([this] {
        // The callback runs first, since removeFromParent() may destroy this layer and the
        // callback with it.
        if (endCallback_) endCallback_();
        removeFromParent();
    });
}

bool CastMagicLayer::init() {
    if (!initEffect(CARAVAN_UI_LEVEL_UP)) return false;
    setName("cast");
    playSe(SE_CAST_MAGIC);
    mainNode_->setVisible("box_levelup", false);
    mainNode_->setVisible("cvn_levelup", false);
    onMotionEnd([this] { removeFromParent(); });
    // Timed from the start rather than tied to the motion's end, so the reward can appear while
    // the light still plays.
    runAfter(this, 1.3f, [this] {
        if (CaravanScene* scene = CaravanScene::of(this)) scene->createBalloonGetLayer();
    });
    return true;
}
