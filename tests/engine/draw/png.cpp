/*
 * Writes small PNG files with libpng and checks that they are read back byte for byte. `PlainPng`
 * takes only the simple kind, with 8 bits, no filter and no interlace, and has to decline the
 * others, which `Image` must still read. Files that are too wide, cut off or damaged must be
 * refused as well.
 */
#include "engine/draw/plain_png.h"
#include "stage.h"

#include <png.h>

namespace {

constexpr int kWidth = 37, kHeight = 11;

// Opaque, so that premultiplying changes nothing.
std::vector<uint8_t> createPixels() {
    std::vector<uint8_t> pixels(kWidth * kHeight * 4);
    // Every fourth byte is alpha; the rest follow an uneven pattern, so that swapped rows or
    // channels would show.
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = i % 4 == 3 ? 255 : uint8_t(i * i / 7);
    return pixels;
}

// With 16 bits, each byte is written twice: the same brightness.
std::string writePng(const std::vector<uint8_t>& pixels, int filter, int interlace, int depth) {
    std::vector<uint8_t> samples;
    // One copy at 8 bits, two at 16: 0x80 becomes 0x8080, which is the same share of the full
    // range.
    for (const uint8_t byte : pixels) samples.insert(samples.end(), depth / 8, byte);
    std::string file;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    const auto append = [](png_structp png, png_bytep bytes, size_t size) {
        static_cast<std::string*>(png_get_io_ptr(png))->append(bytes, bytes + size);
    };
    png_set_write_fn(png, &file, append, [](png_structp) {});
    png_set_compression_buffer_size(png, 100); // many chunks
    png_set_filter(png, 0, filter);
    png_set_IHDR(png, info, kWidth, kHeight, depth, PNG_COLOR_TYPE_RGBA, interlace, 0, 0);
    png_bytep rows[kHeight];
    // At 8 bits there are 1628 bytes in 11 rows, so row 1 begins at byte 148, which is 37 pixels
    // of 4 bytes. At 16 bits the same sum gives 296.
    for (int y = 0; y < kHeight; ++y) rows[y] = &samples[y * samples.size() / kHeight];
    png_set_rows(png, info, rows);
    png_write_png(png, info, PNG_TRANSFORM_IDENTITY, nullptr);
    png_destroy_write_struct(&png, &info);
    return file;
}

} // namespace

TEST_CASE("a PNG gives its pixels back, whether it is a plain one or not") {
    const struct {
        int filter, interlace, depth;
        bool isPlain;
    } kinds[] = {{PNG_FILTER_NONE, PNG_INTERLACE_NONE, 8, true},
                 {PNG_FILTER_PAETH, PNG_INTERLACE_NONE, 8, false},
                 {PNG_FILTER_NONE, PNG_INTERLACE_ADAM7, 8, false},
                 {PNG_FILTER_NONE, PNG_INTERLACE_NONE, 16, false}};
    const std::vector<uint8_t> pixels = createPixels();
    for (const auto& [filter, interlace, depth, isPlain] : kinds) {
        const std::string file = writePng(pixels, filter, interlace, depth);
        // An empty result is right for the last three kinds: it only says that the file is not a
        // plain one.
        CHECK(PlainPng::read(file, kWidth).has_value() == isPlain);
        Image image;
        REQUIRE(image.initWithData(reinterpret_cast<const uint8_t*>(file.data()), file.size()));
        CHECK(std::equal(pixels.begin(), pixels.end(), image.getPixels()));
    }
}

TEST_CASE("a plain PNG that is too large, cut off or damaged is refused") {
    const std::string file = writePng(createPixels(), PNG_FILTER_NONE, PNG_INTERLACE_NONE, 8);
    // The second argument is the largest width allowed, so 36 turns away a picture of 37.
    CHECK(!PlainPng::read(file, kWidth - 1));
    // The four bytes at the end are the checksum of the closing chunk, which holds no pixels, so
    // nothing is asked of damage there.
    constexpr size_t kLastChecksum = 4;
    for (size_t place = 0; place < file.size() - kLastChecksum; ++place) {
        std::string damaged = file;
        // Each place is tried twice: with this one byte altered, and with the file ending just
        // before it.
        damaged[place] ^= 0x55;
        REQUIRE(!PlainPng::read(damaged, kWidth));
        REQUIRE(!PlainPng::read(file.substr(0, place), kWidth));
    }
}
