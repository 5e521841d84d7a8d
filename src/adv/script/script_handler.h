#pragma once

#include "engine/base/ref.h"

#include <utility>
#include <vector>

// A Lua function that an object calls back, known to the script engine by its id; 0 is none. It is released with
// its holder, and at the latest when the story stops.
class ScriptHandler {
public:
    ScriptHandler() = default;
    explicit ScriptHandler(int id) : id_(id) {}
    ~ScriptHandler() { reset(); }
    ScriptHandler(const ScriptHandler&) = delete;
    ScriptHandler& operator=(const ScriptHandler&) = delete;

    void reset(int id = 0); // releases the one before
    // Boxed numbers, texts and bools arrive as plain values.
    void operator()(const std::vector<Ref*>& arguments = {}) const;
    explicit operator bool() const { return id_ != 0; }

private:
    int id_ = 0;
};
