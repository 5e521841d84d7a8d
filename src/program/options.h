#pragma once

#include <cstdint>
#include <string>

// What the program was started with.
struct Options {
    std::string server; // another game server; empty: the one inside the program
    std::string data;
    std::string script;
    std::string shots = ".";
    std::string clock;
    int64_t seed = -1;
    bool offscreen = false;
    bool help = false;
    std::string complaint; // why the words made no sense

    static const char* const kHelp;
    static Options parse(int count, char** words);

    // Clock, chance, folders.
    void apply() const;
};
