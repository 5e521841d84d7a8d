/*
 * Unpacks through libdeflate, with the function for the format passed to one helper. A
 * decompressor is made and freed within each call, so threads share none.
 */
#include "engine/files/inflate.h"

#include <libdeflate.h>

namespace {
bool unpack(decltype(libdeflate_zlib_decompress) decompress, std::string_view packed, uint8_t* to, size_t size) {
    libdeflate_decompressor* state = libdeflate_alloc_decompressor();
    if (!state) return false;
    // With null in place of the actual size, libdeflate succeeds only if the output fills exactly
    // `size` bytes.
    const libdeflate_result result = decompress(state, packed.data(), packed.size(), to, size, nullptr);
    libdeflate_free_decompressor(state);
    return result == LIBDEFLATE_SUCCESS;
}
} // namespace

bool inflateRaw(std::string_view packed, uint8_t* to, size_t size) {
    return unpack(libdeflate_deflate_decompress, packed, to, size);
}

bool inflateZlib(std::string_view packed, uint8_t* to, size_t size) {
    return unpack(libdeflate_zlib_decompress, packed, to, size);
}

uint32_t checksumOf(std::string_view bytes) { return libdeflate_crc32(0, bytes.data(), bytes.size()); }
