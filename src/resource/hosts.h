#pragma once

#include <string>

// Where the game's servers are, without a "/" at the end: told by the program when it starts.
struct Hosts {
    std::string game;
    std::string download;
    std::string image;
    std::string help;
};

Hosts& hosts();
