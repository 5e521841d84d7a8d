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
    const std::map<std::string, int>& getUses() const { return uses_; }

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

// One use of a sheet, for as long as its holder lives: `HeldSheet sheet_{"image/ui/shop.plist"};`
class HeldSheet {
public:
    explicit HeldSheet(std::string plist);
    ~HeldSheet();
    HeldSheet(const HeldSheet&) = delete;
    HeldSheet& operator=(const HeldSheet&) = delete;

private:
    std::string plist_;
};

// The same for a single picture, which layouts find under its file name.
class HeldPicture {
public:
    explicit HeldPicture(std::string path);
    ~HeldPicture();
    HeldPicture(const HeldPicture&) = delete;
    HeldPicture& operator=(const HeldPicture&) = delete;

private:
    std::string path_;
};
