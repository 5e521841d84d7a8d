#include "animation/document/xml_element.h"

#include <bit>
#include <charconv>
#include <cmath>
#include <cstring>
#include <string_view>

namespace FlashMotion {

namespace {
// Leaves the value alone when the attribute is missing or no number.
void readFloat(pugi::xml_attribute attribute, float& value) {
    const char* text = attribute.value();
    text += std::strspn(text, " +");
    float read = 0;
    const auto result = std::from_chars(text, text + std::strlen(text), read);
    if (result.ec == std::errc() && std::isfinite(read)) value = read;
}

void readByte(pugi::xml_attribute attribute, uint8_t& value) {
    if (attribute) value = uint8_t(attribute.as_uint(value));
}
} // namespace

FLElementXML::FLElementXML(pugi::xml_node element) : element_(element) {
    const pugi::xml_node source = element_.child("source");
    const std::string_view type = source.attribute("elementType").value();
    if (type == "graphic" || type == "movie clip") {
        type_ = kSymbol;
        sourceItem_ = source.attribute("symbolName").value();
    } else if (type == "bitmap") {
        type_ = kBitmap;
        sourceItem_ = source.attribute("bitmapName").value();
    }
}

std::string FLElementXML::getName() const { return element_.attribute("name").as_string("x"); }
int FLElementXML::getFrameIndex() const { return element_.attribute("framecount").as_int(); }
int FLElementXML::getDuration() const { return element_.attribute("duration").as_int(); }
bool FLElementXML::isLoop() const { return element_.attribute("loop").value() == std::string_view("loop"); }
int FLElementXML::getFirstFrame() const { return element_.attribute("firstFrame").as_int(); }
int FLElementXML::getFrameCount() const { return element_.attribute("frameCount").as_int(); }

int FLElementXML::getTweenType() const {
    const std::string_view tween = element_.attribute("tween").value();
    return tween == "simple" ? kSimpleTween : tween == "custom" ? kCustomTween : kNoTween;
}

int FLElementXML::getEase() const {
    float ease = 0;
    readFloat(element_.attribute("ease"), ease);
    return std::bit_cast<int>(ease);
}

std::vector<FLPoint> FLElementXML::getCustomEasePoints() const {
    std::vector<FLPoint> points;
    for (pugi::xml_node point : element_.child("customEase").children("point")) {
        FLPoint& added = points.emplace_back();
        readFloat(point.attribute("x"), added.x);
        readFloat(point.attribute("y"), added.y);
    }
    return points;
}

void FLElementXML::getElementQueryFloat(const char* child, const char* attribute, float& value) const {
    readFloat(element_.child(child).attribute(attribute), value);
}

void FLElementXML::getElementVec2(const char* child, float& x, float& y) const {
    const pugi::xml_node found = element_.child(child);
    readFloat(found.attribute("x"), x);
    readFloat(found.attribute("y"), y);
}

void FLElementXML::getSize(float& width, float& height) const { getElementVec2("size", width, height); }
void FLElementXML::getAnchor(float& x, float& y) const { getElementVec2("anchor", x, y); }
void FLElementXML::getScale(float& x, float& y) const { getElementVec2("scale", x, y); }

void FLElementXML::getPosition(float& x, float& y) const {
    getElementVec2("position", x, y);
    y = -y;
}

void FLElementXML::getRotation(float& degrees) const { getElementQueryFloat("rotation", "rotation", degrees); }
void FLElementXML::getOpacity(float& alpha) const { getElementQueryFloat("color", "a", alpha); }

void FLElementXML::getColor(float& r, float& g, float& b) const {
    const pugi::xml_node color = element_.child("color");
    readFloat(color.attribute("r"), r);
    readFloat(color.attribute("g"), g);
    readFloat(color.attribute("b"), b);
}

void FLElementXML::getAddColor(uint8_t& r, uint8_t& g, uint8_t& b) const {
    const pugi::xml_node color = element_.child("color");
    readByte(color.attribute("ra"), r);
    readByte(color.attribute("ga"), g);
    readByte(color.attribute("ba"), b);
}

int FLElementXML::getBlendMode() const {
    const std::string_view mode = element_.child("blend").attribute("mode").value();
    if (mode == "add") return kBlendAdd;
    if (mode == "multiply") return kBlendMultiply;
    if (mode == "screen") return kBlendScreen;
    if (mode == "subtract") return kBlendSubtract;
    return kBlendNormal;
}

FLElement::List FLElementXML::getChildTypeElementAry(const char* tag) const {
    List list;
    for (pugi::xml_node child : element_.children(tag)) list.push_back(std::make_shared<FLElementXML>(child));
    return list;
}

} // namespace FlashMotion
