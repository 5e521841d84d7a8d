/*
 * Loads a picture from the caravan's archive into a sprite and takes its texture out of the cache
 * when the sprite dies.
 */
#include "game_ui/caravan_image_sprite.h"

#include "engine/app/director.h"
#include "engine/draw/texture.h"
#include "resource/cpk_manager.h"

CaravanImageSprite::~CaravanImageSprite() { Director::getInstance()->getTextureCache()->removeTextureForKey(path_); }

bool CaravanImageSprite::init(const std::string& name) {
    CpkManager::getInstance()->loadCpk("caravan/caravan");
    // Kept because the destructor removes the texture by this same path.
    path_ = "image/pic/" + name;
    Texture* texture = CpkManager::getInstance()->loadTexture(path_);
    return texture ? initWithTexture(texture) : Sprite::init();
}
