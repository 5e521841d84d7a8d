/*
 * Hands out the children of binary records by tag: frames of a layer, layers of a motion, scenes
 * and library items of the root. Other tags give an empty list.
 */
#include "animation/document/archive_records.h"

#include "animation/document/element_bridge.h"

#include <string_view>

namespace FlashMotion {

namespace {
template <class Record>
FLElement::List bridgeTo(const std::vector<Record>& records) {
    FLElement::List elements;
    elements.reserve(records.size());
    // The bridge keeps a reference into `records`, so that vector mustn't grow or be replaced
    // while elements are in use.
    for (const Record& record : records) elements.push_back(std::make_shared<FLElementBridge>(record));
    return elements;
}
} // namespace

FLElement::List FLMotionArchiveLayer::getChildTypeElementAry(const char* tag) const {
    return tag == std::string_view("Frame") ? bridgeTo(frames) : List();
}

FLElement::List FLMotionArchiveMotion::getChildTypeElementAry(const char* tag) const {
    return tag == std::string_view("Layer") ? bridgeTo(layers) : List();
}

FLElement::List FLMotionArchiveRoot::getChildTypeElementAry(const char* tag) const {
    if (tag == std::string_view("Scene")) return bridgeTo(scenes);
    if (tag == std::string_view("LibraryItem")) return bridgeTo(libraryItems);
    return {};
}

} // namespace FlashMotion
