/*
 * Holds the news records as they are read from and written to JSON, and makes a page from them. An
 * entry and its paragraphs are separate records joined by infoId.
 */
#pragma once

#include <string>
#include <vector>

#include "server/http/json.h"

namespace server {

struct Info {
    int infoId = 0, dispOrder = 0;
    std::string title, startDt, endDt;
    int priority = 0, isNew = 0;
    std::string updateDt;
    RECORD(infoId, dispOrder, title, startDt, endDt, priority, isNew, updateDt)
};
struct Notice {
    int noticeId = 0, dispOrder = 0;
    std::string title, detail, startDt, endDt;
    RECORD(noticeId, dispOrder, title, detail, startDt, endDt)
};
struct InfoText {
    int infoId = 0;
    // Plain text, one element for each paragraph: page() escapes it and adds the tags.
    std::vector<std::string> paragraphs;
    RECORD(infoId, paragraphs)
};

// What is told to everybody.
struct News {
    std::vector<Info> infoList;
    std::vector<Notice> noticeList;
    std::vector<InfoText> texts;
    RECORD(infoList, noticeList, texts)

    std::string page(int infoId) const; // HTML; empty when there is none
};

} // namespace server
