/*
 * Builds the row of buttons that goes with the caravan view of the layout editor and passes each
 * press to the scene, which does the actual work. The mode given to init decides which buttons
 * exist, and showLocks then decides which of them can be pressed, from the decorations in the
 * working arrangement. The locks are worked out again after a decoration is put away and whenever
 * the layer is enabled or disabled.
 */
#include "caravan/editor/layout_ui_layer.h"

#include "caravan/common.h"
#include "caravan/editor/layout_scene.h"

using namespace Caravan;

namespace {

constexpr const char* kConfirmButton = "b_confilm_set";
constexpr const char* kChangeButton = "b_change_set";
constexpr const char* kCancelButton = "b_cansel_m_set";
constexpr const char* kPutAwayButton = "b_shimau_set";
constexpr const char* kAddButton = "b_tuika_set";

} // namespace

bool CaravanLayoutUILayer::init(LAYOUT_MODE mode, CaravanLayoutScene* scene) {
    if (!CaravanUILayer::init(CARAVAN_UI_LAYOUT_BUTTONS)) return false;
    scene_ = scene;
    createMenu();
    mainNode_->setVisibleLayerAll(false);
    // All parts were hidden just above, so only what is named from here on appears: a slot gets
    // change and cancel, a tenant confirm and cancel, a decoration those two plus put away and
    // add.
    if (mode == LAYOUT_SLOT) {
        mainNode_->setVisible(kChangeButton, true);
        addButton(kChangeButton, BUTTON_DECIDE, [this] { scene_->showTenantList(); });
    } else {
        addDelayedButton(kConfirmButton, BUTTON_DECIDE, [this] { scene_->fixLayout(); });
    }
    addDelayedButton(kCancelButton, BUTTON_CANCEL, [this] { scene_->cancelLayout(); });
    if (mode == LAYOUT_PLACE_DECO) {
        addDelayedButton(kPutAwayButton, BUTTON_PUT_AWAY, [this] { putDecoAway(); });
        addDelayedButton(kAddButton, BUTTON_ADD, [this] { addAnotherDeco(); });
    }
    showLocks();
    return true;
}

// Nothing can be touched until what the button does lets touches through again.
void CaravanLayoutUILayer::addDelayedButton(const char* name, BUTTON_TYPE type, std::function<void()> act) {
    const auto clicked = [this, act = std::move(act)](Ref*) { runAfter(this, kButtonDelay, act); };
    mainNode_->setVisible(name, true);
    mainNode_->makeButton(name, menu_, createMenuCallBack(type, clicked, false));
}

void CaravanLayoutUILayer::setEnabled(bool enabled) {
    // The locks come after the base call, so that enabling the layer doesn't free a button that
    // has nothing to act on.
    CaravanUILayer::setEnabled(enabled);
    showLocks();
}

void CaravanLayoutUILayer::showLocks() {
    const auto allow = [this](const char* name, bool isOfUse) {
        setButtonEnabled(mainNode_, name, menu_, getEnabled() && isOfUse);
    };
    for (const char* name : {kConfirmButton, kChangeButton, kCancelButton}) allow(name, true);
    allow(kPutAwayButton, !caravan()->getSettingDecoIdList().empty());
    allow(kAddButton, caravan()->canSetDeco());
}

void CaravanLayoutUILayer::putDecoAway() {
    scene_->putDeco();
    // One decoration fewer can empty the list or make room for another, so both locks may change
    // here.
    showLocks();
    Stage::dispatch(Events::kTouchEnable);
}

void CaravanLayoutUILayer::addAnotherDeco() {
    scene_->setChangeDecoFLg(true);
    scene_->showDecoList();
}
