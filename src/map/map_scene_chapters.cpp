// A chapter's goal has been read: its end banner, the next chapter's chart and region, its start banner.

#include "map/map_scene.h"

#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/chapter/chapter_info_bg_layer.h"
#include "map/map_children.h"
#include "resource/audio_manager.h"
#include "ui/run_after.h"

namespace {
constexpr int kFadeSeconds = 1;
}

// Begins the chain from one chapter to the next: a tap on the end banner fades the chart out,
// changeChapter loads the new chapter, and its start banner brings the chart back and resumes the
// music.
MapScene::Callback MapScene::createFuncShowChapterEnd() {
    return [this] {
        AudioManager::getInstance()->pauseBgm(AudioManager::kMusicSlot);
        showChapterBanner(CHAPTER_ENDS, true, createFuncShowChapterChange());
    };
}

MapScene::Callback MapScene::createFuncShowChapterChange() {
    return [this] {
        controller_->setRouteVisible(UserData::getInstance()->getRouteId(), UserData::getInstance()->getChapterNo());
        createFuncMapIconLayerFadeOut(kFadeSeconds)();
        runAfter(this, kFadeSeconds, [this] { changeChapter(); });
    };
}

void MapScene::changeChapter() {
    mapIconLayer_->removeFromParent();
    // Set to null here because addChart may return before it assigns a new icon, and the old one
    // would then stay in use.
    Stage::remove(std::exchange(missionIcon_, nullptr));
    removeChildByTag(MapChild::kLockEffect);
    auto* scenarios = ScenarioManager::getInstance();
    scenarios->setGoalScenarioFlg(false); // whoever leaves earlier sees the end once more
    // The flag must be off during this call, or loadChapter would load the finished chapter again.
    initMasterData();
    scenarios->setGoalScenarioFlg(true); // now of the new chapter, whose banner is still to be read
    addChart(true);
    // The new chart stays hidden under the banner until the tap fades it in.
    createFuncMapIconLayerHide()();

    const auto start = [this] { createFuncShowChapterStart()(true); };
    // The start banner waits for the region's change, if there is one.
    if (moveToRegion(scenarios->getCurrentRegionId(false))) changeMapSprite(start);
    else start();
}

std::function<void(bool)> MapScene::createFuncShowChapterStart() {
    return [this](bool overMap) {
        showChapterBanner(CHAPTER_STARTS, overMap, [this] {
            // Cleared only on the tap, which is what marks the banner as read.
            ScenarioManager::getInstance()->setGoalScenarioFlg(false);
            AudioManager::getInstance()->resumeBgm(AudioManager::kMusicSlot);
            createFuncMapIconLayerFadeIn(kFadeSeconds)();
            createMapNameSprite(getShownRegion(), createFuncMapIconLayerRun());
        });
    };
}

void MapScene::showChapterBanner(CHAPTER_LAYER_TYPE type, bool overMap, Callback onTap) {
    const int charaId = ScenarioManager::getInstance()->getCurrentRouteCharaId();
    // chapterInfo_ and the missions are read at this moment, so the end banner shows the old
    // chapter and the start banner, after changeChapter, the new one.
    auto* banner = ChapterInfoBgLayer::create(type, overMap, chapterInfo_, charaId, findLatestCharaView(charaId),
                                              getConquestPer(), &missionMaster_, &missionClearMaster_);
    banner->setOnTapCallback(std::move(onTap));
    addChild(banner, MapChild::kDialogZ);
}
