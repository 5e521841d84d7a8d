#include "rules/name.h"

#include <algorithm>
#include <string_view>

namespace rules {

namespace {

// The bytes of UTF-8 sort like the characters that they mean.
struct Range {
    std::string_view first, last;
};
constexpr Range kInvisible[] = {
    {"", " "},                    // control codes, a keyboard's blanks
    {"\x7F", "\u00A0"},           // more control codes, no-break space
    {"\u00AD", "\u00AD"},         // soft hyphen
    {"\u034F", "\u034F"},         // joins letters
    {"\u061C", "\u061C"},         // direction
    {"\u115F", "\u1160"},         // Hangul fillers
    {"\u1680", "\u1680"},         // Ogham blank
    {"\u17B4", "\u17B5"},         // Khmer's unwritten vowels
    {"\u180B", "\u180F"},         // Mongolian variants
    {"\u2000", "\u200F"},         // blanks of many widths, also of none
    {"\u2028", "\u202F"},         // ends of lines, directions
    {"\u205F", "\u206F"},         // blanks and signs in formulas
    {"\u2800", "\u2800"},         // Braille without a dot
    {"\u3000", "\u3000"},         // ideographic space
    {"\u3164", "\u3164"},         // Hangul filler
    {"\uFE00", "\uFE0F"},         // variants
    {"\uFEFF", "\uFEFF"},         // byte order mark
    {"\uFFA0", "\uFFA0"},         // half-width Hangul filler
    {"\uFFF0", "\uFFFB"},         // annotations
    {"\U000E0000", "\U000E0FFF"}, // tags, more variants
};

} // namespace

bool isBlank(const std::string& text) {
    const std::string_view all = text;
    for (size_t from = 0, to; from < all.size(); from = to) {
        to = from + 1;
        while (to < all.size() && (all[to] & 0xC0) == 0x80) ++to;
        const std::string_view character = all.substr(from, to - from);
        const bool isInvisible = std::any_of(std::begin(kInvisible), std::end(kInvisible), [&](const Range& range) {
            return range.first <= character && character <= range.last;
        });
        if (!isInvisible) return false;
    }
    return true;
}

} // namespace rules
