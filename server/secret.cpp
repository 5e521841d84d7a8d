#include "server/secret.h"

#include <openssl/evp.h>

#include <cstdio>

namespace server {

std::string digest(const std::string& text) {
    unsigned char bytes[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(text.data(), text.size(), bytes, &size, EVP_sha256(), nullptr);
    std::string hex;
    for (unsigned int i = 0; i < size; ++i) {
        char digits[3];
        std::snprintf(digits, sizeof digits, "%02x", bytes[i]);
        hex += digits;
    }
    return hex;
}

std::string Chance::id() {
    std::string id;
    for (int part = 0; part < 4; ++part) {
        char digits[9];
        std::snprintf(digits, sizeof digits, "%08x", (*this)());
        id += digits;
    }
    return id;
}

std::string Chance::moveCode() {
    std::string code;
    while (code.size() < 12) code += static_cast<char>('0' + (*this)() % 10);
    return code;
}

}
