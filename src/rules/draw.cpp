/*
 * Picks a list position by taking each rate off one random number until the rest falls inside a
 * rate.
 */
#include "rules/draw.h"

#include <algorithm>

namespace rules {

namespace {

// With rates 20 and 30, a draw of 35 becomes 15 after the first and gives position 1.
int positionOf(int drawn, const std::vector<int>& rates) {
    for (size_t i = 0; i < rates.size(); ++i) {
        if (drawn < rates[i]) return static_cast<int>(i);
        drawn -= rates[i];
    }
    return kNothing;
}

}

int drawByPercent(const std::vector<int>& rates, const Random& random) {
    return positionOf(static_cast<int>(random() % 100), rates);
}

int drawByWeight(const std::vector<int>& rates, const Random& random) {
    std::vector<int> weights = rates;
    uint32_t sum = 0;
    // A negative rate would shrink the sum, so it counts as 0.
    for (int& weight : weights) sum += weight = std::max(weight, 0);
    return sum == 0 ? kNothing : positionOf(static_cast<int>(random() % sum), weights);
}

bool hitsRate(int rate, const Random& random) { return static_cast<int>(random() % 100) < rate; }

} // namespace rules
