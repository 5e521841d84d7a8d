#pragma once

#include "rules/condition.h"
#include "rules/item.h"

#include <functional>
#include <optional>
#include <vector>

namespace rules {

struct MissionToPay {
    int conquestPt = 0;
    int storyId = 0;                   // a timed mission is about the key to this one
    std::optional<Reward> key;         // so many open its lock
    std::vector<Condition> conditions; // of the mission, all of them
};

struct Offer {
    int count = 0;
    int gems = 0; // for so many together
};
// LOVE and RUVO are sold for any character: their item id is 0.
using FindOffer = std::function<std::optional<Offer>(ItemType type, int itemId)>;

// What clearing missions with gems is made of. The missions are those of one character.
struct MissionPrice {
    int missionGems = 0;
    std::optional<int> missingLove, surplusRuvo; // none: no mission asks for it
    int loveGems = 0, ruvoGems = 0, keyGems = 0;
    bool isOnSale = true; // all that is missing

    int total() const { return missionGems + loveGems + ruvoGems + keyGems; }
};

MissionPrice priceOfMissions(const std::vector<MissionToPay>& missions, int gemsPerConquestPt, const Facts& player,
                             const FindOffer& findOffer);

// Keys that the lock of its story still asks for; none when no condition is about them.
int missingKeys(const MissionToPay& mission, const Facts& player);

} // namespace rules
