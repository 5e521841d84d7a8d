#pragma once

#include <string_view>

namespace rules {

// Some editors write this mark before a text in UTF-8. It is no part of the text.
inline std::string_view withoutByteOrderMark(std::string_view text) {
    constexpr std::string_view kMark = "\xEF\xBB\xBF";
    return text.starts_with(kMark) ? text.substr(kMark.size()) : text;
}

} // namespace rules
