#pragma once

#include "engine/base/value.h"
#include "engine/draw/texture.h"
#include "engine/node/node.h"

#include <memory>
#include <string>

// Particles live in the space of the system's parent: a moved system leaves a trail behind, a moved
// parent takes them along. The description's keys are listed in particle_system.cpp.
class ParticleSystem : public Node {
public:
    static ParticleSystem* create(const std::string& file); // null when missing or damaged
    static ParticleSystem* create(const ValueMap& description);
    ParticleSystem();
    ~ParticleSystem() override;
    bool init(const ValueMap& description);
    using Node::init;

    void setAutoRemoveOnFinish(bool remove);
    void stopSystem(); // emits no more; what is there lives on
    void resetSystem();
    bool isActive() const; // still emitting
    bool isSpent() const;  // no more emitting, and nothing left

    void onEnter() override;
    void update(float dt) override;
    bool hasBlendFunc() const override { return true; }
    void setBlendFunc(BlendFunc blend) override;
    BlendFunc getBlendFunc() const override;
    void draw() override;

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};
