#pragma once

#include "engine/base/boxes.h"
#include "engine/base/log.h"
#include "engine/base/types.h"

#include <cstdarg>
#include <string>
#include <string_view>
#include <vector>

class CFont;

struct _Range { // in characters
    int location = 0;
    int length = 0;
    bool operator==(const _Range&) const = default;
};

// A text in UTF-8 or Shift-JIS. Which of the two is judged from its bytes whenever it matters, and it is measured,
// cut and searched by the characters of that encoding.
//
// Where a function ends in `autorelease`, false gives the caller a new string with a count of 1. All other new
// strings belong to the frame's pool.
class CString : public Ref {
public:
    enum Encoding : unsigned { kKeepBytes = 0, kSystemShiftJIS = 1, kUTF8 = 4, kShiftJIS = 8 };
    enum SearchOption : unsigned { kIgnoreCase = 1, kLiteral = 2, kLast = 4, kFirst = 8 };
    static constexpr int kNotFound = 0x7FFFFFFF;

    // Bytes, or those of another string. Null is the empty text.
    class Bytes : public std::string_view {
    public:
        Bytes(const char* bytes) : std::string_view(bytes ? bytes : "") {}
        Bytes(const std::string& bytes) : std::string_view(bytes) {}
        Bytes(std::string_view bytes) : std::string_view(bytes) {}
        Bytes(const CString& string) : std::string_view(string.bytes_) {}
        Bytes(const CString* string) : Bytes(string ? string->bytes_.c_str() : nullptr) {}
    };

    // ---- making and changing: constructors and `initWith...` drop a byte-order mark (cstring.cpp) ----
    CString() = default;
    explicit CString(Bytes bytes, unsigned encoding = kKeepBytes);     // an unknown encoding keeps the bytes
    static CString* stringWithCString(Bytes bytes, unsigned encoding); // null for an unknown encoding
    static CString* stringWithUTF8String(Bytes bytes) { return stringWithCString(bytes, kUTF8); }
    bool init() { return true; }
    CString* initWithCString(Bytes bytes);
    CString* initWithString(const CString* other) { return initWithCString(other); }
    // Null, and this string goes to the pool, when the text can't be had in that encoding.
    CString* initWithCString(Bytes bytes, unsigned encoding);

    void SetString(Bytes bytes) { bytes_ = std::string(bytes); }
    CString& operator=(const char* bytes);
    void Empty() { bytes_.clear(); }
    void appendString(Bytes bytes) { bytes_ += bytes; }
    void trimUTF8BOM();
    CString* stringByAppendingString(Bytes bytes, bool autorelease) const;

    // A formatted text is cut at 1023 bytes, that of `Format` at 255.
    void Format(const char* format, ...) ENGINE_PRINTF(2, 3);
    void FormatV(const char* format, va_list arguments);
    static CString* stringWithFormat(const char* format, ...) ENGINE_PRINTF(1, 2);
    static CString* stringWithFormatV(const char* format, va_list arguments);
    void appendFormat(const char* format, ...) ENGINE_PRINTF(2, 3);
    CString* stringByAppendingFormat(const char* format, ...) const ENGINE_PRINTF(2, 3);

    // ---- bytes and encodings (cstring.cpp) ----
    std::string GetString() const { return bytes_; }
    explicit operator const char*() const { return bytes_.c_str(); }
    int GetLength() const { return static_cast<int>(bytes_.size()); }
    bool IsEmpty() const { return bytes_.empty(); }
    int intValue() const;
    bool IsAscii() const;
    bool IsStrUTF8() const; // it holds a whole sequence of several bytes
    std::string GetStrUTF8() const;
    std::string GetStrSJIS() const;
    std::string convertString(const char* targetName, const char* unusedSourceName) const;
    // Valid to the end of the frame. An unknown encoding gives the empty text.
    const char* UTF8String() const { return cStringUsingEncoding(kUTF8); }
    const char* cStringUsingEncoding(unsigned encoding) const;
    int lengthOfBytesUsingEncoding(unsigned encoding) const;
    bool canBeConvertedToEncoding(unsigned encoding) const;

    // ---- characters (cstring_characters.cpp) ----
    std::vector<std::string_view> characters() const; // valid until the text changes
    int GetStrLength() const { return static_cast<int>(characters().size()); }
    int length() const { return GetStrLength(); }
    int characterAtIndex(unsigned index) const; // 0 for one of several bytes, and past the end
    std::string SubString(unsigned start, unsigned count) const;
    CString* substringToIndex(unsigned count) const;
    CString* substringFromIndex(unsigned start, bool autorelease) const;
    CString* substringWithRange(_Range range, bool autorelease) const;
    void deleteCharactersInRange(_Range range);
    CString* lowercaseString() const; // in Shift-JIS
    CString* prohibitCharFiltered() const;
    static bool IsProhibitChar(Bytes character);

    // ---- comparing and searching, by bytes unless a range is answered (cstring_characters.cpp) ----
    int compare(Bytes other) const { return bytes_.compare(other); }
    bool isEqualToString(Bytes other) const { return compare(other) == 0; }
    bool operator==(const CString& other) const { return isEqualToString(other); }
    bool operator==(const char* other) const { return isEqualToString(other); }
    bool operator==(char byte) const { return bytes_.size() == 1 && bytes_[0] == byte; }
    bool operator<(const char* other) const { return !isEqualToString(other); } // no ordering
    bool hasPrefix(Bytes prefix) const { return bytes_.starts_with(std::string_view(prefix)); }
    bool hasSuffix(Bytes suffix) const { return bytes_.ends_with(std::string_view(suffix)); }
    int Find(char byte, int from) const { return static_cast<int>(bytes_.find(byte, from)); } // -1: nowhere
    int Find(Bytes pattern, int from = 0) const { return static_cast<int>(bytes_.find(pattern, from)); }
    _Range rangeOfString(Bytes pattern, unsigned options) const; // {0, 0}: nowhere
    _Range rangeOfCharacterFromSet(Bytes set) const;
    _Range lineRangeForRange(_Range range) const; // lines end with a carriage return

    // Only whole characters are replaced. `Replace` answers how often.
    int Replace(Bytes pattern, Bytes replacement);
    CString* stringByReplacingOccurrencesOfString(Bytes pattern, Bytes replacement, bool autorelease) const;
    ObjectArray* componentsSeparatedByString(Bytes separator, bool autorelease) const; // by one character

    // ---- paths (paths.cpp) ----
    CString* stringByDeletingLastPathComponent(bool autorelease) const;
    CString* stringByAppendingPathComponent(Bytes component, bool autorelease) const;
    CString* pathExtension() const;

    // ---- measuring: 0 by 0 when the phone can't (cfont.cpp) ----
    Size sizeWithFont(const CFont* font) const;
    Size sizeWithFont(const CFont* font, int widthLimit, int unusedLineBreakMode) const;
    Size sizeWithFont(const CFont* font, Size box, int unusedLineBreakMode) const;

private:
    static CString* make(Bytes bytes, bool autorelease = true);
    bool convertTo(unsigned encoding); // false for an unknown one
    std::vector<std::string> split(Bytes separator) const;

    std::string bytes_;
};
