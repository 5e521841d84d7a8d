#pragma once

#include "animation/document/element.h"
#include "engine/base/types.h"

#include <memory>
#include <string>
#include <vector>

class Node;

// What stays of a document after loading: timelines of layers of key frames, at 30 frames a second.
namespace FlashMotion {

class FLNode;

// Brings a document's frame numbers to 30 a second: 15 gives 2, anything above 30 gives 0.
int getTimingFactor(int frameRate);

Color3B calcSumColor3B(Color3B a, Color3B b); // each channel ends at 255

// Where and how something is shown.
struct FLPose {
    FLPoint anchor{0.5f, 0.5f};
    FLPoint position; // y upwards
    FLPoint scale{1, 1};
    float rotation = 0;
    FLColor color;
    Color3B addColor{0, 0, 0};

    FLPose towards(const FLPose& next, float progress) const;
};

// A key frame: what a layer shows for a span of frames, and how.
class FLFrame {
public:
    FLFrame() = default;
    FLFrame(const FLElement& element, int frameRate);

    // Place and colour the node: as the key frame says, or on the way to the next one.
    void calcFrame(FLNode& node) const;
    void calcTween(FLNode& node, const FLFrame* next) const;
    // How far the tween is at this frame of the layer, 0 to 1.
    float getProgress(int frame) const;

    Node* newEmptyNode() const;
    Node* newEmptySprite() const;
    // The source item's name, with the variable in the place of the at sign.
    std::string getReplaceItemName(const std::string& variable) const;
    bool showsSameAs(const FLFrame& other) const {
        return elementType == other.elementType && sourceItemName == other.sourceItemName;
    }
    int getEnd() const { return frameIndex + duration; }

    std::string sourceItemName;
    FLPose pose;
    Size size;
    int frameIndex = 0;
    int duration = 0;
    int firstFrame = 0;
    bool loop = false;
    int tween = kNoTween;
    float ease = 0;
    int elementType = kShowsNothing;
    int blendMode = kBlendNormal;
    std::vector<float> customEase; // progress by frame offset, 0 to the duration

private:
    void buildCustomEase(const std::vector<FLPoint>& curve);
};

class FLLayer {
public:
    using FrameList = std::vector<std::unique_ptr<FLFrame>>;

    FLLayer(const FLElement& element, int frameRate, int depthIndex);
    virtual ~FLLayer() = default;
    virtual const std::string& getName() const { return name_; }
    virtual int getFrameCount() const { return frameCount_; }
    virtual const FrameList& getFrameList() const { return frames_; }
    virtual int getZ() const { return z_; }

private:
    std::string name_;
    FrameList frames_;
    int frameCount_ = 0;
    int z_ = 0;
};

// A scene or a library item. Its first layer in the document lies in front.
class FLMotion {
public:
    FLMotion(const std::string& documentName, const FLElement& element, int frameRate, int stageWidth, int stageHeight);

    const std::string& getDocumentName() const { return documentName_; }
    const std::string& getElementName() const { return elementName_; }
    const std::vector<std::unique_ptr<FLLayer>>& getLayers() const { return layers_; } // back to front
    int getFrameRate() const { return frameRate_; }
    int getStageWidth() const { return stageWidth_; }
    int getStageHeight() const { return stageHeight_; }

private:
    std::string documentName_;
    std::string elementName_;
    std::vector<std::unique_ptr<FLLayer>> layers_;
    int frameRate_ = 30;
    int stageWidth_ = 0;
    int stageHeight_ = 0;
};

// Whoever plays one keeps it, also when its document is unloaded meanwhile.
using MotionPtr = std::shared_ptr<const FLMotion>;
using LayerPtr = std::shared_ptr<const FLLayer>;

} // namespace FlashMotion
