#pragma once

#include "engine/base/ref.h"

#include <set>
#include <string>
#include <vector>

class Sprite;

// Loads what the script of a story names, and lists what has to be downloaded first. Each stop of the script engine
// destroys it, so every load of a story begins with empty lists.
class ADVSpriteManager : public Ref {
public:
    static ADVSpriteManager* create();
    static ADVSpriteManager* share() { return create(); }
    static void deleter();

    // The prologue finds all it needs in the archives that are bound anyway.
    bool getIsPrologue() const { return isPrologue_; }
    void setIsPrologue(bool isPrologue) { isPrologue_ = isPrologue; }

    void loadCpk(const std::string& archive);
    void loadPts(const std::string& atlas);
    // A picture of image/bg/adv/ as a frame of that name. Frames outlive the manager, from the loader scene's pass
    // until the story is left.
    void loadTexture(const std::string& name);
    static void releaseTextures();
    void loadSound(const std::string& name);
    void loadStillTexure(const std::string& name) { downloads_.push_back(name); }
    const std::vector<std::string>& getDownloadList() const { return downloads_; }

    Sprite* createSprite(const std::string& image); // null, after an alert, when it is missing

    // Scripts may call these; they have nothing to do.
    void onLoadImageEnd(Ref*) {}
    void onLoadCharImageEnd(Ref*) {}
    void allClear() {}
    void createTextureCache(const std::string&) {}
    void removeTextureCache(const std::string&) {}
    void loadEffect(const std::string&) {}
    void loadStill(int) {}

private:
    std::set<std::string> archives_;
    std::vector<std::string> atlases_;
    std::vector<std::string> downloads_;
    bool isPrologue_ = false;
};

// From a frame of that name, else from the file; null without a word when there is neither.
Sprite* createSpriteFromFrameOrFile(const std::string& image);
