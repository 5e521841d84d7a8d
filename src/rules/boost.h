#pragma once

#include <vector>

namespace rules {

enum BoostType {
    kCharinBoost = 1,
    kExpBoost = 2,
    kBalloonPtBoost = 3,
    kAppearRateBoost = 4, // of the visitor "cond"
    kVisitTimeBoost = 5,
    kBalloonRateBoost = 6,
};

struct Boost {
    int type = 0;
    int cond = 0;
    int value = 0;
};

// One entry for each (type, cond), ordered by both. Give the boosts of every placed decoration,
// a decoration placed twice twice.
std::vector<Boost> sumBoosts(const std::vector<Boost>& placed);

// cond 0 takes any entry of the type; the last one counts.
int boostValue(const std::vector<Boost>& sums, int type, int cond = 0);

} // namespace rules
