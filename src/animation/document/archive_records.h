/*
 * Holds the records of a binary document and, in their `serialize` templates, its byte layout.
 * Reading the root pulls in scenes and library items, then their layers and frames, each record
 * calling the next level through `readList`. The order and types of the archived members are the
 * format: swapping two or widening one shifts everything after it. The records are also elements,
 * so a reader sees the same getters as for any other document.
 */
#pragma once

#include "animation/document/element.h"

#include <cereal/cereal.hpp>
#include <cereal/types/polymorphic.hpp>

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

// The binary form of a document, as the archive library writes it. The records are kept as read; those
// below the root are handed out behind an FLElementBridge.
namespace FlashMotion {

// Lists and texts are read piece by piece: however long a damaged stream claims they are, no more is
// kept than it holds.
template <class Archive, class Record>
void readList(Archive& archive, std::vector<Record>& list) {
    cereal::size_type size = 0;
    // The count is 64 bits wide. If it promises more than the stream has, the binary archive
    // throws at the first missing byte, which ends the loop.
    archive(cereal::make_size_tag(size));
    while (list.size() < size) archive(list.emplace_back());
}

template <class Archive>
void readText(Archive& archive, std::string& text) {
    cereal::size_type size = 0;
    archive(cereal::make_size_tag(size));
    while (text.size() < size) {
        char piece[256];
        // A text of 600 bytes comes in pieces of 256, 256 and 88. The explicit type is there
        // because the two arguments may differ in theirs.
        const size_t length = std::min<cereal::size_type>(size - text.size(), sizeof piece);
        archive(cereal::binary_data(piece, length));
        text.append(piece, length);
    }
}

// The unused last parameter is part of the format: because of it cereal reads a 32-bit class
// version where the stream first meets the type. Dropping it would leave those four bytes to be
// taken for data.
template <class Archive>
void serialize(Archive& archive, FLPoint& point, std::uint32_t) {
    archive(point.x, point.y);
}

template <class Archive>
void serialize(Archive& archive, FLColor& color, std::uint32_t) {
    archive(color.r, color.g, color.b, color.a);
}

class FLMotionArchiveBase : public FLElement {
public:
    // Reads no members, but calling it through `base_class` still consumes the version of this
    // class.
    template <class Archive>
    void serialize(Archive&, std::uint32_t) {}
};

class FLMotionArchiveNamedBase : public FLMotionArchiveBase {
public:
    std::string getName() const override { return name; }

    template <class Archive>
    void serialize(Archive& archive, std::uint32_t) {
        archive(cereal::base_class<FLMotionArchiveBase>(this));
        readText(archive, name);
    }

    std::string name;
};

class FLMotionArchiveFrame : public FLMotionArchiveBase {
public:
    // Back to the initial values below, which aren't all zero: the scale is 1 and the element type
    // `kShowsNothing`.
    void clear() { *this = FLMotionArchiveFrame(); }

    int getFrameIndex() const override { return frameIndex; }
    int getDuration() const override { return duration; }
    bool isLoop() const override { return loop != 0; }
    int getFirstFrame() const override { return firstFrame; }
    int getTweenType() const override { return int(tween); }
    std::vector<FLPoint> getCustomEasePoints() const override { return easePoints; }
    int getElementType() const override { return elementType; }
    const std::string& getSouceItemName() const override { return sourceItem; }
    // A binary frame has all of these values, so this getter and those below always replace the
    // caller's defaults.
    void getSize(float& width, float& height) const override { read(size, width, height); }
    void getAnchor(float& x, float& y) const override { read(anchor, x, y); }
    void getPosition(float& x, float& y) const override { read(position, x, y); }
    void getScale(float& x, float& y) const override { read(scale, x, y); }
    void getRotation(float& degrees) const override { degrees = rotation; }
    void getOpacity(float& alpha) const override { alpha = color.a; }
    void getColor(float& r, float& g, float& b) const override {
        r = color.r;
        g = color.g;
        b = color.b;
    }
    int getBlendMode() const override { return int(blendMode); }

    template <class Archive>
    void serialize(Archive& archive, std::uint32_t) {
        archive(cereal::base_class<FLMotionArchiveBase>(this));
        // Packed without gaps: 2 + 2 + 1 + 2 + 4 = 11 bytes.
        archive(frameIndex, duration, loop, firstFrame, tween);
        readList(archive, easePoints);
        archive(elementType);
        readText(archive, sourceItem);
        // Four points of 8 bytes, two values of 4 and a colour of 16 make 56 bytes, besides the
        // versions of `FLPoint` and `FLColor` at their first use. The blend mode sits between
        // scale and rotation.
        archive(size, anchor, position, scale, blendMode, rotation, color);
    }

    int16_t frameIndex = 0;
    int16_t duration = 0;
    uint8_t loop = 0;
    int16_t firstFrame = 0;
    uint32_t tween = kNoTween;
    std::vector<FLPoint> easePoints;
    int32_t elementType = kShowsNothing;
    std::string sourceItem;
    FLPoint size;
    FLPoint anchor{0.5f, 0.5f};
    FLPoint position;
    FLPoint scale{1, 1};
    uint32_t blendMode = kBlendNormal;
    float rotation = 0;
    FLColor color;

private:
    static void read(FLPoint from, float& x, float& y) {
        x = from.x;
        y = from.y;
    }
};

class FLMotionArchiveLayer : public FLMotionArchiveNamedBase {
public:
    List getChildTypeElementAry(const char* tag) const override;

    template <class Archive>
    void serialize(Archive& archive, std::uint32_t) {
        archive(cereal::base_class<FLMotionArchiveNamedBase>(this));
        // No getter returns it, but it must be read, or the frame count would be taken from four
        // bytes too early.
        archive(value);
        readList(archive, frames);
    }

    uint32_t value = 0; // not the frame count: binary layers have none
    std::vector<FLMotionArchiveFrame> frames;
};

class FLMotionArchiveMotion : public FLMotionArchiveNamedBase {
public:
    List getChildTypeElementAry(const char* tag) const override;

    template <class Archive>
    void serialize(Archive& archive, std::uint32_t) {
        archive(cereal::base_class<FLMotionArchiveNamedBase>(this));
        readList(archive, layers);
    }

    std::vector<FLMotionArchiveLayer> layers;
};

// Owns the whole tree by value, so it must stay alive and unchanged as long as bridges refer to
// records in it.
class FLMotionArchiveRoot : public FLMotionArchiveBase {
public:
    List getChildTypeElementAry(const char* tag) const override;

    template <class Archive>
    void serialize(Archive& archive, std::uint32_t) {
        // Unlike the other records, the root doesn't archive its base class first.
        archive(frameRate, stageWidth, stageHeight);
        readList(archive, scenes);
        readList(archive, libraryItems);
    }

    int16_t frameRate = 0;
    int16_t stageWidth = 0;
    int16_t stageHeight = 0;
    std::vector<FLMotionArchiveMotion> scenes;
    std::vector<FLMotionArchiveMotion> libraryItems;
};

} // namespace FlashMotion
