#pragma once

#include <cstdint>
#include <ctime>
#include <string>

// The time the game lives in. In play it is the system's; off screen it starts where the run says
// and moves by whole frames, so that a run repeats itself. Everything that asks for the time, SQL's
// "now" included, asks here.
namespace Clock {

int64_t micros();
inline int64_t millis() { return micros() / 1000; }
inline int64_t seconds() { return micros() / 1000000; }
// For how long something takes. In play it goes on evenly when somebody sets the device's clock.
int64_t steadyMicros();
// Calendar time of the program's zone.
std::tm local(int64_t seconds);

// From now on the clock stands at `micros` and moves only by `advance`.
void startFrom(int64_t micros);
// Follows the system again, `micros` being now: 0 for the system's own time.
void runFrom(int64_t micros);
void advance(double seconds);
bool isStepped();
// "2026-01-01T10:00:00" in the program's zone; 0 when it can't be read.
int64_t parse(const std::string& text);

} // namespace Clock

// All chance comes from here: one seed repeats a whole run.
namespace Chance {

void seed(uint64_t seed);
uint32_t arc4random();
void srand48(long seed);
long lrand48();
// Uniform in 0 ... n - 1; 0 when n is 0.
uint32_t below(uint32_t n);
float between(float least, float greatest);

} // namespace Chance
