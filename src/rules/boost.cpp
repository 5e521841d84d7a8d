/*
 * Adds up boosts per pair of type and cond, then looks values up in the sums: 5 and 10 for the
 * same pair become one entry of 15.
 */
#include "rules/boost.h"

#include <map>
#include <utility>

namespace rules {

std::vector<Boost> sumBoosts(const std::vector<Boost>& placed) {
    std::map<std::pair<int, int>, int> sums;
    for (const Boost& boost : placed) sums[{boost.type, boost.cond}] += boost.value;
    std::vector<Boost> result;
    for (const auto& [key, value] : sums) result.push_back({key.first, key.second, value});
    return result;
}

int boostValue(const std::vector<Boost>& sums, int type, int cond) {
    int value = 0;
    // No early exit: with cond 0 the entry latest in the list wins.
    for (const Boost& sum : sums)
        if (sum.type == type && (cond == 0 || sum.cond == cond)) value = sum.value;
    return value;
}

} // namespace rules
