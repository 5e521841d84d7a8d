#pragma once

#include "engine/files/byte_buffer.h"

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// A zip held in memory, its directory indexed once. Readable from several threads.
class ZipMemory {
public:
    struct Entry {
        uint64_t offset = 0; // of the local header
        uint64_t packedSize = 0;
        uint64_t size = 0;
        uint32_t crc = 0;
        uint16_t method = 0;
    };

    // Takes over the whole file; false when it is no zip or a damaged one.
    bool open(ByteBuffer bytes);
    // The bytes stay the caller's, and must stay in place.
    bool open(std::string_view bytes);

    const Entry* find(const std::string& name) const;
    std::vector<std::string> getNames() const;
    // Null when there is no such entry or it is damaged.
    ByteBuffer read(const std::string& name) const;
    bool read(const Entry& entry, uint8_t* to, size_t capacity) const;
    // An entry that is not packed, where it lies: neither copied nor checked.
    std::optional<std::string_view> viewStored(const std::string& name) const;

private:
    std::optional<std::string_view> findPacked(const Entry& entry) const;
    const uint8_t* at(size_t place) const { return reinterpret_cast<const uint8_t*>(bytes_.data()) + place; }

    ByteBuffer owned_;
    std::string_view bytes_;
    std::unordered_map<std::string, Entry> entries_;
};
