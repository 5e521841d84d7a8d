#pragma once

#include <string>

namespace rules {

// Nothing of the text can be seen: it is empty, or has only blanks and signs without a picture.
bool isBlank(const std::string& text);

} // namespace rules
