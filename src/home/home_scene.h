#pragma once

#include "app/base_scene.h"

// Where a returning player arrives.
class HomeScene : public BaseScene {
public:
    static Scene* createScene();
    static HomeScene* create() { return createObject<HomeScene>(); }
    SCENE_TYPE getSceneType() const override { return SCENE_HOME; }
    void initializeOnEnter() override;
};
