#pragma once

#include <string>

// An input method may write the digits 0 to 9 as wide as its other characters.
std::string withPlainDigits(const std::string& text);
