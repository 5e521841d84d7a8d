/*
 * Builds the story map and answers the events of its layers. The master data must be loaded before
 * onEnter, which makes the chart once and lets enterRegion choose between opening a chapter,
 * changing the region and simply showing it. Steps such as showing, starting or fading the chart
 * are made as callbacks, so that they can run at once or after an animation. The goal flag in
 * ScenarioManager ties the parts together: it decides which chapter is loaded and whether a banner
 * is still due, so the order in which it is read and changed matters.
 */
#include "map/map_scene.h"

#include "chart/picker/change_love_ruvo_layer.h"
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "game_ui/screen_request.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/locks/map_dialog_layer2.h"
#include "map/map_children.h"
#include "map/map_drawing.h"
#include "map/map_manager.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "rules/chapter.h"
#include "ui/run_after.h"
#include "ui/screens.h"

#include <algorithm>

namespace {

constexpr int kListShadePercent = 40;
constexpr float kScreenIsDark = 0.4f; // seconds of its coming

} // namespace

Scene* MapScene::createScene(bool showRegionName, bool focusStory) {
    return Scene::createWithScreen(create(showRegionName, focusStory));
}

bool MapScene::init(bool showRegionName, bool focusStory) {
    if (!BaseScene::init()) return false;
    showRegionName_ = showRegionName;
    focusStory_ = focusStory;
    return true;
}

// ---- entering -----------------------------------------------------------------------------------

bool MapScene::initMasterData() {
    chapterInfo_ = nullptr;
    missionMaster_.clear();
    const bool hasDatabase = DatabaseManager::getInstance()->getDB() != nullptr;
    if (hasDatabase) {
        loadChapter();
        // The chapter and its missions are read anew at each call, because changeChapter calls
        // this again for the next chapter. These tables are kept once they are filled.
        if (regionMaster_.empty()) SQLHandler::getRegionMaster(&regionMaster_);
        if (placeMaster_.empty()) SQLHandler::getMapMaster(&placeMaster_);
        if (charaViewMaster_.empty()) SQLHandler::getCharaViewMaster(&charaViewMaster_);
        if (missionClearMaster_.empty()) SQLHandler::getMissionClearMaster(&missionClearMaster_);
    }

    auto* view = MapManager::getInstance();
    const int regionId = ScenarioManager::getInstance()->getCurrentRegionId(false);
    // Only a view without a region takes the story's region. Otherwise the region left last stays,
    // and enterRegion moves on from there.
    if (view->getMapId() == 0) view->setMapId(regionId);
    if (view->getPreMapId() == 0) view->setPreMapId(regionId);
    return hasDatabase;
}

// After a chapter's goal the player is in the next chapter, but the map has yet to show the end of this one.
void MapScene::loadChapter() {
    auto* scenarios = ScenarioManager::getInstance();
    int routeId = UserData::getInstance()->getRouteId();
    int chapterNo = UserData::getInstance()->getChapterNo();
    // The flag has to go before the next test. The first chapter is then loaded from the player's
    // own route and chapter, not from those stored at the goal; openChapter sets the flag again.
    if (isFirstChapterToOpen()) scenarios->setGoalScenarioFlg(false);
    if (scenarios->getGoalScenarioFlg()) {
        // Route and chapter fall back separately: whichever has no stored value is taken from the
        // manager.
        if (!SQLHandler::getLocalConstIntData(ScenarioManager::kRouteAtGoal, &routeId))
            routeId = scenarios->getCurrentRouteId();
        if (!SQLHandler::getLocalConstIntData(ScenarioManager::kChapterAtGoal, &chapterNo))
            chapterNo = scenarios->getCurrentChapterNo();
    }

    scenarios->initCurrentStoryData(routeId, chapterNo, false);
    if (!scenarios->isGoalRead()) scenarios->initCurrentStoryData(); // an update may have moved the end
    // Asked of the manager instead of using routeId and chapterNo, since the second loading may
    // have led to another chapter.
    chapterInfo_ = scenarios->getChapterInfo(scenarios->getCurrentRouteId(), scenarios->getCurrentChapterNo());
    SQLHandler::getMissionMaster(&missionMaster_, scenarios->getCurrentRouteCharaId());
}

