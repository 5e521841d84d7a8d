/*
 * Reads atlas files, whose entries each hold sprite frames and a picture. createImageData fetches
 * the bytes and readImageData cuts them up: takeEntry takes one entry after another off the front,
 * and readFrames turns its records into frames. Only when every entry has passed are the pictures
 * decoded and handed to the callback, one call for each entry. The entries are views, so the
 * file's bytes must stay alive until the last call returns. registPTSCache then ties frames to
 * their texture and puts both into the director's caches.
 */
#include "animation/atlas/atlas.h"

#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "resource/cpk_manager.h"

#include <charconv>
#include <cstring>
#include <optional>
#include <span>
#include <string_view>

// The file, little-endian: a header of 128 bytes with the number of entries, then the entries. Each has
// a header of 64 bytes, a table of sizes, frame records, an image header of 278 bytes and a whole picture.
namespace PTS {

namespace {
constexpr size_t kFileHeader = 128;
constexpr size_t kEntryHeader = 64;
constexpr size_t kVersionLength = 8;
// The name begins at byte 17 and takes 64, which ends the record at 81.
constexpr size_t kFrameRecord = 81;
constexpr size_t kImageHeader = 278;
constexpr size_t kNameLength = 64;
constexpr size_t kFormatLength = 16;

using Bytes = std::span<const uint8_t>;

// Copies byte by byte because numbers lie at odd offsets such as 41, where a direct access could
// be misaligned. It checks no bounds, so callers must hold enough bytes, and the machine must be
// little-endian like the file.
template <class Number>
Number read(Bytes bytes, size_t offset) {
    Number number;
    std::memcpy(&number, bytes.data() + offset, sizeof number);
    return number;
}

std::string readText(Bytes bytes, size_t offset, size_t longest) {
    const char* text = reinterpret_cast<const char*>(bytes.data() + offset);
    // A name that fills its field has no terminator, so the length is limited to the field.
    return {text, strnlen(text, longest)};
}

int getFormatCode(std::string_view name) {
    constexpr std::pair<std::string_view, int> kFormats[] = {
        {"RGBA8888", 1}, {"RGB888", 3},   {"RGB565", 4}, {"A8", 5},      {"I8", 6},
        {"AI88", 7},     {"RGBA4444", 8}, {"RGB5A1", 9}, {"PVRTC4", 10}, {"PVRTC2", 12},
    };
    for (auto& [known, code] : kFormats) {
        if (known == name) return code;
    }
    return -1;
}

bool isKnownVersion(Bytes entry) {
    const char* text = reinterpret_cast<const char*>(entry.data());
    double version = 0;
    std::from_chars(text, text + kVersionLength, version);
    // Accepts 3.1 up to just below 3.2, as 3.1 * 10 gives 31. A text that is no number leaves 0
    // and fails, and the upper limit keeps the conversion to int in range.
    return version > 0 && version < 100 && int(version * 10) == 31;
}

// An entry whose parts all lie inside the file.
struct Entry {
    Bytes sizes; // widths, then heights
    Bytes frames;
    Bytes imageHeader;
    Bytes image;
    bool isKnown = false;

