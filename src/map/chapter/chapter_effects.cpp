/*
 * Plays two layout animations of the chapter banner, the first with a sound and a callback at its
 * end.
 */
#include "map/chapter/chapter_effects.h"

#include "resource/audio_manager.h"

bool ChapterClearLayer::init() {
    if (!BaseLayer::init() || !playLayout("image/ui/Map/ChapterClear.xml")) return false;
    actor_->setEndCallback([this](Ref*) {
        // Looked up only when the animation ends, so it can be set after `create`.
        if (onEnd_) onEnd_();
    });
    AudioManager::getInstance()->playSe(SE_CHAPTER_CLEAR);
    return true;
}

bool ChapterInfoKiranLayer::init() {
    if (!BaseLayer::init()) return false;
    playLayout("image/ui/Map/ChapterStatus.xml");
    mainNode_->setVisible("shinryaku_kiran_anime", true);
    return true;
}
