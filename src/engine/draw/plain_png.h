#pragma once

#include "engine/files/byte_buffer.h"

#include <optional>
#include <string_view>

// The kind of PNG that nearly all pictures are: 8 bits for each of red, green, blue and perhaps alpha, not interlaced,
// with nothing that changes its colours. libpng needs two frames for a large sheet; this is four times as fast.
struct PlainPng {
    ByteBuffer pixels; // red, green, blue, alpha, not premultiplied, top row first
    unsigned width = 0;
    unsigned height = 0;

    // Nothing for any other kind, and for a damaged file.
    static std::optional<PlainPng> read(std::string_view file, unsigned largestSide);
};
