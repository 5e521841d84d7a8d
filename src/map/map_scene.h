#pragma once

#include "app/base_scene.h"

// The story map.
class MapScene : public BaseScene {
public:
    static Scene* createScene(bool showRegionName, bool focusStory);
    static MapScene* create() { return createObject<MapScene>(); }
    SCENE_TYPE getSceneType() const override { return SCENE_MAP; }
    bool initMasterData() override;
    void initializeOnEnter() override;
};
