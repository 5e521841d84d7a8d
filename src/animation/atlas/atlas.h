#pragma once

#include "engine/draw/image.h"
#include "engine/draw/sprite_frame.h"

#include <functional>
#include <string>
#include <vector>

// Texture atlases (.pts): pictures with their tables of named frames, in one file. Reading needs no
// window and may happen on any thread.
namespace PTS {

class ImageCustom : public Image {};

class SpriteFrameCustom : public SpriteFrame {
public:
    // The name is kept without its extension.
    static RefPtr<SpriteFrameCustom> create(const std::string& frameName, const Rect& rect, bool rotated, Vec2 offset,
                                            Size sourceSize);
    const std::string& getName() const { return name_; }

private:
    std::string name_;
};

using FrameList = std::vector<RefPtr<SpriteFrameCustom>>;
// One entry of a file; without an image it can't be used, and the format is -1.
using EntryFunction = std::function<void(FrameList frames, RefPtr<ImageCustom> image, int format)>;

enum FileKind { kOther = 0, kPng = 1, kPlist = 2, kPts = 3 };
int getEXPType(const std::string& fileName); // by its extension

// From the bound archives, else from the file system. False when the file is missing or is no atlas:
// then nothing was called.
bool createImageData(const std::string& fileName, const EntryFunction& onEntry);
bool readImageData(const uint8_t* bytes, size_t size, const EntryFunction& onEntry);

// Into the engine's caches: the picture under its path, the frames under their names. Main thread.
// False when the picture can't become a texture.
bool registPTSCache(const FrameList& frames, const RefPtr<ImageCustom>& image, int format);

} // namespace PTS
