/*
 * Turns bytes into percent escapes and back, byte by byte without regard to characters, so that
 * UTF-8 text survives the round trip.
 */
#include "ui/uri_codec.h"

namespace {

bool isPlain(unsigned char c) { return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z'); }

// Takes both cases, though the encoder writes capitals; -1 marks what is no hex digit.
int hexValue(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

} // namespace

std::string UriCodec::UriEncode(const std::string& text) {
    static constexpr char kDigits[] = "0123456789ABCDEF";
    std::string encoded;
    encoded.reserve(text.size() * 3);
    // Unsigned, so that the shift below stays within 0 to 15: byte 0xE3 gives 14 and 3, hence
    // "%E3".
    for (const unsigned char c : text) {
        if (isPlain(c)) {
            encoded += static_cast<char>(c);
        } else {
            encoded += {'%', kDigits[c >> 4], kDigits[c & 15]};
        }
    }
    return encoded;
}

std::string UriCodec::UriDecode(const std::string& text) {
    std::string decoded;
    decoded.reserve(text.size());
    for (size_t i = 0; i < text.size(); ++i) {
        // A "%" with fewer than two characters after it is no escape, so "%4" at the end stays.
        const bool escaped =
            text[i] == '%' && i + 2 < text.size() && hexValue(text[i + 1]) >= 0 && hexValue(text[i + 2]) >= 0;
        if (!escaped) {
            decoded += text[i];
            continue;
        }
        decoded += static_cast<char>(hexValue(text[i + 1]) * 16 + hexValue(text[i + 2]));
        i += 2;
    }
    return decoded;
}
