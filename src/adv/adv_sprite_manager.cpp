/*
 * Loads the archives, atlases and pictures of a story and makes sprites from them. A picture is
 * entered in the frame cache under its short name, and sprite creation looks there before it turns
 * to a file. Sounds are not loaded here; archives that are missing are only noted for download.
 */
#include "adv/adv_sprite_manager.h"

#include "animation/atlas/pts_manager.h"
#include "engine/engine.h"
#include "resource/cpk_manager.h"
#include "resource/sprite_frame_cache_manager.h"

namespace {

const std::string kPictureFolder = "image/bg/adv/";

RefPtr<ADVSpriteManager> instance;
std::set<std::string> loadedFrames;

} // namespace

ADVSpriteManager* ADVSpriteManager::create() {
    if (!instance) instance = RefPtr<ADVSpriteManager>::adopt(new ADVSpriteManager);
    return instance;
}

// loadedFrames is not part of the instance, so the frames stay registered until releaseTextures()
// is called.
void ADVSpriteManager::deleter() { instance = nullptr; }

void ADVSpriteManager::loadCpk(const std::string& archive) {
    // The prologue is tested first, so an archive skipped there isn't recorded and can still be
    // loaded afterwards. Otherwise insert() lets each archive through once.
    if (!isPrologue_ && archives_.insert(archive).second) CpkManager::getInstance()->loadCpk(archive);
}

void ADVSpriteManager::loadPts(const std::string& atlas) {
    atlases_.push_back(atlas);
    PTSManager::getInstance()->load(atlas);
}

void ADVSpriteManager::loadTexture(const std::string& name) {
    // A picture that fails to load isn't recorded, so the next call tries it again.
    if (loadedFrames.contains(name) || !CpkManager::getInstance()->loadTexture(kPictureFolder + name)) return;
    loadedFrames.insert(name);
    SpriteFrameCacheManager::getInstance()->addSpriteFrameName(kPictureFolder + name, name);
}

void ADVSpriteManager::releaseTextures() {
    // The set is emptied before the loop, so a released picture can be loaded anew.
    for (const std::string& name : std::exchange(loadedFrames, {}))
        SpriteFrameCacheManager::getInstance()->removeSpriteFrameByName(name, kPictureFolder + name);
}

void ADVSpriteManager::loadSound(const std::string& name) {
    const std::string archive = "sound/" + name + ".cpk";
    if (!Files::get().exists(archive)) downloads_.push_back(archive);
}

Sprite* ADVSpriteManager::createSprite(const std::string& image) {
    // Null for an empty name as well; the message doesn't stop the caller, who still gets the
    // null.
    Sprite* sprite = createSpriteFromFrameOrFile(image);
    if (!sprite) showMessageBox("no image : " + image, "ADVSpriteManager");
    return sprite;
}

Sprite* createSpriteFromFrameOrFile(const std::string& image) {
    if (image.empty()) return nullptr;
    SpriteFrame* frame = Director::getInstance()->getFrameCache()->getSpriteFrameByName(image);
    return frame ? Sprite::createWithSpriteFrame(frame) : XSprite::create(image);
}
