#pragma once

#include "caravan/caravan_ui_layer.h"

// Over a visitor whose fan level has risen. It plays once.
class VisitorLevelUpEffect : public CaravanUILayer {
public:
    static VisitorLevelUpEffect* create() { return createObject<VisitorLevelUpEffect>(); }
    bool init() override { return initEffect(CARAVAN_UI_VISITOR_LEVEL_UP); }
};

// Around a character who waits for his balloon to be filled.
class VisitorLoveRuvoEffect : public Layer {
public:
    static VisitorLoveRuvoEffect* create(bool love) { return createObject<VisitorLoveRuvoEffect>(love); }
    bool init(bool love);
    using Layer::init;

private:
    ActorPtr actor_;
};
