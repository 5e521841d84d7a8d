/*
 * Reads PNG pictures into four bytes a pixel, with the colours multiplied by alpha, and writes
 * them back with that undone. File and memory take one path: the signature is checked, `PlainPng`
 * tries first and libpng second, and the result is checked for size and multiplied.
 * `initWithPixels` skips the multiplying and keeps the bytes as they come.
 */
#include "engine/draw/image.h"

#include "engine/base/log.h"
#include "engine/draw/plain_png.h"
#include "engine/files/files.h"

#include <png.h>

#include <cstring>
#include <vector>

namespace {
// More than any screen or texture takes; a damaged header must not claim all memory.
constexpr unsigned kLargestSide = 16384;

std::optional<PlainPng> readAnyPng(const uint8_t* bytes, size_t size) {
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&png, bytes, size)) return {};
    // Checked before the pixels are allocated: the largest picture let through takes 1 GB. Leaving
    // between begin and finish requires `png_image_free`.
    if (png.width == 0 || png.height == 0 || png.width > kLargestSide || png.height > kLargestSide) {
        png_image_free(&png);
        return {};
    }
    png.flags |= PNG_IMAGE_FLAG_16BIT_sRGB; // else 16 bits without a gamma are taken for linear light
    // libpng converts grey, palette and 16-bit pictures to this one layout.
    png.format = PNG_FORMAT_RGBA;
    ByteBuffer pixels(PNG_IMAGE_SIZE(png));
    if (pixels.isNull() || !png_image_finish_read(&png, nullptr, pixels.data(), 0, nullptr)) {
        png_image_free(&png);
        return {};
    }
    return PlainPng{std::move(pixels), png.width, png.height};
}

void premultiplyAll(uint8_t* rgba, size_t pixels) {
    for (uint8_t* p = rgba; p != rgba + pixels * 4; p += 4) {
        const unsigned alpha = p[3];
        // Clear pixels lose their hidden colour, which would otherwise show at the edges when the
        // picture is scaled.
        if (alpha == 0) std::memset(p, 0, 4);
        if (alpha == 0 || alpha == 255) continue;
        // Adding 127 rounds to the nearest: 200 at alpha 128 becomes 100.
        for (int i = 0; i < 3; ++i) p[i] = uint8_t((p[i] * alpha + 127) / 255);
    }
}
} // namespace

// The length is tested first, as the signature takes 8 bytes.
bool Image::isPng(const uint8_t* bytes, size_t size) { return bytes && size >= 8 && png_sig_cmp(bytes, 0, 8) == 0; }

bool Image::initWithData(const uint8_t* bytes, size_t size) {
    if (!isPng(bytes, size)) return false;
    std::optional<PlainPng> png = PlainPng::read({reinterpret_cast<const char*>(bytes), size}, kLargestSide);
    if (!png) png = readAnyPng(bytes, size);
    return png && initWithPlainPixels(std::move(png->pixels), int(png->width), int(png->height));
}

bool Image::initWithFile(const std::string& path) {
    const ByteBuffer file = Files::get().read(path);
    if (file.isNull()) return false;
    // Set before decoding, so the path is kept even when the picture turns out unreadable.
    setFilePath(path);
    if (initWithData(file.data(), file.size())) return true;
    logContentError("picture %s is damaged or of an unknown kind", path.c_str());
    return false;
}

bool Image::initWithPixels(ByteBuffer pixels, int width, int height) {
    // Multiplied as `size_t`, since large sides would overflow an int. A longer buffer is
    // accepted; a refusal leaves the old picture in place.
    if (width <= 0 || height <= 0 || pixels.size() < size_t(width) * height * 4) return false;
    pixels_ = std::move(pixels);
    width_ = width;
    height_ = height;
    return true;
}

bool Image::initWithPlainPixels(ByteBuffer pixels, int width, int height) {
    if (!initWithPixels(std::move(pixels), width, height)) return false;
    premultiplyAll(pixels_.data(), size_t(width) * height);
    return true;
}

bool Image::saveAsPng(const std::string& path) const {
    if (pixels_.isNull()) return false;
    // Works on a copy, because the picture itself stays multiplied.
    std::vector<uint8_t> plain(pixels_.data(), pixels_.data() + size_t(width_) * height_ * 4);
    for (size_t i = 0; i < plain.size(); i += 4) {
        const unsigned alpha = plain[i + 3];
        if (alpha == 0 || alpha == 255) continue;
        // Rounding loses a little: 200 at alpha 128 was stored as 100 and comes back as 199. The
        // limit catches colours above their alpha, which `initWithPixels` lets in.
        for (size_t c = i; c < i + 3; ++c) plain[c] = uint8_t(std::min(255u, (plain[c] * 255u + alpha / 2) / alpha));
    }
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    png.width = width_;
    png.height = height_;
    png.format = PNG_FORMAT_RGBA;
    // A row stride of 0 means rows without gaps.
    return png_image_write_to_file(&png, path.c_str(), 0, plain.data(), 0, nullptr);
}
