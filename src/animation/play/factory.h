#pragma once

#include "animation/play/manager.h"

class ParticleSystem;
class Sprite;

namespace FlashMotion {

// Makes everything that a document turns into. Pointers without a counted owner are the caller's.
class FLFactory {
public:
    virtual ~FLFactory() = default;
    virtual Manager* newManager(const std::string& documentName);
    virtual FLNode* newRoot(Manager* manager, Node* engineNode);
    virtual FLNode* newNode(FLNode* parent, const std::string& name);
    virtual std::unique_ptr<FLFrame> newFrame(const FLElement& element, int frameRate);
    virtual std::unique_ptr<FLLayer> newLayer(const FLElement& element, int frameRate, int depthIndex);
    virtual std::unique_ptr<FLMotion> newMotion(const std::string& documentName, const FLElement& element,
                                                int frameRate, int stageWidth, int stageHeight);
    virtual Sprite* newSprite(const std::string& imageName);
    virtual ParticleSystem* newParticle(const std::string& nodeName); // "%spark" reads spark.plist
    virtual int newSound(const std::string& nodeName);                // "!se01" plays sound/se01.m4a
    virtual bool getUsePriteFrame() const { return useSpriteFrames_; }
    virtual void setUsePriteFrame(bool use) { useSpriteFrames_ = use; }

protected:
    static std::string getParticleFile(const std::string& nodeName);

private:
    bool useSpriteFrames_ = true;
};

FLFactory& getFactory();
// The caller keeps it, longer than any actor.
void setFactory(FLFactory& factory);

} // namespace FlashMotion
