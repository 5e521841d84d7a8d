/*
 * Plays one full-screen motion chosen by type, with its sound and perhaps a caption, and reports
 * its end once. Both the motion's own end and a tap lead to end(), which hands the layer to the
 * handler. touched_ and toldEnd_ keep a second tap or a late end from acting again.
 */
#include "map/locks/scenario_effect_layer.h"

#include "engine/action/actions.h"
#include "map/map_drawing.h"
#include "resource/audio_manager.h"
#include "ui/run_after.h"

namespace {

constexpr int kLockLandsFrame = 12;
constexpr float kPauseAfterTap = 0.2f;
constexpr const char* kMissionLayout = "image/ui/Caravan/CaravanLvUp.xml";

struct Effect {
    const char* layout;
    AUDIO_SE_TYPE sound;
    const char* caption = nullptr;
};

// In the order of the types.
constexpr Effect kEffects[] = {
    {"image/ui/Map/KeyRockStart.xml", SE_KEY_LOCK},      {"image/ui/Map/LoveRockStart.xml", SE_HEART_LOCK},
    {"image/ui/Map/RuvoRockStart.xml", SE_HEART_LOCK},   {"image/ui/Map/KeyRockClear.xml", SE_UNLOCK},
    {"image/ui/Map/LoveRockClear.xml", SE_UNLOCK},       {"image/ui/Map/RuvoRockClear.xml", SE_UNLOCK},
    {kMissionLayout, SE_NONE, "\b心略ミッション発生！"}, {kMissionLayout, SE_NONE, "\b心略ミッション成功！"},
    {kMissionLayout, SE_NONE, "\b心略ミッション失敗！"},
};

} // namespace

ScenarioEffectLayer* ScenarioEffectLayer::createWithEndCallback(int type, Handler onEnd) {
    ScenarioEffectLayer* effect = create(type);
    if (effect) effect->setEndCallback(std::move(onEnd));
    return effect;
}

bool ScenarioEffectLayer::init(int type) {
    // The range check guards the index into kEffects, which has one entry for each type.
    if (type < KEY_LOCK || type > MISSION_FAILED || !BaseLayer::init()) return false;
    const Effect& effect = kEffects[type];
    setTouchEnabled(true);
    if (!playLayout(effect.layout)) return false;
    actor_->setEndCallback([this](Ref*) { end(); });

    sound_ = effect.sound;
    // An opening sounds at once, the others wait for frame 12; for the mission types playSound
    // then stays silent, as their sound is SE_NONE.
    if (sound_ == SE_UNLOCK) playSound();
    else actor_->addFrameCallback(kLockLandsFrame, [this](Ref*) { playSound(); });
    if (effect.caption) showCaption(effect.caption);
    return true;
}

// By name, so that a tap can stop it.
void ScenarioEffectLayer::playSound() const {
    if (sound_ != SE_NONE && !touched_) AudioManager::getInstance()->playSe(AudioResource::getSeResourcePath(sound_));
}

void ScenarioEffectLayer::showCaption(const std::string& caption) {
    putOn(mainNode_->getCCNode("box_levelup"), makeTaggedLabel(caption, 24, kPink, Anchor::kMiddle, Vec2(123, 37)));
    mainNode_->setVisible("cvn_levelup", false);
    mainNode_->restartMotion();
}

bool ScenarioEffectLayer::onTouchBegan(Touch*, Event*) {
    // Only the first tap before the end acts. It freezes the motion, and the layer leaves 0.2
    // seconds later.
    if (toldEnd_ || std::exchange(touched_, true)) return true;
    setPause(true);
    auto* audio = AudioManager::getInstance();
    audio->stopSe(AudioResource::getSeResourcePath(sound_), false);
    audio->playSe(SE_STAMP);
    const auto leave = [this] {
        touchListener_->setSwallowTouches(false);
        if (onEnd_) end();
        else if (!toldEnd_) removeFromParent();
    };
    runAfter(this, kPauseAfterTap, leave);
    return true;
}

void ScenarioEffectLayer::end() {
    // Emptied before the call, so the handler can't run twice. Without a handler toldEnd_ stays
    // false, and a tap can still remove the layer.
    const Handler onEnd = std::exchange(onEnd_, nullptr);
    if (!onEnd) return;
    toldEnd_ = true;
    // The handler may remove the layer, so this reference keeps it alive until the call returns.
    const RefPtr<Node> self = this;
    onEnd(this);
}

void ScenarioEffectLayer::onExitTransitionDidStart() {
    BaseLayer::onExitTransitionDidStart();
    stopAllActions();
    // A motion that ends after this finds no handler and calls nobody.
    onEnd_ = nullptr;
}
