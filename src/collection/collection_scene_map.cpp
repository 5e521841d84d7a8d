/*
 * Shows a past chapter as a map that can be scrolled, with a detail for a chosen story. Opening a
 * chart notes which chapter was loaded, loads the chosen one into ScenarioManager and adds
 * background, chart and frame under fixed tags, by which the other methods find them. Opening a
 * detail hides chart and frame, moves closer to the place and then adds the detail; going back
 * reverses this. Since ScenarioManager is shared, restorePlayersChapter has to load the noted
 * chapter again afterwards.
 */
#include "collection/collection_scene.h"
#include "collection/page_parts.h"
#include "collection/replay/collection_map_layers.h"
#include "manager/condition_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/detail/map_chara_layer.h"
#include "map/detail/map_pop_up_layer.h"
#include "map/locks/story_lock.h"
#include "map/map_manager.h"
#include "resource/cpk_manager.h"
#include "ui/scale_to_with_anchor_point.h"

namespace {

// Takes 0.3 seconds and slows down towards the end.
FiniteTimeAction* zoomTo(float scale, Vec2 anchor) {
    return EaseOut::create(ScaleToWithAnchorPoint::create(0.3f, scale, anchor), 3);
}

// One for each condition that the detail shows.
std::vector<bool> findUnmetConditions(int storyId, bool open) {
    // For an open story every entry is false, without asking ConditionManager; the length still
    // matches the exposed conditions.
    std::vector<bool> unmet;
    for (ScenarioProceedInfo* condition : StoryLock::getExposedConditions(storyId))
        unmet.push_back(!open && !ConditionManager::getInstance()->checkScenarioProceed(condition, true));
    return unmet;
}

} // namespace

// ---- a chapter's chart ---------------------------------------------------------------------------------------------

void CollectionScene::showReplayMapLayer(ChapterInfo* chapter) {
    hydeLayer(replayLayer_);
    auto* scenarios = ScenarioManager::getInstance();
    // Has to be read before initCurrentStoryData replaces the current route and chapter.
    playersChapter_ = {scenarios->getCurrentRouteId(), scenarios->getCurrentChapterNo()};
    scenarios->initCurrentStoryData(chapter->getRouteId(), chapter->getChapterNo(), true);
    // Follows the load, because the choice of region asks ScenarioManager about the chapter that
    // is current.
    changeBackground(chapter);

    // After a replay the chart is where the map's manager last saw it.
    auto* chart = CollectionMapIconLayer::create(replayedStoryId_ == 0);
    addChild(chart, kPageZ, kMapIconsTag);
    // A chapter whose chart was left earlier gets back its own offset and zoom; on a first visit
    // there is no entry and the chart keeps its own start.
    if (const auto known = mapScrolls_.find(chapter->getChapterId()); known != mapScrolls_.end())
        chart->setScrollLookInfo(known->second);
    addChild(CollectionReplayMapLayer::create(), kPageZ, kMapFrameTag);
}

void CollectionScene::changeBackground(const ChapterInfo* chapter) {
    // The old background goes first in any case, so a null chapter simply leaves the scene without
    // one and with region 0.
    Stage::remove(getChildByTag(kBackgroundTag));
    regionId_ = 0;
    if (!chapter) return;

    const auto* scenarios = ScenarioManager::getInstance();
    // A chapter that is totally cleared shows its own region, otherwise the region of the current
    // state in the loaded story data counts. An id without a record falls back to the general
    // collection picture.
    regionId_ = scenarios->checkAlreadyTotalClearedCurrentChapter() ? chapter->getRegionId()
                                                                    : scenarios->getCurrentRegionId(true);
    const RegionInfo* region = findRecord(masters_.regions, regionId_);
    Sprite* background =
        XSprite::create(region ? "image/bg/map/" + region->getRegionImgFile() : "image/bg/Collection/bg_main2.png");
    if (!background) return;
    background->setPosition(320, 568);
    addChild(background, kBackZ, kBackgroundTag);
}

void CollectionScene::rememberMapScroll() {
    // Needs the chart to be still a child of the scene; without one there is no scroll to keep.
    // The chapter is taken from the chart itself, not from whatever ScenarioManager has loaded.
    const auto* chart = static_cast<CollectionMapIconLayer*>(getChildByTag(kMapIconsTag));
    if (!chart) return;
    const auto* view = MapManager::getInstance();
    if (const auto* chapter =
            ScenarioManager::getInstance()->getChapterInfo(chart->getRouteId(), chart->getChapterNo()))
        mapScrolls_[chapter->getChapterId()] = {view->getScrollOffset(), view->getScrollZoomScale()};
}

