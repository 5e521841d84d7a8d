#pragma once

#include "engine/node/layer.h"

class Scene;

// The maker's logo and somebody's voice; then the title.
class LaunchScene : public Layer {
public:
    static Scene* createScene();
    static LaunchScene* create() { return createObject<LaunchScene>(); }
    void onEnterTransitionDidFinish() override;
};
