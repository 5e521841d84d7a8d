#include "map/map_scene.h"

#include "app/base_ui_controller.h"
#include "data/sql_handler.h"
#include "manager/scenario_manager.h"
#include "resource/cpk_manager.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

namespace {

const Vec2 kMiddle(320, 568);
const Color4B kInk(107, 45, 92);

// The first of the chapter that is neither read nor out of reach.
const ScenarioInfo* nextScenario() {
    const auto* scenarios = ScenarioManager::getInstance();
    for (const auto& [storyId, scenario] : scenarios->getCurrentScenarioMaster()) {
        if (!scenarios->checkAlreadyRead(storyId) && !scenarios->checkScenarioClosed(storyId)) return scenario;
    }
    return nullptr;
}

} // namespace

Scene* MapScene::createScene(bool showRegionName, bool) { return Scene::createWithScreen(create(showRegionName)); }

bool MapScene::init(bool showRegionName) {
    showRegionName_ = showRegionName;
    return BaseScene::init();
}

bool MapScene::initMasterData() {
    ScenarioManager::getInstance()->initCurrentStoryData();
    return true;
}

void MapScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    const auto* scenarios = ScenarioManager::getInstance();
    const ChapterInfo* chapter =
        scenarios->getChapterInfo(scenarios->getCurrentRouteId(), scenarios->getCurrentChapterNo());
    controller_->setHeaderText(chapter ? chapter->getChapterName() : "");

    addPicture("image/bg/map/ruvo_map_000_001.png", kMiddle);
    const ScenarioInfo* next = nextScenario();
    const int regionId = next ? next->getRegionId() : scenarios->getCurrentRegionId(true);
    showRegion(regionId);
    showPlaces(regionId, next ? next->getPlaceId() : 0);
    if (next) announce(scenarios->getCurrentStoryInfo(next->getStoryId()));
}

void MapScene::showRegion(int regionId) {
    RecordMap<RegionInfo> regions;
    SQLHandler::getRegionMaster(&regions);
    if (!regions.contains(regionId)) return;
    addPicture("image/bg/map/" + regions[regionId]->getRegionImgFile(), kMiddle);
    if (!showRegionName_) return;
    if (Sprite* name = addPicture("image/map/" + regions[regionId]->getWordImgFile(), Vec2(420, 278))) {
        name->setScale(0.6f);
    }
}

void MapScene::showPlaces(int regionId, int nextPlaceId) {
    RecordMap<MapInfo> places;
    SQLHandler::getMapMaster(&places);
    for (const auto& [placeId, place] : places) {
        if (place->getRegionId() != regionId) continue;
        const Vec2 position(place->getPosX(), place->getPosY());
        addText(place->getName(), Color3B(255, 255, 255), position - Vec2(0, 42))->enableOutline(kInk, 3);
        if (placeId == nextPlaceId) showHeroineAt(position);
    }
}

void MapScene::showHeroineAt(Vec2 place) {
    Sprite* heroine = addPicture("image/map/heroine.png", place + Vec2(88, 50));
    if (!heroine) return;
    heroine->runAction(RepeatForever::create(Sequence::create(
        MoveBy::create(0.2f, Vec2(0, 12)), MoveBy::create(0.2f, Vec2(0, -12)), DelayTime::create(0.8f))));
}

void MapScene::announce(const StoryInfo* story) {
    if (!story) return;
    addPicture("image/map/note.png", Vec2(320, 195));
    addText("つぎのお話\n<color=F73170>「" + story->getName() + "」</color>\nは、じゅんび中だリン！", kTextColor,
            Vec2(396, 187));
}

Sprite* MapScene::addPicture(const std::string& file, Vec2 position) {
    Sprite* picture = XSprite::create(file);
    if (!picture) return nullptr;
    picture->setPosition(position);
    addChild(picture, kBackZ);
    return picture;
}

Label* MapScene::addText(const std::string& text, Color3B color, Vec2 position) {
    Label* label = DrawManager::getInstance()->createLabelWithTag(text, 22, color, TextHAlignment::CENTER, kFontFile);
    label->setPosition(position);
    addChild(label, kBackZ);
    return label;
}
