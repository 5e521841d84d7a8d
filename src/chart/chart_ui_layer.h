#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

#include <functional>
#include <string>

enum CHART_UI_TYPE {
    CHART_UI_TOP = 0,
    CHART_UI_DETAIL = 1,
    CHART_UI_NONE = 2,
    CHART_UI_RUVO_LOVE = 3,
    CHART_UI_MASCOT = 4,
    CHART_UI_STATUS_BAR = 5,
    CHART_UI_MISSION_ICON = 6,
    CHART_UI_MISSION_LIST = 7,
    CHART_UI_MISSION_ROW = 8,
    CHART_UI_PROFILE = 9,
    CHART_UI_PICKER = 10,
    CHART_UI_PICKER_ROW = 11,
};

// One layout of the chart. It is filled by `resetUi` whenever another of its states is shown, and gets its
// buttons once it is at rest.
class ChartUILayer : public BaseLayer {
public:
    static ChartUILayer* create(CHART_UI_TYPE type, bool withFadeIn) {
        return createObject<ChartUILayer>(type, withFadeIn);
    }
    bool init(CHART_UI_TYPE type, bool withFadeIn);
    using BaseLayer::init;

    // Both build the layout anew: its buttons go, and so does whatever hangs in it.
    virtual void fadeIn(std::function<void()> done);
    virtual void fadeOut(std::function<void()> done);

protected:
    virtual void changeActorNode(const std::string& name);
    virtual void createButton() {}
    virtual void resetUi() {}

    // A button that blocks all touches, and acts once its press has been seen.
    void addDelayedButton(NodeHandle parent, const std::string& name, BUTTON_TYPE type, float delay,
                          std::function<void()> action);
    // Keeps the node's updates and listeners. Without a parent it is only taken off.
    static void moveInto(Node* parent, Node* node);

private:
    void playState(const char* state, std::function<void()> done);

    HeldSheet sheet_{"image/ui/chart.plist"};
};
