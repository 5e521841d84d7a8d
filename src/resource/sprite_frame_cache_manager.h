#pragma once

#include "engine/draw/sprite_frame.h"

#include <map>
#include <string>

// Sprite sheets and single pictures as named frames, shared by screens: loaded by the first user,
// dropped by the last. Taken and given back in pairs; letter case plays no part.
class SpriteFrameCacheManager {
public:
    static SpriteFrameCacheManager* getInstance();
    static void destroyInstance(); // with the director, whose caches it fills

    static std::string getKeyName(const std::string& name);
    bool exists(const std::string& key) const { return uses_.contains(key); }

    void addSpriteFramesWithFile(const std::string& plist);
    void removeSpriteFramesFromFile(const std::string& plist);
    // A picture under a frame's name.
    void addSpriteFrameName(const std::string& imagePath, const std::string& frameName);
    void addSpriteFrame(SpriteFrame* frame, const std::string& frameName);
    // An empty texture name is derived from the frame's.
    void removeSpriteFrameByName(const std::string& frameName, const std::string& textureName = "");

private:
    SpriteFrameCacheManager();              // takes the common sheets, which stay
    bool giveBack(const std::string& name); // true: that was the last use

    static inline SpriteFrameCacheManager* instance_ = nullptr;
    std::map<std::string, int> uses_;
};
