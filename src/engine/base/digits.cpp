/*
 * Turns each wide digit into its ASCII digit, leaving other text alone.
 */
#include "engine/base/digits.h"

#include <string_view>

std::string withPlainDigits(const std::string& text) {
    static constexpr std::string_view kWide = "０１２３４５６７８９";
    // The ten digits are equally long, so digit * kBytes finds each one.
    constexpr size_t kBytes = kWide.size() / 10;
    std::string plain = text;
    for (size_t digit = 0; digit < 10; ++digit) {
        const std::string_view wide = kWide.substr(digit * kBytes, kBytes);
        for (size_t at; (at = plain.find(wide)) != std::string::npos;) plain.replace(at, kBytes, 1, char('0' + digit));
    }
    return plain;
}
