/*
 * Builds the playable timelines from parsed elements: a motion makes its layers and a layer its
 * key frames, both through the factory, which may supply types of its own. The constructors bring
 * frame indexes, durations and layer lengths to 30 frames a second, so getProgress needs no frame
 * rate. A key frame copies what it needs from its element and can outlive it. Custom curves are
 * tabulated once at loading, while simple easing is computed at each call.
 */
#include "animation/document/motion.h"

#include "animation/play/factory.h"
#include "engine/node/sprite.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace FlashMotion {

namespace {
// Nine hours. Damaged numbers end here, before they overflow.
constexpr int64_t kLastFrame = 1000000;
// A curve over a longer tween isn't tabulated: it moves evenly.
constexpr int kLongestCurve = 10000;
constexpr int kFrontDepth = 100;

int toFrames(int count, int frameRate) {
    // Multiplied in 64 bits, so that the product can't overflow before it is clamped. A count of
    // 48 at 15 frames a second gives 96.
    return int(std::clamp(int64_t(count) * getTimingFactor(frameRate), -kLastFrame, kLastFrame));
}

// Cubic Bézier from a to d with the controls b and c: t = 0 gives a, t = 1 gives d.
float bezier(float a, float b, float c, float d, float t) {
    const float s = 1 - t;
    return a * s * s * s + 3 * b * t * s * s + 3 * c * t * t * s + d * t * t * t;
}

// Where the curve's x is `x`, by halving.
float solve(const FLPoint* p, float x) {
    float t = 0.5f;
    float step = 0.25f;
    // Needs an x that grows with t. On a straight line and for x = 0.3, t goes 0.5, 0.25, 0.375,
    // 0.3125 and so on; the last of the ten evaluations is reached by a step of 1/1024.
    for (int evaluation = 1;; ++evaluation, step /= 2) {
        const float found = bezier(p[0].x, p[1].x, p[2].x, p[3].x, t);
        if (found == x || evaluation == 10) return t;
        t += found < x ? step : -step;
    }
}
} // namespace

// Zero or less counts as factor 1, which also avoids a division by zero.
int getTimingFactor(int frameRate) { return frameRate <= 0 ? 1 : 30 / frameRate; }

FLFrame::FLFrame(const FLElement& element, int frameRate)
    : sourceItemName(element.getSouceItemName()), frameIndex(toFrames(element.getFrameIndex(), frameRate)),
      duration(toFrames(element.getDuration(), frameRate)), firstFrame(element.getFirstFrame()), loop(element.isLoop()),
      tween(element.getTweenType()), elementType(element.getElementType()), blendMode(element.getBlendMode()) {
    // getEase hands over the bits of a float in an int, so a plain conversion would give a wrong
    // number.
    if (tween == kSimpleTween) ease = std::bit_cast<float>(element.getEase());
    if (tween == kCustomTween) buildCustomEase(element.getCustomEasePoints());

    // The XML getters leave a value alone that the document doesn't give, so defaults such as
    // scale 1 and anchor 0.5 remain.
    element.getSize(size.width, size.height);
    element.getAnchor(pose.anchor.x, pose.anchor.y);
    element.getPosition(pose.position.x, pose.position.y);
    element.getScale(pose.scale.x, pose.scale.y);
    element.getRotation(pose.rotation);
    element.getOpacity(pose.color.a);
    element.getColor(pose.color.r, pose.color.g, pose.color.b);
    element.getAddColor(pose.addColor.r, pose.addColor.g, pose.addColor.b);
}

// The curve is a chain of segments, each from an anchor over two controls to the next anchor.
void FLFrame::buildCustomEase(const std::vector<FLPoint>& curve) {
    // With the table left empty, getProgress falls through to its formula, where ease 0 means even
    // movement.
    if (curve.empty() || duration < 0 || duration > kLongestCurve) return;
    customEase.resize(duration + 1);
    for (int offset = 1; offset < duration; ++offset) {
        const float x = float(offset) / float(duration);
        // Even progress stands in when no segment ends beyond x.
        customEase[offset] = x;
        // Neighbouring segments share an anchor, hence steps of three. With 7 points the ends are
        // 3 and 6; if point 3 has x 0.5, an x of 0.6 uses points 3 to 6.
        for (size_t end = 3; end < curve.size(); end += 3) {
            if (x >= curve[end].x) continue;
            const FLPoint* p = &curve[end - 3];
            customEase[offset] = bezier(p[0].y, p[1].y, p[2].y, p[3].y, solve(p, x));
            break;
        }
    }
    if (duration > 0) customEase.back() = 1;
}

float FLFrame::getProgress(int frame) const {
    const int offset = frame - frameIndex;
    if ((tween != kSimpleTween && tween != kCustomTween) || duration <= 0 || offset <= 0) return 0;
    // Offsets past the end read the last entry, so the tween stays at 1.
    if (!customEase.empty()) return customEase[std::min<size_t>(offset, customEase.size() - 1)];

    const float progress = std::min(float(offset) / float(duration), 1.f);
    if (ease == 0) return progress;
    // A positive ease starts fast, a negative one slowly. Halfway, ease 1 gives 0.5 to the power
    // 1/2, about 0.71, and ease -1 gives 0.5 squared, 0.25.
    return std::pow(progress, ease > 0 ? 1 / (ease + 1) : 1 - ease);
}

std::string FLFrame::getReplaceItemName(const std::string& variable) const {
    std::string name = sourceItemName;
    if (const size_t at = name.find('@'); at != std::string::npos) name.replace(at, 1, variable);
    return name;
}

Node* FLFrame::newEmptyNode() const {
    Node* node = Node::create();
    node->setContentSize(size);
    return node;
}

Node* FLFrame::newEmptySprite() const {
    Sprite* sprite = Sprite::create();
    sprite->setContentSize(size);
    return sprite;
}

FLLayer::FLLayer(const FLElement& element, int frameRate, int depthIndex)
    : name_(element.getName()), frameCount_(toFrames(element.getFrameCount(), frameRate)), z_(-depthIndex) {
    const FLElement::List frames = element.getChildTypeElementAry("Frame");
    frames_.reserve(frames.size());
    for (auto& frame : frames) frames_.push_back(getFactory().newFrame(*frame, frameRate));
}

FLMotion::FLMotion(const std::string& documentName, const FLElement& element, int frameRate, int stageWidth,
                   int stageHeight)
    : documentName_(documentName), elementName_(element.getName()), frameRate_(frameRate), stageWidth_(stageWidth),
      stageHeight_(stageHeight) {
    const FLElement::List layers = element.getChildTypeElementAry("Layer");
    layers_.reserve(layers.size());
    int depth = kFrontDepth;
    // Walked from the last layer to the first, which makes layers_ run back to front. Three layers
    // get depths 100, 99 and 98, so z is -100, -99 and -98, and the document's first layer has the
    // highest.
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        layers_.push_back(getFactory().newLayer(**layer, frameRate, depth--));
    }
}

} // namespace FlashMotion
