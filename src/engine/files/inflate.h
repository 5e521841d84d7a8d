#pragma once

#include <cstdint>
#include <string_view>

// Unpack in one go, on any thread. False unless the bytes are sound and give exactly `size` bytes.
bool inflateRaw(std::string_view packed, uint8_t* to, size_t size);  // as in a zip
bool inflateZlib(std::string_view packed, uint8_t* to, size_t size); // with zlib's header and checksum, as in a PNG

uint32_t checksumOf(std::string_view bytes); // CRC-32
