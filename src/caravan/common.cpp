/*
 * Holds the helpers that the caravan's layers share for sizes, labels, moving pictures, voices and
 * the step onwards after collecting. They keep no state of their own: what they need comes from
 * the managers or from the caller, and new nodes go to the given parent or back to the caller.
 */
#include "caravan/common.h"

CaravanPlaceInfo* Caravan::place() {
    if (CaravanPlaceInfo* current = caravan()->getCurrentCaravanPlaceInfo()) return current;
    // Made on each call without a current record, so a caller's changes to it aren't kept.
    auto* plain = CaravanPlaceInfo::create();
    plain->setCharaScale(1);
    plain->setDecoScale(1);
    plain->setCaravanScale(1);
    plain->setTenantPosX(320);
    plain->setTenantPosY(530);
    return plain;
}

Label* Caravan::addText(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position) {
    Label* label = placeLabel(parent, text, size, color, anchor, position);
    label->setLocalZOrder(1);
    return label;
}

Sprite* Caravan::createSwipeFinger(Vec2 start, float distance, float seconds, float easeRate) {
    Sprite* finger = makeSprite("parts_finger.png");
    finger->setName("finger");
    finger->setPosition(start);
    auto* swipe = EaseOut::create(MoveBy::create(seconds, Vec2(distance, 0)), easeRate);
    // MoveBy is relative, so Place has to bring the finger back: from x 100 with distance 200 the
    // second round would otherwise run from 300 to 500.
    finger->runAction(RepeatForever::create(Sequence::create(swipe, DelayTime::create(0.8f), Place::create(start))));
    return finger;
}

FlashMotion::ActorPtr Caravan::createActorIn(Node* parent, const std::string& document) {
    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(document);
    // The actor manager is shared, so the origin is switched back right after this one actor is
    // made.
    actors->changeOrigin(false);
    const FlashMotion::ActorPtr actor = actors->createActor(document, parent, true);
    actors->changeOrigin(true);
    return actor ? actor : actors->createEmptyActor(parent);
}

void Caravan::playRemarkVoice(const std::string& voiceFile) {
    constexpr size_t kSheetNameLength = 3;
    if (voiceFile.size() <= kSheetNameLength) return;
    AudioManager::getInstance()->stopVoice(); // he may still be greeting
    // The first three characters name the sheet, which is loaded before the voice is played from
    // it.
    AudioManager::getInstance()->loadVoice(voiceFile.substr(0, kSheetNameLength));
    AudioManager::getInstance()->playVoice(voiceFile);
}

void Caravan::reportAndGoOn(Node* node, float delay, std::function<void()> goOn, Node* loadingLayer) {
    if (caravan()->existCollectData()) balloons()->callAddBalloonPtAndCollectvisitorAPI(std::move(goOn), loadingLayer);
    else runAfter(node, delay, std::move(goOn));
}
