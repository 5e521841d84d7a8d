#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// A read-only view of one part of a document, whatever form the document has. Getters that fill their
// arguments leave them alone when the document holds no such value: the caller's defaults stay.
namespace FlashMotion {

enum FL_ELEMENT_TYPE : int {
    kShowsNothing = -1,
    kPlainNode = 0,
    kSymbol = 1,
    kBitmap = 2,
};

enum FL_TWEEN : int {
    kNoTween = 0,
    kSimpleTween = 1, // shaped by one ease value
    kCustomTween = 2, // shaped by a curve
};

enum MOTION_BLEND_MODE : int {
    kBlendNormal = 0,
    kBlendAdd = 1,
    kBlendMultiply = 2,
    kBlendScreen = 3,
    kBlendSubtract = 4,
};

struct FLPoint {
    float x = 0;
    float y = 0;
};

struct FLColor {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;
};

class FLElement {
public:
    using List = std::vector<std::shared_ptr<const FLElement>>;

    virtual ~FLElement() = default;
    virtual std::string getName() const { return {}; }
    virtual int getFrameIndex() const { return 0; }
    virtual int getDuration() const { return 0; }
    virtual bool isLoop() const { return false; }
    virtual int getFirstFrame() const { return 0; }
    virtual int getFrameCount() const { return 0; }
    virtual int getTweenType() const { return kNoTween; }
    virtual int getEase() const { return 0; } // a float, bit for bit
    virtual std::vector<FLPoint> getCustomEasePoints() const { return {}; }
    virtual int getElementType() const { return kShowsNothing; }
    virtual const std::string& getSouceItemName() const;
    virtual void getSize(float& width, float& height) const {}
    virtual void getAnchor(float& x, float& y) const {}
    virtual void getPosition(float& x, float& y) const {}
    virtual void getScale(float& x, float& y) const {}
    virtual void getRotation(float& degrees) const {}
    virtual void getOpacity(float& alpha) const {}
    virtual void getColor(float& r, float& g, float& b) const {}
    virtual void getAddColor(uint8_t& r, uint8_t& g, uint8_t& b) const {}
    virtual int getBlendMode() const { return kBlendNormal; }
    // The children with this tag, in document order.
    virtual List getChildTypeElementAry(const char* tag) const { return {}; }
};

} // namespace FlashMotion
