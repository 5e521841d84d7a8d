/*
 * Makes the game's own node types and particle systems for the animation player. install has to
 * run first: it registers the factory and sets up the renderer's shader.
 */
#include "animation/game/game_factory.h"

#include "animation/game/game_node.h"
#include "animation/play/renderer.h"
#include "engine/files/property_list.h"
#include "engine/node/particle_system.h"

namespace FlashMotion {

namespace {
FLFactoryVantor* installed = nullptr;
}

void FLFactoryVantor::install() {
    // Calling install again reuses the one factory, and with it the particle files already read.
    if (!installed) installed = new FLFactoryVantor();
    setFactory(*installed);
    FLRenderer::setupProgramShader();
}

FLFactoryVantor* FLFactoryVantor::getInstalled() { return installed; }

FLNode* FLFactoryVantor::newRoot(Manager* manager, Node* engineNode) {
    return new FLNodeVantor(manager, nullptr, FLNode::kRootName, engineNode);
}

FLNode* FLFactoryVantor::newNode(FLNode* parent, const std::string& name) { return new FLNodeVantor(parent, name); }

ParticleSystem* FLFactoryVantor::newParticle(const std::string& nodeName) {
    if (nodeName.empty()) return nullptr;
    const std::string file = getParticleFile(nodeName);
    auto known = particles_.find(file);
    // A file is read once; later particles from it are created from the kept property list.
    if (known == particles_.end()) known = particles_.emplace(file, readPropertyList(file)).first;
    return ParticleSystem::create(known->second);
}

} // namespace FlashMotion
