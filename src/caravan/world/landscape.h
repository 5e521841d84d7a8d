#pragma once

#include "engine/node/layer.h"

// The sky of the country in which the caravan stands.
class CaravanBackGroundLayer : public Layer {
public:
    static CaravanBackGroundLayer* create() { return createObject<CaravanBackGroundLayer>(); }
    bool init() override;
};

// Its ground, up to the horizon.
class CaravanGroundLayer : public Layer {
public:
    static CaravanGroundLayer* create() { return createObject<CaravanGroundLayer>(); }
    bool init() override;
    virtual void showTile();
};
