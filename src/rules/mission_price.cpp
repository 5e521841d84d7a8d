/*
 * Adds up the gems for clearing missions: a price for their conquest points, the largest LOVE and
 * RUVO gaps among them, and the missing keys of each.
 */
#include "rules/mission_price.h"

#include <algorithm>

namespace rules {

int missingKeys(const MissionToPay& mission, const Facts& player) {
    const bool isTimed = std::ranges::any_of(mission.conditions, [](auto& c) { return c.type == kBalloonCast; });
    // A story already read in this playthrough needs no key.
    if (!isTimed || !mission.key || player.isReadNow(mission.storyId)) return 0;
    return std::max(0, mission.key->count - player.itemCount(mission.key->itemId));
}

MissionPrice priceOfMissions(const std::vector<MissionToPay>& missions, int gemsPerConquestPt, const Facts& player,
                             const FindOffer& findOffer) {
    MissionPrice price;
    const auto buy = [&](ItemType type, int itemId, int count) { // in whole packs
        if (count == 0) return 0;
        const std::optional<Offer> offer = findOffer(type, itemId);
        // Seven missing in packs of 3 for 5 gems make (7 + 2) / 3 = 3 packs, so 15 gems.
        if (offer && offer->count > 0) return (count + offer->count - 1) / offer->count * offer->gems;
        // What has no offer adds 0 gems, so total() is the full price only while isOnSale stays
        // true.
        price.isOnSale = false;
        return 0;
    };
    for (const MissionToPay& mission : missions) {
        price.missionGems += mission.conquestPt * gemsPerConquestPt;
        for (const Condition& c : mission.conditions) {
            // One purchase serves all missions, so the largest gap counts and not the sum. An
            // unknown character falls back to val2, which makes the gap 0.
            if (c.type == kLovePoints)
                price.missingLove =
                    std::max(price.missingLove.value_or(0), c.val2 - player.lovePt(c.val1).value_or(c.val2));
            if (c.type == kRuvoPoints)
                price.surplusRuvo =
                    std::max(price.surplusRuvo.value_or(0), player.ruvoPt(c.val1).value_or(c.val2) - c.val2);
        }
        if (const int keys = missingKeys(mission, player)) price.keyGems += buy(kKeyItem, mission.key->itemId, keys);
    }
    price.loveGems = buy(kLove, 0, price.missingLove.value_or(0));
    price.ruvoGems = buy(kRuvo, 0, price.surplusRuvo.value_or(0));
    return price;
}

} // namespace rules
