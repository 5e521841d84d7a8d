/*
 * The playback code gets its managers, nodes, frames, layers, motions, sprites, particles and
 * sounds from here, so a subclass given to setFactory can put its own kinds in their place. Until
 * one is set, getFactory answers with a plain factory.
 */
#include "animation/play/factory.h"

#include "engine/app/director.h"
#include "engine/node/particle_system.h"
#include "engine/node/sprite.h"
#include "platform/media/sound.h"

namespace FlashMotion {

namespace {
FLFactory* installed = nullptr;
}

FLFactory& getFactory() {
    static FLFactory usual;
    return installed ? *installed : usual;
}

// Only the address is kept, so the factory must live as long as getFactory may be called.
void setFactory(FLFactory& factory) { installed = &factory; }

// The caller owns the new object; the actor manager adopts it into a RefPtr.
Manager* FLFactory::newManager(const std::string& documentName) { return new Manager(documentName); }

FLNode* FLFactory::newRoot(Manager* manager, Node* engineNode) {
    return new FLNode(manager, nullptr, FLNode::kRootName, engineNode);
}

FLNode* FLFactory::newNode(FLNode* parent, const std::string& name) { return new FLNode(parent, name); }

std::unique_ptr<FLFrame> FLFactory::newFrame(const FLElement& element, int frameRate) {
    return std::make_unique<FLFrame>(element, frameRate);
}

std::unique_ptr<FLLayer> FLFactory::newLayer(const FLElement& element, int frameRate, int depthIndex) {
    return std::make_unique<FLLayer>(element, frameRate, depthIndex);
}

std::unique_ptr<FLMotion> FLFactory::newMotion(const std::string& documentName, const FLElement& element, int frameRate,
                                               int stageWidth, int stageHeight) {
    return std::make_unique<FLMotion>(documentName, element, frameRate, stageWidth, stageHeight);
}

Sprite* FLFactory::newSprite(const std::string& imageName) {
    if (useSpriteFrames_) {
        SpriteFrame* frame = Director::getInstance()->getFrameCache()->getSpriteFrameByName(imageName);
        if (frame) return Sprite::createWithSpriteFrame(frame);
    }
    // Reached when frames are switched off or none has this name; the name is then taken as an
    // image file.
    return Sprite::createWithTexture(Director::getInstance()->getTextureCache()->addImage(imageName));
}

ParticleSystem* FLFactory::newParticle(const std::string& nodeName) {
    return nodeName.empty() ? nullptr : ParticleSystem::create(getParticleFile(nodeName));
}

// The first character is dropped, whatever it is: "xspark" gives "spark.plist". The name must not
// be empty, since substr(1) would throw; newParticle checks this before calling.
std::string FLFactory::getParticleFile(const std::string& nodeName) { return nodeName.substr(1) + ".plist"; }

int FLFactory::newSound(const std::string& nodeName) {
    // An empty name plays nothing and gives 0; "xclick" plays "sound/click.m4a".
    return nodeName.empty() ? 0 : Sound::playFile("sound/" + nodeName.substr(1) + ".m4a");
}

} // namespace FlashMotion
