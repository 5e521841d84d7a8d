#pragma once

#include "ui/layers/base_layer.h"
#include "ui/layers/overlays.h"

#include <functional>
#include <string>

// A layout in two states. It appears and stays in "発生", where its buttons work; it leaves as "退場", a copy
// that is filled with the same content:
//
//     if (!BaseLayer::init() || !playLayout(kLayout)) return false;
//     appear();
//     fillPanels([this](NodeHandle panel) { showPrice(panel); });
//     addPanelButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { leave([this] { removeFromParent(); }); });
//
// (A PopupLayer, in contrast, has its buttons in "待機".) Until `appear` it is a BaseLayer like any other.
class PanelLayer : public BaseLayer {
public:
    static constexpr float kExitTime = 0.34f;

    // Also brings back a panel that was kept after its exit.
    virtual void appear();
    // Plays the exit, during which nothing can be touched; `done` may remove the layer. Once it has begun,
    // further calls do nothing until the panel appears again.
    void leave(std::function<void()> done, float seconds = kExitTime);

protected:
    NodeHandle livePanel() const;
    NodeHandle exitPanel() const;
    void fillPanels(const std::function<void(NodeHandle panel)>& fill); // both
    void setVisibleInPanels(const std::string& name, bool visible);
    // Unless it keeps the touches, the click blocks them until the next layer has entered.
    void addPanelButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked,
                        bool keepTouch = false);
    // With the matching look in both panels. A node that is no button only changes its look.
    void setPanelButtonEnabled(const std::string& name, bool enabled);

private:
    void rewindTo(const char* state);

    bool hasLeft_ = false; // or is leaving
    TouchBlocker touchBlocker_{this, TouchBlocker::kOverOwner};
};
