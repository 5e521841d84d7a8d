/*
 * Passes every getter of `FLElement` on to a record held by reference, so that records stored by
 * value in vectors can be handed out as shared elements without copying them. A getter added to
 * `FLElement` must be forwarded here too, or binary documents would silently answer with its
 * default.
 */
#pragma once

#include "animation/document/element.h"

namespace FlashMotion {

// An element that speaks for a record of a binary document. The document owns the record and must
// outlive it.
class FLElementBridge : public FLElement {
public:
    // Record vectors must be complete before they are bridged, since growing one would move its
    // records away.
    explicit FLElementBridge(const FLElement& record) : record_(record) {}

    std::string getName() const override { return record_.getName(); }
    int getFrameIndex() const override { return record_.getFrameIndex(); }
    int getDuration() const override { return record_.getDuration(); }
    bool isLoop() const override { return record_.isLoop(); }
    int getFirstFrame() const override { return record_.getFirstFrame(); }
    // Where a record doesn't override a getter, the default comes through: a binary layer's frame
    // count is 0.
    int getFrameCount() const override { return record_.getFrameCount(); }
    int getTweenType() const override { return record_.getTweenType(); }
    int getEase() const override { return record_.getEase(); }
    std::vector<FLPoint> getCustomEasePoints() const override { return record_.getCustomEasePoints(); }
    int getElementType() const override { return record_.getElementType(); }
    const std::string& getSouceItemName() const override { return record_.getSouceItemName(); }
    void getSize(float& width, float& height) const override { record_.getSize(width, height); }
    void getAnchor(float& x, float& y) const override { record_.getAnchor(x, y); }
    void getPosition(float& x, float& y) const override { record_.getPosition(x, y); }
    void getScale(float& x, float& y) const override { record_.getScale(x, y); }
    void getRotation(float& degrees) const override { record_.getRotation(degrees); }
    void getOpacity(float& alpha) const override { record_.getOpacity(alpha); }
    void getColor(float& r, float& g, float& b) const override { record_.getColor(r, g, b); }
    void getAddColor(uint8_t& r, uint8_t& g, uint8_t& b) const override { record_.getAddColor(r, g, b); }
    int getBlendMode() const override { return record_.getBlendMode(); }
    // The children refer to their own records, not to this bridge, and so may outlive it.
    List getChildTypeElementAry(const char* tag) const override { return record_.getChildTypeElementAry(tag); }

private:
    const FLElement& record_;
};

} // namespace FlashMotion
