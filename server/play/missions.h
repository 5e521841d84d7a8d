#pragma once

#include "server/play/player.h"

namespace server {

// The missions of the character on whose route the player is, up to the chapter reached: adds what is
// new, notices what was done or came too late. To be called after whatever may change one.
void followMissions(Player& player);

// A balloon's magic was cast: missions that waited for it are done.
void castForMissions(Player& player, int balloonId);

// Instead of its condition: LOVE, RUVO and keys become what it asked for. 0 stands for all that are left.
void clearForGems(Player& player, int missionId, int gems);

}
