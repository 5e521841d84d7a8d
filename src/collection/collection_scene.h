#pragma once

#include "app/base_scene.h"
#include "collection/album/collection_still_layer.h"
#include "collection/collection_masters.h"
#include "collection/collection_top_ui_layer.h"
#include "collection/replay/collection_replay_layer.h"
#include "collection/replay/scroll_look_info.h"
#include "resource/sprite_frame_cache_manager.h"

#include <optional>

// The collection: stories to read again, and the album. Its pages ask for one another by events; the
// scene owns them all. The visitor book is a scene of its own.
class CollectionScene : public BaseScene {
public:
    static Scene* createScene() { return createSceneWithStoryId(0); }
    // After a replay: on the page that holds the story.
    static Scene* createSceneWithStoryId(int storyId);

    virtual bool initWithStoryId(int storyId);
    void onExitTransitionDidStart() override;

    SCENE_TYPE getSceneType() const override { return SCENE_COLLECTION; }
    bool initMasterData() override;
    void createCustomEventListeners() override;
    void initializeOnEnter() override;

private:
    void createTopMenu();
    void showTopLayer();
    void leaveTopLayerFor(CollectionBaseLayer* page);
    void showLayer(CollectionBaseLayer* page);
    void hydeLayer(CollectionBaseLayer* page);
    void hydeAllLayer();

    // collection_scene_replay.cpp
    void showReplayLayer(COLLECTION_TYPE tab);
    void showPageOfStory(int storyId);
    void selectReplayMain(ChapterInfo* chapter) { showReplayMapLayer(chapter); }
    void selectReplayMainCard(ReplayListItem* item);
    void selectReplayGacha(ReplayListItem* item) { showReplayCardList(item); }
    void showEndingLayer(int routeId);
    void showReplayCardList(ReplayListItem* item);
    void showTopicCardDetail(int cardId);
    void goAdventureScene(int storyId);

    // collection_scene_map.cpp
    void showReplayMapLayer(ChapterInfo* chapter);
    void changeBackground(const ChapterInfo* chapter);
    void rememberMapScroll();
    void restorePlayersChapter();
    void showReplayMapDetail(int storyId, bool open);
    FiniteTimeAction* approachPlace(MapInfo* place, const RegionInfo* region, Vec2 anchor);
    void setReplayMapShown(bool shown);
    void goBackReplayMapLayer();

    // collection_scene_album.cpp
    void showStillLayer(COLLECTION_TYPE tab);
    void setStillGetPer();
    void showStillThumbnail(COLLECTION_TYPE tab, int charaId);
    void dropStillIsNew(StillInfo* still);
    void showStill(StillInfo* still);
    void closeStill();

    enum PageZorder { kHiddenZ = kBackZ, kTopMenuZ = 3, kPageZ = 4 };
    enum Tag {
        kBackgroundTag = 4,
        kMapIconsTag = 5,
        kMapFrameTag = 6,
        kFigureTag = 7,
        kDetailTag = 8,
        kRegionPopupTag = 9,
        kEndingTag = 10,
        kCardListTag = 11,
        kThumbnailsTag = 12,
    };
    struct Chapter {
        int routeId;
        int chapterNo;
    };

    HeldSheet sheet_{"image/ui/collection.plist"};
    CollectionMasters masters_;
    StillTab mainStills_{COLLECTION_MAIN, &masters_.mainStills, {}};
    StillTab eventStills_{COLLECTION_EVENT, &masters_.eventStills, {}};
    int replayedStoryId_ = 0;

    // Made when first needed, then only hidden and shown.
    RefPtr<CollectionTopUILayer> topMenu_;
    RefPtr<CollectionReplayLayer> replayLayer_;
    RefPtr<CollectionStillLayer> stillLayer_;
    RefPtr<BaseLayer> stillViewer_;

    std::map<int, ScrollLookInfo> mapScrolls_; // by chapter id
    std::optional<Chapter> playersChapter_;    // while a chart has another one loaded
    int regionId_ = 0;                         // of the background
    bool isOpeningDetail_ = false;
};
