/*
 * Presents an XML node through the FLElement interface, so that the code building motions needn't
 * know the file's form. Attributes, children and the source item are looked up on construction;
 * numbers are converted from text when a getter is called. The object holds handles into the
 * parsed document, not copies, apart from the source item's name.
 */
#pragma once

#include "animation/document/element.h"

#include <pugixml.hpp>

#include <array>

namespace FlashMotion {

// One element of a document in the XML form. The document must outlive it.
class FLElementXML : public FLElement {
public:
    // Settles the element type and source item too, so getElementType and getSouceItemName just
    // return fields.
    explicit FLElementXML(pugi::xml_node element);

    std::string getName() const override; // "x" for one without a name
    int getFrameIndex() const override;
    int getDuration() const override;
    bool isLoop() const override;
    int getFirstFrame() const override;
    int getFrameCount() const override;
    int getTweenType() const override;
    // The bits of a float, to be read with a bit_cast.
    int getEase() const override;
    std::vector<FLPoint> getCustomEasePoints() const override;
    int getElementType() const override { return type_; }
    const std::string& getSouceItemName() const override { return sourceItem_; }
    void getSize(float& width, float& height) const override;
    void getAnchor(float& x, float& y) const override;
    void getPosition(float& x, float& y) const override; // y upwards
    void getScale(float& x, float& y) const override;
    void getRotation(float& degrees) const override;
    void getOpacity(float& alpha) const override;
    void getColor(float& r, float& g, float& b) const override;
    void getAddColor(uint8_t& r, uint8_t& g, uint8_t& b) const override;
    int getBlendMode() const override;
    List getChildTypeElementAry(const char* tag) const override;

private:
    // The order must match kAttributeNames, as a name's index there is used as its place.
    // kAttributes comes last and so equals the number of places.
    enum Attribute { kName, kFrameIndex, kDuration, kLoop, kFirstFrame, kFrameCount, kTween, kEase, kAttributes };
    // Tied to kChildNames in the same way, with kChildren as the size.
    enum Child { kSource, kPosition, kSize, kScale, kAnchor, kRotation, kColor, kBlend, kCustomEase, kChildren };

    void readSource();
    void getElementQueryFloat(Child child, const char* attribute, float& value) const;
    void getElementVec2(Child child, float& x, float& y) const;
    void getElementSize(float& width, float& height) const { getElementVec2(kSize, width, height); }
    void getElementColor(Child child, float& r, float& g, float& b) const;
    void getElementColorAdd(Child child, uint8_t& r, uint8_t& g, uint8_t& b) const;

    pugi::xml_node element_;
    // Found in one pass: asking for each by its name would take longer than parsing the file.
    std::array<pugi::xml_attribute, kAttributes> attributes_;
    // A child the element lacks stays a null handle, which tests as false.
    std::array<pugi::xml_node, kChildren> children_;
    int type_ = kShowsNothing;
    std::string sourceItem_;
};

} // namespace FlashMotion
