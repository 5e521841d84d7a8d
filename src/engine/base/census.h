#pragma once

#include <atomic>

// How many things of each kind there are at the moment, for tests that look for what was left behind.
struct Census {
    static inline std::atomic<int> nodes = 0;
    static inline std::atomic<int> listeners = 0; // registered ones
    static inline std::atomic<int> textures = 0;  // in the graphics memory
};
