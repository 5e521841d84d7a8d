#pragma once

#include "collection/collection_ui_layer.h"
#include "collection/replay/scroll_look_info.h"
#include "map/detail/map_detail_layer.h"
#include "map/story_chart/map_icon_layer.h"

// The story chart of a chapter to replay: what was read in any playthrough counts, and nothing is locked.
class CollectionMapIconLayer : public MapIconLayer {
public:
    static CollectionMapIconLayer* create(bool focusStory) { return createObject<CollectionMapIconLayer>(focusStory); }
    bool init(bool focusStory) override;
    using MapIconLayer::init;
    void onEnter() override;

    void setScrollLookInfo(ScrollLookInfo look); // once it has entered

private:
    bool checkAlreadyRead(ScenarioInfo* scenario) override;
    bool checkScenarioProceed(const RecordList<ScenarioProceedInfo>*) override { return false; }
    void createMapIcon() override;
    void addGoalRouteSprite(ScenarioInfo* scenario) override;
    MenuItemSprite* createMapIconItem(ScenarioInfo* scenario, bool read, bool conditionMet);
    using MapIconLayer::createMapIconItem;
};

// Lies over the chart, with the way back to the replay page.
class CollectionReplayMapLayer : public CollectionUILayer {
public:
    static CollectionReplayMapLayer* create() { return createObject<CollectionReplayMapLayer>(); }
    bool init() override;

private:
    void onBackBtnClicked();
};

// A story's detail. One that is open can be read again.
class CollectionMapDetailLayer : public MapDetailLayer {
public:
    static CollectionMapDetailLayer* create(int storyId, MapInfo* place, bool open, const std::vector<bool>& unmet) {
        return createObject<CollectionMapDetailLayer>(storyId, place, open, false, unmet);
    }

private:
    void createMenuItems() override;
    void onReplayBtnClicked(Ref* sender) override;
    void onBackBtnClicked(Ref* sender) override;
};
