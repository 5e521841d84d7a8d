#pragma once

#include <string>
#include <string_view>

// How many bytes the character at the start of the text has: 1 also for a stray continuation byte, -1 for a byte
// whose six top bits are set.
int getUTF8CharByte(const char* text);

// The first character, as far as the text holds it; a byte that begins none counts as one.
std::string_view firstUTF8Char(std::string_view text);
