/*
 * Supplies the default source name, static because callers get a reference.
 */
#include "animation/document/element.h"

namespace FlashMotion {

const std::string& FLElement::getSouceItemName() const {
    static const std::string kNone;
    return kNone;
}

} // namespace FlashMotion
