#pragma once

#include "animation/play/factory.h"
#include "engine/base/value.h"

#include <string>
#include <unordered_map>

namespace FlashMotion {

// The factory of the game: installed at launch, before the first actor.
class FLFactoryVantor : public FLFactory {
public:
    // Makes it the global factory for the rest of the run, and sets up the add-colour program.
    static void install();
    // The installed one; null before.
    static FLFactoryVantor* getInstalled();

    FLNode* newRoot(Manager* manager, Node* engineNode) override;
    FLNode* newNode(FLNode* parent, const std::string& name) override;
    ParticleSystem* newParticle(const std::string& nodeName) override;

    // Particle descriptions are read once; every screen starts afresh.
    void clearParticleCache() { particles_.clear(); }

private:
    std::unordered_map<std::string, ValueMap> particles_;
};

} // namespace FlashMotion
