#pragma once

#include <optional>
#include <string>
#include <string_view>

// Deciphers a block whose last word holds the length of the plain bytes. A key is cut or filled up to 16 bytes.
// Nothing when the block has no possible size or length: it is damaged, or the key is another one.
std::optional<std::string> decipherXXTEA(std::string_view block, std::string_view key);
