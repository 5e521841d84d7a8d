#pragma once

#include "animation/document/element.h"

#include <pugixml.hpp>

namespace FlashMotion {

// One element of a document in the XML form. The document must outlive it.
class FLElementXML : public FLElement {
public:
    explicit FLElementXML(pugi::xml_node element);

    std::string getName() const override; // "x" for one without a name
    int getFrameIndex() const override;
    int getDuration() const override;
    bool isLoop() const override;
    int getFirstFrame() const override;
    int getFrameCount() const override;
    int getTweenType() const override;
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
    void getElementQueryFloat(const char* child, const char* attribute, float& value) const;
    void getElementVec2(const char* child, float& x, float& y) const;

    pugi::xml_node element_;
    int type_ = kShowsNothing;
    std::string sourceItem_;
};

} // namespace FlashMotion
