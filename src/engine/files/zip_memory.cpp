/*
 * Indexes a zip's central directory by name and unpacks entries on demand. Opening finds the end
 * record, follows it to the directory and fills the map; no content is touched yet. Reading goes
 * from the map to the entry's local header, from there to the packed bytes, and ends with a
 * checksum over the unpacked ones. Views and entries refer to the archive's bytes, which must stay
 * in place.
 */
#include "engine/files/zip_memory.h"

#include "engine/files/inflate.h"

#include <algorithm>

namespace {
constexpr uint32_t kEndOfDirectory = 0x06054b50;
constexpr uint32_t kDirectoryEntry = 0x02014b50;
constexpr uint32_t kLocalHeader = 0x04034b50;
constexpr size_t kEndSize = 22, kEntrySize = 46, kLocalSize = 30;
constexpr uint16_t kStored = 0, kDeflated = 8;

// Zip numbers are little-endian and may lie at odd addresses, so they are put together byte by
// byte.
uint32_t number16(const uint8_t* p) { return p[0] | p[1] << 8; }
uint32_t number32(const uint8_t* p) { return number16(p) | number16(p + 2) << 16; }

// The end record lies before a comment of at most 64 KB.
const uint8_t* findEnd(const uint8_t* bytes, size_t size) {
    if (size < kEndSize) return nullptr;
    const size_t earliest = size > kEndSize + 0xffff ? size - kEndSize - 0xffff : 0;
    // Searches backwards from the last place where the record fits: in 100 bytes from 78 down to
    // 0. The decrement in the condition lets place 0 be tried without an unsigned wrap.
    for (size_t at = size - kEndSize + 1; at-- > earliest;) {
        if (number32(bytes + at) == kEndOfDirectory) return bytes + at;
    }
    return nullptr;
}

bool isStored(const ZipMemory::Entry& entry) { return entry.method == kStored && entry.packedSize == entry.size; }
} // namespace

bool ZipMemory::open(ByteBuffer bytes) {
    owned_ = std::move(bytes);
    // The view must be taken after the move, from the buffer that now owns the bytes.
    return open(owned_.text());
}

bool ZipMemory::open(std::string_view bytes) {
    entries_.clear();
    bytes_ = bytes;
    const uint8_t* start = at(0);
    const uint8_t* end = findEnd(start, bytes_.size());
    if (!end) return false;

    const size_t count = number16(end + 10);
    size_t place = number32(end + 16);
    entries_.reserve(count);
    for (size_t i = 0; i < count; ++i) {
        // The fixed part must fit before its fields are read, and then the name with its length
        // from that part.
        if (place + kEntrySize > bytes_.size() || number32(start + place) != kDirectoryEntry) return false;
        const uint8_t* entry = start + place;
        const size_t nameLength = number16(entry + 28);
        if (place + kEntrySize + nameLength > bytes_.size()) return false;
        std::string name(reinterpret_cast<const char*>(entry + kEntrySize), nameLength);
        // Some tools write "\" between folders, or "./" before a name.
        std::replace(name.begin(), name.end(), '\\', '/');
        while (name.starts_with("./")) name.erase(0, 2);
        // In the order of Entry's fields: offset, packed size, size, checksum, method. A name that
        // occurs twice keeps the later entry.
        entries_[std::move(name)] = {number32(entry + 42), number32(entry + 20), number32(entry + 24),
                                     number32(entry + 16), static_cast<uint16_t>(number16(entry + 10))};
        // Name, extra field and comment follow the 46 fixed bytes: with a name of 9 and neither of
        // the others, the next entry is 55 bytes on.
        place += kEntrySize + nameLength + number16(entry + 30) + number16(entry + 32);
    }
    return true;
}

const ZipMemory::Entry* ZipMemory::find(const std::string& name) const {
    auto found = entries_.find(name);
    return found == entries_.end() ? nullptr : &found->second;
}

std::vector<std::string> ZipMemory::getNames() const {
    std::vector<std::string> names;
    for (auto& [name, entry] : entries_) names.push_back(name);
    return names;
}

ByteBuffer ZipMemory::read(const std::string& name) const {
    const Entry* entry = find(name);
    // A damaged size must not become a huge allocation: deflate packs 1032 to 1 at best.
    if (!entry || entry->size > bytes_.size() * 1032 + 64) return {};
    ByteBuffer content(entry->size);
    if (!read(*entry, content.data(), content.size())) return {};
    return content;
}

bool ZipMemory::read(const Entry& entry, uint8_t* to, size_t capacity) const {
    const std::optional<std::string_view> packed = findPacked(entry);
    // `to` may be larger than the entry; only entry.size bytes are written.
    if (!packed || capacity < entry.size) return false;
    if (isStored(entry)) {
        std::memcpy(to, packed->data(), entry.size);
    } else if (entry.method != kDeflated || !inflateRaw(*packed, to, entry.size)) {
        return false;
    }
    // Checked last, on the unpacked bytes, so after false `to` may already hold damaged content.
    return checksumOf({reinterpret_cast<const char*>(to), entry.size}) == entry.crc;
}

std::optional<std::string_view> ZipMemory::viewStored(const std::string& name) const {
    const Entry* entry = find(name);
    return entry && isStored(*entry) ? findPacked(*entry) : std::nullopt;
}

std::optional<std::string_view> ZipMemory::findPacked(const Entry& entry) const {
    if (entry.offset + kLocalSize > bytes_.size()) return {};
    const uint8_t* header = at(entry.offset);
    if (number32(header) != kLocalHeader) return {};
    // The lengths come from the local header, because its extra field can differ in length from
    // the one in the directory.
    const size_t begin = entry.offset + kLocalSize + number16(header + 26) + number16(header + 28);
    if (begin + entry.packedSize > bytes_.size()) return {};
    return bytes_.substr(begin, entry.packedSize);
}
