#pragma once

#include "engine/files/byte_buffer.h"

#include <optional>
#include <string_view>

// A PNG as the content builder writes it: a header and packed rows of pixels, without filters or other chunks.
// There is nothing to do but to unpack it, which libdeflate does in a third of the time that libpng's zlib takes.
struct PlainPng {
    ByteBuffer pixels; // red, green, blue, alpha, not premultiplied, top row first
    unsigned width = 0;
    unsigned height = 0;

    // Nothing for any other kind, and for a damaged file.
    static std::optional<PlainPng> read(std::string_view file, unsigned largestSide);
};
