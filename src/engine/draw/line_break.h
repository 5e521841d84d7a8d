#pragma once

#include <string_view>

// Where a line of text may end: between Japanese characters and beside them, but not inside western words, and
// not so that a mark begins the next line or an opening bracket ends this one.
inline bool mayBreakLine(char32_t before, char32_t after) {
    constexpr std::u32string_view kNeverFirst =
        U"、。，．・：；！？）」』】〕〉》］｝ーぁぃぅぇぉっゃゅょァィゥェォッャュョ…‥々～〜♪";
    constexpr std::u32string_view kNeverLast = U"（「『【〔〈《［｛";
    const auto isOfWord = [](char32_t letter) { return letter > ' ' && letter < 0x2000; };
    if (isOfWord(before) && isOfWord(after)) return false;
    return kNeverFirst.find(after) == kNeverFirst.npos && kNeverLast.find(before) == kNeverLast.npos;
}
