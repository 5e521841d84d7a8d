/*
 * Shows a mission button that, when pressed, dispatches the chara id and list type it was made
 * with. It can be made frozen, with its idle motion paused, and it can be faded out and in again
 * without being rebuilt.
 */
#include "chart/missions/chart_mission_icon.h"

#include "engine/action/actions.h"
#include "game_ui/cascade_opacity.h"
#include "resource/event_names.h"
#include "ui/look.h"

namespace {
constexpr const char* kButton = "b_illust_mission_set";
}

bool ChartMissionIcon::init(int charaId, MissionListLayer::MISSION_LIST_TYPE listType, bool frozen) {
    // The fields are set before the base init, because that already calls resetUi, which reads
    // frozen_.
    charaId_ = charaId;
    listType_ = listType;
    frozen_ = frozen;
    return ChartUILayer::init(CHART_UI_MISSION_ICON, false);
}

void ChartMissionIcon::resetUi() {
    const NodeHandle button = mainNode_->getNode(kButton);
    button->setVisibleLayerOnly(ButtonLook::kIdle, true);
    if (frozen_) button->getNode(ButtonLook::kIdle)->setPause(true);
}

void ChartMissionIcon::createButton() {
    addDelayedButton(mainNode_, kButton, BUTTON_DETAIL, 0.3f, [this] {
        Stage::dispatch(Events::kChartShowMissionList, {charaId_, listType_});
    });
}

void ChartMissionIcon::startFadeOut(float delay) { fadeTo(0, delay); }
void ChartMissionIcon::startFadeIn(float delay) { fadeTo(255, delay); }

// What can't be seen can't be pressed.
void ChartMissionIcon::fadeTo(uint8_t opacity, float delay) {
    static constexpr int kFadeTag = 1;
    // Takes effect at once, not after the delay: an icon about to fade out stops accepting presses
    // while it is still visible.
    setEnabled(opacity > 0);
    cascadeOpacity(this);
    // An earlier fade is dropped, or both would set the opacity in turn. With a delay of 0.4 the
    // new one starts after 0.4 seconds and ends after 0.6.
    stopActionByTag(kFadeTag);
    Action* fade = Sequence::create(DelayTime::create(delay), FadeTo::create(delay / 2, opacity));
    fade->setTag(kFadeTag);
    runAction(fade);
}
