#include "platform/web/html_text.h"

#include "engine/draw/line_break.h"

#include <curl/curl.h>

#include <memory>

namespace {
bool isSpace(char32_t letter) {
    return letter == ' ' || letter == '\t' || letter == '\n' || letter == '\r' || letter == '\f';
}
} // namespace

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
    auto endWord = [&] {
        if (!word.empty()) onWord(word.c_str());
        word.clear();
    };
    for (size_t at = 0; at < all.size();) {
        const size_t begin = at;
        const char32_t letter = nextCharacter(all, at);
        if (isSpace(letter)) {
            endWord();
            onSpace(all.substr(begin, at - begin).c_str());
        } else {
            if (mayBreakLine(previous, letter)) endWord();
            word.append(all, begin, at - begin);
        }
        previous = letter;
    }
    endWord();
}

std::string HtmlText::resolve(const std::string& base, const std::string& link) {
    if (link.starts_with('#')) return base.substr(0, base.find('#')) + link;
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
    if (!base.empty() && curl_url_set(url.get(), CURLUPART_URL, base.c_str(), 0) != CURLUE_OK) return "";
    if (curl_url_set(url.get(), CURLUPART_URL, link.c_str(), CURLU_URLENCODE) != CURLUE_OK) return "";
    char* text = nullptr;
    if (curl_url_get(url.get(), CURLUPART_URL, &text, 0) != CURLUE_OK) return "";
    const std::string whole = text;
    curl_free(text);
    return whole.starts_with("http://") || whole.starts_with("https://") ? whole : "";
}

// Sizes are design points: a page is 640 wide. The library crashes on a root that is part of a table.
const char* const HtmlText::kMasterStyle = R"(
html { display: block !important }
body, div, p, h1, h2, h3, h4, h5, h6, ul, ol, dl, dt, dd, pre, blockquote, address, hr, form, fieldset, center,
article, aside, footer, header, main, nav, section, figure, figcaption, details, summary { display: block }
head, title, style, script, link, meta, base, template, iframe, object { display: none }
li { display: list-item }
table { display: table; border-collapse: separate; border-spacing: 2px }
caption { display: table-caption }
colgroup { display: table-column-group }
col { display: table-column }
thead { display: table-header-group }
tbody { display: table-row-group }
tfoot { display: table-footer-group }
tr { display: table-row }
td, th { display: table-cell; padding: 4px; vertical-align: middle }
th { text-align: center }
img, button, input, select, textarea { display: inline-block }

body { margin: 16px; color: #3a2a20; line-height: 1.5 }
h1 { font-size: 1.4em; margin: 0.6em 0 }
h2 { font-size: 1.25em; margin: 0.7em 0 }
h3 { font-size: 1.1em; margin: 0.8em 0 }
p, ul, ol, dl, pre, blockquote { margin: 0.8em 0 }
ul, ol { padding-left: 1.6em }
ul { list-style-type: disc }
ol { list-style-type: decimal }
dd { margin-left: 1.6em }
blockquote { margin-left: 1.2em; margin-right: 1.2em }
pre { white-space: pre }
hr { border-top: 2px solid #d8c8b8; margin: 0.8em 0 }
center { text-align: center }
a { color: #c8506a; text-decoration: underline }
small { font-size: 0.8em }
big { font-size: 1.2em }
sub { vertical-align: sub; font-size: 0.8em }
sup { vertical-align: super; font-size: 0.8em }
u, ins { text-decoration: underline }
s, del, strike { text-decoration: line-through }
)";
