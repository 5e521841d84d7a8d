#pragma once

#include "tests/animation/playhouse.h"

// The caches without a picture, and files of the test's own.
struct Shelf {
    ~Shelf() {
        PTSManager::destroy();
        Director::destroyInstance();
    }
    // Frames as the program runs them off screen: none starts while work is open.
    void run(int frames) {
        for (int i = 0; i < frames; ++i) {
            REQUIRE(OpenWork::waitUntilDone(60));
            Director::getInstance()->runFrame(1.f / 30);
        }
    }
    static SpriteFrame* find(const std::string& name) {
        return Director::getInstance()->getFrameCache()->getSpriteFrameByName(name);
    }
    static Texture* findTexture(const std::string& name) {
        return Director::getInstance()->getTextureCache()->getTextureForKey(name);
    }

    Package package;
    PTSManager* atlases = PTSManager::getInstance();
};
