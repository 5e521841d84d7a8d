#pragma once

#include <optional>
#include <vector>

namespace rules {

enum ConditionType {
    kAlways = 0,
    kInChapter = 1,
    kStoryRead = 2,
    kChoiceTaken = 3,
    kOnRoute = 4,
    kLovePoints = 5,
    kRuvoPoints = 6,
    kCaravanLevel = 7,
    kTenantPlaced = 8,
    kDecoPlaced = 9,
    kItemCount = 10,
    kConquestPoints = 11,
    kCaravanExtended = 12,
    kCardOwned = 13,
    kBalloonCast = 14,    // missions only: the server decides
    kVisitorsServed = 15, // missions only: the server decides
    kFanLevel = 16,
};

struct Condition {
    int group = 1;
    int type = kAlways;
    int val1 = 0;
    int val2 = 0;
    int val3 = 0;
};

// What conditions ask about the player. The game's managers and the server each answer from
// what they hold.
class Facts {
public:
    virtual ~Facts() = default;

    virtual int chapterNo() const = 0;
    virtual int routeId() const = 0;
    virtual int caravanLevel() const = 0;

    virtual bool isReadNow(int storyId) const = 0; // in this playthrough
    virtual bool isReadEver(int storyId) const = 0;
    virtual bool isChosen(int choiceId) const = 0;
    virtual int storyOfChoice(int choiceId) const = 0;

    virtual std::optional<int> lovePt(int charaId) const = 0; // none: no such character
    virtual std::optional<int> ruvoPt(int charaId) const = 0;
    virtual int conquestPt(int charaId) const = 0;

    virtual bool isTenantPlaced(int tenantId) const = 0;
    virtual int placedDecoCount(int decoId) const = 0;
    virtual bool canExtendCaravan(int filledSlots) const = 0; // see rules/caravan.h

    virtual int itemCount(int itemId) const = 0; // charin and gems too
    virtual bool hasCard(int cardId) const = 0;
    virtual int storyOfCard(int cardId) const = 0; // 0: no such card
    virtual int fanLevel(int visitorId) const = 0; // 1 when never met
};

enum Comparison { kEqual = 0, kLess = 1, kAtMost = 2, kAtLeast = 3, kMore = 4 };
// op: a Comparison; nothing else ever holds.
bool compare(int value, int op, int operand);

bool holds(const Condition& condition, const Facts& facts);

// Stories and drops. All conditions of a group must hold, groups are alternatives, numbered
// from 1 upwards: a list that starts with another number holds whatever it asks.
// Works on any list of records; groupOf(record) -> int, test(record) -> bool.
template <class Records, class GroupOf, class Test>
bool groupsHold(const Records& records, GroupOf groupOf, Test test) {
    bool result = true;
    int group = 1;
    for (const auto& record : records) {
        if (groupOf(record) == group) {
            result = test(record) && result;
            continue;
        }
        if (result) return true;
        result = test(record);
        group = groupOf(record);
    }
    return result;
}
bool groupsHold(const std::vector<Condition>& conditions, const Facts& facts);

// Sales: one group whose conditions all hold is enough, whatever its number. No condition: on sale.
template <class Records, class GroupOf, class Test>
bool anyGroupHolds(const Records& records, GroupOf groupOf, Test test) {
    auto record = std::begin(records);
    if (record == std::end(records)) return true;
    while (record != std::end(records)) {
        const int group = groupOf(*record);
        bool result = true;
        for (; record != std::end(records) && groupOf(*record) == group; ++record) result = result && test(*record);
        if (result) return true;
    }
    return false;
}
bool anyGroupHolds(const std::vector<Condition>& conditions, const Facts& facts);

// Missions: every condition must hold.
bool allHold(const std::vector<Condition>& conditions, const Facts& facts);

// A mission that counts visits (kVisitorsServed) or a fan level (kFanLevel), asked after a visit.
struct VisitorProgress {
    int visitorId = 0;
    int level = 0;      // 0: the level did not change
    int collectCnt = 0; // of this visitor
    int totalCollectCnt = 0;
};
bool visitorMissionCleared(const Condition& condition, const VisitorProgress& progress, int beforeCount);

} // namespace rules
