// From a story's icon into its detail, and back to the chart.

#include "map/map_scene.h"

#include "manager/condition_manager.h"
#include "manager/scenario_manager.h"
#include "map/detail/map_detail_layer.h"
#include "map/detail/map_pop_up_layer.h"
#include "map/locks/story_lock.h"
#include "map/map_children.h"
#include "map/map_drawing.h"
#include "map/map_manager.h"
#include "net/purchase_numbers.h"
#include "ui/afterimage.h"
#include "ui/scale_to_with_anchor_point.h"

#include <algorithm>

namespace {

constexpr float kZoomTime = 0.3f;
constexpr float kPopUpTime = 0.5f;
constexpr float kTimeWithoutZoom = 0.1f;

// The ease makes the zoom start fast and slow down towards its end.
FiniteTimeAction* createZoom(float scale, Vec2 anchor) {
    return EaseOut::create(ScaleToWithAnchorPoint::create(kZoomTime, scale, anchor), 3);
}

} // namespace

void MapScene::changeMapBeforeShowDetail(int storyId, bool open) {
    const auto* scenarios = ScenarioManager::getInstance();
    const ScenarioInfo* scenario = scenarios->getCurrentScenarioInfo(storyId);
    // Only an unread story takes the map along; a replay leaves the region as it is. Since
    // moveToRegion is asked last, nothing moves for a story that doesn't travel.
    const bool travels = scenario && scenario->getIsMapChange() && !scenarios->checkAlreadyRead(storyId);
    if (!travels || !moveToRegion(scenario->getRegionId())) return showMapDetail(storyId, open);
    Afterimage::show();
    removeRegionName();
    changeMapSprite([=, this] {
        showGlobalMenu();
        showMapDetail(storyId, open);
    });
}

void MapScene::showMapDetail(int storyId, bool open) {
    const auto* scenarios = ScenarioManager::getInstance();
    currentStory_ = scenarios->getCurrentStoryInfo(storyId);
    currentScenario_ = scenarios->getCurrentScenarioInfo(storyId);
    // If either record is missing there is no detail to show, and the player returns to the chart.
    if (!currentStory_ || !currentScenario_) return showMapTop();
    isReplay_ = scenarios->checkAlreadyRead(storyId);
    const std::vector<bool> unmet = checkConditions(storyId);
    // A replay is never locked, because checkConditions then reports each condition as met.
    isLocked_ = std::ranges::count(unmet, true) > 0;

    // Needs currentScenario_, set above, to tell whether the story lies in another region. It also
    // has to take its afterimage before the zoom starts.
    hideChart(open);

    Node* background = getChildByTag(MapChild::kRegion);
    const Size size = background->getContentSize();
    const RefPtr<MapInfo> place = findRecord(placeMaster_, currentScenario_->getPlaceId());
    // The place's pixels become fractions of the background: (160, 568) on 640 x 1136 gives (0.25,
    // 0.5). An unknown place zooms into the middle.
    Vec2 anchor = place ? Vec2(place->getPosX() / size.width, place->getPosY() / size.height) : Anchor::kMiddle;
    // Stays zero unless the anchor has to move near an edge; the figure is shifted by the same
    // amount.
    Vec2 offset;
    MapManager::adjustZoomParams(MapManager::kStoryZoom, size, &offset.x, &offset.y, &anchor.x, &anchor.y);

    // Runs after the approach, so what it needs is captured by value, and place keeps its record
    // alive until then.
    auto* showDetail = CallFunc::create([=, this] {
        if (open) {
            auto* figure = MapCharaLayer::create(findRecord(charaViewMaster_, currentStory_->getCharaViewId()));
            figure->setPosition(MapCharaLayer::kPosition + offset);
            addChild(figure, MapChild::kDetailZ, MapChild::kFigure);
        }
        const bool closed = !open && scenarios->checkScenarioClosed(storyId);
        addChild(MapDetailLayer::create(storyId, place, open, closed, unmet), MapChild::kDetailZ, MapChild::kDetail);
        teachDetail(open);
    });
    // On closing, a short wait replaces the zoom.
    background->runAction(
        Sequence::create(open ? approachPlace(place, anchor) : DelayTime::create(kTimeWithoutZoom), showDetail));
}

