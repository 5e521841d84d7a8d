/*
 * Measures the first UTF-8 character by the leading ones of its first byte, where firstUTF8Char
 * turns the -1 for an impossible lead byte into a length of 1.
 */
#include "adv/text/utf8.h"

#include <algorithm>
#include <bit>

int getUTF8CharByte(const char* text) {
    constexpr int kLongest = 5;
    const int leadingOnes = std::countl_one(static_cast<unsigned char>(*text));
    return leadingOnes > kLongest ? -1 : std::max(leadingOnes, 1);
}

std::string_view firstUTF8Char(std::string_view text) {
    return text.empty() ? text : text.substr(0, std::max(getUTF8CharByte(text.data()), 1));
}
