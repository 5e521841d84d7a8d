/*
 * Declares a button layer that reports to the scene it was created with and locks buttons by the
 * state of the layout.
 */
#pragma once

#include "caravan/caravan_ui_layer.h"
#include "caravan/layout_mode.h"

class CaravanLayoutScene;

// The layout editor's buttons while its list is closed.
class CaravanLayoutUILayer : public CaravanUILayer {
public:
    static CaravanLayoutUILayer* create(LAYOUT_MODE mode, CaravanLayoutScene* scene) {
        return createObject<CaravanLayoutUILayer>(mode, scene);
    }
    bool init(LAYOUT_MODE mode, CaravanLayoutScene* scene);
    using CaravanUILayer::init;

    void setEnabled(bool enabled) override;

private:
    void addDelayedButton(const char* name, BUTTON_TYPE type, std::function<void()> act);
    void showLocks();
    void putDecoAway();
    void addAnotherDeco();

    // Not owned. The button callbacks use it without a null test, so create needs a living scene.
    CaravanLayoutScene* scene_ = nullptr; // its parent
};
