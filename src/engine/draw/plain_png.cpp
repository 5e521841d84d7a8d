#include "engine/draw/plain_png.h"

#include "engine/files/inflate.h"

#include <algorithm>
#include <array>
#include <bit>
#include <string>
#include <vector>

namespace {

// ---- chunks ---------------------------------------------------------------------------------------

constexpr std::string_view kSignature = "\x89PNG\r\n\x1a\n";
constexpr size_t kChunkFrame = 12; // length and name before the content, a checksum after it
constexpr size_t kHeaderSize = 13;
// What follows width and height in the header: depth, colour type, compression, filter method, interlace.
constexpr std::string_view kRgb("\x08\x02\0\0\0", 5), kRgba("\x08\x06\0\0\0", 5);
constexpr std::string_view kChunksWithoutEffect[] = {"bKGD", "pHYs", "sRGB", "tIME", "tEXt", "iTXt", "zTXt"};

uint32_t numberAt(std::string_view bytes, size_t place) {
    uint32_t number = 0;
    for (uint8_t byte : bytes.substr(place, 4)) number = number << 8 | byte;
    return number;
}

struct Chunks {
    std::string_view header;
    std::string packedRows;
};

std::optional<Chunks> readChunks(std::string_view file) {
    if (!file.starts_with(kSignature)) return {};
    file.remove_prefix(kSignature.size());
    Chunks chunks;
    chunks.packedRows.reserve(file.size());
    while (file.size() >= kChunkFrame && numberAt(file, 0) <= file.size() - kChunkFrame) {
        const std::string_view name = file.substr(4, 4), content = file.substr(8, numberAt(file, 0));
        if (name == "IEND") return chunks;
        if (checksumOf(file.substr(4, 4 + content.size())) != numberAt(file, 8 + content.size())) return {};
        if (name == "IHDR") chunks.header = content;
        else if (name == "IDAT") chunks.packedRows += content;
        else if (std::ranges::count(kChunksWithoutEffect, name) == 0) return {};
        file.remove_prefix(kChunkFrame + content.size());
    }
    return {};
}

// ---- rows: a filter's number, then each pixel as the difference from what that filter predicts ----

enum Filter : uint8_t { kNone, kLeft, kAbove, kAverage, kPaeth };

using Pixel = uint32_t; // its four bytes in the order of memory
using Bytes = std::array<uint8_t, 4>;
constexpr Pixel kHighBits = 0x80808080, kLowBits = 0x01010101;
constexpr Pixel kOpaque = std::bit_cast<Pixel>(Bytes{0, 0, 0, 255});

// Both byte by byte.
Pixel sumOf(Pixel a, Pixel b) { return ((a & ~kHighBits) + (b & ~kHighBits)) ^ ((a ^ b) & kHighBits); }
Pixel averageOf(Pixel a, Pixel b) { return (a & b) + (((a ^ b) & ~kLowBits) >> 1); }

// For each byte, the neighbour that is nearest to left + above - corner.
Pixel paethOf(Pixel left, Pixel above, Pixel corner) {
    if (above == corner) return left;
    if (left == corner) return above;
    Pixel nearest = 0;
#pragma GCC unroll 4
    for (int shift = 0; shift < 32; shift += 8) {
        const int a = left >> shift & 255, b = above >> shift & 255, c = corner >> shift & 255;
        const int toA = std::abs(b - c), toB = std::abs(a - c), toC = std::abs(a + b - 2 * c);
        const int other = toB <= toC ? b : c;
        nearest |= Pixel(toA <= std::min(toB, toC) ? a : other) << shift;
    }
    return nearest;
}

// `row` holds the row above, and then this one. Reads one byte past a row of three channels.
bool unfilter(const uint8_t* filtered, size_t channels, std::vector<Pixel>& row) {
    const auto restore = [&](auto predict) {
        const uint8_t* next = filtered + 1;
        const Pixel alpha = channels == 3 ? kOpaque : 0;
        const size_t step = channels;
        Pixel left = 0, corner = 0;
        for (Pixel& pixel : row) {
            Pixel difference;
            std::memcpy(&difference, next, sizeof difference);
            next += step;
            left = sumOf(difference, predict(left, pixel, corner)) | alpha;
            corner = std::exchange(pixel, left);
        }
        return true;
    };
    switch (filtered[0]) {
    case kNone: return restore([](Pixel, Pixel, Pixel) { return Pixel(0); });
    case kLeft: return restore([](Pixel left, Pixel, Pixel) { return left; });
    case kAbove: return restore([](Pixel, Pixel above, Pixel) { return above; });
    case kAverage: return restore([](Pixel left, Pixel above, Pixel) { return averageOf(left, above); });
    case kPaeth: return restore([](Pixel left, Pixel above, Pixel corner) { return paethOf(left, above, corner); });
    default: return false;
    }
}

} // namespace

std::optional<PlainPng> PlainPng::read(std::string_view file, unsigned largestSide) {
    const std::optional<Chunks> chunks = readChunks(file);
    if (!chunks || chunks->header.size() != kHeaderSize) return {};
    const unsigned width = numberAt(chunks->header, 0), height = numberAt(chunks->header, 4);
    const std::string_view kind = chunks->header.substr(8);
    if (kind != kRgb && kind != kRgba) return {};
    if (std::min(width, height) == 0 || std::max(width, height) > largestSide) return {};

    // The filtered rows lie at the end of the picture's own memory: a finished row never reaches the next one.
    const size_t channels = kind == kRgb ? 3 : 4, filteredSize = 1 + width * channels, rowSize = width * sizeof(Pixel);
    const size_t end = (1 + rowSize) * height;
    ByteBuffer pixels(end + 1);
    if (pixels.isNull()) return {};
    uint8_t* filtered = pixels.data() + end - filteredSize * height;
    if (!inflateZlib(chunks->packedRows, filtered, filteredSize * height)) return {};

    std::vector<Pixel> row(width);
    for (size_t y = 0; y < height; ++y) {
        if (!unfilter(filtered + y * filteredSize, channels, row)) return {};
        std::memcpy(pixels.data() + y * rowSize, row.data(), rowSize);
    }
    return PlainPng{std::move(pixels), width, height};
}
