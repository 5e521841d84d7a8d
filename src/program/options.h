#pragma once

#include "net/service_settings.h"

#include <cstdint>
#include <string>

inline constexpr const char* kVersion = "1.2.0";

// What the program was started with.
struct Options {
    std::string server; // another game server; empty: the one inside the program
    std::string data;
    std::string hosts; // what the server inside the program serves for download
    std::string script;
    std::string shots = ".";
    std::string clock;
    int64_t seed = -1;
    bool offscreen = false;
    ServiceSettings services;
    bool verbose = false;
    bool help = false;
    std::string complaint; // why the words made no sense

    static const char* const kHelp;
    static Options parse(int count, char** words);
    static std::string packageFolder();

    // Clock, chance, folders, services.
    void apply() const;
};