    size_t countSizes() const { return sizes.size() / 4; }
    // Reads the image header, so it may be asked only of an entry of known version, where that
    // part is filled.
    bool hasFrames() const {
        const auto kind = read<int16_t>(imageHeader, 0);
        return kind == 1 || kind == 2;
    }
    std::optional<Size> getSize(int index) const {
        if (index < 0 || size_t(index) >= countSizes()) return std::nullopt;
        // All widths come before all heights: of 3 sizes, number 1 has its width at byte 2 and its
        // height at byte (3 + 1) * 2 = 8.
        return Size(read<int16_t>(sizes, index * 2), read<int16_t>(sizes, (countSizes() + index) * 2));
    }
};

// Takes parts off the front; false when there is less.
bool take(Bytes& from, int64_t length, Bytes& part) {
    // Lengths come from the file and may be negative, which must be caught before the unsigned
    // comparison. On failure neither part is changed.
    if (length < 0 || uint64_t(length) > from.size()) return false;
    part = from.first(length);
    from = from.subspan(length);
    return true;
}

std::optional<Entry> takeEntry(Bytes& file) {
    if (file.size() < kVersionLength) return std::nullopt;
    Entry entry;
    Bytes header;
    if (!isKnownVersion(file)) {
        // Only the version is taken off, and the entry stays without parts. This can't fail, since
        // the size was checked above.
        take(file, kVersionLength, header);
        return entry;
    }
    entry.isKnown = true;
    if (!take(file, kEntryHeader, header)) return std::nullopt;
    const int64_t sizes = read<int16_t>(header, 41);
    const int64_t frameSize = header[43];
    const int64_t frames = read<int16_t>(header, 44);
    // take refuses a negative count of sizes itself. The frames are tested here because
    // multiplying by a size_t below would make a negative count unsigned.
    if (!take(file, sizes * 4, entry.sizes) || frames < 0) return std::nullopt;
    if (file.size() < frames * kFrameRecord) return std::nullopt;
    entry.frames = file.first(frames * kFrameRecord);
    Bytes records;
    // The order is that of the file, as each part begins where the one before ended; the first
    // that falls short stops the rest.
    const bool complete = take(file, frames * frameSize, records) && take(file, kImageHeader, entry.imageHeader) &&
                          take(file, read<int32_t>(header, 46), entry.image);
    return complete ? std::optional(entry) : std::nullopt;
}

namespace Reader {

struct FrameInfo_F_1_2 {
    std::string name;
    Rect rect;
    Vec2 offset;
    bool rotated;
    Size sourceSize;
};

std::optional<FrameInfo_F_1_2> readFrameInfo(const Entry& entry, Bytes record) {
    const auto size = entry.getSize(read<int16_t>(record, 4));
    const auto sourceSize = entry.getSize(read<int16_t>(record, 15));
    // Frames name their sizes by index, so several can share one. An index outside the table makes
    // the whole file count as damaged.
    if (!size || !sourceSize) return std::nullopt;
    const Vec2 corner(read<int16_t>(record, 0), read<int16_t>(record, 2));
    const Vec2 offset(read<float>(record, 6), read<float>(record, 10));
    return FrameInfo_F_1_2{readText(record, 17, kNameLength), Rect(corner, *size), offset, record[14] == 1,
                           *sourceSize};
}

RefPtr<SpriteFrameCustom> convertTexturePackerFormat_1_2(const FrameInfo_F_1_2& info) {
    return SpriteFrameCustom::create(info.name, info.rect, info.rotated, info.offset, info.sourceSize);
}

} // namespace Reader

std::optional<FrameList> readFrames(const Entry& entry) {
    FrameList frames;
    // An empty list means an entry that has no frames, while nullopt means damage; the caller goes
    // on only after the first.
    if (!entry.hasFrames()) return frames;
    for (size_t at = 0; at < entry.frames.size(); at += kFrameRecord) {
        const auto info = Reader::readFrameInfo(entry, entry.frames.subspan(at, kFrameRecord));
        if (!info) return std::nullopt;
        frames.push_back(Reader::convertTexturePackerFormat_1_2(*info));
    }
    return frames;
}

RefPtr<ImageCustom> readImage(const Entry& entry) {
    auto image = RefPtr<ImageCustom>::adopt(new ImageCustom());
    // A picture that can't be decoded doesn't fail the file: the callback still gets the frames,
    // with a null image and the format -1.
    if (!image->initWithData(entry.image.data(), entry.image.size())) return nullptr;
    image->setFilePath(readText(entry.imageHeader, 198, kNameLength));
    return image;
}
} // namespace

RefPtr<SpriteFrameCustom> SpriteFrameCustom::create(const std::string& frameName, const Rect& rect, bool rotated,
                                                    Vec2 offset, Size sourceSize) {
    auto frame = RefPtr<SpriteFrameCustom>::adopt(new SpriteFrameCustom());
    // The frame has no texture yet; registPTSCache sets it once the picture is in the cache.
    frame->init(nullptr, rect, rotated, offset, sourceSize);
    // Only the last ending goes, so "a.b.png" becomes "a.b"; without a dot the name stays whole.
    frame->name_ = frameName.substr(0, frameName.rfind('.'));
    return frame;
}

int getEXPType(const std::string& fileName) {
    const size_t dot = fileName.rfind('.');
    // Four characters are enough to tell the endings apart, which is why "plist" is compared as
    // "plis". Capital letters don't match.
    const std::string extension = dot == std::string::npos ? "" : fileName.substr(dot + 1, 4);
    if (extension == "pts") return kPts;
    if (extension == "plis") return kPlist;
    if (extension == "png") return kPng;
    return kOther;
}

bool createImageData(const std::string& fileName, const EntryFunction& onEntry) {
    ByteBuffer file = CpkManager::getInstance()->loadData(fileName);
    // The archives come first and the plain files second. If both have nothing, the empty buffer
    // fails the header check and is logged.
    if (file.isEmpty()) file = Files::get().read(fileName);
    if (readImageData(file.data(), file.size(), onEntry)) return true;
    logContentError("atlas %s is missing or damaged", fileName.c_str());
    return false;
}

bool readImageData(const uint8_t* bytes, size_t size, const EntryFunction& onEntry) {
    Bytes file(bytes, size);
    Bytes header;
    // Comparing 4 bytes takes in the zero after "pts", so a longer word doesn't pass.
    if (!take(file, kFileHeader, header) || std::memcmp(header.data(), "pts", 4) != 0 || header[5] != 0x80)
        return false;

    // All of it is checked before anything is handed out.
    std::vector<std::pair<Entry, FrameList>> entries;
    for (int i = 0; i < header[6]; ++i) {
        const auto entry = takeEntry(file);
        if (!entry) return false;
        auto frames = entry->isKnown ? readFrames(*entry) : FrameList();
        if (!frames) return false;
        entries.emplace_back(*entry, std::move(*frames));
    }
    for (auto& [entry, frames] : entries) {
        const RefPtr<ImageCustom> image = entry.isKnown ? readImage(entry) : nullptr;
        const int format = image ? getFormatCode(readText(entry.imageHeader, 262, kFormatLength)) : -1;
        // An entry of unknown version is reported as well, with no frames, no image and -1, so the
        // calls match the entries in number and order.
        onEntry(std::move(frames), image, format);
    }
    return true;
}

bool registPTSCache(const FrameList& frames, const RefPtr<ImageCustom>& image, int) {
    // The image must not be null, since its path serves as the key of the texture. If no texture
    // comes of it, no frame is registered.
    Texture* texture = Director::getInstance()->getTextureCache()->addImage(image, image->getFilePath());
    if (!texture) return false;
    for (auto& frame : frames) {
        frame->setTexture(texture);
        Director::getInstance()->getFrameCache()->addSpriteFrame(frame, frame->getName());
    }
    return true;
}

} // namespace PTS
