#pragma once

#include <functional>
#include <string>

// What the layout library needs help with.
namespace HtmlText {

// Splits a text where its lines may be broken: at spaces, and between Japanese characters save where
// a line must not begin or end.
void split(const char* text, const std::function<void(const char*)>& onWord,
           const std::function<void(const char*)>& onSpace);

// One character from `at` on, which moves behind it.
char32_t nextCharacter(const std::string& text, size_t& at);

// What a link on the page `base` leads to; "" when it is no http or https address.
std::string resolve(const std::string& base, std::string link);
std::string unescape(const std::string& text);

} // namespace HtmlText
