#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <vector>

namespace rules {

// A fresh 32-bit number for every decision, so that one seed repeats a whole run.
using Random = std::function<uint32_t()>;

constexpr int kNothing = -1;

// Rates are percents: what is missing to 100 is the chance that nothing is drawn.
// Gives the position in the list, else kNothing.
int drawByPercent(const std::vector<int>& rates, const Random& random);

// Rates are weights: something is always drawn, unless no rate is above 0.
int drawByWeight(const std::vector<int>& rates, const Random& random);

// A rate of 30 hits 30 times in 100.
bool hitsRate(int rate, const Random& random);

} // namespace rules
