/*
 * Turns a colour as style sheets may write it into a form that litehtml reads. The value is cut
 * into words, and the first word that begins a colour decides: digits after # go to fromDigits,
 * hsl to fromHue, rgb straight to describe, and a known name is returned as it stands. Nothing is
 * kept between calls.
 */
#include "platform/web/html_color.h"

#include <litehtml/litehtml.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <vector>

namespace {
// Checked before the value is copied and split: a longer one counts as naming no colour.
constexpr size_t kLongestValue = 1000;

using Parts = std::array<double, 4>; // the last one is alpha, from 0 to 1

std::string describe(const Parts& parts) {
    std::string color = "rgba(";
    for (int i = 0; i < 3; ++i) color += std::to_string(std::lround(std::clamp(parts[i], 0., 255.))) + ",";
    return color + std::to_string(std::clamp(parts[3], 0., 1.)) + ")";
}

// #rgba or #rrggbbaa; the library knows those without alpha.
std::string fromDigits(const std::string& color) {
    if (color.size() != 5 && color.size() != 9) return color.size() == 4 || color.size() == 7 ? color : "";
    // 1 for #rgba, 2 for #rrggbbaa. A single digit is doubled, f to ff; #ff000080 becomes
    // rgba(255,0,0,0.501961).
    const size_t length = color.size() / 4;
    Parts parts;
    for (size_t i = 0; i < parts.size(); ++i) {
        const std::string digits = color.substr(1 + i * length, length);
        parts[i] = std::strtol((length == 1 ? digits + digits : digits).c_str(), nullptr, 16);
    }
    parts[3] /= 255;
    return describe(parts);
}

// hsl(120,100%,50%) has a reach of 0.5, and k is 4, 0 and 8 for red, green and blue: that gives 0,
// 255 and 0. The added 12 keeps k from going negative for hues down to -360.
std::string fromHue(double hue, double saturation, double lightness, double alpha) {
    const double reach = saturation * std::min(lightness, 1 - lightness);
    auto part = [&](int place) {
        const double k = std::fmod(place + hue / 30 + 12, 12);
        return 255 * (lightness - reach * std::clamp(std::min(k - 3, 9 - k), -1., 1.));
    };
    return describe({part(0), part(8), part(4), alpha});
}

// `whole` is what 100% stands for: 50% of 255 is 127.5. Reading stops at a unit, so 120deg is 120.
double readNumber(const std::string& word, double whole) {
    const double number = std::strtod(word.c_str(), nullptr);
    return word.ends_with('%') ? number * whole / 100 : number;
}
} // namespace

std::string HtmlColor::find(const std::string& value) {
    litehtml::string_vector words;
    if (value.size() > kLongestValue) return "";
    std::string lower = value;
    litehtml::lcase(lower);
    litehtml::split_string(lower, words, " \t\r\n,/(", ")");
    for (auto word = words.begin(); word != words.end(); ++word) {
        if (word->front() == '#') return fromDigits(*word);
        if (!litehtml::web_color::resolve_name(word->c_str(), nullptr).empty()) return *word;
        const bool isHue = word->starts_with("hsl");
        if (!isHue && !word->starts_with("rgb")) continue;
        // The slash separates as well: "rgb(255 0 0 / 50%)" has four parts, and its alpha is 0.5.
        const std::vector<std::string> parts(word + 1, std::find(word, words.end(), ")"));
        if (parts.size() < 3) return "";
        const double alpha = parts.size() > 3 ? readNumber(parts[3], 1) : 1;
        if (isHue) return fromHue(readNumber(parts[0], 360), readNumber(parts[1], 1), readNumber(parts[2], 1), alpha);
        return describe({readNumber(parts[0], 255), readNumber(parts[1], 255), readNumber(parts[2], 255), alpha});
    }
    return "";
}
