/*
 * Keeps the player's missions in step with the story and settles them when they are done, given up
 * or paid for. followMissions adds the missions of the current route's character and moves the
 * running ones on; the balloon functions report a cast or answer whether a magic is still wanted.
 * clearForGems prices the open missions, takes the gems, makes their conditions true and finishes
 * them. A mission's state lives in player.account.missionList, its rules in the master row that
 * rowOf looks up, which may be null.
 */
#include "server/play/missions.h"

#include <algorithm>
#include <cstdio>
#include <optional>

#include "rules/mission_price.h"
#include "server/http/request.h"
#include "server/play/balloons.h"

namespace server {

namespace {

constexpr int kGemsPerConquestPoint = 9; // as an environment value
constexpr int kPointShop = 5, kKeyShop = 6;

// A visitorId of 0 counts the visits of all visitors together.
int servedCount(const Player& player, int visitorId) {
    int count = 0;
    for (const Visitor& visitor : player.account.visitorList)
        if (visitorId == 0 || visitor.visitorId == visitorId) count += visitor.collectCnt;
    return count;
}

// An endDt of 0 means that no clock runs. The second of endDt itself is already too late.
bool isTooLate(const Player& player, const Mission& mission) {
    return mission.endDt != 0 && mission.endDt <= player.now;
}

// Notes how many visitors were served before the mission began, so that isMet can count from
// there. The text is the one that countBefore reads, so both must change together.
Mission start(const Player& player, const MissionRow& row) {
    Mission mission;
    mission.missionId = row.missionId;
    for (const rules::Condition& condition : player.master.clearConditions(row.clearCondId)) {
        if (condition.type == rules::kVisitorsServed)
            mission.data = std::to_string(condition.type) + ":" + std::to_string(condition.val1) + ":" +
                           std::to_string(servedCount(player, condition.val1));
    }
    return mission;
}

// What a timed mission asks for: the balloon in val1, the seconds in val2.
std::optional<rules::Condition> timedCondition(const Player& player, const MissionRow& row) {
    for (const rules::Condition& condition : player.master.clearConditions(row.clearCondId))
        if (condition.type == rules::kBalloonCast) return condition;
    return std::nullopt;
}

// Not before its balloon can come.
void startClock(const Player& player, Mission& mission, const MissionRow& row) {
    const auto timed = timedCondition(player, row);
    // The test for endDt 0 keeps a running clock from starting over with each call of
    // followMissions. With now at 1000 and 600 seconds allowed, endDt becomes 1600 and stays
    // there.
    if (timed && timed->val2 > 0 && mission.endDt == 0 && isNextButLocked(player, row.storyId))
        mission.endDt = player.now + timed->val2;
}

const MissionRow* rowOf(const Player& player, const Mission& mission) {
    return find(player.master.missionList, &MissionRow::missionId, mission.missionId);
}

bool awaits(const Player& player, const Mission& mission, int balloonId) {
    const MissionRow* row = rowOf(player, mission);
    if (!row || mission.status != Mission::kRunning || isTooLate(player, mission)) return false;
    const auto timed = timedCondition(player, *row);
    return timed && timed->val1 == balloonId;
}

void giveUp(Player& player, Mission& mission, const MissionRow& row) {
    mission.status = Mission::kFailed;
    mission.endDt = 0;
    // By now the mission no longer runs, so isAwaitedByMission does not count it for this balloon
    // any more.
    if (const auto timed = timedCondition(player, row)) removeBalloon(player, timed->val1);
}

// From "condition type:visitor:count before".
int countBefore(const Mission& mission) {
    // Stays 0 when data is empty or has another form.
    int before = 0;
    std::sscanf(mission.data.c_str(), "%*d:%*d:%d", &before);
    return before;
}

bool isMet(const Player& player, const Mission& mission, const rules::Condition& condition) {
    if (condition.type != rules::kVisitorsServed) return rules::holds(condition, player);
    // With 20 served now and 12 before the mission began, 8 is compared with val2.
    return rules::compare(servedCount(player, condition.val1) - countBefore(mission), condition.val3, condition.val2);
}

bool isDone(const Player& player, const Mission& mission, const MissionRow& row) {
    const std::vector<rules::Condition> conditions = player.master.clearConditions(row.clearCondId);
    // all_of is true for an empty list, so without the first test a mission with no conditions
    // would be done at once.
    return !conditions.empty() && std::all_of(conditions.begin(), conditions.end(),
                                              [&](const rules::Condition& c) { return isMet(player, mission, c); });
}

// Does not look at the old status: a second call would send the rewards again. The callers
// therefore pass only missions that are still running or not yet cleared.
void finish(Player& player, Mission& mission, const MissionRow& row, Mission::Status status) {
    mission.status = status;
    mission.endDt = 0;
    for (const rules::Reward& reward : player.master.rewards(row.rewardId))
        player.send(reward, "心略ミッション「" + row.name + "」");
}

const ScenarioProceedRow* keyLockOf(const Player& player, const MissionRow& row) {
    for (const ScenarioProceedRow& lock : player.master.scenarioProceedList)
        if (lock.storyId == row.storyId && lock.condType == rules::kItemCount) return &lock;
    return nullptr;
}

rules::MissionToPay toPay(const Player& player, const MissionRow& row) {
    rules::MissionToPay mission{row.conquestPt, row.storyId, std::nullopt,
                                player.master.clearConditions(row.clearCondId)};
    if (const ScenarioProceedRow* lock = keyLockOf(player, row))
        mission.key = rules::Reward{rules::kKeyItem, lock->condVal1, lock->condVal2};
    return mission;
}

// Takes the first offer in season in the order of the table, not the cheapest. An itemId of 0
// accepts any item of the type.
std::optional<rules::Offer> findOffer(const Player& player, rules::ItemType type, int itemId) {
    const int shopId = type == rules::kKeyItem ? kKeyShop : kPointShop;
    for (const ShopItemRow& offer : player.master.shopItemList)
        if (offer.shopId == shopId && offer.itemType == type && (itemId == 0 || offer.itemId == itemId) &&
            isInSeason(offer, player.now))
            return rules::Offer{offer.num, offer.priceMoney};
    return std::nullopt;
}

rules::MissionPrice priceOf(const Player& player, const std::vector<const MissionRow*>& rows) {
    std::vector<rules::MissionToPay> missions;
    for (const MissionRow* row : rows) missions.push_back(toPay(player, *row));
    return rules::priceOfMissions(missions, player.master.environment(kGemsPerConquestPoint), player,
                                  [&](rules::ItemType type, int itemId) { return findOffer(player, type, itemId); });
}

// Makes the conditions true without making the player worse off: for love 50, 30 rises to 50 but
// 70 stays; for ruvo 10, 30 falls to 10 but 5 stays.
void fulfil(Player& player, const MissionRow& row) {
    for (const rules::Condition& condition : player.master.clearConditions(row.clearCondId)) {
        Character* character = player.character(condition.val1);
        if (condition.type == rules::kLovePoints && character) {
            player.setLove(*character, std::max(character->lovePt, condition.val2));
        } else if (condition.type == rules::kRuvoPoints && character) {
            player.setRuvo(*character, std::min(character->ruvoPt, condition.val2));
        } else if (condition.type == rules::kBalloonCast) {
            const rules::MissionToPay mission = toPay(player, row);
            // key is read only when keys are missing, so missingKeys has to give 0 for a mission
            // whose story has no key lock.
            if (const int keys = rules::missingKeys(mission, player))
                player.give({rules::kKeyItem, mission.key->itemId, keys});
            removeBalloon(player, condition.val1);
        }
    }
}

} // namespace

void followMissions(Player& player) {
    std::vector<Mission>& missions = player.account.missionList;
    const RouteRow* route = player.route();
    const int charaId = route ? route->charaId : 0;
    const auto isOthers = [&](const Mission& mission) {
        const MissionRow* row = rowOf(player, mission);
        return !row || charaId == 0 || row->charaId != charaId;
    };
    // Without a route or a character this removes all missions, also the finished ones.
    std::erase_if(missions, isOthers);
    for (const MissionRow& row : player.master.missionList) {
        if (charaId == 0 || row.charaId != charaId || row.chapterNo > player.chapterNo()) continue;
        Mission* mission = find(missions, &Mission::missionId, row.missionId);
        // emplace_back may move the whole list, so the pointer is looked up anew for each row and
        // not kept.
        if (!mission) mission = &missions.emplace_back(start(player, row));
        if (mission->status != Mission::kRunning) continue;
        // The order decides: a mission whose time is over fails even if its conditions hold now,
        // and one from an earlier chapter still gets its reward if they hold, before it would be
        // given up.
        if (isTooLate(player, *mission)) mission->status = Mission::kFailed;
        else if (isDone(player, *mission, row)) finish(player, *mission, row, Mission::kDone);
        else if (row.chapterNo < player.chapterNo()) giveUp(player, *mission, row);
        else startClock(player, *mission, row);
    }
}

bool isAwaitedByMission(const Player& player, int balloonId) {
    return std::ranges::any_of(player.account.missionList,
                               [&](const Mission& mission) { return awaits(player, mission, balloonId); });
}

// The cast alone finishes a mission that awaits this balloon; its other conditions are not tested.
// awaits has already made sure that the row exists.
void castForMissions(Player& player, int balloonId) {
    for (Mission& mission : player.account.missionList)
        if (awaits(player, mission, balloonId)) finish(player, mission, *rowOf(player, mission), Mission::kDone);
}

// Gives up the running missions that ask for a balloon and whose story is locked by this key.
void giveUpMissionsFor(Player& player, int keyId) {
    for (Mission& mission : player.account.missionList) {
        const MissionRow* row = rowOf(player, mission);
        if (!row || mission.status != Mission::kRunning || !timedCondition(player, *row)) continue;
        const ScenarioProceedRow* lock = keyLockOf(player, *row);
        if (lock && lock->condVal1 == keyId) giveUp(player, mission, *row);
    }
}

void clearForGems(Player& player, int missionId, int gems) {
    std::vector<Mission>& missions = player.account.missionList;
    if (missionId != 0 && !find(missions, &Mission::missionId, missionId))
        throw Refusal("ミッションが見つかりません。");
    std::vector<const MissionRow*> wanted;
    for (const Mission& mission : missions) {
        const MissionRow* row = rowOf(player, mission);
        if (row && !mission.isCleared() && (missionId == 0 || mission.missionId == missionId)) wanted.push_back(row);
    }
    if (wanted.empty()) { // asked again after its answer was lost
        player.gains = player.account.lastPaidMissions;
        return;
    }
    const rules::MissionPrice price = priceOf(player, wanted);
    if (!price.isOnSale) throw Refusal("現在、購入できません。");
    const int due = price.total();
    // gems is a ceiling and not the amount taken: for a price of 40, 39 is refused, while 50
    // passes and 40 are paid.
    if (gems < due) throw Refusal("ミッションをクリアするには、ジェムが足りません。");
    // Priced and paid before fulfil changes the points and keys that the price rests on. An
    // exception up to here leaves the missions as they were.
    player.pay({0, due});
    for (const MissionRow* row : wanted) {
        fulfil(player, *row);
        // find cannot give null here: wanted was built from this same list, and nothing in the
        // loop removes missions.
        finish(player, *find(missions, &Mission::missionId, row->missionId), *row, Mission::kPaid);
    }
    // Kept after the loop, so that a repeated request gets the gains of all the missions just paid
    // for.
    player.account.lastPaidMissions = player.gains;
}

} // namespace server