void MapScene::onEnter() {
    BaseScene::onEnter();
    if (mapIconLayer_) return; // back from a scene that covered the map
    addChild(makePicture("image/bg/map/ruvo_map_000_001.png"), MapChild::kRegionZ);

    // A new story moves the map on; a replay leaves it in its region.
    auto* scenarios = ScenarioManager::getInstance();
    // Zero makes enterRegion fall back to the current region. The replay flag and the last read
    // story are needed here, so they are cleared only afterwards.
    if (!scenarios->getReplayFlg() && scenarios->checkAlreadyRead(scenarios->getLastReadStoryId()))
        scenarios->setLastRegionId(0);
    scenarios->setReplayFlg(false);

    addChart(focusStory_);
    // The flag survives in two cases: the goal is reached and the end banner is to come, or the
    // new chapter's start banner is still unread. The chart is asked, so it must exist by now.
    if (!mapIconLayer_->isGoalReached() && !isChapterStartDue()) scenarios->setGoalScenarioFlg(false);
    scenarios->setLastReadStoryId(0);
    createFuncMapIconLayerShow()();
    enterRegion();
    controller_->setEnabled(false);
    controller_->setTutorialStep(getStepForBars());
}

void MapScene::onEnterTransitionDidFinish() {
    BaseScene::onEnterTransitionDidFinish();
    if (mapIconLayer_->isPlayingEffects()) setModalLayer(true);
}

void MapScene::addChart(bool focusStory) {
    mapIconLayer_ = MapIconLayer::create(focusStory);
    mapIconLayer_->setDisableMapIcon(true);
    addChild(mapIconLayer_, MapChild::kChartZ);

    // Not on a chapter that is over.
    const auto* scenarios = ScenarioManager::getInstance();
    const int charaId = scenarios->getCurrentRouteCharaId();
    // A route without a character has no mission icon. Nor has a chapter kept on show after its
    // goal: the player's data may say 5 while the map still shows 4. missionIcon_ then stays null,
    // which is why its users test it.
    if (charaId <= 0 || UserData::getInstance()->getChapterNo() != scenarios->getCurrentChapterNo()) return;
    missionIcon_ = ChartMissionIcon::create(charaId, MissionListLayer::ON_MAP, true);
    if (!missionIcon_) return;
    missionIcon_->setPosition(440, -80);
    addChild(missionIcon_, MapChild::kChartZ);
}

void MapScene::enterRegion() {
    const auto* scenarios = ScenarioManager::getInstance();
    const int regionId =
        scenarios->getLastRegionId() ? scenarios->getLastRegionId() : scenarios->getCurrentRegionId(false);
    // The move is made in every case, but its answer counts only when no chapter is to be opened;
    // an opening chapter gets its region without the change.
    const bool hasMoved = moveToRegion(regionId);
    if (isFirstChapterToOpen() || isChapterStartDue()) {
        showRegion(regionId);
        return openChapter();
    }
    if (hasMoved) {
        return changeMapSprite([this] {
            // The chart is visible along with the new region, but its effects are left to the
            // callback given to the region's name.
            createMapNameSprite(getShownRegion(), createFuncMapIconLayerRun());
            showGlobalMenu();
            createFuncMapIconLayerShow()();
        });
    }
    showRegion(regionId);
    if (showRegionName_) createMapNameSprite(getShownRegion(), nullptr);
    // Without a region change the chart doesn't wait for the name, only the 0.4 seconds until the
    // screen is dark.
    runAfter(this, kScreenIsDark, createFuncMapIconLayerRun());
}

// The flag stays set until the next chapter's banner was read, and this player left before that.
bool MapScene::isChapterStartDue() const {
    const auto* scenarios = ScenarioManager::getInstance();
    // One read story of the chapter is enough to say no. A chapter without any scenarios counts as
    // unread.
    return scenarios->getGoalScenarioFlg() &&
           std::ranges::none_of(scenarios->getCurrentScenarioMaster(),
                                [=](auto& entry) { return scenarios->checkAlreadyRead(entry.first); });
}

// The prologue ended on the home screen, so the first chapter's banner, too, comes at the next visit.
void MapScene::openChapter() {
    // Set until the start banner is tapped. If the player leaves before that, isChapterStartDue
    // finds the flag at the next visit and the banner comes again.
    ScenarioManager::getInstance()->setGoalScenarioFlg(true);
    createFuncMapIconLayerHide()();
    // Once the step is stored, isFirstChapterToOpen turns false, so a repeated opening depends on
    // the goal flag alone and sends no second request.
    if (isFirstChapterToOpen()) {
        ScreenRequest(this, SetTutorialStepAPI::create(STEP_MAP_EXTRA))
            .store([](const json11::Json&) { SQLHandler::addTutorialStep(STEP_MAP_EXTRA); })
            .waitBelowMiddle()
            .send();
    }
    createFuncShowChapterStart()(false);
}

void MapScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    listenWhileRunning(Events::kMapShowTop, &MapScene::showMapTop);
    listenWhileRunning(Events::kMapShowTopUnlock, [this] {
        // Has to be set before showMapTop, whose last step, finishMapTop, uses the flag up.
        unlockRequested_ = true;
        showMapTop();
    });
    listenWhileRunning(Events::kMapGoAdventureCheck, &MapScene::goAdventureCheck);
    listenWhileRunning(Events::kMapGoAdventure, &MapScene::goAdventureScene);
    // Only opening may first change the region. Closing goes straight to the detail, as the map
    // has already moved by then.
    listenWhileRunning(Events::kMapShowDetailOpen, [this](int storyId) { changeMapBeforeShowDetail(storyId, true); });
    listenWhileRunning(Events::kMapShowDetailClose, [this](int storyId) { showMapDetail(storyId, false); });
    listenWhileRunning(Events::kMapGoCaravan, &MapScene::goCaravan);
    listenWhileRunning(Events::kMapGoItemshop,
                       [] { Stage::open(screens().shop, SCENE_SHOP_SPECIAL, 0, SCENE_SHOP_TOP); });
    listenWhileRunning(Events::kMapShowChapterEnd, createFuncShowChapterEnd());
    listenWhileRunning(Events::kChartShowMissionList, &MapScene::showMissionList);
    listenWhileRunning(Events::kRefreshMissionList, &MapScene::refreshMissionList);
    listenWhileRunning(Events::kCloseMissionList, &MapScene::closeMissionList);
    listenWhileRunning(Events::kMapShowLoveUp, std::bind_front(&MapScene::showLoveRuvoChange, this, true));
    listenWhileRunning(Events::kMapShowRuvoDown, std::bind_front(&MapScene::showLoveRuvoChange, this, false));
    listenWhileRunning(Events::kCaughtUp, &MapScene::refreshLockDialog);
    listenWhileRunning(Events::kMapRefreshLoveRuvoChange, &MapScene::refreshLoveRuvoChange);
    listenWhileRunning(Events::kMapCloseChangeLoveruvoLayer, &MapScene::closeLoveRuvoChange);
}

// ---- the chart, and the mission icon with it ----------------------------------------------------

MapScene::Callback MapScene::createFuncMapIconLayerRun() {
    return [this] {
        mapIconLayer_->startEffect();
        if (missionIcon_) missionIcon_->setEnabled(true);
    };
}

MapScene::Callback MapScene::createFuncMapIconLayerShow() {
    return [this] {
        mapIconLayer_->setVisible(true);
        // A chart whose goal is reached is shown but not enabled, because the chapter's end comes
        // next.
        mapIconLayer_->setEnabled(!mapIconLayer_->isGoalReached());
        if (missionIcon_) missionIcon_->setVisible(true);
    };
}

MapScene::Callback MapScene::createFuncMapIconLayerHide() {
    return [this] {
        mapIconLayer_->setVisible(false);
        if (missionIcon_) missionIcon_->setVisible(false);
    };
}

MapScene::Callback MapScene::createFuncMapIconLayerFadeIn(int seconds) {
    return [this, seconds] {
        showGlobalMenu();
        // Showing comes before the opacity is set: the fade needs a visible layer, and starting at
        // 0 keeps it from flashing up.
        createFuncMapIconLayerShow()();
        mapIconLayer_->setOpacity(0);
        mapIconLayer_->startFadeIn(seconds);
        if (!missionIcon_) return;
        missionIcon_->setEnabled(true);
        missionIcon_->setOpacity(0);
        missionIcon_->startFadeIn(seconds);
    };
}

// Only starts the fades and leaves the layers in place. Whoever removes them has to wait as many
// seconds, as createFuncShowChapterChange does.
MapScene::Callback MapScene::createFuncMapIconLayerFadeOut(int seconds) {
    return [this, seconds] {
        hideGlobalMenu();
        mapIconLayer_->startFadeOut(seconds);
        if (missionIcon_) missionIcon_->startFadeOut(seconds);
    };
}

// ---- leaving ------------------------------------------------------------------------------------

void MapScene::goAdventureScene() {
    if (currentStory_) ScenarioManager::getInstance()->goAdventureScene(currentStory_->getStoryId(), SCENE_MAP, 0);
}

