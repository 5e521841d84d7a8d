#include "engine/draw/plain_png.h"
#include "stage.h"

#include <png.h>

#include <algorithm>
#include <random>

namespace {

constexpr int kWidth = 37, kHeight = 11;

struct Kind {
    int colorType;
    int filters;
    int interlace = PNG_INTERLACE_NONE;
};

// Opaque, so that premultiplying changes nothing. Few values, so that neighbours are often equal or equally near.
std::vector<uint8_t> createPixels() {
    constexpr uint8_t kValues[] = {0, 0, 0, 1, 2, 127, 128, 255};
    std::mt19937 random(1);
    std::vector<uint8_t> pixels(kWidth * kHeight * 4);
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = i % 4 == 3 ? 255 : kValues[random() % std::size(kValues)];
    return pixels;
}

std::string writePng(std::vector<uint8_t> pixels, const Kind& kind) {
    std::string file;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    const auto append = [](png_structp png, png_bytep bytes, size_t size) {
        static_cast<std::string*>(png_get_io_ptr(png))->append(bytes, bytes + size);
    };
    png_set_write_fn(png, &file, append, [](png_structp) {});
    png_set_compression_buffer_size(png, 100); // many chunks
    png_set_filter(png, 0, kind.filters);
    png_set_IHDR(png, info, kWidth, kHeight, 8, kind.colorType, kind.interlace, 0, 0);
    png_bytep rows[kHeight];
    for (int y = 0; y < kHeight; ++y) rows[y] = &pixels[y * kWidth * 4];
    png_set_rows(png, info, rows);
    const bool hasAlpha = kind.colorType == PNG_COLOR_TYPE_RGBA;
    png_write_png(png, info, hasAlpha ? PNG_TRANSFORM_IDENTITY : PNG_TRANSFORM_STRIP_FILLER_AFTER, nullptr);
    png_destroy_write_struct(&png, &info);
    return file;
}

} // namespace

TEST_CASE("a plain PNG gives its pixels back under every filter") {
    std::vector<uint8_t> pixels = createPixels();
    for (int colorType : {PNG_COLOR_TYPE_RGB, PNG_COLOR_TYPE_RGBA}) {
        if (colorType == PNG_COLOR_TYPE_RGBA) std::ranges::shuffle(pixels, std::mt19937(2)); // any alpha
        for (int filters :
             {PNG_FILTER_NONE, PNG_FILTER_SUB, PNG_FILTER_UP, PNG_FILTER_AVG, PNG_FILTER_PAETH, PNG_ALL_FILTERS}) {
            CAPTURE(colorType);
            CAPTURE(filters);
            const std::string file = writePng(pixels, {colorType, filters});
            const auto read = PlainPng::read(file, kWidth);
            REQUIRE(read);
            CHECK(std::equal(pixels.begin(), pixels.end(), read->pixels.data()));
            CHECK(!PlainPng::read(file, kWidth - 1));
        }
    }
}

TEST_CASE("a PNG of another kind is a picture too") {
    const std::vector<uint8_t> pixels = createPixels();
    const std::string file = writePng(pixels, {PNG_COLOR_TYPE_RGBA, PNG_ALL_FILTERS, PNG_INTERLACE_ADAM7});
    Image image;
    REQUIRE(image.initWithData(reinterpret_cast<const uint8_t*>(file.data()), file.size()));
    CHECK(std::equal(pixels.begin(), pixels.end(), image.getPixels()));
}
