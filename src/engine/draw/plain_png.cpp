/*
 * Walks the chunks of a PNG, joins the IDAT contents into one zlib stream and inflates it into the
 * very buffer that is returned, where the filter bytes are then squeezed out in place. A file of
 * another layout or with a wrong checksum gives an empty result.
 */
#include "engine/draw/plain_png.h"

#include "engine/files/inflate.h"

#include <algorithm>
#include <string>

namespace {

constexpr std::string_view kSignature = "\x89PNG\r\n\x1a\n";
constexpr size_t kChunkFrame = 12; // length and name before the content, a checksum after it
constexpr size_t kHeaderSize = 13;
// What follows width and height in the header: depth, colour type, compression, filter method, interlace.
constexpr std::string_view kRgba("\x08\x06\0\0\0", 5);
constexpr uint8_t kNoFilter = 0;

uint32_t numberAt(std::string_view bytes, size_t place) {
    uint32_t number = 0;
    for (uint8_t byte : bytes.substr(place, 4)) number = number << 8 | byte;
    return number;
}

struct Chunks {
    // A view into the file, so the file's bytes must outlive it.
    std::string_view header;
    std::string packedRows;
};

std::optional<Chunks> readChunks(std::string_view file) {
    if (!file.starts_with(kSignature)) return {};
    file.remove_prefix(kSignature.size());
    Chunks chunks;
    chunks.packedRows.reserve(file.size());
    // The first test keeps the subtraction from wrapping below zero. A file that ends before IEND
    // leaves the loop and is refused.
    while (file.size() >= kChunkFrame && numberAt(file, 0) <= file.size() - kChunkFrame) {
        const std::string_view name = file.substr(4, 4), content = file.substr(8, numberAt(file, 0));
        if (name == "IEND") return chunks;
        // The checksum covers name and content, but not the length.
        if (checksumOf(file.substr(4, 4 + content.size())) != numberAt(file, 8 + content.size())) return {};
        if (name == "IHDR") chunks.header = content;
        else if (name == "IDAT") chunks.packedRows += content;
        else return {};
        file.remove_prefix(kChunkFrame + content.size());
    }
    return {};
}

} // namespace

std::optional<PlainPng> PlainPng::read(std::string_view file, unsigned largestSide) {
    const std::optional<Chunks> chunks = readChunks(file);
    if (!chunks || chunks->header.size() != kHeaderSize || !chunks->header.ends_with(kRgba)) return {};
    const unsigned width = numberAt(chunks->header, 0), height = numberAt(chunks->header, 4);
    if (std::min(width, height) == 0 || std::max(width, height) > largestSide) return {};

    const size_t rowSize = size_t(width) * 4;
    ByteBuffer pixels((1 + rowSize) * height); // each row begins with the number of its filter
    if (pixels.isNull() || !inflateZlib(chunks->packedRows, pixels.data(), pixels.size())) return {};
    for (size_t y = 0; y < height; ++y) {
        const uint8_t* row = pixels.data() + y * (1 + rowSize);
        if (row[0] != kNoFilter) return {};
        // Source and target overlap, hence memmove. Going from the top down overwrites no row that
        // is still to be read: with a width of 2, row 1 moves from byte 10 to byte 8. The last
        // `height` bytes of the buffer are left over.
        std::memmove(pixels.data() + y * rowSize, row + 1, rowSize);
    }
    return PlainPng{std::move(pixels), width, height};
}
