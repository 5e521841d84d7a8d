/*
 * The caravan's arithmetic, kept free of state: progress through the levels, and how often
 * visitors come and how many fit.
 */
#include "rules/caravan.h"

#include <algorithm>

namespace rules {

int expToNextLevel(const CaravanLevel& current, const CaravanLevel* next) {
    return next ? next->exp - current.exp : -1;
}

float expPercent(int exp, const CaravanLevel& current, const CaravanLevel* next) {
    if (!next || next->exp == current.exp) return 0;
    // Levels starting at 100 and 300 put 150 exp at 25 percent. The result isn't clamped.
    return static_cast<float>(exp - current.exp) * 100.0f / static_cast<float>(next->exp - current.exp);
}

bool reachesNextLevel(int exp, const CaravanLevel* next) { return next && exp >= next->exp; }

int levelAfterReport(int level, int exp, const std::vector<CaravanLevel>& levels) {
    const auto next =
        std::find_if(levels.begin(), levels.end(), [&](const CaravanLevel& l) { return l.level == level + 1; });
    return reachesNextLevel(exp, next == levels.end() ? nullptr : &*next) ? level + 1 : level;
}

bool canExtendCaravan(int wantedFilled, int filledSlots, int tenantCapa) {
    return filledSlots == wantedFilled && wantedFilled < tenantCapa;
}

float visitInterval(float seconds, int shorterPercent) {
    // 60 seconds shortened by 95 percent become 6, not 3.
    return seconds * static_cast<float>(std::max(100 - shorterPercent, 10)) / 100.0f;
}

int visitorsWhileAway(long seconds, float interval) {
    // An interval of 2.5 counts as 2, so 10 seconds bring 5 visitors, where visitorsInBackground
    // gives 4. The lower bound of 1 prevents a division by zero.
    return static_cast<int>(seconds / std::max(static_cast<long>(interval), 1L));
}

int visitorsInBackground(long seconds, float interval) {
    return static_cast<int>(static_cast<float>(seconds) / std::max(interval, 1.0f));
}

int visitorsThatFit(int arrived, int appeared, int collecting, int visitorCapa) {
    // With a capacity of 10, 4 walking and 12 being served, the limits are 6 and 4, so 4 fit.
    const int free = std::min(visitorCapa - appeared, 2 * visitorCapa - appeared - collecting);
    return std::max(std::min(arrived, free), 0);
}

} // namespace rules
