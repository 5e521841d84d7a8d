/*
 * Counts how many users hold each sheet or frame name, so that the frame and texture caches are
 * filled by the first and emptied by the last. Taking a name raises its count in uses_, and
 * giveBack lowers it and tells the remover when to clear the caches. The two Held classes tie one
 * such pair to an object's lifetime. The director owns both caches, so it has to exist before the
 * first call here.
 */
#include "resource/sprite_frame_cache_manager.h"

#include "engine/app/director.h"
#include "engine/base/log.h"
#include "resource/cpk_manager.h"

#include <algorithm>

namespace {
constexpr const char* kCommonSheets[] = {
    "image/ui/base.plist", "image/ui/common.plist",    "image/ui/common2.plist",
    "image/ui/home.plist", "image/ui/item_icon.plist",
};

FrameCache* frames() { return Director::getInstance()->getFrameCache(); }
TextureCache* textures() { return Director::getInstance()->getTextureCache(); }

// "image/ui/base.plist" has its picture beside it.
std::string pictureOf(const std::string& name) {
    // Without the dot, which stays in the name: "image/ui/base.plist" loses five characters and
    // becomes "image/ui/base.png".
    constexpr std::string_view kPlist = "plist";
    return name.ends_with(".plist") ? name.substr(0, name.size() - kPlist.size()) + "png" : name;
}

// Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path is returned.
std::string fileNameOf(const std::string& path) { return path.substr(path.rfind('/') + 1); }
} // namespace

SpriteFrameCacheManager* SpriteFrameCacheManager::getInstance() {
    if (!instance_) instance_ = new SpriteFrameCacheManager();
    return instance_;
}

void SpriteFrameCacheManager::destroyInstance() {
    delete instance_;
    instance_ = nullptr;
}

SpriteFrameCacheManager::SpriteFrameCacheManager() {
    // This use is not given back here, so a screen that takes and returns one of these sheets
    // moves its count from 1 to 2 and back, and the sheet stays loaded. Going through
    // getInstance() here would recurse, as instance_ is set only after the constructor returns.
    for (const char* sheet : kCommonSheets) addSpriteFramesWithFile(sheet);
}

std::string SpriteFrameCacheManager::getKeyName(const std::string& name) {
    std::string key = name;
    for (char& c : key) {
        if (c >= 'a' && c <= 'z') c -= 'a' - 'A';
    }
    return key;
}

void SpriteFrameCacheManager::addSpriteFramesWithFile(const std::string& plist) {
    // Counted before loading, so a sheet that fails to load still matches its later removal.
    // Further takers don't try again until the count has gone back to nothing.
    if (++uses_[getKeyName(plist)] > 1) return;

    const std::string description = CpkManager::getInstance()->loadPlist(plist);
    Texture* texture = description.empty() ? nullptr : CpkManager::getInstance()->loadTexture(pictureOf(plist));
    if (!texture) return logContentError("sheet %s or its picture is missing", plist.c_str());
    frames()->addSpriteFramesWithText(description, texture, plist);
}

void SpriteFrameCacheManager::removeSpriteFramesFromFile(const std::string& plist) {
    if (giveBack(plist)) {
        frames()->removeSpriteFramesFromFile(plist);
        textures()->removeTextureForKey(pictureOf(plist));
    }
    textures()->removeUnusedTextures();
}

void SpriteFrameCacheManager::addSpriteFrameName(const std::string& imagePath, const std::string& frameName) {
    Sprite* sprite = XSprite::create(imagePath);
    if (sprite && sprite->getSpriteFrame()) addSpriteFrame(sprite->getSpriteFrame(), frameName);
}

void SpriteFrameCacheManager::addSpriteFrame(SpriteFrame* frame, const std::string& frameName) {
    if (++uses_[getKeyName(frameName)] == 1) frames()->addSpriteFrame(frame, frameName);
}

void SpriteFrameCacheManager::removeSpriteFrameByName(const std::string& frameName, const std::string& textureName) {
    if (giveBack(frameName)) {
        frames()->removeSpriteFrameByName(frameName);
        // The frame of a HeldPicture is named by file name, but its picture is dropped by the full
        // path, hence the separate texture name.
        textures()->removeTextureForKey(textureName.empty() ? pictureOf(frameName) : textureName);
    }
    textures()->removeUnusedTextures();
}

bool SpriteFrameCacheManager::giveBack(const std::string& name) {
    auto used = uses_.find(getKeyName(name));
    // A name that isn't held changes nothing and is not reported as a last use.
    if (used == uses_.end() || --used->second > 0) return false;
    uses_.erase(used);
    return true;
}

HeldSheet::HeldSheet(std::string plist) : plist_(std::move(plist)) {
    SpriteFrameCacheManager::getInstance()->addSpriteFramesWithFile(plist_);
}

HeldSheet::~HeldSheet() { SpriteFrameCacheManager::getInstance()->removeSpriteFramesFromFile(plist_); }

HeldPicture::HeldPicture(std::string path) : path_(std::move(path)) {
    SpriteFrameCacheManager::getInstance()->addSpriteFrameName(path_, fileNameOf(path_));
}

HeldPicture::~HeldPicture() {
    SpriteFrameCacheManager::getInstance()->removeSpriteFrameByName(fileNameOf(path_), path_);
}
