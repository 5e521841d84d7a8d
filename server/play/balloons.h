#pragma once

#include "server/play/player.h"
#include "server/store/secret.h"

namespace server {

// The magics of the caravan: one charges, up to three more are held, and one that has just arrived waits
// for the player's choice.

constexpr int kMostBalloons = 4; // charging and held

// One that the player needs arrives at once, any other by chance.
void offerBalloon(Player& player, Chance& chance, int percent);
void selectBalloon(Player& player, int balloonId, int cancelledId);
void removeBalloon(Player& player, int balloonId);
void dropOldBalloons(Player& player); // those cast or too late

void chargeBalloon(Player& player, int balloonId, int hearts); // only the charging one takes them
std::vector<Received> castFullBalloon(Player& player);         // what its magic gave; nothing unless it is full

} // namespace server
