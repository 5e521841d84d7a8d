/*
 * Undoes the XXTEA block cipher on 32-bit words, then uses the length in the last word both to cut
 * off the filling and to detect a wrong key or damaged data.
 */
#include "adv/script/xxtea.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <vector>

static_assert(std::endian::native == std::endian::little, "the words of a block are copied as they lie");

namespace {

constexpr size_t kWord = sizeof(uint32_t);
constexpr uint32_t kDelta = 0x9E3779B9;

void decipher(std::vector<uint32_t>& words, const std::array<uint32_t, 4>& key) {
    const size_t count = words.size();
    // Short blocks get more rounds: 2 words take 32, 13 take 10, and more than 52 take 6. The size
    // check in `decipherXXTEA` keeps `count` from being zero.
    const uint32_t rounds = 6 + 52 / count;
    for (uint32_t round = rounds; round > 0; --round) {
        // Enciphering counts the sum up, so it runs down here, and the words go from last to
        // first. The product wraps at 32 bits, as the cipher expects.
        const uint32_t sum = round * kDelta;
        for (size_t i = count; i-- > 0;) {
            const uint32_t next = words[(i + 1) % count], before = words[(i + count - 1) % count];
            const uint32_t keyWord = key[(i ^ (sum >> 2)) & 3];
            words[i] -=
                (((before >> 5) ^ (next << 2)) + ((next >> 3) ^ (before << 4))) ^ ((sum ^ next) + (keyWord ^ before));
        }
    }
}

} // namespace

std::optional<std::string> decipherXXTEA(std::string_view block, std::string_view key) {
    if (block.size() < 2 * kWord || block.size() % kWord != 0) return std::nullopt;
    std::vector<uint32_t> words(block.size() / kWord);
    std::memcpy(words.data(), block.data(), block.size());
    std::array<uint32_t, 4> keyWords{};
    key.copy(reinterpret_cast<char*>(keyWords.data()), sizeof keyWords);
    decipher(words, keyWords);

    // The plain bytes are filled up to a whole word, and none at all to one word.
    const size_t room = block.size() - kWord, length = words.back();
    // A block of 16 bytes has room for 12, so lengths from 8 to 12 pass. The first test keeps the
    // unsigned subtraction from wrapping.
    if (length > room || room - length > kWord) return std::nullopt;
    return std::string(reinterpret_cast<const char*>(words.data()), length);
}
