#pragma once

#include "chart/missions/mission_list_layer.h"

// The button that asks the scene for the mission list, by `Events::kChartShowMissionList`.
class ChartMissionIcon : public ChartUILayer {
public:
    static ChartMissionIcon* create(int charaId, MissionListLayer::MISSION_LIST_TYPE listType, bool frozen) {
        return createObject<ChartMissionIcon>(charaId, listType, frozen);
    }
    bool init(int charaId, MissionListLayer::MISSION_LIST_TYPE listType, bool frozen);
    using ChartUILayer::init;

    // After this delay, and for half as long.
    void startFadeOut(float delay);
    void startFadeIn(float delay);

protected:
    void createButton() override;
    void resetUi() override;

private:
    void fadeTo(uint8_t opacity, float delay);

    int charaId_ = 0;
    MissionListLayer::MISSION_LIST_TYPE listType_ = MissionListLayer::ON_CHART;
    bool frozen_ = false;
};
