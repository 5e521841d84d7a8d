/*
 * Switches one layout between a live and an exit state: `appear` rewinds to the first, `leave` to
 * the second under a touch block that ends with the caller's function. Content goes into both
 * panels through `fillPanels`, while buttons are made in the live one alone. Both ways need
 * mainNode_, so the layout has to be played first.
 */
#include "ui/layers/panel_layer.h"

#include "ui/look.h"

void PanelLayer::appear() {
    hasLeft_ = false;
    touchBlocker_.set(false);
    rewindTo(LayoutState::kAppear);
}

void PanelLayer::leave(std::function<void()> done, float seconds) {
    // A second call ends here, and its `done` is dropped.
    if (std::exchange(hasLeft_, true)) return;
    rewindTo(LayoutState::kExit);
    touchBlocker_.setFor(seconds, std::move(done));
}

// The layout is rewound, not built anew: its buttons and whatever else hangs in it stay.
void PanelLayer::rewindTo(const char* state) {
    if (actor_) actor_->replay();
    mainNode_->setVisible(true);
    showState(mainNode_, state);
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
    // The exit copy has no button but takes the look here, so both panels match.
    setPanelButtonEnabled(name, true);
}

void PanelLayer::setPanelButtonEnabled(const std::string& name, bool enabled) {
    setButtonEnabled(livePanel(), name, menu_, enabled);
    const char* look = enabled ? ButtonLook::kTap : ButtonLook::kLocked;
    fillPanels([&](NodeHandle panel) { panel->getNode(name)->setVisibleLayerOnly(look, true); });
}
