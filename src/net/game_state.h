#pragma once

#include "data/json11.h"

#include <functional>

// What replies have to say to the game's state, which lies above the requests: the state managers
// enter themselves here.
struct GameState {
    std::function<void(const json11::Json& reply)> takeMissions;
    std::function<void(const json11::Json& reply)> takeItems;
    std::function<void()> missionTimesStartNow;
    std::function<void()> masterDataChanges; // everything that was read from it counts no more
    std::function<void()> accountChanges;    // another one has moved to this device
};

GameState& gameState();
