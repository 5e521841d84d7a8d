/*
 * Plays two motions in turn at one spot: the end of the first removes its holder and starts the
 * second. Each motion gets a holder node of its own, centred on the sprite's origin.
 */
#include "chart/missions/chart_status_bar_effect.h"

#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "ui/look.h"

bool ChartStatusBarEffect::init() {
    if (!Sprite::init()) return false;
    burst_ = play("image/ui/chart/ShinryakuSuccess1.xml");
    burst_->setEndCallback([this](Ref*) { playWaitEffect(); });
    AudioManager::getInstance()->playSe(SE_STAMP);
    return true;
}

void ChartStatusBarEffect::playWaitEffect() {
    Stage::remove(holder_);
    heart_ = play("image/ui/chart/ShinryakuSuccess2.xml");
}

ActorPtr ChartStatusBarEffect::play(const char* document) {
    holder_ = Node::create();
    holder_->setContentSize(Size(250, 250));
    holder_->setAnchorPoint(Anchor::kMiddle);
    addChild(holder_);

    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(document);
    // The origin is a setting of the shared actor manager. It is switched back before either
    // return, or actors created later elsewhere would be affected.
    actors->changeOrigin(false);
    const ActorPtr actor = actors->createActor(document, holder_, true);
    actors->changeOrigin(true);
    // An empty actor stands in for a failed one, so init can set its callback without a null test.
    if (!actor) return actors->createEmptyActor(holder_);
    actor->setIsAutoCacheDelete(true);
    actor->play("mapati");
    return actor;
}
