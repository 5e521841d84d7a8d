#include "map/map_scene.h"

#include "app/base_ui_controller.h"
#include "manager/scenario_manager.h"
#include "resource/cpk_manager.h"

Scene* MapScene::createScene(bool, bool) { return Scene::createWithScreen(create()); }

bool MapScene::initMasterData() {
    ScenarioManager::getInstance()->initCurrentStoryData();
    return true;
}

void MapScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    if (Sprite* land = XSprite::create("image/bg/map/ruvo_map_000_001.png")) {
        land->setPosition(320, 568);
        addChild(land, kBackZ);
    }
    const auto* scenarios = ScenarioManager::getInstance();
    const ChapterInfo* chapter =
        scenarios->getChapterInfo(scenarios->getCurrentRouteId(), scenarios->getCurrentChapterNo());
    controller_->setHeaderText(chapter ? chapter->getChapterName() : "");
}
