/*
 * Plays the gacha's full-screen animations, the drum and the card reveals, each in the layout of
 * its kind. The base init starts the layout and sets the callback for its end, which informs the
 * caller and removes the layer. A touch goes to skip, which only the drum overrides. A reveal also
 * tries to put the prize on its card, at once and then in each update, until that succeeds.
 */
#include "shop/gacha/gacha_anime_layers.h"

#include "engine/engine.h"
#include "resource/audio_manager.h"

namespace {

// In the order of SGANIME_LAYER_TYPE.
constexpr const char* kLayouts[] = {
    "image/ui/Shop/ShopGachaAnimeNormal.xml", "image/ui/Shop/ShopGachaAnimeEvent.xml", "image/ui/Card/CardStart1.xml",
    "image/ui/Card/CardStart2.xml",           "image/ui/Card/CardStart2.xml",
};

const std::string& drumSound() { return AudioResource::getSeResourcePath(SE_GACHA_TURNS); }
void stopDrumSound() { AudioManager::getInstance()->stopSe(drumSound(), false); }

} // namespace

bool ShopGachaAnimeBaseLayer::init(SGANIME_LAYER_TYPE kind, EndFunction onEnd) {
    // Kinds count from DRUM = 1 and the table from 0: ITEM_REVEAL is 5 and takes entry 4.
    if (!BaseLayer::init() || !playLayout(kLayouts[kind - DRUM])) return false;
    onEnd_ = std::move(onEnd);
    setTouchEnabled(true);
    actor_->setEndCallback([this](Ref*) {
        animeEndCallFunc();
        removeFromParent();
    });
    return true;
}

void ShopGachaAnimeBaseLayer::animeEndCallFunc() {
    // Emptied before the call, so that a second end finds null and does nothing, as when the
    // layout finishes in the 0.1 seconds that the drum stays after a tap.
    if (const EndFunction onEnd = std::exchange(onEnd_, nullptr)) onEnd();
}

bool ShopGachaAnimeBaseLayer::onTouchBegan(Touch*, Event*) {
    skip();
    return true;
}

// ---- the drum -------------------------------------------------------------------------------------------------------

SGAnimeGachaLayer::~SGAnimeGachaLayer() { stopDrumSound(); }

bool SGAnimeGachaLayer::init(SHOP_GACHA_ANIME_TYPE type, EndFunction onEnd) {
    static constexpr int kSoundFrame = 2;
    if (!ShopGachaAnimeBaseLayer::init(type == EVENT ? EVENT_DRUM : DRUM, std::move(onEnd))) return false;
    if (type == NORMAL) {
        actor_->addFrameCallback(kSoundFrame, [](Ref*) { AudioManager::getInstance()->playSe(drumSound()); });
    }
    return true;
}

void SGAnimeGachaLayer::animeEndCallFunc() {
    stopDrumSound();
    ShopGachaAnimeBaseLayer::animeEndCallFunc();
}

void SGAnimeGachaLayer::skip() {
    animeEndCallFunc();
    runAction(Sequence::create(DelayTime::create(0.1f), RemoveSelf::create()));
}

// ---- the reveals ----------------------------------------------------------------------------------------------------

bool ShopGachaAnimeBaseLayer::initReveal(SGANIME_LAYER_TYPE kind, EndFunction onEnd, std::function<bool()> showPrize) {
    if (!init(kind, std::move(onEnd))) return false;
    AudioManager::getInstance()->playSe(SE_REWARD);
    showPrize_ = std::move(showPrize);
    if (!showPrize_()) scheduleUpdate();
    return true;
}

void ShopGachaAnimeBaseLayer::update(float) {
    if (showPrize_()) unscheduleUpdate();
}

bool SGAnimeCardLayer::init(int cardId, bool overLimit, EndFunction onEnd) {
    // Must come first, because initReveal already calls initCard before it returns.
    initMaster(cardId);
    return initReveal(CARD_REVEAL, std::move(onEnd), [=, this] { return initCard(mainNode_, overLimit); });
}

bool SGAnimeCaravanLayer::init(GachaResultData* prize, bool overLimit, EndFunction onEnd) {
    initMaster(prize);
    return initReveal(CARAVAN_REVEAL, std::move(onEnd), [=, this] { return initCard(mainNode_, overLimit); });
}

bool SGAnimeItemLayer::init(GachaResultData* prize, bool overLimit, EndFunction onEnd) {
    initMaster(prize);
    // The lambda reads mainNode_ through this on each try, while overLimit is a copy that outlives
    // this call.
    return initReveal(ITEM_REVEAL, std::move(onEnd), [=, this] { return initCard(mainNode_, overLimit); });
}
