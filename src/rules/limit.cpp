/*
 * Finds the limit row of a character, chapter and type, and cuts a change so that the value stops
 * at that limit.
 */
#include "rules/limit.h"

#include "rules/chapter.h"

#include <algorithm>

namespace rules {

namespace {

// The endings have the limits of the chapter before them.
int limitOf(const std::vector<ParamLimit>& limits, int charaId, int chapterNo, int type, int withoutRow) {
    const ParamLimit* row = findLimit(limits, charaId, chapterNo == kEndingChapter ? chapterNo - 1 : chapterNo, type);
    return row ? row->limit : withoutRow;
}

} // namespace

const ParamLimit* findLimit(const std::vector<ParamLimit>& limits, int charaId, int chapterNo, int type) {
    const ParamLimit* own = nullptr;
    const ParamLimit* everybody = nullptr;
    // The scan has no early exit: a later match replaces an earlier one, and the character's own
    // row wins wherever it stands.
    for (const ParamLimit& row : limits) {
        if (row.chapterNo != chapterNo || row.type != type) continue;
        if (row.charaId == charaId) own = &row;
        if (row.charaId == 0) everybody = &row;
    }
    return own ? own : everybody;
}

int maxLovePt(const std::vector<ParamLimit>& limits, int charaId, int chapterNo) {
    return limitOf(limits, charaId, chapterNo, kLoveCeiling, 0);
}

int minRuvoPt(const std::vector<ParamLimit>& limits, int charaId, int chapterNo) {
    return limitOf(limits, charaId, chapterNo, kRuvoFloor, 100);
}

// LOVE 95 with 10 to add under a ceiling of 100 gives 5.
int addableLove(int lovePt, int add, int maxLovePt) { return std::min(add, maxLovePt - lovePt); }

// RUVO falls by negative numbers, so the greater one is the smaller fall: 12 with -5 and a floor
// of 10 gives -2.
int addableRuvo(int ruvoPt, int add, int minRuvoPt) { return std::max(add, minRuvoPt - ruvoPt); }

} // namespace rules