// Where the story is, when the map shows another region; else null.
RegionInfo* MapScene::getDistantRegion() const {
    // Both pointers come from shared records, so comparing them is enough. An unknown region also
    // gives null, and the map then zooms as if the story were here.
    RegionInfo* region = findRecord(regionMaster_, currentScenario_->getRegionId());
    return region == getShownRegion() ? nullptr : region;
}

void MapScene::hideChart(bool open) {
    removeRegionName();
    hideChartLesson();
    createFuncMapIconLayerHide()();
    controller_->setBottomPanelVisible(false);
    if (open) getChildByTag(MapChild::kMask)->setOpacity(0);
    if (open && !getDistantRegion()) Afterimage::show(getChildByTag(MapChild::kRegion)); // it grows with the map
    else Afterimage::show();
}

// One entry for each exposed condition: true when it isn't met.
std::vector<bool> MapScene::checkConditions(int storyId) const {
    std::vector<bool> unmet;
    for (ScenarioProceedInfo* condition : StoryLock::getExposedConditions(storyId))
        unmet.push_back(!isReplay_ && !ConditionManager::getInstance()->checkScenarioProceed(condition, true));
    return unmet;
}

// The map zooms in; a place in another region is seen through a window instead.
FiniteTimeAction* MapScene::approachPlace(MapInfo* place, Vec2 anchor) {
    const RegionInfo* region = getDistantRegion();
    if (!region) return createZoom(MapManager::kStoryZoom, anchor);
    addChild(MapPopUpLayer::create(region->getRegionImgFile(), place, MapManager::kStoryZoom, anchor),
             MapChild::kDetailZ, MapChild::kRegionPopUp);
    setModalLayer(true); // its entry has let the touches through, but the detail is still to come
    return DelayTime::create(kPopUpTime);
}

void MapScene::showMapTop() {
    using namespace MapChild;
    PurchaseNumbers::pageWasLeft(); // the same at another lock is another purchase
    // Without a chart there is nothing to return to, but the page has already been counted as
    // left.
    if (!mapIconLayer_) return;
    mapIconLayer_->setDisableMapIcon(true);
    // The window on another region isn't among these: it is told to fall shut instead of being
    // removed at once.
    for (int tag : {kFigure, kDetail, kDialog, kLockDialog}) removeChildByTag(tag);
    MapPopUpLayer::fallShut(getChildByTag(kRegionPopUp));
    getChildByTag(kMask)->runAction(FadeTo::create(kZoomTime, kMaskOpacity));
    const auto arrive = [this] {
        Afterimage::show();
        finishMapTop();
    };
    // The chart returns only after the zoom back to 1 and the wait for the afterimage, so
    // finishMapTop never runs while the map is still growing or shrinking.
    getChildByTag(kRegion)->runAction(Sequence::create(
        createZoom(1, Anchor::kMiddle), DelayTime::create(Afterimage::kLastStep), CallFunc::create(arrive)));
}

void MapScene::finishMapTop() {
    createFuncMapIconLayerShow()();
    for (int tag : {MapChild::kChartLesson, MapChild::kSpotlight}) setChildVisible(tag, true);
    createMapMaskLayer();
    controller_->setBottomPanelVisible(true);
    liftShade();

    // The story opened last goes before the one the chart remembers. The reference held here keeps
    // it alive when the chart's own is cleared below.
    const RefPtr<ScenarioInfo> unlocked =
        currentScenario_ ? currentScenario_.get() : mapIconLayer_->getLockStartedScenarioInfo();
    mapIconLayer_->setLockStartedScenarioInfo(nullptr);
    // The exchange stands first so that the request is used up even when there is no story or its
    // lock isn't met.
    const bool opens = std::exchange(unlockRequested_, false) && unlocked && StoryLock::isMet(unlocked->getStoryId());
    if (opens) mapIconLayer_->runNewlyUnlockedMapIconAction(unlocked);
    else if (!mapIconLayer_->openMetLocks()) mapIconLayer_->setDisableMapIcon(false);
}

void MapScene::setChildVisible(int tag, bool visible) {
    if (Node* child = getChildByTag(tag)) child->setVisible(visible);
}
