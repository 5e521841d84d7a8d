/*
 * Plays the title animation and sound that belong to an ending's type, then waits for a tap.
 * Touches are received from the start but have no effect until the animation's end callback sets
 * ready_. The first tap after that uses the flag up and sends the event after a short delay.
 */
#include "collection/ending/ending_confirm_layer.h"

#include "collection/ending/ending_type.h"
#include "collection/page_parts.h"
#include "engine/engine.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/enviroment_utils.h"

#include <algorithm>

using namespace PageParts;

namespace {

struct Title {
    int endingType;
    const char* layout;
    AUDIO_SE_TYPE sound;
};

constexpr Title kTitles[] = {
    {NORMAL_ENDING, "image/ui/Ending/ENDanimeNormal.xml", SE_NORMAL_ENDING},
    {LOVE_ENDING, "image/ui/Ending/ENDanimeLove.xml", SE_LOVE_ENDING},
    {RUVO_ENDING, "image/ui/Ending/ENDanimeRuvo.xml", SE_RUVO_ENDING},
};

} // namespace

bool EndingConfirmLayer::init(int endingType) {
    const Title* title = std::ranges::find(kTitles, endingType, &Title::endingType);
    // An unknown type fails before the base is set up, so no layout or sound starts.
    if (title == std::end(kTitles) || !BaseLayer::init()) return false;
    setTouchEnabled(true);
    playLayout(title->layout);
    AudioManager::getInstance()->playSe(title->sound);
    actor_->setEndCallback([this](Ref*) { askForTap(); });
    return true;
}

void EndingConfirmLayer::askForTap() {
    acceptTap();
    // Centred across the visible width, 70 units up: a width of 640 gives x 320.
    const Vec2 position(EnviromentUtils::getVisibleSize().width / 2, 70);
    placeFrame(this, "tap1.png", position);
    // The word alone blinks, in a cycle of two seconds, while the other frame stays still.
    if (Sprite* word = placeFrame(this, "tap2.png", position))
        word->runAction(RepeatForever::create(Sequence::create(FadeOut::create(1), FadeIn::create(1))));
}

bool EndingConfirmLayer::onTouchBegan(Touch*, Event*) {
    // Reading and clearing the flag in one step lets a quick second tap pass without sending the
    // event twice.
    if (std::exchange(ready_, false)) onPlayEndingBtnClicked();
    return false;
}

void EndingConfirmLayer::onPlayEndingBtnClicked() { dispatchAfter(this, 0.4f, Events::kEndingPlayStory); }
