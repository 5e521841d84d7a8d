#pragma once

#include "ui/base_layer.h"

// What stands between the home's bars. So far: the heroine with a word of welcome, and the roads from here.
class HomeUILayer : public BaseLayer {
public:
    static HomeUILayer* create() { return createObject<HomeUILayer>(); }
    bool init() override;

private:
    void addHeroine();
    void addRoads();
};
