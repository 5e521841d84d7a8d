#pragma once

#include "app/base_scene.h"

class StoryInfo;

// The story map. So far it shows where the caravan is and which story comes next; none can be opened yet.
class MapScene : public BaseScene {
public:
    static Scene* createScene(bool showRegionName, bool focusStory);
    static MapScene* create(bool showRegionName) { return createObject<MapScene>(showRegionName); }
    bool init(bool showRegionName);
    using BaseScene::init;
    SCENE_TYPE getSceneType() const override { return SCENE_MAP; }
    bool initMasterData() override;
    void initializeOnEnter() override;

private:
    void showRegion(int regionId);
    void showPlaces(int regionId, int nextPlaceId);
    void showHeroineAt(Vec2 place);
    void announce(const StoryInfo* story);
    Sprite* addPicture(const std::string& file, Vec2 position);
    Label* addText(const std::string& text, Color3B color, Vec2 position);

    bool showRegionName_ = false;
};
