#include "animation/document/archive_records.h"

#include <string_view>

namespace FlashMotion {

FLElement::List FLMotionArchiveLayer::getChildTypeElementAry(const char* tag) const {
    return tag == std::string_view("Frame") ? viewAll(frames) : List();
}

FLElement::List FLMotionArchiveMotion::getChildTypeElementAry(const char* tag) const {
    return tag == std::string_view("Layer") ? viewAll(layers) : List();
}

FLElement::List FLMotionArchiveRoot::getChildTypeElementAry(const char* tag) const {
    if (tag == std::string_view("Scene")) return viewAll(scenes);
    if (tag == std::string_view("LibraryItem")) return viewAll(libraryItems);
    return {};
}

} // namespace FlashMotion
