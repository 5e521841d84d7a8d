#pragma once

#include <functional>
#include <string>

namespace server {

// The steps of player scripts that the game server serves, inside the program or elsewhere with --test:
//
//     account home                                  a prepared account for this device, before it logs in
//     server path=login.qvx status=500 times=3      what its next answers meet (see server/server.h)
//     server reset                                  and the next ones are sound again
void addScriptSteps(const std::string& address);

// The same as a `server` step, for another step that doesn't wait for it.
void changeNextAnswer(const std::string& address, const std::string& words);

// The account of this device, as the server has stored it.
void fetchAccount(const std::string& address, std::function<void(const std::string& account)> take);

}
