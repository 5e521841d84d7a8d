#pragma once

#include <string>

// The first colour that a style's value names, in words that the layout library knows: a gradient begins with it.
// "" when there is none.
std::string findHtmlColor(const std::string& value);
