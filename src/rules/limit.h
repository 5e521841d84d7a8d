#pragma once

#include <vector>

namespace rules {

// How far LOVE may rise and RUVO may fall in a chapter.
enum ParamType { kLoveCeiling = 1, kRuvoFloor = 2 };

struct ParamLimit {
    int charaId = 0; // 0: every character without a row of its own
    int chapterNo = 0;
    int type = 0;
    int limit = 0;
};

// The last row of the character, else the last one for everybody; null when there is neither.
const ParamLimit* findLimit(const std::vector<ParamLimit>& limits, int charaId, int chapterNo, int type);

int maxLovePt(const std::vector<ParamLimit>& limits, int charaId, int chapterNo); // 0 without a row
int minRuvoPt(const std::vector<ParamLimit>& limits, int charaId, int chapterNo); // 100 without a row

// What is really added. Negative when LOVE already stands above its ceiling, positive when RUVO
// stands below its floor.
int addableLove(int lovePt, int add, int maxLovePt);
int addableRuvo(int ruvoPt, int add, int minRuvoPt);

} // namespace rules
