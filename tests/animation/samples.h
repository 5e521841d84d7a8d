#pragma once

#include <cstdint>
#include <string>
#include <vector>

// Documents and atlases, made for the test at hand.

std::string makeXmlDocument(const std::string& timelines);
std::string scene(const std::string& layers); // called "main"
std::string symbol(const std::string& name, const std::string& layers);
std::string layer(const std::string& name, int frames, const std::string& keyFrames);
// Key frames that show a picture or a symbol at (x, y); `more` goes into the element.
std::string picture(const std::string& name, int from, int duration, int x, int y, const std::string& more = "",
                    const std::string& attributes = "");
std::string instance(const std::string& name, int from, int duration, int x, int y, const std::string& more = "",
                     const std::string& attributes = "");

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
std::string makePng(int side, const std::vector<uint8_t>& rgba);
// A picture of one colour.
std::string makePng(int side, uint8_t red, uint8_t green, uint8_t blue);
