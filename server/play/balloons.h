#pragma once

#include "server/play/player.h"
#include "server/store/secret.h"

namespace server {

// The magics of the caravan: one charges, up to three more are held, and one that has just arrived waits
// for the player's choice. Beside it a LOVE or RUVO magic may wait for the character who carries it.

// The stories before it are read and none has closed it: only a lock may be in the way.
bool isNextButLocked(const Player& player, int storyId);

// A key that the player needs arrives at once, and so does any magic while none charges; else by chance.
void offerOrdinaryBalloon(Player& player, Chance& chance, int percent);
// One at a time. What a story or a mission asks for comes first, also before one that nobody has brought yet.
void offerCarriedBalloon(Player& player, Chance& chance);
void selectBalloon(Player& player, int balloonId, int cancelledId);
void removeBalloon(Player& player, int balloonId);
void dropOldBalloons(Player& player);     // those cast or too late, and keys for nothing
void dropCarriedBalloons(Player& player); // in a new game nobody has been met yet

void chargeBalloon(Player& player, int balloonId, int hearts); // only the charging one takes them
std::vector<Received> castFullBalloon(Player& player);         // what its magic gave; nothing unless it is full

} // namespace server
