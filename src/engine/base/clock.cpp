/*
 * Tells the time in one of two modes: a stepped clock, whose microseconds stand in `standing`, or
 * the system's clocks, with `shift` added to calendar time. The readers look up the mode at each
 * call; startFrom and runFrom switch it. The random half keeps two engines, one behind arc4random,
 * below and between, the other behind lrand48, and Chance::seed sets both.
 */
#include "engine/base/clock.h"

#include <atomic>
#include <chrono>
#include <cstdio>
#include <random>

namespace {
std::atomic<int64_t> standing{-1}; // the stepped clock's time; -1 while it follows the system
std::atomic<int64_t> shift{0};     // what a running clock is ahead of the system

template <class Time>
int64_t microsOf() {
    using namespace std::chrono;
    return duration_cast<microseconds>(Time::now().time_since_epoch()).count();
}
int64_t systemMicros() { return microsOf<std::chrono::system_clock>(); }
} // namespace

int64_t Clock::micros() {
    // Read once, so that the test and the result agree even if another thread switches the mode in
    // between.
    const int64_t now = standing;
    return now >= 0 ? now : systemMicros() + shift;
}

int64_t Clock::steadyMicros() {
    const int64_t now = standing;
    return now >= 0 ? now : microsOf<std::chrono::steady_clock>();
}

std::tm Clock::local(int64_t seconds) {
    std::time_t time = seconds;
    std::tm result{};
    localtime_r(&time, &result);
    return result;
}

void Clock::startFrom(int64_t micros) { standing = micros; }

void Clock::runFrom(int64_t micros) {
    standing = -1;
    shift = micros ? micros - systemMicros() : 0;
}

void Clock::advance(double seconds) {
    // The 0.5 rounds to the nearest microsecond: a sixtieth of a second, 16666.67, counts as
    // 16667.
    if (isStepped()) standing += static_cast<int64_t>(seconds * 1e6 + 0.5);
}

bool Clock::isStepped() { return standing >= 0; }

int64_t Clock::parse(const std::string& text) {
    std::tm time{};
    // Three fields are enough: a date alone means midnight, as the others stay 0.
    if (std::sscanf(text.c_str(), "%d-%d-%dT%d:%d:%d", &time.tm_year, &time.tm_mon, &time.tm_mday, &time.tm_hour,
                    &time.tm_min, &time.tm_sec) < 3) {
        return 0;
    }
    time.tm_year -= 1900;
    time.tm_mon -= 1;
    time.tm_isdst = -1;
    return int64_t(std::mktime(&time)) * 1000000;
}

namespace {
std::mt19937_64& source() {
    static std::mt19937_64 engine{std::random_device{}()};
    return engine;
}
std::mt19937_64& secondSource() {
    static std::mt19937_64 engine{0};
    return engine;
}
} // namespace

void Chance::seed(uint64_t seed) {
    source().seed(seed);
    secondSource().seed(seed);
}

uint32_t Chance::arc4random() { return static_cast<uint32_t>(source()() >> 32); }

void Chance::srand48(long seed) { secondSource().seed(static_cast<uint64_t>(seed)); }

long Chance::lrand48() { return static_cast<long>(secondSource()() >> 33); }

// Scales rather than taking a remainder: a draw of 0x80000000 with n = 10 gives 5.
uint32_t Chance::below(uint32_t n) { return n ? static_cast<uint32_t>((uint64_t(arc4random()) * n) >> 32) : 0; }

float Chance::between(float least, float greatest) {
    return least + (greatest - least) * (arc4random() / 4294967296.f);
}
