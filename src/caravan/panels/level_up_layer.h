#pragma once

#include "caravan/caravan_ui_layer.h"

class CaravanInfo;
class Dialog;

// The caravan's new level: a fanfare, what has grown, and with a new tenant slot the way to the shop.
class CaravanLevelUpLayer : public CaravanUILayer {
public:
    static CaravanLevelUpLayer* create() { return createObject<CaravanLevelUpLayer>(); }
    bool init() override;
    void update(float dt) override; // once its dialog has been closed

private:
    void announceLevel();
    void showGrowth(const CaravanInfo* before, const CaravanInfo* now);
    void announceMissions(Dialog* dialog);
    void offerExtension();

    float elapsed_ = 0;
    bool tenantCapaUp_ = false;
};
