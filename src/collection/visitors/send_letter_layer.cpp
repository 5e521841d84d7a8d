/*
 * Plays the sending of a letter in two parts and then reports that it is over. The first part ends
 * by itself or at a touch, and both ways lead to finish, which starts the second; its end calls
 * leave, which fades the layer out.
 */
#include "collection/visitors/send_letter_layer.h"

#include "collection/page_parts.h"
#include "engine/engine.h"
#include "game_ui/cascade_opacity.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/run_after.h"

namespace {

// Played by its name, so that it can be stopped.
const std::string& writingSound() { return AudioResource::getSeResourcePath(SE_LETTER_WRITTEN); }

} // namespace

bool SendLetterLayer::init() {
    if (!CollectionUILayer::init(SEND_LETTER)) return false;
    setTouchEnabled(true);
    mainNode_->setVisibleLayerOnly("finish", false);
    actor_->setEndCallback([this](Ref*) { finish(); });
    runAfter(this, 0.8f, [] { AudioManager::getInstance()->playSe(writingSound()); });
    return true;
}

bool SendLetterLayer::onTouchBegan(Touch*, Event*) {
    AudioManager::getInstance()->stopSe(writingSound(), false);
    finish();
    return false;
}

void SendLetterLayer::finish() {
    // The animation's end and repeated touches can all arrive here; only the first may start the
    // second part.
    if (std::exchange(finished_, true)) return;
    actor_->play("finish");
    actor_->getFLNode()->setVisible("main", false);
    // Replaces the callback from init, so that this animation's end leads on to leave.
    actor_->setEndCallback([this](Ref*) { leave(); });
    AudioManager::getInstance()->playSe(SE_LETTER_SENT);
}

void SendLetterLayer::leave() {
    const auto announce = [] {
        Stage::dispatch(Events::kCollectionSendLetterEnd);
        AudioManager::getInstance()->playSe(SE_REWARD);
    };
    cascadeOpacity(this);
    // The event goes out before the layer is removed.
    runAction(Sequence::create(FadeOut::create(0.1f), CallFunc::create(announce), RemoveSelf::create()));
}
