#pragma once

#include "engine/node/layer.h"
#include "engine/node/shapes.h"

// The way to the next caravan level, in the header.
class CaravanExpLayer : public Layer {
public:
    static CaravanExpLayer* create() { return createObject<CaravanExpLayer>(); }
    bool init() override;
    void update(float dt) override;

private:
    void addPart(Node* part);

    RefPtr<ProgressTimer> bar_;
};
