/*
 * Runs the life of a player's balloons, all kept in player.account.balloonList. The offer
 * functions let one arrive, selectBalloon takes it in hand as held or charging, chargeBalloon
 * fills it with hearts, and castFullBalloon pays out its rewards. At most one balloon charges at a
 * time, and chargeNext moves a held one up whenever that place may have become free. Keys and
 * carried balloons are chosen by what the player's stories and missions ask for; the others come
 * by chance. Pointers from find() point into the list, so they must not be used after something is
 * erased or added.
 */
#include "server/play/balloons.h"

#include <algorithm>

#include "rules/caravan.h"
#include "rules/draw.h"
#include "rules/tutorial_step.h"
#include "server/http/request.h"
#include "server/play/missions.h"

namespace server {

namespace {

// Matches balloonType in the master rows. Any type other than the key and the carried one is
// treated as ordinary: it is drawn by chance and pays from balloonRewardList.
enum BalloonType { kNormal = 1, kKeyBalloon = 3, kLoveRuvoBalloon = 4, kEventBalloon = 5 };
constexpr int kFirstKeyChapter = 1;

const BalloonRow* rowOf(const Player& player, int balloonId) {
    return find(player.master.balloonList, &BalloonRow::balloonId, balloonId);
}

Balloon* balloonWith(Player& player, Balloon::Status status) {
    return find(player.account.balloonList, &Balloon::status, static_cast<int>(status));
}

// Arrived balloons still wait to be taken and finished ones are spent, so neither takes up a
// place.
int countInHand(const Player& player) {
    return std::ranges::count_if(player.account.balloonList, [](const Balloon& b) {
        return b.status == Balloon::kCharging || b.status == Balloon::kHeld;
    });
}

// Somebody always charges as long as a balloon is held.
void chargeNext(Player& player) {
    // Does nothing while one charges, so it can be called after any removal. Otherwise the held
    // balloon with the lowest sortOrder moves up; on a tie, the earlier one in the list.
    if (balloonWith(player, Balloon::kCharging)) return;
    Balloon* next = nullptr;
    for (Balloon& balloon : player.account.balloonList)
        if (balloon.status == Balloon::kHeld && (!next || balloon.sortOrder < next->sortOrder)) next = &balloon;
    if (next) next->status = Balloon::kCharging;
}

// Chapter and route must both match: a story of the same chapter on another route does not count.
bool isInPresentChapter(const Player& player, int storyId) {
    const ScenarioRow* story = find(player.master.scenarioList, &ScenarioRow::storyId, storyId);
    return story && story->chapterNo == player.chapterNo() && story->routeId == player.routeId();
}

// The caller chooses which stories count: isKeyWanted asks for those that are next but locked,
// isKeyForNothing for any in the present chapter.
bool opensStory(const Player& player, int keyId, bool (*fits)(const Player&, int storyId)) {
    return std::ranges::any_of(player.master.scenarioProceedList, [&](const ScenarioProceedRow& lock) {
        return lock.condType == rules::kItemCount && lock.condVal1 == keyId && fits(player, lock.storyId);
    });
}

// The player stands before a story that this key opens. Keys outlast a playthrough, but a mission wants the magic.
bool isKeyWanted(const Player& player, const BalloonRow& row) {
    // A key already owned is wanted again only if a mission waits for its balloon to be cast.
    if (player.itemCount(row.condVal1) > 0 && !isAwaitedByMission(player, row.balloonId)) return false;
    return opensStory(player, row.condVal1, isNextButLocked);
}

// The key was bought while its magic charged, or its chapter is over.
bool isKeyForNothing(const Player& player, const Balloon& balloon) {
    const BalloonRow* row = rowOf(player, balloon.balloonId);
    // A balloon without a master row, or one that a mission awaits, is never dropped as useless.
    if (!row || row->balloonType != kKeyBalloon || isAwaitedByMission(player, row->balloonId)) return false;
    return player.itemCount(row->condVal1) > 0 || !opensStory(player, row->condVal1, isInPresentChapter);
}

// Characters come into play with their first story, and leave it when another's route begins.
bool isCourted(const Player& player, int charaId) {
    const RouteRow* own = player.route();
    // On a character's own route nobody else is courted. On a shared route, a character whose own
    // route has another belongType is left out; a belongType of 0 leaves nobody out.
    if (own && own->charaId != 0) return own->charaId == charaId;
    const RouteRow* theirs = find(player.master.routeList, &RouteRow::charaId, charaId);
    if (own && theirs && own->belongType != 0 && own->belongType != theirs->belongType) return false;
    for (const CharaViewRow& view : player.master.charaViewList)
        if (view.charaId == charaId && player.isReadNow(view.firstAppearStoryId)) return true;
    return false;
}

// LOVE is raised, so there must be room below the chapter's maximum; RUVO is lowered, so it must
// still be above the minimum.
bool canStillChange(const Player& player, const BalloonRow& row) {
    const auto limits = player.master.paramLimits();
    if (row.condType == rules::kLovePoints)
        return player.lovePt(row.condVal1).value_or(100) < rules::maxLovePt(limits, row.condVal1, player.chapterNo());
    return player.ruvoPt(row.condVal1).value_or(0) > rules::minRuvoPt(limits, row.condVal1, player.chapterNo());
}

// One that has been cast is only kept to be seen, and may come again.
bool isOnList(const Player& player, const BalloonRow& row) {
    const Balloon* balloon = find(player.account.balloonList, &Balloon::balloonId, row.balloonId);
    return balloon && balloon->status != Balloon::kFinished;
}

bool isCarried(const Player& player, const Balloon& balloon) {
    const BalloonRow* row = rowOf(player, balloon.balloonId);
    return row && row->balloonType == kLoveRuvoBalloon;
}

bool isKey(const Player& player, const Balloon& balloon) {
    const BalloonRow* row = rowOf(player, balloon.balloonId);
    return row && row->balloonType == kKeyBalloon;
}

bool mayBeCarried(const Player& player, const BalloonRow& row) {
    return row.balloonType == kLoveRuvoBalloon && isCourted(player, row.condVal1) && canStillChange(player, row);
}

// The first fitting row in master order wins; no chance is involved.
const BalloonRow* wantedKey(const Player& player) {
    for (const BalloonRow& row : player.master.balloonList)
        if (row.balloonType == kKeyBalloon && !isOnList(player, row) && isKeyWanted(player, row)) return &row;
    return nullptr;
}

// The two values run in opposite directions. With a target of 40, LOVE 39 falls short and 40 does
// not; RUVO 41 falls short and 40 does not.
bool fallsShortOf(int target, const Player& player, const BalloonRow& row) {
    if (row.condType == rules::kLovePoints) return player.lovePt(row.condVal1).value_or(0) < target;
    return player.ruvoPt(row.condVal1).value_or(0) > target;
}

// The player stands before a story, or has a mission, that asks for more of this character's LOVE or less of his RUVO.
bool isWanted(const Player& player, const BalloonRow& row) {
    const auto isAskedFor = [&](int condType, int charaId, int target) {
        return condType == row.condType && charaId == row.condVal1 && fallsShortOf(target, player, row);
    };
    const auto opensWithIt = [&](const ScenarioProceedRow& lock) {
        return isAskedFor(lock.condType, lock.condVal1, lock.condVal2) && isNextButLocked(player, lock.storyId);
    };
    // Only running missions count, and one clear condition that asks for this character is enough.
    const auto endsWithIt = [&](const Mission& mission) {
        const MissionRow* wish = find(player.master.missionList, &MissionRow::missionId, mission.missionId);
        return wish && mission.status == Mission::kRunning &&
               std::ranges::any_of(player.master.clearConditions(wish->clearCondId),
                                   [&](const rules::Condition& c) { return isAskedFor(c.type, c.val1, c.val2); });
    };
    return std::ranges::any_of(player.master.scenarioProceedList, opensWithIt) ||
           std::ranges::any_of(player.account.missionList, endsWithIt);
}

// Of the character who is nearest to opening a story.
const BalloonRow* wantedCarried(const Player& player) {
    const BalloonRow* best = nullptr;
    for (const BalloonRow& row : player.master.balloonList) {
        if (!mayBeCarried(player, row) || !isWanted(player, row)) continue;
        // Nearest means the highest LOVE, even for a row that lowers RUVO. A character without a
        // LOVE value ranks below any that has one, and on a tie the earlier row stays.
        if (!best || player.lovePt(row.condVal1) > player.lovePt(best->condVal1)) best = &row;
    }
    return best;
}

template <class Fits>
const BalloonRow* drawBalloon(const Player& player, Chance& chance, Fits fits) {
    // In the first chapter nothing is drawn by chance until the first key step is done. Wanted
    // keys and wanted carried balloons do not pass through here and can come earlier.
    if (player.chapterNo() <= kFirstKeyChapter && !player.hasStep(STEP_FIRST_KEY)) return nullptr;
    std::vector<const BalloonRow*> candidates;
    for (const BalloonRow& row : player.master.balloonList)
        if (fits(row) && !isOnList(player, row)) candidates.push_back(&row);
    // The check for an empty list also keeps the remainder from dividing by zero.
    return candidates.empty() ? nullptr : candidates[chance() % candidates.size()];
}

void letArrive(Player& player, const BalloonRow& row) {
    // A finished balloon of the same kind may still be on the list. It goes first, so that a
    // balloonId stands there only once and find() cannot meet the spent one.
    std::erase_if(player.account.balloonList, [&](const Balloon& b) { return b.balloonId == row.balloonId; });
    Balloon balloon;
    balloon.balloonId = row.balloonId;
    balloon.status = Balloon::kArrived;
    balloon.balloonPtGoal = row.balloonPt;
    // An endDt of 0 means no time limit, and dropOldBalloons reads it that way.
    balloon.endDt = row.timeLimit > 0 ? player.now + row.timeLimit : 0;
    for (const Balloon& other : player.account.balloonList)
        balloon.sortOrder = std::max(balloon.sortOrder, other.sortOrder);
    // One more than the highest order on the list puts the newcomer behind all others: after 2 and
    // 5 it gets 6.
    ++balloon.sortOrder;
    player.account.balloonList.push_back(balloon);
}

// A story waits for a key, and somebody stands and waits for a carried magic: it gives way only to a key. The other
// one keeps its hearts.
void putFirst(const Player& player, Balloon& urgent, Balloon& charging) {
    // chargeNext takes the lowest order, so even when a key keeps charging, the urgent balloon is
    // in front for the next turn.
    urgent.sortOrder = 0;
    if (isKey(player, charging)) return;
    urgent.status = Balloon::kCharging;
    charging.status = Balloon::kHeld;
}

std::vector<rules::Reward> rewardsOf(const Player& player, const BalloonRow& row) {
    // A key balloon gives at least one key, even if its row says 0.
    if (row.balloonType == kKeyBalloon) return {{rules::kKeyItem, row.condVal1, std::max(row.condVal2, 1)}};
    if (row.balloonType == kLoveRuvoBalloon)
        return {{row.condType == rules::kLovePoints ? rules::kLove : rules::kRuvo, row.condVal1, row.condVal2}};
    // Ordinary balloons may have several reward rows, and each becomes a reward of its own.
    std::vector<rules::Reward> rewards;
    for (const BalloonRewardRow& reward : player.master.balloonRewardList)
        if (reward.balloonId == row.balloonId) rewards.push_back({reward.itemType, reward.itemId, reward.num});
    return rewards;
}

// A mission may want the magic of a key that is there already: a second one could never be taken.
Received giveFromMagic(Player& player, const rules::Reward& reward) {
    const bool isKeyThere = reward.itemType == rules::kKeyItem && player.itemCount(reward.itemId) > 0;
    // Reported with 0 as its last value, and giveOrSend is not called.
    if (isKeyThere) return {reward.itemType, reward.itemId, reward.count, 0};
    return player.giveOrSend(reward, "ポッケルの魔法");
}

std::vector<Received> cast(Player& player, Balloon& balloon) {
    // Copied because the balloon itself may be erased below, while its id is still needed for the
    // erasing and for the missions.
    const int balloonId = balloon.balloonId;
    const BalloonRow* row = rowOf(player, balloonId);
    std::vector<Received> won;
    if (row)
        for (const rules::Reward& reward : rewardsOf(player, *row)) won.push_back(giveFromMagic(player, reward));
    // The character who waited for it is still there to see that it is full.
    if (row && row->balloonType == kLoveRuvoBalloon) balloon.status = Balloon::kFinished;
    else std::erase_if(player.account.balloonList, [&](const Balloon& b) { return b.balloonId == balloonId; });
    // Must come after the cast balloon was finished or erased; as long as that one still counts as
    // charging, no other would move up.
    chargeNext(player);
    castForMissions(player, balloonId);
    return won;
}

} // namespace

// Looks only at the locks that depend on read stories and passes over those for items, LOVE or
// RUVO. That is how callers find stories that lack nothing but a key or points.
bool isNextButLocked(const Player& player, int storyId) {
    if (!isInPresentChapter(player, storyId)) return false;
    constexpr int kOpens = 1; // the other rows name stories that close it
    for (const ScenarioProceedRow& row : player.master.scenarioProceedList)
        if (row.storyId == storyId && row.condType == rules::kStoryRead &&
            player.isReadNow(row.condVal1) != (row.switchType == kOpens))
            return false;
    return true;
}

void offerOrdinaryBalloon(Player& player, Chance& chance, int percent) {
    const auto waits = [&](const Balloon& b) { return b.status == Balloon::kArrived && !isCarried(player, b); };
    // At most one balloon that is not carried waits to be taken; until it is taken or dropped, no
    // other is offered.
    if (!player.hasStep(STEP_FEVER) || std::ranges::any_of(player.account.balloonList, waits)) return;
    const BalloonRow* row = wantedKey(player);
    const int inHand = countInHand(player);
    // A percent of 30 becomes 6 here. Wanted keys are not affected, since they come without a
    // roll.
    if (inHand >= rules::kMostBalloons - 1) percent /= 5; // the last place is mostly left to keys and characters
    // With empty hands a balloon is drawn without rolling. std::ref makes the roll advance the
    // caller's generator instead of a copy.
    if (!row && (inHand == 0 || rules::hitsRate(percent, std::ref(chance)))) {
        row = drawBalloon(player, chance, [](const BalloonRow& any) {
            return any.balloonType != kKeyBalloon && any.balloonType != kLoveRuvoBalloon;
        });
    }
    if (row) letArrive(player, *row);
}

void offerCarriedBalloon(Player& player, Chance& chance) {
    if (!player.hasStep(STEP_FEVER)) return;
    std::vector<Balloon>& list = player.account.balloonList;
    const BalloonRow* wanted = wantedCarried(player);
    // Only carried balloons that nobody has taken yet are withdrawn: if one is wanted, all but
    // that one, otherwise those whose character can no longer use them.
    std::erase_if(list, [&](const Balloon& b) {
        if (b.status != Balloon::kArrived || !isCarried(player, b)) return false;
        // isCarried has just found the row, so rowOf cannot return null here.
        return wanted ? b.balloonId != wanted->balloonId : !mayBeCarried(player, *rowOf(player, b.balloonId));
    });
    const auto isUnderWay = [&](const Balloon& b) { return b.status != Balloon::kFinished && isCarried(player, b); };
    // One carried balloon at a time, whether arrived, held or charging. A finished one does not
    // stand in the way.
    if (std::ranges::any_of(list, isUnderWay)) return;
    const BalloonRow* row = wanted;
    if (!row) row = drawBalloon(player, chance, [&](const BalloonRow& any) { return mayBeCarried(player, any); });
    if (row) letArrive(player, *row);
}

void selectBalloon(Player& player, int balloonId, int cancelledId) {
    // Goes before any pointer into the list is taken, and frees a place for the count below: with
    // full hands, giving one up lets the arrived one in. An id equal to the chosen one is ignored,
    // or the chosen balloon itself would vanish.
    if (cancelledId != 0 && cancelledId != balloonId)
        std::erase_if(player.account.balloonList, [&](const Balloon& b) { return b.balloonId == cancelledId; });
    Balloon* chosen = find(player.account.balloonList, &Balloon::balloonId, balloonId);
    if (!chosen || chosen->status == Balloon::kFinished) throw Refusal("この魔法はもう消えてしまいました。");
    Balloon* charging = balloonWith(player, Balloon::kCharging);
    if (chosen->status == Balloon::kHeld) {
        // Switching by hand costs the balloon that was charging its hearts, unlike putFirst, which
        // lets it keep them. The chosen one goes on from the hearts it has.
        if (charging) charging->status = Balloon::kHeld, charging->balloonPt = 0;
        chosen->status = Balloon::kCharging;
    } else if (chosen->status == Balloon::kArrived) {
        if (countInHand(player) >= rules::kMostBalloons) throw Refusal("これ以上魔法を持てません。");
        // If the cancelled balloon was the charging one, the chosen balloon takes over at once,
        // ahead of those already held. So chargeNext is not needed here.
        chosen->status = charging ? Balloon::kHeld : Balloon::kCharging;
        const bool isUrgent = isCarried(player, *chosen) || isKey(player, *chosen);
        if (charging && isUrgent) putFirst(player, *chosen, *charging);
    }
}

// An unknown id removes nothing. If the charging balloon goes, a held one takes its place.
void removeBalloon(Player& player, int balloonId) {
    std::erase_if(player.account.balloonList, [&](const Balloon& b) { return b.balloonId == balloonId; });
    chargeNext(player);
}

void dropOldBalloons(Player& player) {
    std::erase_if(player.account.balloonList, [&](const Balloon& b) {
        // The time limit applies in hand too: a balloon with endDt equal to now is dropped even
        // while it charges.
        const bool isTooLate = b.endDt != 0 && b.endDt <= player.now;
        return b.status == Balloon::kFinished || isTooLate || isKeyForNothing(player, b);
    });
    chargeNext(player);
}

// Takes them in any status, so a half-filled one loses its hearts and finished ones disappear too.
void dropCarriedBalloons(Player& player) {
    std::erase_if(player.account.balloonList, [&](const Balloon& b) { return isCarried(player, b); });
    chargeNext(player);
}

void chargeBalloon(Player& player, int balloonId, int hearts) {
    Balloon* balloon = balloonWith(player, Balloon::kCharging);
    // Hearts meant for a balloon that is not the charging one are ignored, not passed on to
    // another.
    if (!balloon || balloon->balloonId != balloonId) return;
    // Surplus hearts are lost: 8 plus 5 with a goal of 10 gives 10.
    balloon->balloonPt = std::min(balloon->balloonPt + hearts, balloon->balloonPtGoal);
}

std::vector<Received> castFullBalloon(Player& player) {
    Balloon* balloon = balloonWith(player, Balloon::kCharging);
    // Casts one balloon a call. The one that moves up afterwards is not looked at until the next
    // call.
    if (!balloon || balloon->balloonPt < balloon->balloonPtGoal) return {};
    return cast(player, *balloon);
}

} // namespace server