// The footer's story button asks the loaded chapter whether an ending is open.
void CollectionScene::restorePlayersChapter() {
    // Taking the value out makes this work once for each opened chart; further calls do nothing.
    const std::optional<Chapter> chapter = std::exchange(playersChapter_, std::nullopt);
    if (!chapter) return;
    auto* scenarios = ScenarioManager::getInstance();
    // Route 0 means that no chapter was loaded when the chart opened, so the user's saved route
    // and chapter are used.
    if (chapter->routeId != 0) return scenarios->initCurrentStoryData(chapter->routeId, chapter->chapterNo, false);
    const auto* user = UserData::getInstance(); // none had been loaded yet
    scenarios->initCurrentStoryData(user->getRouteId(), user->getChapterNo(), false);
}

// ---- a story's detail ----------------------------------------------------------------------------------------------

void CollectionScene::showReplayMapDetail(int storyId, bool open) {
    // Set below and cleared by showDetail, the flag drops further requests while the map is still
    // moving, so two details can't pile up.
    if (isOpeningDetail_) return;
    const auto* scenarios = ScenarioManager::getInstance();
    const ScenarioInfo* scenario = scenarios->getCurrentScenarioInfo(storyId);
    const StoryInfo* story = scenarios->getCurrentStoryInfo(storyId);
    MapInfo* place = scenario ? findRecord(masters_.places, scenario->getPlaceId()) : nullptr;
    const RegionInfo* region = scenario ? findRecord(masters_.regions, scenario->getRegionId()) : nullptr;
    Node* background = getChildByTag(kBackgroundTag);
    // Checked before the flag is set and the chart is hidden, so a missing record leaves the chart
    // as it was and only lifts the modal layer.
    if (!story || !place || !region || !background) return setModalLayer(false);
    isOpeningDetail_ = true;
    setReplayMapShown(false);

    const Size size = background->getContentSize();
    // Turns the place's position into a fraction of the background: x 160 on a picture 640 wide
    // gives 0.25. adjustZoomParams receives pointers to the anchor and to figureShift, so both may
    // differ after the call.
    Vec2 anchor(place->getPosX() / size.width, place->getPosY() / size.height), figureShift;
    MapManager::adjustZoomParams(MapManager::kStoryZoom, size, &figureShift.x, &figureShift.y, &anchor.x, &anchor.y);

    CharaViewInfo* view = findRecord(masters_.charaViews, story->getCharaViewId());
    // Captures by value, because it runs from the action after this method has returned and its
    // locals are gone.
    const auto showDetail = [=, this] {
        if (open) {
            Node* figure = MapCharaLayer::create(view);
            figure->setPosition(MapCharaLayer::kPosition + figureShift);
            addChild(figure, kPopupZ, kFigureTag);
        }
        addChild(CollectionMapDetailLayer::create(storyId, place, open, findUnmetConditions(storyId, open)), kPopupZ,
                 kDetailTag);
        isOpeningDetail_ = false;
    };
    // A closed story gets neither zoom nor figure, only a short pause before its detail.
    FiniteTimeAction* approach = open ? approachPlace(place, region, anchor) : DelayTime::create(0.1f);
    background->runAction(Sequence::create(approach, CallFunc::create(showDetail)));
}

// The map zooms in; a place in another region is seen through a window instead.
FiniteTimeAction* CollectionScene::approachPlace(MapInfo* place, const RegionInfo* region, Vec2 anchor) {
    // regionId_ is the region that the background shows, so only a place in that region can be
    // reached by zooming.
    if (region->getRegionId() == regionId_) return zoomTo(MapManager::kStoryZoom, anchor);
    Node* window = MapPopUpLayer::create(region->getRegionImgFile(), place, MapManager::kStoryZoom, anchor);
    addChild(window, kPopupZ, kRegionPopupTag);
    // Leaves the background unscaled and gives the window half a second before the detail appears.
    return DelayTime::create(0.5f);
}

void CollectionScene::goBackReplayMapLayer() {
    // A closed story has no figure, and one in the shown region has no window, so these tags need
    // not be present.
    for (const Tag tag : {kFigureTag, kDetailTag}) Stage::remove(getChildByTag(tag));
    MapPopUpLayer::fallShut(getChildByTag(kRegionPopupTag));
    setModalLayer(false);
    // Chart and frame return only once the background is back at scale 1. The zoom also runs when
    // the background was never enlarged, and then just takes its 0.3 seconds.
    getChildByTag(kBackgroundTag)->runAction(Sequence::create(zoomTo(1, Anchor::kMiddle), CallFunc::create([this] {
                                                                  setReplayMapShown(true);
                                                              })));
}

void CollectionScene::setReplayMapShown(bool shown) {
    // Expects both layers to be in the scene, so it may only be called while a chart is open.
    for (const Tag tag : {kMapIconsTag, kMapFrameTag}) {
        auto* layer = static_cast<BaseLayer*>(getChildByTag(tag));
        layer->setVisible(shown);
        layer->setEnabled(shown);
    }
    controller_->setHeaderText(shown ? PageParts::kHeaderText : ""); // the detail's title lies over it
}
