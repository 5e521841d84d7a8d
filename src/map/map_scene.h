#pragma once

#include "app/base_scene.h"
#include "chart/missions/chart_mission_icon.h"
#include "data/records.h"
#include "engine/base/weak.h"
#include "map/chapter/chapter_info_layer.h"
#include "map/detail/map_chara_layer.h"
#include "map/dialogs/map_dialog_layer.h"
#include "map/map_lessons.h"
#include "map/story_chart/map_icon_layer.h"

#include <deque>
#include <optional>

// The story map: the region, the chart of the chapter's stories, and all that opens over them. Its layers
// talk to it through the events "map_...".
//
// map_scene.cpp           entering, leaving, the mission list and the item picker
// map_scene_regions.cpp   the region's picture and its changes
// map_scene_detail.cpp    into a story's detail and back
// map_scene_dialogs.cpp   from the detail into the story
// map_scene_chapters.cpp  one chapter ends and the next starts
// map_scene_lessons.cpp   the lessons on a story's detail
class MapScene : public BaseScene, public MapLessons {
public:
    // focusStory: the chart centres on a story that can be read, instead of staying where it was.
    static Scene* createScene(bool showRegionName, bool focusStory);
    static MapScene* create(bool showRegionName, bool focusStory) {
        return createObject<MapScene>(showRegionName, focusStory);
    }
    virtual bool init(bool showRegionName, bool focusStory);
    using BaseScene::init;
    SCENE_TYPE getSceneType() const override { return SCENE_MAP; }
    bool initMasterData() override;
    void createCustomEventListeners() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;

private:
    using Callback = std::function<void()>;
    using DialogQueue = std::deque<MapDialogLayer::MAP_DIALOG_TYPE>;

    void loadChapter();
    void addChart(bool focusStory);
    void enterRegion();
    bool isChapterStartDue() const;
    void openChapter();
    Callback createFuncMapIconLayerRun();
    Callback createFuncMapIconLayerShow();
    Callback createFuncMapIconLayerHide();
    Callback createFuncMapIconLayerFadeIn(int seconds);
    Callback createFuncMapIconLayerFadeOut(int seconds);
    void showGlobalMenu() { controller_->setVisible(true); }
    void hideGlobalMenu() { controller_->setVisible(false); }
    void goAdventureScene();
    void goCaravan();
    void stayAfterFailure();
    void showMissionList(const Events::CharaAndListType& wanted);
    void refreshMissionList();
    void closeMissionList();
    void showLoveRuvoChange(bool loveUp, const Events::CharaAndLockValue& wanted);
    void refreshLoveRuvoChange();
    void closeLoveRuvoChange();
    void refreshLockDialog();
    int getConquestPer() const;

    static bool moveToRegion(int regionId); // false: the map is there already
    Sprite* addRegionSprite(int regionId, int tag);
    void showRegion(int regionId);
    void changeMapSprite(Callback then);
    static constexpr uint8_t kMaskOpacity = 30;
    void createMapMaskLayer();
    void createMapNameSprite(RegionInfo* region, Callback then);
    void removeRegionName();
    RegionInfo* getShownRegion() const;

    void changeMapBeforeShowDetail(int storyId, bool open);
    void showMapDetail(int storyId, bool open);
    RegionInfo* getDistantRegion() const;
    void hideChart(bool open);
    std::vector<bool> checkConditions(int storyId) const;
    FiniteTimeAction* approachPlace(MapInfo* place, Vec2 anchor);
    void showMapTop();
    void finishMapTop();
    void setChildVisible(int tag, bool visible);

    void goAdventureCheck();
    void checkMapDialog(DialogQueue& queue) const;
    std::optional<MapDialogLayer::MAP_DIALOG_TYPE> getProceedDialog() const;
    bool hasInprogressMissions() const;
    static bool isScenarioBeforeLoveEnd(ScenarioInfo* scenario);
    void showMapDialog();
    MapDialogLayer* createMapDialog(MapDialogLayer::MAP_DIALOG_TYPE type) const;
    void liftShade();
    int getNeedJem() const;
    void confirmJem(Callback cancel);

    Callback createFuncShowChapterEnd();
    Callback createFuncShowChapterChange();
    std::function<void(bool overMap)> createFuncShowChapterStart();
    void showChapterBanner(CHAPTER_LAYER_TYPE type, bool overMap, Callback onTap);
    void changeChapter();

    void hideChartLesson();
    void teachDetail(bool open);
    void showDetailLesson(TUTORIAL_STEP step);
    static Node* createClippingNode(int x, int y, float scaleFrom, float scaleTo, CallFunc* then) {
        return MapIconLayer::createClippingNode(x, y, scaleFrom, scaleTo, then, false);
    }

    HeldSheet figureSheet_{MapCharaLayer::bindFigureSheet()};
    bool focusStory_ = false;
    bool showRegionName_ = false;

    RefPtr<ChapterInfo> chapterInfo_;
    RecordMap<RegionInfo> regionMaster_;
    RecordMap<MapInfo> placeMaster_;
    RecordMap<CharaViewInfo> charaViewMaster_;
    RecordMap<MissionInfo> missionMaster_; // of the route's character
    RecordGroups<MissionClearInfo> missionClearMaster_;

    RefPtr<MapIconLayer> mapIconLayer_;
    RefPtr<ChartMissionIcon> missionIcon_; // null before the routes split
    RefPtr<Node> regionNameSprite_;

    // The story whose detail was opened last.
    RefPtr<StoryInfo> currentStory_;
    RefPtr<ScenarioInfo> currentScenario_;
    bool isReplay_ = false;
    bool isLocked_ = false;
    DialogQueue dialogQueue_;
    bool unlockRequested_ = false;
    Lifeline alive_;
};
