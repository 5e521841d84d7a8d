#pragma once

#include "server/play/player.h"

namespace server {

// The missions of the character on whose route the player is, up to the chapter reached: adds what is
// new, starts a timed one's clock when its story is next, notices what was done, and fails what came too
// late or was left behind in an earlier chapter. To be called after whatever may change one.
void followMissions(Player& player);

bool isAwaitedByMission(const Player& player, int balloonId);

// A balloon's magic was cast: missions that waited for it are done.
void castForMissions(Player& player, int balloonId);

// The key was bought: the timed mission to win it has failed.
void giveUpMissionsFor(Player& player, int keyId);

// Instead of its condition: LOVE, RUVO and keys become what it asked for. 0 stands for all that are left.
// The price includes these, as the shop sells them.
void clearForGems(Player& player, int missionId, int gems);

} // namespace server
