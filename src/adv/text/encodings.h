#pragma once

#include "adv/text/cstring.h"

// Between UTF-8 and Shift-JIS. What can't be converted becomes the empty text; null stays null where a string is
// answered, and becomes the empty text where bytes are.

inline constexpr const char* kUTF8Name = "UTF-8";
inline constexpr const char* kShiftJISName = "cp932";

inline bool isAscii(char byte) { return static_cast<unsigned char>(byte) < 0x80; }

std::string ConvertString(const char* targetName, const std::string& bytes); // from the other encoding

CString* NSStringFromUTF8(const char* bytes);
CString* NSStringFromShiftJIS(const char* bytes);
CString* NSStringFromUTF8First(const char* bytes); // else in Shift-JIS
CString* GetNSStrFromCStr(const char* bytes);      // in Shift-JIS, else in UTF-8
inline CString* GetNSStrFromCStrUTF8First(const char* bytes) { return NSStringFromUTF8First(bytes); }
inline CString* NSStringFromUTF8(const std::string& bytes) { return NSStringFromUTF8(bytes.c_str()); }
inline CString* NSStringFromShiftJIS(const std::string& bytes) { return NSStringFromShiftJIS(bytes.c_str()); }
inline CString* NSStringFromUTF8First(const std::string& bytes) { return NSStringFromUTF8First(bytes.c_str()); }

const char* ShiftJISFromNSString(const CString* string);
const char* UTF8FromNSString(const CString* string);
inline const char* GetCStrFromNSStr(const CString* string) { return ShiftJISFromNSString(string); }
std::string ShiftJISToUTF8(CString::Bytes bytes);

bool CanBeConvertedToUTF8(const CString* string);
bool CanBeConvertedToShiftJIS(const CString* string);
CString* NSString_ThatCanBeConvertedToUTF8WithoutLoss(const CString* string); // else null
CString* NSString_ThatCanBeConvertedToShiftJISWithoutLoss(const CString* string);
CString* NSString_ThatCanBeConvertedToShiftJISWithoutLossFiltered(const CString* string); // drops what can't be

// ---- UTF-8 ----
int get_skip_chars(unsigned char leadByte); // the length of its character; 0: none begins with it
unsigned get_UCS4_code(const char* bytes, int* byteCount);
// Keeps characters of one and two bytes, kana and kanji. Empty when the text is not UTF-8.
std::string trim_mbyte_code(std::string_view text);
