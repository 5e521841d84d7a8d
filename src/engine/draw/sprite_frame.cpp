/*
 * Turns sheet descriptions into frames that share one texture, and works out where a frame's
 * corners lie in it. A sheet is parsed into a list of its own and enters the cache only if it
 * brought at least one frame. Two maps then work together: one finds a frame by its name, the
 * other remembers which names a sheet brought, so that the whole sheet can be taken out again by
 * its path.
 */
#include "engine/draw/sprite_frame.h"

#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "engine/files/property_list.h"

#include <algorithm>
#include <cctype>

bool SpriteFrame::init(Texture* texture, const Rect& rect, bool rotated, Vec2 offset, Size sourceSize) {
    texture_ = texture;
    rect_ = rect;
    rotated_ = rotated;
    offset_ = offset;
    sourceSize_ = sourceSize;
    return true;
}

// A texture without area leaves all corners at 0, which avoids a division by zero. Otherwise each
// corner of the part is moved to its place in the texture and divided by the texture's size.
TextureCorners::TextureCorners(Size texture, const Rect& picture, bool rotated, const Rect& part) {
    if (texture.width <= 0 || texture.height <= 0) return;
    const Vec2 corners[4] = {
        {part.minX(), part.maxY()}, {part.maxX(), part.maxY()}, {part.minX(), part.minY()}, {part.maxX(), part.minY()}};
    // With a texture of 100 x 100 and a turned picture at (10, 20), upright 30 x 40, the whole
    // part's lower left corner (0, 40) becomes (0, 0), so u 0.1 and v 0.2. Its upper right corner
    // (30, 0) becomes (40, 30), so u 0.5 and v 0.5.
    for (int i = 0; i < 4; ++i) {
        // Turned clockwise, the picture's top is its right side.
        const Vec2 place = rotated ? Vec2(picture.size.height - corners[i].y, corners[i].x) : corners[i];
        u[i] = (picture.minX() + place.x) / texture.width;
        v[i] = (picture.minY() + place.y) / texture.height;
    }
}

// Both u and v are swapped, since the left and right corners of a turned picture differ in v, not
// in u.
void TextureCorners::flipX() {
    for (float(*side)[4] : {&u, &v}) {
        std::swap((*side)[0], (*side)[1]);
        std::swap((*side)[2], (*side)[3]);
    }
}

void TextureCorners::flipY() {
    for (float(*side)[4] : {&u, &v}) {
        std::swap((*side)[0], (*side)[2]);
        std::swap((*side)[1], (*side)[3]);
    }
}

namespace {
std::string lowerCase(std::string path) {
    // The unsigned parameter matters: `tolower` is undefined for negative values, which bytes
    // above 127 can be as plain char.
    std::transform(path.begin(), path.end(), path.begin(), [](unsigned char c) { return std::tolower(c); });
    return path;
}

// "ui/menu.plist" gives "ui/menu.png".
std::string pictureBeside(const std::string& description) {
    return description.substr(0, description.rfind('.')) + ".png";
}

// A list that is too short reads as 0, so a missing rectangle ends up without width and is skipped
// by `readSheet`.
float numberAt(const Value& list, size_t index) {
    const ValueVector& numbers = list.asVector();
    return index < numbers.size() ? numbers[index].asFloat() : 0;
}
} // namespace

SpriteFrame* FrameCache::getSpriteFrameByName(const std::string& name) const {
    auto found = frames_.find(name);
    return found == frames_.end() ? nullptr : found->second.get();
}

void FrameCache::addSpriteFrame(SpriteFrame* frame, const std::string& name) {
    if (frame) frames_[name] = frame;
}

void FrameCache::removeSpriteFrameByName(const std::string& name) { frames_.erase(name); }

FrameCache::Sheet FrameCache::readSheet(const ValueMap& description, Texture* texture) {
    Sheet sheet;
    auto frames = description.find("frames");
    if (frames == description.end()) return sheet;
    for (auto& [name, frame] : frames->second.asMap()) {
        const Value& rectangle = frame["rectangle"];
        const Rect rect(numberAt(rectangle, 0), numberAt(rectangle, 1), numberAt(rectangle, 2), numberAt(rectangle, 3));
        if (rect.size.width <= 0 || rect.size.height <= 0) {
            logLine("frame %s has no rectangle", name.c_str());
            continue;
        }
        const Value& offset = frame["offset"];
        const Value& source = frame["sourceSize"];
        // Without a source size the picture counts as untrimmed, as large as its rectangle.
        const Size sourceSize = source.isNull() ? rect.size : Size(numberAt(source, 0), numberAt(source, 1));
        sheet.emplace_back(name, SpriteFrame::create(texture, rect, frame["rotated"].asBool(),
                                                     Vec2(numberAt(offset, 0), numberAt(offset, 1)), sourceSize));
    }
    return sheet;
}

bool FrameCache::addSpriteFramesWithText(const std::string& description, Texture* texture, const std::string& path) {
    const Sheet sheet = readSheet(parsePropertyList(description, path), texture);
    if (sheet.empty()) {
        logContentError("sheet %s brings no frames", path.c_str());
        return false;
    }
    std::vector<std::string>& names = sheets_[lowerCase(path)];
    names.clear();
    for (auto& [name, frame] : sheet) {
        addSpriteFrame(frame, name);
        names.push_back(name);
    }
    return true;
}

bool FrameCache::addSpriteFramesWithFile(const std::string& path) {
    const ByteBuffer description = Files::get().read(path);
    Texture* texture = Director::getInstance()->getTextureCache()->addImage(pictureBeside(path));
    if (description.isNull() || !texture) {
        logContentError("sheet %s or its picture is missing", path.c_str());
        return false;
    }
    return addSpriteFramesWithText(std::string(description.text()), texture, path);
}

void FrameCache::removeSpriteFramesFromFile(const std::string& path) {
    // Taking the entry out of the map gives the loop a list of its own and forgets the sheet in
    // one step; an unknown path changes nothing.
    auto sheet = sheets_.extract(lowerCase(path));
    if (sheet.empty()) return;
    for (const std::string& name : sheet.mapped()) removeSpriteFrameByName(name);
}

bool FrameCache::hasSheet(const std::string& path) const { return sheets_.contains(lowerCase(path)); }
