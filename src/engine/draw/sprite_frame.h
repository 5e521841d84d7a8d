#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"
#include "engine/base/value.h"
#include "engine/draw/texture.h"

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

// A picture within a texture. The rectangle counts from the texture's top left corner, y down, and
// keeps the upright width and height when the picture lies turned clockwise by 90 degrees. The
// offset leads from the middle of the untrimmed picture to that of the rectangle, y up.
class SpriteFrame : public Ref {
public:
    static SpriteFrame* create(Texture* texture, const Rect& rect) {
        return createObject<SpriteFrame>(texture, rect, false, Vec2(), rect.size);
    }
    static SpriteFrame* create(Texture* texture, const Rect& rect, bool rotated, Vec2 offset, Size sourceSize) {
        return createObject<SpriteFrame>(texture, rect, rotated, offset, sourceSize);
    }
    // The texture may be null and follow later: atlas workers make frames before there is one.
    bool init(Texture* texture, const Rect& rect, bool rotated, Vec2 offset, Size sourceSize);

    Texture* getTexture() const { return texture_; }
    void setTexture(Texture* texture) { texture_ = texture; }
    const Rect& getRect() const { return rect_; }
    bool isRotated() const { return rotated_; }
    Vec2 getOffset() const { return offset_; }
    Size getOriginalSize() const { return sourceSize_; }

private:
    RefPtr<Texture> texture_;
    Rect rect_;
    bool rotated_ = false;
    Vec2 offset_;
    Size sourceSize_;
};

// Where the four corners (lower left, lower right, upper left, upper right) of a picture's part lie in
// its texture. The part counts from the picture's own top left corner, upright, y down.
struct TextureCorners {
    float u[4] = {};
    float v[4] = {};

    TextureCorners() = default;
    TextureCorners(Size texture, const Rect& picture, bool rotated, const Rect& part);
    void flipX();
    void flipY();
};

// Frames by exact name, one name space for all sheets.
class FrameCache {
public:
    SpriteFrame* getSpriteFrameByName(const std::string& name) const; // null when unknown
    void addSpriteFrame(SpriteFrame* frame, const std::string& name);
    void removeSpriteFrameByName(const std::string& name);

    // A sheet's description and texture. `path` names the sheet at removal, without regard to letter
    // case; the cache remembers which frames it brought. False when the description is damaged.
    bool addSpriteFramesWithText(const std::string& description, Texture* texture, const std::string& path);
    void removeSpriteFramesFromFile(const std::string& path);
    bool hasSheet(const std::string& path) const;
    // A description beside its picture, through the search order.
    bool addSpriteFramesWithFile(const std::string& path);

private:
    // Read into memory first, so that a damaged sheet leaves no half behind.
    using Sheet = std::vector<std::pair<std::string, RefPtr<SpriteFrame>>>;
    static Sheet readSheet(const ValueMap& description, Texture* texture);

    std::unordered_map<std::string, RefPtr<SpriteFrame>> frames_;
    std::map<std::string, std::vector<std::string>> sheets_; // lower-case path: names
};
