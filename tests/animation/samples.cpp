/*
 * Builds, as strings in memory, the input that the animation tests give to the readers. For XML,
 * picture() and instance() make key frames, layer() wraps these, scene() and symbol() wrap layers,
 * and makeXmlDocument() adds the root. Binary documents and atlases are written through Stream,
 * where the order and width of the fields are the whole format. Text goes into the XML unescaped,
 * so callers pass names and fragments that are already valid there.
 */
#include "tests/animation/samples.h"

#include "animation/document/element.h"
#include "engine/base/log.h"

#include <png.h>

using namespace FlashMotion;

namespace {
// Builds little-endian streams field by field.
struct Stream {
    template <class Number>
    Stream& put(Number number) {
        // The bytes go out as they lie in memory, so the type of the argument sets the width of
        // the field. A bare literal such as 30 would be written as an int, hence the explicit
        // put<int16_t>(30).
        bytes.append(reinterpret_cast<const char*>(&number), sizeof number);
        return *this;
    }
    Stream& text(const std::string& s) {
        bytes += s;
        return *this;
    }
    Stream& zeros(size_t count) {
        bytes.append(count, '\0');
        return *this;
    }
    // Fills a field of fixed width: "one" in 64 bytes is followed by 61 zeros. s must not be
    // longer than length, as the unsigned difference would wrap round.
    Stream& name(const std::string& s, size_t length) { return text(s).zeros(length - s.size()); }

    std::string bytes;
};

// Versions stand before the first record of each kind.
void putKeyFrame(Stream& stream, int16_t index, int16_t duration, float x, bool first) {
    const auto version = [&] {
        // Only the first key frame passes true, so the second is written without any versions.
        if (first) stream.put<uint32_t>(1);
    };
    const auto point = [&](float px, float py) { stream.put(px).put(py); };
    version();
    stream.put(index).put(duration).put<uint8_t>(1).put<int16_t>(0).put<uint32_t>(kSimpleTween).put<uint64_t>(0);
    // Text has its length before it, in eight bytes, and no end mark.
    stream.put<int32_t>(kBitmap).put<uint64_t>(3).text("red");
    version(); // of points
    point(0, 0);
    point(0.5f, 0.5f);
    // The position. y is already negative here, whereas the XML form holds it as a positive number
    // counted downwards.
    point(x, -50);
    point(1, 1);
    stream.put<uint32_t>(kBlendAdd).put(90.f);
    version(); // of colours
    stream.put(1.f).put(1.f).put(1.f).put(0.5f);
}

std::string keyFrame(const std::string& source, int from, int duration, int x, int y, const std::string& more,
                     const std::string& attributes) {
    // attributes goes inside the opening tag and more among the child elements; either may be
    // empty.
    return formatText(R"(<Frame framecount="%d" duration="%d" %s><source %s/><position x="%d" y="%d"/>%s</Frame>)",
                      from, duration, attributes.c_str(), source.c_str(), x, y, more.c_str());
}
} // namespace

std::string makeXmlDocument(const std::string& timelines) {
    // At 30 frames a second the numbers in the key frames are used as they stand, with a factor of
    // 1.
    return R"(<AnimationXml frameRate="30" stageWidth="640" stageHeight="1136">)" + timelines + "</AnimationXml>";
}

// The name is fixed because Playhouse::play() starts "main". Two calls in one document give two
// scenes of that name.
std::string scene(const std::string& layers) { return R"(<Scene name="main">)" + layers + "</Scene>"; }

std::string symbol(const std::string& name, const std::string& layers) {
    return formatText(R"(<LibraryItem name="%s">)", name.c_str()) + layers + "</LibraryItem>";
}

std::string layer(const std::string& name, int frames, const std::string& keyFrames) {
    return formatText(R"(<Layer name="%s" frameCount="%d">)", name.c_str(), frames) + keyFrames + "</Layer>";
}

std::string picture(const std::string& name, int from, int duration, int x, int y, const std::string& more,
                    const std::string& attributes) {
    const std::string source = formatText(R"(elementType="bitmap" bitmapName="%s")", name.c_str());
    return keyFrame(source, from, duration, x, y, more, attributes);
}

std::string instance(const std::string& name, int from, int duration, int x, int y, const std::string& more,
                     const std::string& attributes) {
    const std::string source = formatText(R"(elementType="graphic" symbolName="%s")", name.c_str());
    return keyFrame(source, from, duration, x, y, more, attributes);
}

std::string makeBinaryDocument() {
    Stream stream;
    stream.put<uint32_t>(1).put<int16_t>(30).put<int16_t>(640).put<int16_t>(1136);
    stream.put<uint64_t>(1).put<uint32_t>(1).put<uint32_t>(0).put<uint32_t>(1).put<uint64_t>(4).text("main");
    stream.put<uint64_t>(1).put<uint32_t>(1).put<uint64_t>(1).text("a").put<uint32_t>(20);
    // The number of key frames that follow, so it has to match the calls below.
    stream.put<uint64_t>(2);
    putKeyFrame(stream, 0, 20, 100, true);
    putKeyFrame(stream, 20, 1, 300, false);
    stream.put<uint64_t>(0); // no library items
    return stream.bytes;
}

std::string makeAtlasEntry(const std::string& png, const std::string& texture, const std::vector<AtlasFrame>& frames,
                           const std::string& version) {
    Stream entry;
    // The number of frames stands at byte 44, after 8 + 33 + 2 + 1, and has to match the records
    // written by the loop.
    entry.name(version, 8).zeros(33).put<int16_t>(2).put<uint8_t>(81).put(int16_t(frames.size()));
    // The length of the PNG, whose bytes come last, after the frames and the names.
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
    // 3 + 2 + 1 + 1 + 121 make a header of 128 bytes. The number of entries has one byte, so 255
    // is the most.
    file.text("pts").zeros(2).put<uint8_t>(0x80).put(uint8_t(entries.size())).zeros(121);
    for (auto& entry : entries) file.text(entry);
    return file.bytes;
}

std::string makePng(int side, const std::vector<uint8_t>& rgba) {
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    png.width = png.height = side;
    png.format = PNG_FORMAT_RGBA;
    // This is an upper bound. Writing sets size to the bytes really used, and without the resize
    // below the file would end in spare zeros.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string file(size, '\0');
    // A row stride of 0 stands for rows without gaps, so rgba must hold side x side x 4 bytes.
    png_image_write_to_memory(&png, file.data(), &size, 0, rgba.data(), 0, nullptr);
    file.resize(size);
    return file;
}

std::string makePng(int side, uint8_t red, uint8_t green, uint8_t blue) {
    std::vector<uint8_t> rgba;
    // Opaque, with four bytes a pixel: a side of 8 makes 256 bytes.
    for (int i = 0; i < side * side; ++i) rgba.insert(rgba.end(), {red, green, blue, 255});
    return makePng(side, rgba);
}