void MapScene::goCaravan() {
    setModalLayer(true);
    // The answer may come after this scene is gone, so alive is tested before any member is
    // touched.
    CaravanManager::getInstance()->transitCaravanScene([this, alive = alive_.watch()] {
        if (alive) stayAfterFailure();
    });
}

// The dialog or lesson that sent the player off had left nothing to touch.
void MapScene::stayAfterFailure() {
    removeChildByTag(MapChild::kLockEffect);
    mapIconLayer_->runAction(mapIconLayer_->createScrollEnableAction());
    showMapTop();
}

// ---- mission list and item picker ---------------------------------------------------------------

int MapScene::getConquestPer() const {
    const int charaId = ScenarioManager::getInstance()->getCurrentRouteCharaId();
    // Any fraction is cut off: 99.9 would count as 99, not as 100.
    return static_cast<int>(ChartManager::getInstance()->getConquestPer(charaId, &missionMaster_));
}

void MapScene::showMissionList(const Events::CharaAndListType& wanted) {
    // A second list is never put over an open one; such a request merely switches the modal layer
    // off.
    if (getChildByTag(MapChild::kMissionList)) return setModalLayer(false);
    const auto type = static_cast<MissionListLayer::MISSION_LIST_TYPE>(wanted.listType);
    // Chapters after the last character chapter use that chapter's list.
    const int chapterNo = std::min(ScenarioManager::getInstance()->getCurrentChapterNo(), rules::kLastCharacterChapter);
    auto* list = MissionListLayer::create(type, wanted.charaId, chapterNo, missionMaster_, missionClearMaster_);
    if (!list) return liftShade();
    // The shade shares its order with the list, so it is added first and lies behind it. It comes
    // after the null test, so a failed list leaves no shade.
    createShadeLayer(MapChild::kDialogZ, kListShadePercent);
    addChild(list, MapChild::kDialogZ, MapChild::kMissionList);
}

void MapScene::refreshMissionList() {
    if (auto* list = dynamic_cast<MissionListLayer*>(getChildByTag(MapChild::kMissionList))) list->refresh();
}

void MapScene::closeMissionList() {
    if (!getChildByTag(MapChild::kMissionList)) return;
    liftShade();
    removeChildByTag(MapChild::kMissionList);
    // While a detail is open the chart is hidden, so its locks wait; finishMapTop tries them on
    // the way back.
    if (!getChildByTag(MapChild::kDetail)) mapIconLayer_->openMetLocks(); // a mission may have brought a key
}

void MapScene::showLoveRuvoChange(bool loveUp, const Events::CharaAndLockValue& wanted) {
    const auto* chart = ChartManager::getInstance();
    CharaViewInfo* view = chart->getCharaViewInfo(chart->getAppearedViewId(wanted.charaId, false));
    // The second lookup helps only when the first finds no view. The result may still be null and
    // is passed on like that.
    if (!view) view = chart->getCharaViewInfo(chart->getEarlytAppearedViewId(wanted.charaId));

    auto* before = dynamic_cast<ChangeLoveRuvoLayer*>(getChildByTag(MapChild::kItemPicker));
    // Must be settled before the old picker is removed. A picker that replaces another is told
    // that it isn't the first, and the old one gives up its scroll before it goes.
    const bool firstOpen = !before;
    if (before) before->releaseScroll();
    removeChildByTag(MapChild::kItemPicker);
    auto* picker =
        ChangeLoveRuvoLayer::create(loveUp ? CHANGE_LOVE : CHANGE_RUVO, SQLHandler::getCharacterData(wanted.charaId),
                                    view, firstOpen, wanted.lockValue);
    // Without a picker the closing steps run at once, so the modal layer doesn't stay on with
    // nothing to close.
    if (picker) addChild(picker, MapChild::kDialogZ, MapChild::kItemPicker);
    else closeLoveRuvoChange();
}

void MapScene::refreshLoveRuvoChange() {
    if (auto* picker = dynamic_cast<ChangeLoveRuvoLayer*>(getChildByTag(MapChild::kItemPicker))) picker->refresh();
}

void MapScene::closeLoveRuvoChange() {
    removeChildByTag(MapChild::kItemPicker);
    setModalLayer(false);
    refreshLockDialog();
}

void MapScene::refreshLockDialog() {
    for (int tag : {MapChild::kDialog, MapChild::kLockDialog}) {
        // A dialog of another class may carry the first tag; the cast passes over it and the
        // search goes on to the next. Only the first lock dialog found is refreshed.
        if (auto* lockDialog = dynamic_cast<MapDialogLayer2*>(getChildByTag(tag))) return lockDialog->refresh();
    }
}
