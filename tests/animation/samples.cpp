#include "tests/animation/samples.h"

#include "animation/document/element.h"

#include <png.h>

using namespace FlashMotion;

namespace {
// Versions stand before the first record of each kind.
void putKeyFrame(Stream& stream, int16_t index, int16_t duration, float x, bool first) {
    const auto version = [&] {
        if (first) stream.put<uint32_t>(1);
    };
    const auto point = [&](float px, float py) { stream.put(px).put(py); };
    version();
    stream.put(index).put(duration).put<uint8_t>(1).put<int16_t>(0).put<uint32_t>(kSimpleTween).put<uint64_t>(0);
    stream.put<int32_t>(kBitmap).put<uint64_t>(3).text("red");
    version(); // of points
    point(0, 0);
    point(0.5f, 0.5f);
    point(x, -50);
    point(1, 1);
    stream.put<uint32_t>(kBlendAdd).put(90.f);
    version(); // of colours
    stream.put(1.f).put(1.f).put(1.f).put(0.5f);
}
} // namespace

std::string makeBinaryDocument() {
    Stream stream;
    stream.put<uint32_t>(1).put<int16_t>(30).put<int16_t>(640).put<int16_t>(1136);
    stream.put<uint64_t>(1).put<uint32_t>(1).put<uint32_t>(0).put<uint32_t>(1).put<uint64_t>(4).text("main");
    stream.put<uint64_t>(1).put<uint32_t>(1).put<uint64_t>(1).text("a").put<uint32_t>(20);
    stream.put<uint64_t>(2);
    putKeyFrame(stream, 0, 20, 100, true);
    putKeyFrame(stream, 20, 1, 300, false);
    stream.put<uint64_t>(0); // no library items
    return stream.bytes;
}

std::string makeAtlasEntry(const std::string& png, const std::string& texture, const std::vector<AtlasFrame>& frames,
                           const std::string& version) {
    Stream entry;
    entry.name(version, 8).zeros(33).put<int16_t>(2).put<uint8_t>(81).put(int16_t(frames.size()));
    entry.put(int32_t(png.size())).zeros(14);
    entry.put<int16_t>(10).put<int16_t>(30).put<int16_t>(20).put<int16_t>(40);
    for (auto& frame : frames) {
        entry.put(frame.x).put(frame.y).put(frame.size).put(1.5f).put(-2.f).put(frame.rotated).put<int16_t>(1);
        entry.name(frame.name, 64);
    }
    entry.put<int16_t>(1).zeros(196).name(texture, 64).name("RGBA8888", 16);
    return entry.text(png).bytes;
}

std::string makeAtlas(const std::vector<std::string>& entries) {
    Stream file;
    file.text("pts").zeros(2).put<uint8_t>(0x80).put(uint8_t(entries.size())).zeros(121);
    for (auto& entry : entries) file.text(entry);
    return file.bytes;
}

std::string makePng(int side, uint8_t red, uint8_t green, uint8_t blue) {
    std::string pixels;
    for (int i = 0; i < side * side; ++i) pixels += {char(red), char(green), char(blue)};
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    png.width = png.height = side;
    png.format = PNG_FORMAT_RGB;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string file(size, '\0');
    png_image_write_to_memory(&png, file.data(), &size, 0, pixels.data(), 0, nullptr);
    file.resize(size);
    return file;
}
