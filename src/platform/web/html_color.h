#pragma once

#include <string>

namespace HtmlColor {

// The first colour that a style's value names, in words that the layout library knows: a gradient begins with it.
// "" when there is none.
std::string find(const std::string& value);

} // namespace HtmlColor
