#pragma once

#include "engine/node/sprite.h"

#include <string>

// A picture of the caravan's archive: a tenant, a decoration, a piece of landscape, a cut-in.
// A picture that is missing gives an empty sprite, never null.
class CaravanImageSprite : public Sprite {
public:
    static CaravanImageSprite* create(const std::string& name) { return createObject<CaravanImageSprite>(name); }
    ~CaravanImageSprite() override; // the texture leaves the cache
    bool init(const std::string& name);
    using Sprite::init;

private:
    std::string path_;
};
