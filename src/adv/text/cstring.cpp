/*
 * Builds, formats and converts texts whose encoding isn't stored but judged from the bytes each
 * time. IsStrUTF8 makes that judgement, GetStrUTF8 and GetStrSJIS convert only when it calls for
 * it, and convertTo picks between them by encoding number. The methods that answer questions about
 * another encoding work on a pooled copy and leave this string as it is.
 */
#include "adv/text/cstring.h"

#include "adv/text/encodings.h"
#include "rules/byte_order_mark.h"

#include <algorithm>
#include <bit>
#include <cstdio>

namespace {

constexpr size_t kShortFormat = 255, kLongFormat = 1023;

std::string formatAtMost(size_t mostBytes, const char* format, va_list arguments) {
    // One byte more for the closing zero. The cut goes by bytes, so it can fall inside a
    // character.
    std::vector<char> buffer(mostBytes + 1);
    std::vsnprintf(buffer.data(), buffer.size(), format, arguments);
    return buffer.data();
}

bool startsWithUTF8Sequence(std::string_view text) {
    constexpr size_t kLongest = 6;
    // The leading one bits of the first byte give the length: 0xE3 is 11100011, so 3 bytes, of
    // which the other two must look like 10xxxxxx. A count of 0 is ASCII, and 1 is a byte from the
    // middle of a sequence. The text must not be empty.
    const size_t length = std::countl_one(static_cast<unsigned char>(text[0]));
    if (length < 2 || length > kLongest || length > text.size()) return false;
    return std::ranges::all_of(text.substr(1, length - 1), [](char byte) { return (byte & 0xC0) == 0x80; });
}

} // namespace

// ---- making and changing --------------------------------------------------------------------------

CString::CString(Bytes bytes, unsigned encoding) {
    initWithCString(bytes);
    convertTo(encoding);
}

CString* CString::make(Bytes bytes, bool autorelease) {
    auto* string = new CString(bytes);
    if (autorelease) string->autorelease();
    return string;
}

CString* CString::stringWithCString(Bytes bytes, unsigned encoding) {
    CString* string = make(bytes);
    // The string is already in the pool, so nothing has to be released when null is answered.
    return string->convertTo(encoding) ? string : nullptr;
}

CString* CString::initWithCString(Bytes bytes) {
    SetString(bytes);
    trimUTF8BOM();
    return this;
}

CString* CString::initWithCString(Bytes bytes, unsigned encoding) {
    const bool wasEmpty = initWithCString(bytes)->IsEmpty();
    // A conversion that leaves nothing of a text that had something counts as failed.
    // kSystemShiftJIS is refused here, although convertTo knows it. After a null the pool owns
    // this string, and the caller must not release it.
    if (encoding != kSystemShiftJIS && convertTo(encoding) && IsEmpty() == wasEmpty) return this;
    autorelease();
    return nullptr;
}

CString& CString::operator=(const char* bytes) {
    SetString(bytes);
    return *this;
}

// The difference in size is the length of the mark: 3 bytes for a text that has one, otherwise 0.
void CString::trimUTF8BOM() { bytes_.erase(0, bytes_.size() - rules::withoutByteOrderMark(bytes_).size()); }

CString* CString::stringByAppendingString(Bytes bytes, bool autorelease) const {
    return make(bytes_ + std::string(bytes), autorelease);
}

// ---- formats --------------------------------------------------------------------------------------

void CString::FormatV(const char* format, va_list arguments) { bytes_ = formatAtMost(kShortFormat, format, arguments); }

void CString::Format(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    FormatV(format, arguments);
    va_end(arguments);
}

CString* CString::stringWithFormatV(const char* format, va_list arguments) {
    return make(formatAtMost(kLongFormat, format, arguments));
}

CString* CString::stringWithFormat(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    CString* string = stringWithFormatV(format, arguments);
    va_end(arguments);
    return string;
}

void CString::appendFormat(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    // The limit holds for the added part, not for the whole. It is formatted before the text
    // changes, so this string's own bytes may be among the arguments.
    bytes_ += formatAtMost(kLongFormat, format, arguments);
    va_end(arguments);
}

CString* CString::stringByAppendingFormat(const char* format, ...) const {
    va_list arguments;
    va_start(arguments, format);
    CString* string = make(bytes_ + formatAtMost(kLongFormat, format, arguments));
    va_end(arguments);
    return string;
}

// ---- bytes and encodings --------------------------------------------------------------------------

int CString::intValue() const { return std::atoi(bytes_.c_str()); }

bool CString::IsAscii() const { return std::ranges::all_of(bytes_, isAscii); }

bool CString::IsStrUTF8() const {
    // In Shift-JIS "あ" is 82 A0: 0x82 has a single leading one bit and starts no sequence, and the
    // step of two skips A0, which is not looked at as a start. In UTF-8 it is E3 81 82 and is
    // recognized at once.
    for (size_t i = 0; i < bytes_.size(); i += isAscii(bytes_[i]) ? 1 : 2) { // two: a character of Shift-JIS
        if (startsWithUTF8Sequence(std::string_view(bytes_).substr(i))) return true;
    }
    return false;
}

std::string CString::GetStrUTF8() const { return IsAscii() || IsStrUTF8() ? bytes_ : ConvertString(kUTF8Name, bytes_); }

// Plain ASCII isn't recognized as UTF-8 and is returned as it is, which is right because its bytes
// serve for both.
std::string CString::GetStrSJIS() const { return IsStrUTF8() ? ConvertString(kShiftJISName, bytes_) : bytes_; }

std::string CString::convertString(const char* targetName, const char*) const {
    return ConvertString(targetName, bytes_);
}

bool CString::convertTo(unsigned encoding) {
    // An unknown encoding leaves the bytes untouched.
    if (encoding == kUTF8) bytes_ = GetStrUTF8();
    else if (encoding == kShiftJIS || encoding == kSystemShiftJIS) bytes_ = GetStrSJIS();
    else return encoding == kKeepBytes;
    return true;
}

const char* CString::cStringUsingEncoding(unsigned encoding) const {
    const CString* copy = stringWithCString(bytes_, encoding);
    // The pointer leads into the pooled copy, so later changes to this string don't reach it.
    return copy ? copy->bytes_.c_str() : "";
}

int CString::lengthOfBytesUsingEncoding(unsigned encoding) const {
    // Counts up to the first zero byte, and gives 0 for an unknown encoding.
    return static_cast<int>(Bytes(cStringUsingEncoding(encoding)).size());
}

bool CString::canBeConvertedToEncoding(unsigned encoding) const {
    const CString* copy = stringWithCString(bytes_, encoding);
    // Characters are compared, not bytes: "あい" takes 6 bytes in UTF-8 and 4 in Shift-JIS, but is 2
    // characters long in both.
    return copy && copy->length() == length();
}
