/*
 * Moves text between UTF-8 and Shift-JIS and takes UTF-8 apart by its lead bytes. Two helpers
 * carry the string conversions: one passes null on, the other also asks whether the string can be
 * converted, so that the tests and the conversions without loss give the same answer. The UTF-8
 * functions at the end take each length from get_skip_chars, where 0 marks a byte that begins no
 * character.
 */
#include "adv/text/encodings.h"

#include "net/sdk/java_request_util.h"

#include <bit>

namespace {

CString* converted(const char* bytes, CString::Encoding encoding) {
    return bytes ? CString::stringWithCString(bytes, encoding) : nullptr;
}

CString* convertedWithoutLoss(const CString* string, CString::Encoding encoding) {
    return string && string->canBeConvertedToEncoding(encoding) ? CString::stringWithCString(string, encoding)
                                                                : nullptr;
}

} // namespace

std::string ConvertString(const char* targetName, const std::string& bytes) {
    return JavaRequestUtil::convertString(targetName, bytes.c_str());
}

CString* NSStringFromUTF8(const char* bytes) { return converted(bytes, CString::kUTF8); }

CString* NSStringFromShiftJIS(const char* bytes) { return converted(bytes, CString::kShiftJIS); }

CString* NSStringFromUTF8First(const char* bytes) {
    CString* string = NSStringFromUTF8(bytes);
    return string ? string : NSStringFromShiftJIS(bytes);
}

CString* GetNSStrFromCStr(const char* bytes) {
    CString* string = NSStringFromShiftJIS(bytes);
    return string ? string : NSStringFromUTF8(bytes);
}

// Null becomes "" because callers build a std::string from the result, which a null pointer does
// not allow.
const char* ShiftJISFromNSString(const CString* string) {
    return string ? string->cStringUsingEncoding(CString::kShiftJIS) : "";
}

const char* UTF8FromNSString(const CString* string) { return string ? string->UTF8String() : ""; }

std::string ShiftJISToUTF8(CString::Bytes bytes) { return CString(bytes, CString::kShiftJIS).GetStrUTF8(); }

// The pointer turns into the answer, so asking also makes the converted string, and null counts as
// not convertible.
bool CanBeConvertedToUTF8(const CString* string) { return convertedWithoutLoss(string, CString::kUTF8); }

bool CanBeConvertedToShiftJIS(const CString* string) { return convertedWithoutLoss(string, CString::kShiftJIS); }

CString* NSString_ThatCanBeConvertedToUTF8WithoutLoss(const CString* string) {
    return convertedWithoutLoss(string, CString::kUTF8);
}

CString* NSString_ThatCanBeConvertedToShiftJISWithoutLoss(const CString* string) {
    return convertedWithoutLoss(string, CString::kShiftJIS);
}

CString* NSString_ThatCanBeConvertedToShiftJISWithoutLossFiltered(const CString* string) {
    if (!string) return nullptr;
    std::string kept;
    for (const std::string_view character : string->characters()) {
        // Each character is tested as a string of its own, so one that fails doesn't cost the
        // others.
        if (CString(character).canBeConvertedToEncoding(CString::kShiftJIS)) kept += character;
    }
    return CString::stringWithCString(kept, CString::kKeepBytes);
}

// ---- UTF-8 ----------------------------------------------------------------------------------------

int get_skip_chars(unsigned char leadByte) {
    constexpr int kLongest = 6;
    const int leadingOnes = std::countl_one(leadByte);
    if (leadingOnes == 0) return 1;
    // A single leading one marks a continuation byte, and 0xFE and 0xFF have more than six. 0xE3
    // is 11100011 and gives 3.
    return leadingOnes == 1 || leadingOnes > kLongest ? 0 : leadingOnes;
}

unsigned get_UCS4_code(const char* bytes, int* byteCount) {
    const auto lead = static_cast<unsigned char>(bytes[0]);
    *byteCount = get_skip_chars(lead);
    if (*byteCount <= 1) return lead;
    unsigned code = lead & (0x7F >> *byteCount);
    // Each further byte adds six bits: E3 81 82 goes from 3 to 0xC1 to 0x3042. A terminator ends
    // the loop early, but byteCount keeps the length that the lead byte promised.
    for (int i = 1; i < *byteCount && bytes[i] != '\0'; ++i) code = code << 6 | (bytes[i] & 0x3F);
    return code;
}

std::string trim_mbyte_code(std::string_view text) {
    std::string kept;
    while (!text.empty()) {
        const auto lead = static_cast<unsigned char>(text[0]);
        const std::string_view character = text.substr(0, get_skip_chars(lead));
        // Drops what was kept so far too; going on would also never shorten the text.
        if (character.empty()) return "";
        // These lead bytes cover U+3000 to U+9FFF. Other characters of three bytes, such as the
        // full-width letters under 0xEF, are dropped.
        const bool isKanaOrKanji = lead >= 0xE3 && lead <= 0xE9;
        if (get_skip_chars(lead) <= 2 || isKanaOrKanji) kept += character;
        text.remove_prefix(character.size());
    }
    return kept;
}
