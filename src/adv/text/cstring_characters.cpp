// What a string does character by character: cutting, searching, replacing, filtering.

#include "adv/text/cstring.h"

#include "adv/text/encodings.h"
#include "rules/byte_order_mark.h"

#include <algorithm>
#include <bit>
#include <cctype>
#include <climits>
#include <set>

namespace {

using Characters = std::vector<std::string_view>;

// The mask clears the two lowest bits, so even 0xFF counts as six at most, while ASCII and stray
// continuation bytes count as 1. 0xE3 becomes 0xE0 and gives 3. The text must not be empty.
size_t utf8Length(std::string_view text) { return std::max(1, std::countl_one(uint8_t(text[0] & 0xFC))); }

// A lead byte makes a pair only when a fitting second byte follows: 0x83 0x5C has length 2, but
// 0x83 at the end of the text has 1. Bytes are compared unsigned, since a plain char may be
// negative.
size_t shiftJISLength(std::string_view text) {
    const auto isIn = [](char byte, int least, int most) { return uint8_t(byte) >= least && uint8_t(byte) <= most; };
    const bool leads = isIn(text[0], 0x81, 0x9F) || isIn(text[0], 0xE0, 0xFC);
    return leads && text.size() > 1 && isIn(text[1], 0x40, 0xFC) ? 2 : 1;
}

// Cuts views without copying, so the bytes must outlive the result. Both length functions give at
// least 1, which ends the loop, and substr shortens a last character that is broken off.
Characters walk(std::string_view text, size_t (*lengthOfFirst)(std::string_view)) {
    Characters characters;
    while (!text.empty()) text.remove_prefix(characters.emplace_back(text.substr(0, lengthOfFirst(text))).size());
    return characters;
}

} // namespace

// ---- cutting --------------------------------------------------------------------------------------

Characters CString::characters() const {
    if (!IsStrUTF8()) return walk(bytes_, shiftJISLength);
    // The views must point into bytes_ itself, because Replace subtracts bytes_.data() from them
    // to get offsets.
    return walk(rules::withoutByteOrderMark(bytes_), utf8Length);
}

int CString::characterAtIndex(unsigned index) const {
    const std::string character = SubString(index, 1);
    // Zero stands for a character of several bytes as well as for an index past the end. A single
    // byte from 0x80 up comes out negative: 0xB1 gives -79.
    return character.size() == 1 ? static_cast<signed char>(character[0]) : 0;
}

std::string CString::SubString(unsigned start, unsigned count) const {
    const Characters all = characters();
    std::string part;
    // Comparing the difference avoids start + count, which would wrap around for the UINT_MAX that
    // callers pass to reach the end.
    for (size_t i = start; i < all.size() && i - start < count; ++i) part += all[i];
    return part;
}

CString* CString::substringToIndex(unsigned count) const { return make(SubString(0, count)); }

CString* CString::substringFromIndex(unsigned start, bool autorelease) const {
    return make(SubString(start, UINT_MAX), autorelease);
}

CString* CString::substringWithRange(_Range range, bool autorelease) const {
    return make(SubString(range.location, range.length), autorelease);
}

void CString::deleteCharactersInRange(_Range range) {
    if (range.location < 0 || range.length <= 0) return;
    bytes_ = SubString(0, range.location) + SubString(unsigned(range.location) + range.length, UINT_MAX);
}

std::vector<std::string> CString::split(Bytes separator) const {
    // One piece exists from the start, so an empty text gives one empty piece, and "a//b" gives
    // "a", "" and "b". Whole characters are compared, so the second byte of a Shift-JIS pair can't
    // act as separator.
    std::vector<std::string> pieces(1);
    for (const std::string_view character : characters()) {
        if (character == std::string_view(separator)) pieces.emplace_back();
        else pieces.back() += character;
    }
    return pieces;
}

ObjectArray* CString::componentsSeparatedByString(Bytes separator, bool autorelease) const {
    auto* components = new ObjectArray;
    for (const std::string& piece : split(separator)) components->append(RefPtr<CString>::adopt(make(piece, false)));
    if (autorelease) components->autorelease();
    return components;
}

// ---- searching ------------------------------------------------------------------------------------

