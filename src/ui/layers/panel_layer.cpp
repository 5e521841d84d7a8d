#include "ui/layers/panel_layer.h"

#include "ui/look.h"

#include <string_view>

namespace {
constexpr const char* kExitEnd = "exit end";
constexpr int kTouchBlockerZ = 1000;
}

void PanelLayer::appear() {
    hasLeft_ = false;
    unschedule(kExitEnd);
    allowTouches();
    showState(LayoutState::kAppear);
}

void PanelLayer::leave(std::function<void()> done, float seconds) {
    if (std::exchange(hasLeft_, true)) return;
    touchBlocker_ = ModalLayer::create();
    addChild(touchBlocker_, kTouchBlockerZ);
    showState(LayoutState::kExit);
    const auto end = [this, done = std::move(done)](float) {
        allowTouches();
        if (done) done();
    };
    scheduleOnce(end, seconds, kExitEnd);
}

// The layout is rewound, not built anew: its buttons and whatever else hangs in it stay.
void PanelLayer::showState(const char* state) {
    if (actor_) actor_->replay();
    mainNode_->setVisible(true);
    for (const char* other : LayoutState::kAll) mainNode_->setVisible(other, other == std::string_view(state));
}

void PanelLayer::allowTouches() {
    if (touchBlocker_) std::exchange(touchBlocker_, nullptr)->removeFromParent();
}

NodeHandle PanelLayer::livePanel() const { return mainNode_->getNode(LayoutState::kAppear); }
NodeHandle PanelLayer::exitPanel() const { return mainNode_->getNode(LayoutState::kExit); }

void PanelLayer::fillPanels(const std::function<void(NodeHandle)>& fill) {
    fill(livePanel());
    fill(exitPanel());
}

void PanelLayer::setVisibleInPanels(const std::string& name, bool visible) {
    fillPanels([&](NodeHandle panel) { panel->setVisible(name, visible); });
}

void PanelLayer::addPanelButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked,
                                bool keepTouch) {
    const Handler handler = [clicked = std::move(clicked)](Ref*) { clicked(); };
    livePanel()->makeButton(name, menu_ ? menu_.get() : createMenu(), createMenuCallBack(type, handler, keepTouch));
    setPanelButtonEnabled(name, true);
}

void PanelLayer::setPanelButtonEnabled(const std::string& name, bool enabled) {
    setButtonEnabled(livePanel(), name, menu_, enabled);
    const char* look = enabled ? ButtonLook::kTap : ButtonLook::kLocked;
    fillPanels([&](NodeHandle panel) { panel->getNode(name)->setVisibleLayerOnly(look, true); });
}
