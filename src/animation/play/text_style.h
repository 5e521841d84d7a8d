#pragma once

#include "engine/base/types.h"

#include <string>

namespace FlashMotion {

using eAlign = TextHAlignment;

// How texts and numbers look that the code writes into a layout.
struct stFontNumConfig {
    std::string fontName;
    int fontSize = 0;
    Color3B color;
    eAlign alignment = eAlign::LEFT;
    int shadowOffsetY = 0;
    bool separators = false; // 1,234,567
    std::string prefix;
    std::string suffix;
    Size dimensions;
};

} // namespace FlashMotion
