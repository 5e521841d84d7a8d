#pragma once

#include <cstdint>
#include <string>
#include <vector>

// Builds little-endian streams field by field.
struct Stream {
    template <class Number>
    Stream& put(Number number) {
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
    Stream& name(const std::string& s, size_t length) { return text(s).zeros(length - s.size()); }

    std::string bytes;
};

// A document in the binary form: the layer "a" of the scene "main" moves a half-opaque, turned picture
// "red" from 100 to 300 in 20 frames.
std::string makeBinaryDocument();

struct AtlasFrame {
    std::string name;
    int16_t x = 0, y = 0;
    int16_t size = 0;
    uint8_t rotated = 0;
};
// One entry of an atlas: a picture with frames of 10 x 20 (size 0) and 30 x 40 (size 1).
std::string makeAtlasEntry(const std::string& png, const std::string& texture, const std::vector<AtlasFrame>& frames,
                           const std::string& version = "3.1");
std::string makeAtlas(const std::vector<std::string>& entries);
// A picture of one colour.
std::string makePng(int side, uint8_t red, uint8_t green, uint8_t blue);
