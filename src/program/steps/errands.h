#pragma once

#include <cstddef>

class Fingers;
struct Sight;

// What a player does with a full purse while a story waits: she fetches her presents, buys the first shop that she can
// afford, or room for it, and sets it up in her caravan.
class Errands {
public:
    void begin(double now);
    bool areDone() const;
    void doNextDeed(const Sight& sight, Fingers& fingers, double now);

private:
    size_t next_ = static_cast<size_t>(-1);
    double since_ = 0;
};