_Range CString::rangeOfString(Bytes pattern, unsigned options) const {
    if (options & kIgnoreCase)
        return lowercaseString()->rangeOfString(CString(pattern).lowercaseString(), options & ~kIgnoreCase);
    if (!(options & (kLast | kFirst))) return {};
    const size_t place = options & kLast ? bytes_.rfind(pattern) : bytes_.find(pattern);
    if (place == std::string::npos) return {};
    return {CString(bytes_.substr(0, place)).length(), CString(pattern).length()};
}

_Range CString::rangeOfCharacterFromSet(Bytes set) const {
    const auto isInSet = [set](std::string_view character) {
        return character.size() == 1 && set.find(character[0]) != set.npos;
    };
    const Characters all = characters();
    const auto first = std::ranges::find_if(all, isInSet);
    if (first == all.end()) return {kNotFound, 0};
    // Covers the first unbroken run only: with the digits as set, "ab12c3" gives location 2 and
    // length 2.
    return {int(first - all.begin()), int(std::find_if_not(first, all.end(), isInSet) - first)};
}

_Range CString::lineRangeForRange(_Range range) const {
    const Characters all = characters();
    const int count = static_cast<int>(all.size());
    // A location outside the text moves to its nearest end. The line starts after the previous
    // "\r" and takes in its own: location 4 and length 1 in "ab\rcd\ref" give {3, 3}.
    _Range line{std::clamp(range.location, 0, count), 0};
    while (line.location > 0 && all[line.location - 1] != "\r") --line.location;
    for (int i = line.location; i < count; ++i) {
        if (++line.length >= range.length && all[i] == "\r") break;
    }
    return line;
}

// ---- changing -------------------------------------------------------------------------------------

// The second byte of a character of Shift-JIS may look like a letter or a backslash.
int CString::Replace(Bytes pattern, Bytes replacement) {
    // An empty pattern would match without moving i, and the loop below would not end.
    if (pattern.empty()) return 0;
    std::set<size_t> boundaries{bytes_.size()};
    for (const std::string_view character : characters()) boundaries.insert(character.data() - bytes_.data());

    std::string replaced;
    int count = 0;
    for (size_t i = 0; i < bytes_.size();) {
        // A match must start and end between characters, so a backslash 0x5C is not found inside
        // the pair 0x83 0x5C.
        const bool matches = boundaries.contains(i) && boundaries.contains(i + pattern.size()) &&
                             bytes_.compare(i, pattern.size(), pattern) == 0;
        // The search goes on behind the match in the old text, so nothing inserted is searched
        // again: "aaa" with "aa" to "b" gives "ba" and a count of 1.
        replaced += matches ? std::string_view(replacement) : std::string_view(bytes_).substr(i, 1);
        i += matches ? pattern.size() : 1;
        count += matches;
    }
    bytes_ = std::move(replaced);
    return count;
}

CString* CString::stringByReplacingOccurrencesOfString(Bytes pattern, Bytes replacement, bool autorelease) const {
    CString* copy = make(bytes_, autorelease);
    copy->Replace(pattern, replacement);
    return copy;
}

CString* CString::lowercaseString() const {
    const std::string converted = GetStrSJIS();
    std::string lowered;
    for (const std::string_view character : walk(converted, shiftJISLength)) {
        // The test leaves both bytes of a pair unchanged and keeps negative values from tolower,
        // which is undefined for them.
        if (isAscii(character[0])) lowered += static_cast<char>(std::tolower(character[0]));
        else lowered += character;
    }
    return make(lowered);
}

bool CString::IsProhibitChar(Bytes character) {
    if (character.size() != 1) return std::string_view(character) == "¥";
    return character[0] == ' ' || (isAscii(character[0]) && std::ispunct(character[0]) && character[0] != '"');
}

CString* CString::prohibitCharFiltered() const {
    // The filtering needs a UTF-8 string because trim_mbyte_code reads UTF-8 and gives up the
    // whole text at a byte that begins no character.
    const CString utf8(bytes_, kUTF8);
    std::string allowed;
    for (const std::string_view character : utf8.characters()) {
        if (!IsProhibitChar(character)) allowed += character;
    }
    return make(trim_mbyte_code(allowed));
}
