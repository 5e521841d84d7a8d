#pragma once

#include "data/records.h"
#include "map/map_ui_layer.h"
#include "resource/sprite_frame_cache_manager.h"

#include <set>
#include <vector>

// A story's title, mission and conditions, with the buttons to read it or go back.
class MapDetailLayer : public MapUILayer {
public:
    // open: it may be read now. closed: never on this route. unmet: one entry for each exposed condition.
    static MapDetailLayer* create(int storyId, MapInfo* place, bool open, bool closed, const std::vector<bool>& unmet) {
        return createObject<MapDetailLayer>(storyId, place, open, closed, unmet);
    }
    bool init(int storyId, MapInfo* place, bool open, bool closed, const std::vector<bool>& unmet);
    using MapUILayer::init;

protected:
    static constexpr float kPressTime = 0.3f;

    virtual void createMenuItems();
    virtual void onReplayBtnClicked(Ref* sender);
    virtual void onBackBtnClicked(Ref* sender);
    virtual void onGoBtnClicked(Ref* sender);
    // Its click blocks the touches until the next layer has entered.
    void addDetailButton(const std::string& name, BUTTON_TYPE type, void (MapDetailLayer::*clicked)(Ref*));

    int storyId_ = 0;
    RefPtr<MapInfo> place_;
    bool open_ = false;
    bool closed_ = false;
    bool read_ = false;
    std::vector<bool> unmet_;

private:
    void showMapDetailInfo();
    void showMissionInfo();
    void showAlert();
    void showConditionInfo();
    MenuItem* showCondition(ScenarioProceedInfo* condition, float x, bool unmet, std::set<int>* itemsShown);
    void createGoButton();

    HeldSheet sheet_{"image/ui/map.plist"}, detailSheet_{"image/ui/map_detail.plist"};
};
