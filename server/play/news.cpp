/*
 * Builds the HTML page for one news entry. The id must be in infoList, else the result is empty;
 * the paragraphs stored under the same id then go, escaped, between a fixed head and foot.
 */
#include "server/play/news.h"

#include "server/play/master.h"

namespace server {

namespace {

constexpr const char* kHead = R"(<!DOCTYPE html>
<html lang="ja"><head><meta charset="utf-8"><title>お知らせ</title><style>
body { margin: 0; padding: 24px; background: #fffaf0; color: #3a2a20; font-size: 24px; line-height: 1.6; }
img { display: block; width: 592px; height: 300px; margin: 36px 0 0 0; }
</style></head><body>
)";
constexpr const char* kFoot = R"(<img src="/tovaril/help/farewell.png" alt="">
</body></html>
)";

std::string escaped(const std::string& text) {
    std::string result;
    for (const char c : text) {
        // Each source character is looked at once, so the ampersand of an inserted entity is not
        // escaped again.
        if (c == '&') result += "&amp;";
        else if (c == '<') result += "&lt;";
        else result += c;
    }
    return result;
}

} // namespace

std::string News::page(int infoId) const {
    const Info* info = find(infoList, &Info::infoId, infoId);
    if (!info) return "";
    std::string page = kHead;
    // A listed entry without a text still gives a page, with head and foot alone.
    if (const InfoText* text = find(texts, &InfoText::infoId, infoId))
        for (const std::string& paragraph : text->paragraphs) page += "<p>" + escaped(paragraph) + "</p>\n";
    return page + kFoot;
}

} // namespace server
