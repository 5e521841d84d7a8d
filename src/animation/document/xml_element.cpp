/*
 * Reads one XML element into the values that frames, layers and motions are built from. The
 * constructor sorts attributes and children into fixed places, and the getters then pick by index
 * instead of searching by name. Float getters write into the caller's variables and leave them
 * alone where the document says nothing usable, so the caller's defaults count. Nested elements
 * are wrapped on request by getChildTypeElementAry.
 */
#include "animation/document/xml_element.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <cstring>
#include <string_view>

namespace FlashMotion {

namespace {
// In the order of FLElementXML's `Attribute` and `Child`.
constexpr std::string_view kAttributeNames[] = {"name",       "framecount", "duration", "loop",
                                                "firstFrame", "frameCount", "tween",    "ease"};
// A name's index here is its enum value. A name added in one place and not at the same index in
// the other would put values under the wrong meaning.
constexpr std::string_view kChildNames[] = {"source",   "position", "size",  "scale",     "anchor",
                                            "rotation", "color",    "blend", "customEase"};

// Of several with one name the first counts.
template <class Part, size_t count>
void sortIn(Part part, const std::string_view (&names)[count], std::array<Part, count>& places) {
    // An unknown name gives place == count and is dropped below. Case matters: "framecount" lands
    // at kFrameIndex, "frameCount" at kFrameCount.
    const size_t place = std::ranges::find(names, std::string_view(part.name())) - names;
    if (place < count && !places[place]) places[place] = part;
}

// Leaves the value alone when the attribute is missing or no number.
void readFloat(pugi::xml_attribute attribute, float& value) {
    if (!attribute) return;
    // from_chars accepts neither leading blanks nor a plus sign, so they are skipped first. It
    // stops at the first character that doesn't fit: "12px" reads as 12.
    const char* text = attribute.value();
    while (*text == ' ' || *text == '+') ++text;
    float read = 0;
    const auto result = std::from_chars(text, text + std::strlen(text), read);
    // from_chars also takes "inf" and "nan", which would spread through later arithmetic, so the
    // default is kept instead.
    if (result.ec == std::errc() && std::isfinite(read)) value = read;
}

void readByte(pugi::xml_attribute attribute, uint8_t& value) {
    if (attribute) value = uint8_t(attribute.as_uint(value));
}
} // namespace

FLElementXML::FLElementXML(pugi::xml_node element) : element_(element) {
    for (auto attribute = element.first_attribute(); attribute; attribute = attribute.next_attribute()) {
        sortIn(attribute, kAttributeNames, attributes_);
    }
    for (auto child = element.first_child(); child; child = child.next_sibling()) sortIn(child, kChildNames, children_);
    // Has to follow the loop over the children, which fills the place readSource looks in.
    if (children_[kSource]) readSource();
}

void FLElementXML::readSource() {
    const pugi::xml_node source = children_[kSource];
    // The type decides which attribute holds the item's name. With another type, or none, type_
    // stays kShowsNothing and the name stays empty.
    const std::string_view type = source.attribute("elementType").value();
    if (type == "graphic" || type == "movie clip") {
        type_ = kSymbol;
        sourceItem_ = source.attribute("symbolName").value();
    } else if (type == "bitmap") {
        type_ = kBitmap;
        sourceItem_ = source.attribute("bitmapName").value();
    }
}

std::string FLElementXML::getName() const { return attributes_[kName].as_string("x"); }
// A missing attribute is a null handle, for which as_int gives 0; the other whole numbers here
// work the same way.
int FLElementXML::getFrameIndex() const { return attributes_[kFrameIndex].as_int(); }
int FLElementXML::getDuration() const { return attributes_[kDuration].as_int(); }
// Just the exact word "loop" counts; a missing attribute or another word means no looping.
bool FLElementXML::isLoop() const { return attributes_[kLoop].value() == std::string_view("loop"); }
int FLElementXML::getFirstFrame() const { return attributes_[kFirstFrame].as_int(); }
int FLElementXML::getFrameCount() const { return attributes_[kFrameCount].as_int(); }

int FLElementXML::getTweenType() const {
    const std::string_view tween = attributes_[kTween].value();
    return tween == "simple" ? kSimpleTween : tween == "custom" ? kCustomTween : kNoTween;
}

int FLElementXML::getEase() const {
    float ease = 0;
    readFloat(attributes_[kEase], ease);
    // The interface returns an int, so the float travels as its bits and FLFrame casts them back.
    // Rounding here would lose an ease such as 0.5.
    return std::bit_cast<int>(ease);
}

std::vector<FLPoint> FLElementXML::getCustomEasePoints() const {
    std::vector<FLPoint> points;
    for (pugi::xml_node point : children_[kCustomEase].children("point")) {
        // The point is added before its coordinates are read, so one without x or y still counts.
        // Leaving it out would shift the groups of three in buildCustomEase.
        FLPoint& added = points.emplace_back();
        readFloat(point.attribute("x"), added.x);
        readFloat(point.attribute("y"), added.y);
    }
    return points;
}

void FLElementXML::getElementQueryFloat(Child child, const char* attribute, float& value) const {
    if (children_[child]) readFloat(children_[child].attribute(attribute), value);
}

void FLElementXML::getElementVec2(Child child, float& x, float& y) const {
    getElementQueryFloat(child, "x", x);
    getElementQueryFloat(child, "y", y);
}

void FLElementXML::getSize(float& width, float& height) const { getElementSize(width, height); }
void FLElementXML::getAnchor(float& x, float& y) const { getElementVec2(kAnchor, x, y); }
void FLElementXML::getScale(float& x, float& y) const { getElementVec2(kScale, x, y); }

void FLElementXML::getPosition(float& x, float& y) const {
    getElementVec2(kPosition, x, y);
    // The document counts y downwards: 20 there becomes -20. The sign is turned even when no
    // position is given, so callers should pass in zero.
    y = -y;
}

void FLElementXML::getRotation(float& degrees) const { getElementQueryFloat(kRotation, "rotation", degrees); }
void FLElementXML::getOpacity(float& alpha) const { getElementQueryFloat(kColor, "a", alpha); }

void FLElementXML::getColor(float& r, float& g, float& b) const { getElementColor(kColor, r, g, b); }
void FLElementXML::getAddColor(uint8_t& r, uint8_t& g, uint8_t& b) const { getElementColorAdd(kColor, r, g, b); }

void FLElementXML::getElementColor(Child child, float& r, float& g, float& b) const {
    getElementQueryFloat(child, "r", r);
    getElementQueryFloat(child, "g", g);
    getElementQueryFloat(child, "b", b);
}

// Shares the "color" child with getColor and getOpacity: r, g, b and a are floats there, while ra,
// ga and ba are the whole numbers read here.
void FLElementXML::getElementColorAdd(Child child, uint8_t& r, uint8_t& g, uint8_t& b) const {
    const pugi::xml_node color = children_[child];
    if (!color) return;
    readByte(color.attribute("ra"), r);
    readByte(color.attribute("ga"), g);
    readByte(color.attribute("ba"), b);
}

int FLElementXML::getBlendMode() const {
    // Without a "blend" child the null handle yields an empty text, which ends at kBlendNormal
    // like an unknown mode.
    const std::string_view mode = children_[kBlend].attribute("mode").value();
    if (mode == "add") return kBlendAdd;
    if (mode == "multiply") return kBlendMultiply;
    if (mode == "screen") return kBlendScreen;
    if (mode == "subtract") return kBlendSubtract;
    return kBlendNormal;
}

// Covers direct children with this tag, in document order. Each call wraps them anew and sorts
// their attributes again, so keep the list rather than ask twice.
FLElement::List FLElementXML::getChildTypeElementAry(const char* tag) const {
    List list;
    for (auto child = element_.child(tag); child; child = child.next_sibling(tag)) {
        list.push_back(std::make_shared<FLElementXML>(child));
    }
    return list;
}

} // namespace FlashMotion
