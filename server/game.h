#pragma once

#include <map>

#include "server/http/reply.h"
#include "server/http/request.h"
#include "server/play/player.h"
#include "server/world.h"

namespace server {

// One request of the game, from the player who sent it.
struct Call {
    const Request& request;
    World& world;
    Player& player;
    Reply& reply;

    // What has become of the player: userData, missionList and all that was gained. Called last.
    Reply& tell();
};
using Calls = std::map<std::string, void (*)(Call&)>;

// The requests of each part of the game, by path.
Calls accountCalls();
Calls storyCalls();
Calls caravanCalls();
Calls shopCalls();
Calls collectionCalls();

// Whoever has read an end of his chapter is in the next one. An update may have moved that end behind him.
void leaveEndedChapters(Player& player);

// Answers the game's own requests, *.qvx.
class Game {
public:
    explicit Game(World& world);
    Answer answer(const Request& request);

private:
    std::string carryOut(void (*run)(Call&), const Request& request, int64_t account);
    std::string migratingUser(const Request& request);

    World& world_;
    Calls calls_;
};

} // namespace server
