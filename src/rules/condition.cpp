/*
 * Decides whether conditions are met, asking Facts for the player's state. holds judges a single
 * condition by its type; the list functions combine its answers by group or require them all.
 * Visitor missions are judged apart in visitorMissionCleared, from the progress with one visitor,
 * since they measure what was gained and not only what is there.
 */
#include "rules/condition.h"

namespace rules {

namespace {

bool choiceTaken(const Condition& c, const Facts& facts) {
    // With val2 = 0 the choice counts only while its story is read now; with 1 the choice alone is
    // enough. Any other val2 fails.
    if (c.val2 == 0) return facts.isReadNow(facts.storyOfChoice(c.val1)) && facts.isChosen(c.val1);
    return c.val2 == 1 && facts.isChosen(c.val1);
}

bool storyRead(const Condition& c, const Facts& facts) {
    if (c.val2 == 0) return facts.isReadNow(c.val1);
    return c.val2 == 1 && facts.isReadEver(c.val1);
}

bool cardOwned(const Condition& c, const Facts& facts) {
    if (c.val2 == 0) return facts.hasCard(c.val1);
    // val2 = 1 asks whether the card's story was ever read, and doesn't ask for the card itself.
    return c.val2 == 1 && facts.isReadEver(facts.storyOfCard(c.val1));
}

// Without points the condition fails whatever the operator, even "less than".
bool pointsCompare(std::optional<int> points, const Condition& c) { return points && compare(*points, c.val3, c.val2); }

} // namespace

bool compare(int value, int op, int operand) {
    switch (op) {
    case kEqual: return value == operand;
    case kLess: return value < operand;
    case kAtMost: return value <= operand;
    case kAtLeast: return value >= operand;
    case kMore: return value > operand;
    }
    // An unknown operator never holds.
    return false;
}

bool holds(const Condition& c, const Facts& facts) {
    switch (c.type) {
    case kAlways: return true;
    case kInChapter: return facts.chapterNo() == c.val1;
    case kStoryRead: return storyRead(c, facts);
    case kChoiceTaken: return choiceTaken(c, facts);
    case kOnRoute: return facts.routeId() == c.val1;
    case kLovePoints: return pointsCompare(facts.lovePt(c.val1), c);
    case kRuvoPoints: return pointsCompare(facts.ruvoPt(c.val1), c);
    // The level is compared with val1, as no id is needed; the amounts of the types with an id are
    // in val2.
    case kCaravanLevel: return compare(facts.caravanLevel(), c.val3, c.val1);
    case kTenantPlaced: return facts.isTenantPlaced(c.val1);
    case kDecoPlaced: return facts.placedDecoCount(c.val1) > 0;
    case kItemCount: return compare(facts.itemCount(c.val1), c.val3, c.val2);
    case kConquestPoints: return compare(facts.conquestPt(c.val1), c.val3, c.val2);
    case kCaravanExtended: return facts.canExtendCaravan(c.val1);
    case kCardOwned: return cardOwned(c, facts);
    case kFanLevel: return compare(facts.fanLevel(c.val1), c.val3, c.val2);
    }
    // Types not listed fail, among them kVisitorsServed, which only visitorMissionCleared can
    // judge.
    return false;
}

namespace {

int groupOf(const Condition& c) { return c.group; }

auto askedOf(const Facts& facts) {
    return [&facts](const Condition& c) { return holds(c, facts); };
}

}

bool groupsHold(const std::vector<Condition>& conditions, const Facts& facts) {
    // Three arguments select the other overload, which gets the group number and the check as
    // functions.
    return groupsHold(conditions, groupOf, askedOf(facts));
}

bool anyGroupHolds(const std::vector<Condition>& conditions, const Facts& facts) {
    return anyGroupHolds(conditions, groupOf, askedOf(facts));
}

bool allHold(const std::vector<Condition>& conditions, const Facts& facts) {
    for (const Condition& c : conditions)
        if (!holds(c, facts)) return false;
    // An empty list holds.
    return true;
}

bool visitorMissionCleared(const Condition& c, const VisitorProgress& progress, int beforeCount) {
    int reached = 0;
    if (c.type == kFanLevel) {
        if (progress.level < 1 || c.val1 != progress.visitorId) return false;
        reached = progress.level;
    } else if (c.type == kVisitorsServed) {
        if (c.val1 != 0 && c.val1 != progress.visitorId) return false;
        // val1 = 0 means any visitor and uses the total. With 30 served and 20 before, 10 are
        // reached. The fan level above is taken whole, without subtracting beforeCount.
        reached = (c.val1 == 0 ? progress.totalCollectCnt : progress.collectCnt) - beforeCount;
    } else {
        return false;
    }
    // Missions are cleared only by reaching or passing an amount; the other operators leave them
    // open.
    return (c.val3 == kAtLeast || c.val3 == kMore) && compare(reached, c.val3, c.val2);
}

} // namespace rules
