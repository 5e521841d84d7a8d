#pragma once

#include <string>

// Percent-encoding: letters and digits stay, every other byte becomes "%XX".
class UriCodec {
public:
    static std::string UriEncode(const std::string& text);
    static std::string UriDecode(const std::string& text); // what is no "%XX" stays as it is
};
