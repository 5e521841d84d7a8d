/*
 * Cuts a page's text into words and spaces for the layout library, and makes whole addresses out
 * of links with libcurl. split reads through nextCharacter, so its cuts fall between UTF-8
 * characters and not inside them. No state is kept between calls.
 */
#include "platform/web/html_text.h"

#include "engine/draw/line_break.h"

#include <curl/curl.h>

#include <algorithm>
#include <memory>

namespace {
bool isSpace(char32_t letter) {
    return letter == ' ' || letter == '\t' || letter == '\n' || letter == '\r' || letter == '\f';
}

// Marks for joining letters and for their direction have no shape of their own.
bool isInvisible(char32_t letter) {
    return letter == 0xAD || (letter >= 0x200B && letter <= 0x200F) || (letter >= 0x202A && letter <= 0x202E) ||
           (letter >= 0x2060 && letter <= 0x2064) || (letter >= 0xFE00 && letter <= 0xFE0F) || letter == 0xFEFF;
}

constexpr size_t kLongestWord = 40; // a longer one, such as an address, may break anywhere
} // namespace

// `at` must lie inside the text. The mask keeps the lead byte's own bits, and each byte that
// continues it adds six: E3 81 82 gives 3, then 0xC1, then 0x3042.
char32_t HtmlText::nextCharacter(const std::string& text, size_t& at) {
    const unsigned char first = text[at++];
    if (first < 0xC0) return first;
    char32_t letter = first & (first < 0xE0 ? 0x1F : first < 0xF0 ? 0x0F : 0x07);
    while (at < text.size() && (text[at] & 0xC0) == 0x80) letter = letter << 6 | (text[at++] & 0x3F);
    return letter;
}

void HtmlText::split(const char* text, const std::function<void(const char*)>& onWord,
                     const std::function<void(const char*)>& onSpace) {
    const std::string all = text;
    std::string word;
    char32_t previous = 0;
    size_t begun = 0;
    auto endWord = [&] {
        if (!word.empty()) onWord(word.c_str());
        word.clear();
    };
    for (size_t at = 0; at < all.size();) {
        const size_t begin = at;
        const char32_t letter = nextCharacter(all, at);
        // Skipped before `previous` is set, so a break is judged by the visible neighbours.
        if (isInvisible(letter)) continue;
        if (isSpace(letter)) {
            endWord();
            onSpace(all.substr(begin, at - begin).c_str());
            begun = at;
        } else {
            if (mayBreakLine(previous, letter)) endWord(), begun = begin;
            // `begun` stays put here, so past the limit each further letter is a word of its own:
            // 45 ASCII letters without a break give one word of 40 and five of one. It counts
            // bytes, not characters.
            if (begin - begun >= kLongestWord) endWord();
            word.append(all, begin, at - begin);
        }
        previous = letter;
    }
    endWord();
}

std::string HtmlText::resolve(const std::string& base, std::string link) {
    std::replace(link.begin(), link.end(), '\\', '/');
    link.erase(0, link.find_first_not_of(" \t\r\n"));
    link.erase(link.find_last_not_of(" \t\r\n") + 1);
    // "page#a" and "#b" give "page#b", without libcurl.
    if (link.starts_with('#')) return base.substr(0, base.find('#')) + link;
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
    if (!base.empty() && curl_url_set(url.get(), CURLUPART_URL, base.c_str(), 0) != CURLUE_OK) return "";
    // libcurl resolves a relative link against the address already in the handle; without a base
    // it fails.
    if (curl_url_set(url.get(), CURLUPART_URL, link.c_str(), CURLU_URLENCODE) != CURLUE_OK) return "";
    char* text = nullptr;
    if (curl_url_get(url.get(), CURLUPART_URL, &text, 0) != CURLUE_OK) return "";
    const std::string whole = text;
    curl_free(text);
    return whole.starts_with("http://") || whole.starts_with("https://") ? whole : "";
}

std::string HtmlText::unescape(const std::string& text) {
    int length = 0;
    const std::unique_ptr<char, decltype(&curl_free)> plain(
        curl_easy_unescape(nullptr, text.data(), int(text.size()), &length), curl_free);
    // `length` is needed because %00 decodes to a zero byte, where a C string would end.
    return plain ? std::string(plain.get(), length) : text;
}
