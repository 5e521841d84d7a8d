#pragma once

#include "caravan/caravan_ui_layer.h"

// The button that opens the caravan's data panel.
class CaravanMenuLayer : public CaravanUILayer {
public:
    static CaravanMenuLayer* create() { return createObject<CaravanMenuLayer>(); }
    bool init() override;

private:
    void onMenuBtnClicked();
};
