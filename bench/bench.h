#pragma once

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <vector>

namespace Bench {

// What the calling thread itself worked, in microseconds: other threads and waiting don't count.
inline double cpuMicros() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return time.tv_sec * 1e6 + time.tv_nsec / 1e3;
}

// The median, so that a busy machine doesn't show.
template <class Work>
double measure(int rounds, Work work) {
    std::vector<double> times;
    for (int i = 0; i < rounds; ++i) {
        const double begin = cpuMicros();
        work();
        times.push_back(cpuMicros() - begin);
    }
    std::nth_element(times.begin(), times.begin() + rounds / 2, times.end());
    return times[rounds / 2];
}

// Ours, what it is compared with, and how many times as much it may take.
inline void report(const char* name, double ours, double anchor, double goal) {
    const double ratio = ours / anchor;
    std::printf("%-44s %10.1f us %10.1f us   ratio %5.2f   goal %5.2f   %s\n", name, ours, anchor, ratio, goal,
                ratio <= goal ? "met" : "MISSED");
}

} // namespace Bench
