#include "rules/limit.h"

#include <algorithm>

namespace rules {

namespace {

constexpr int kEndingChapter = 8; // has the limits of the chapter before it

// The last row of the character, else the last one for everybody.
int limitOf(const std::vector<ParamLimit>& limits, int charaId, int chapterNo, int type, int unlimited) {
    const ParamLimit* own = nullptr;
    const ParamLimit* everybody = nullptr;
    for (const ParamLimit& row : limits) {
        if (row.chapterNo != (chapterNo == kEndingChapter ? kEndingChapter - 1 : chapterNo) || row.type != type)
            continue;
        if (row.charaId == charaId) own = &row;
        if (row.charaId == 0) everybody = &row;
    }
    if (own) return own->limit;
    return everybody ? everybody->limit : unlimited;
}

} // namespace

int maxLovePt(const std::vector<ParamLimit>& limits, int charaId, int chapterNo) {
    return limitOf(limits, charaId, chapterNo, kLoveCeiling, 0);
}

int minRuvoPt(const std::vector<ParamLimit>& limits, int charaId, int chapterNo) {
    return limitOf(limits, charaId, chapterNo, kRuvoFloor, 100);
}

int addableLove(int lovePt, int add, int maxLovePt) { return std::min(add, maxLovePt - lovePt); }

int addableRuvo(int ruvoPt, int add, int minRuvoPt) { return std::max(add, minRuvoPt - ruvoPt); }

} // namespace rules
