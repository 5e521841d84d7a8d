/*
 * Shows a badge by playing the document that belongs to its type on an inner stage sprite. The
 * sheet with the pictures is added in the constructor and removed in the destructor, so it is
 * there before init creates the actor.
 */
#include "animation/game/flash_effect.h"

#include "animation/play/actor_manager.h"
#include "resource/sprite_frame_cache_manager.h"

namespace {
constexpr const char* kSheet = "image/ui/effect.plist";

const char* getDocument(int type) {
    switch (type) {
    case kNewBadge: return "image/ui/Effect/IconNew.xml";
    case kSaleBadge: return "image/ui/Effect/IconSale.xml";
    case kNewCardBadge: return "image/ui/Effect/IconNewCard.xml";
    default: return "";
    }
}
} // namespace

FlashEffect::FlashEffect() { SpriteFrameCacheManager::getInstance()->addSpriteFramesWithFile(kSheet); }

FlashEffect::~FlashEffect() {
    // Let go of the actor first, while the sheet's frames are still registered.
    actor_ = nullptr;
    SpriteFrameCacheManager::getInstance()->removeSpriteFramesFromFile(kSheet);
}

bool FlashEffect::init(FLASH_EFFECT_TYPE type) {
    if (!Sprite::init()) return false;
    type_ = type;
    Sprite* stage = Sprite::create();
    stage->setTextureRect(Rect(0, 0, width_, height_));
    stage->setOpacity(0);
    stage->setPosition(width_ / 2, height_ / 2);
    addChild(stage);

    auto* actors = FlashMotion::getActorManager();
    const std::string document = getDocument(type);
    // Still a success: a type without a loadable document gives an empty badge, not a null one.
    if (document.empty() || !actors->loadFile(document)) return true;
    // The setting belongs to the shared manager, so it is put back right after this one actor is
    // created.
    actors->changeOrigin(false);
    actor_ = actors->createActor(document, stage, true);
    actors->changeOrigin(true);
    actor_->setIsAutoCacheDelete(true);
    actor_->play("main");
    return true;
}
