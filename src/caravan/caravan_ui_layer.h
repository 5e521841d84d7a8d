#pragma once

#include "ui/layers/panel_layer.h"

#include <functional>
#include <string>

enum CARAVAN_UI_TYPE {
    CARAVAN_UI_NONE = 0,
    CARAVAN_UI_DATA = 1,
    CARAVAN_UI_CUT_IN = 2,
    CARAVAN_UI_NEW_VISITOR = 3,
    CARAVAN_UI_LEVEL_UP = 4,
    CARAVAN_UI_MENU = 5,
    CARAVAN_UI_FEVER_DIALOG = 6,
    CARAVAN_UI_FEVER = 7,
    CARAVAN_UI_FEVER_NOW = 8,
    CARAVAN_UI_HEART = 9,
    CARAVAN_UI_CHARIN = 10,
    CARAVAN_UI_LAYOUT = 11,
    CARAVAN_UI_TENANT_DETAIL = 12,
    CARAVAN_UI_DECO_DETAIL = 13,
    CARAVAN_UI_LAYOUT_BUTTONS = 14,
    CARAVAN_UI_BALLOON_DATA = 15,
    CARAVAN_UI_BALLOON_TIME_OUT = 16,
    CARAVAN_UI_BALLOON_APPEAR = 17,
    CARAVAN_UI_BALLOON_GET_ITEM = 18,
    CARAVAN_UI_BALLOON_GET_KEY_ITEM = 19,
    CARAVAN_UI_BALLOON_GET_CARD = 20,
    CARAVAN_UI_MAGIC_APPEAR = 21,
    CARAVAN_UI_VISITOR_LEVEL_UP = 22,
};

// A layer of the caravan that plays one document, chosen by its type. It begins with all of the document's
// layers hidden: a panel goes on with `appear`, an effect shows the layers it needs.
class CaravanUILayer : public PanelLayer {
public:
    static CaravanUILayer* create(CARAVAN_UI_TYPE type) { return createObject<CaravanUILayer>(type); }
    bool init(CARAVAN_UI_TYPE type);
    using PanelLayer::init;

    void pauseAnimation();
    void resumeAnimation();

protected:
    // For what only plays: all layers show, and its coming leaves the scene's touch blocker alone.
    bool initEffect(CARAVAN_UI_TYPE type);
    // At the end of the motion that plays; in the next frame when the document is missing.
    void onMotionEnd(std::function<void()> ended);
};
