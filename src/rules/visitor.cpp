/*
 * Holds the arithmetic of visits: how a fan's level grows, what coins, exp and heart points a
 * visitor brings, and who walks in. A fan's level is first turned into a table row by
 * earningLevel, and that row, which may be null, then feeds visitCoins and visitorBalloonPt. The
 * draws take their numbers from the caller's Random and give 0 for nobody.
 */
#include "rules/visitor.h"

#include <algorithm>
#include <cmath>

namespace rules {

namespace {

bool isHeldBack(const Fan& fan) { return fan.maxLevel != 0 && fan.level == fan.maxLevel; }

// Null above the top of the table and below level 1.
const FanLevel* levelAt(const FanLevels& levels, int level) {
    return level >= 1 && level <= static_cast<int>(levels.size()) ? &levels[level - 1] : nullptr;
}

}

bool growFan(Fan& fan, const FanLevels& levels) {
    if (isHeldBack(fan)) return false;
    // The visit counts before the threshold is checked, so the one that reaches next->exp already
    // raises the level. One call raises it by one level at most.
    ++fan.exp;
    const FanLevel* next = levelAt(levels, fan.level + 1);
    if (!next || next->exp > fan.exp) return false;
    ++fan.level;
    return true;
}

int visitsToNextLevel(const Fan& fan, const FanLevels& levels) {
    const FanLevel* next = levelAt(levels, fan.level + 1);
    return isHeldBack(fan) || !next ? 0 : next->exp - fan.exp;
}

const FanLevel* earningLevel(const Fan* fan, const FanLevels& levels) {
    if (!fan) return levelAt(levels, 1);
    const bool isTop = fan->level == static_cast<int>(levels.size());
    // In a table of 10 levels, a fan at level 4 with cap 4 earns as level 3, but at level 10 with
    // cap 10 as level 10. Held back at level 1, the index is 0 and the result null.
    return levelAt(levels, fan->level == fan->maxLevel && !isTop ? fan->level - 1 : fan->level);
}

// The search starts above the given level, so a level that itself has a letter price is not found
// again.
int nextLevelCap(const FanLevels& levels, int level) {
    const int last = static_cast<int>(levels.size());
    for (int above = level + 1; above <= last; ++above)
        if (levels[above - 1].coin >= 1) return above;
    return last;
}

// 10 with 15 percent is 10 + ceil(1.5) = 12. Only the bonus is rounded, not the value.
int withBonus(int value, int percent) {
    return value + static_cast<int>(std::ceil(static_cast<double>(value) * percent / 100.0));
}

int visitCoins(const Visitor& visitor, const FanLevel* level, int charinBonus) {
    // The level's coins join the visitor's own before the percentage, so the bonus raises both.
    return withBonus(visitor.coin + (level ? level->coinBonus : 0), charinBonus);
}

int visitExp(const Visitor& visitor, int expBonus) { return withBonus(visitor.exp, expBonus); }

bool hasTrait(const Visitor& visitor, const Trait& trait) {
    switch (trait.type) {
    case Trait::kSex: return visitor.sex == trait.value;
    case Trait::kHomeland: return visitor.belongType == trait.value;
    case Trait::kTenant: return visitor.tenantId == trait.value;
    case Trait::kVisitor: return visitor.id == trait.value;
    }
    return false;
}

bool givesHeart(const Visitor& visitor, const std::vector<Trait>& vital) {
    // An empty list also counts as everybody, because all_of holds when there is nothing to test.
    const bool everybody = std::all_of(vital.begin(), vital.end(), [](const Trait& t) { return t.type == 0; });
    return everybody || std::any_of(vital.begin(), vital.end(), [&](const Trait& t) { return hasTrait(visitor, t); });
}

int weakValue(const Visitor& visitor, const std::vector<Trait>& weak, const std::vector<WeakValue>& values) {
    // Counts matching traits, not their values; the first entry with exactly this count gives the
    // result, and a count without an entry gives 0.
    const auto matches = std::count_if(weak.begin(), weak.end(), [&](const Trait& t) { return hasTrait(visitor, t); });
    for (const WeakValue& entry : values)
        if (entry.matches == matches) return entry.value;
    return 0;
}

int visitorBalloonPt(const Visitor& visitor, const FanLevel* level) {
    return visitor.balloonPt + (level ? level->balloonPt : 0);
}

int heartPt(int visitorBalloonPt, int weakValue, int balloonPtBonus) {
    // Both percentages are added first and rounded up once: 20 points with 10 and 15 give 20 + 5 =
    // 25.
    return withBonus(visitorBalloonPt, weakValue + balloonPtBonus);
}

int drawVisitor(const std::vector<Candidate>& candidates, const Random& random) {
    if (candidates.empty()) return 0;
    // Each candidate widens the range by 100, so a longer list does not make a visit likelier by
    // itself. Two candidates of rate 30 fill 60 of 200 numbers: 45 leaves 15 after the first and
    // hits the second, 60 and above bring nobody.
    int drawn = static_cast<int>(random() % (candidates.size() * 100));
    for (const Candidate& candidate : candidates) {
        drawn -= candidate.rate;
        if (drawn < 0) return candidate.visitorId;
    }
    return 0;
}

int drawTenantVisitor(const std::vector<int>& visitorIds, int placedTenants, const Random& random) {
    // Three placed tenants let 0, 1 and 2 of ten numbers through; from ten tenants on, the roll
    // passes every time.
    const bool comes = static_cast<int>(random() % 10) < placedTenants;
    return comes ? drawCommonVisitor(visitorIds, random) : 0;
}

int drawCommonVisitor(const std::vector<int>& visitorIds, const Random& random) {
    return visitorIds.empty() ? 0 : visitorIds[random() % visitorIds.size()];
}

bool canDropPiece(bool chanceTutorialDone, const PieceOwner* owner) {
    if (!chanceTutorialDone || !owner) return false;
    // Room in one of the two is enough: LOVE below its ceiling or RUVO above its floor.
    return owner->lovePt < owner->maxLovePt || owner->ruvoPt > owner->minRuvoPt;
}

} // namespace rules
