#pragma once

#include "data/json11.h"

#include <functional>

// What replies have to say to the game's state, which lies above the requests: the state managers
// enter themselves here.
struct GameState {
    bool isBehind = false; // an answer was lost, and no login has told yet what the server has booked

    std::function<void(const json11::Json& reply)> take;    // wallet, missions and possessions: whichever it has
    std::function<void(const json11::Json& login)> catchUp; // the tables hold it: all of it, while a screen runs
    std::function<void()> missionTimesStartNow;
    std::function<void()> masterDataChanges; // everything that was read from it counts no more
    std::function<void()> otherPlayerLogsIn; // a move to this device had been lost sight of
    std::function<void()> storyBegins;       // the player has read nothing, or begins anew
    std::function<void()> accountChanges;    // another one has moved to this device
};

GameState& gameState();
