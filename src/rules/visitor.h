#pragma once

#include <vector>

#include "rules/draw.h"

namespace rules {

// ---- Fan level: grows by one visit at a time ----

struct FanLevel {
    int exp = 0;  // total exp at which the level starts
    int coin = 0; // 1 or more: the level holds the visitor back until a letter of this price is sent
    int balloonPt = 0;
    int coinBonus = 0;
};
using FanLevels = std::vector<FanLevel>; // level 1 first, without a gap

struct Fan {
    int level = 1;
    int maxLevel = 0; // 0: no cap
    int exp = 0;
};

// One more visit; tells whether the level rose. At the cap nothing grows.
bool growFan(Fan& fan, const FanLevels& levels);

// Visits still missing to the next level; 0 at the cap and on the last level.
int visitsToNextLevel(const Fan& fan, const FanLevels& levels);

// The level whose bonus the visitor brings: held back at a cap below the top of the table, it is
// the level before. A visitor never met (null) counts as level 1. Null: no such level.
const FanLevel* earningLevel(const Fan* fan, const FanLevels& levels);

// The next level above this one that holds a visitor back, else the last level.
int nextLevelCap(const FanLevels& levels, int level);

// ---- What a visit brings ----

struct Visitor {
    int id = 0;
    int coin = 0;
    int exp = 0;
    int balloonPt = 0;
    int sex = 0;
    int belongType = 0;
    int tenantId = 0;
};

int withBonus(int value, int percent); // rounded up
int visitCoins(const Visitor& visitor, const FanLevel* level, int charinBonus);
int visitExp(const Visitor& visitor, int expBonus);

// ---- Hearts for the charging balloon ----

struct Trait {
    enum Type { kSex = 1, kHomeland = 2, kTenant = 3, kVisitor = 4 }; // others match nobody
    int type = 0;
    int value = 0;
};
struct WeakValue {
    int matches = 0;
    int value = 0;
};

bool hasTrait(const Visitor& visitor, const Trait& trait);
bool givesHeart(const Visitor& visitor, const std::vector<Trait>& vital); // all types 0: everybody does
int weakValue(const Visitor& visitor, const std::vector<Trait>& weak, const std::vector<WeakValue>& values);
int visitorBalloonPt(const Visitor& visitor, const FanLevel* level);
int heartPt(int visitorBalloonPt, int weakValue, int balloonPtBonus);

// ---- Who walks in ----

struct Candidate {
    int visitorId = 0;
    int rate = 0; // appearance rate and its boost, in a range of 100 for each candidate
};

// Unique and bonus visitors: 0 when nobody of the list comes.
int drawVisitor(const std::vector<Candidate>& candidates, const Random& random);

// Visitors of placed tenants: one chance in ten for each tenant. 0: nobody.
int drawTenantVisitor(const std::vector<int>& visitorIds, int placedTenants, const Random& random);

// Everybody else, all alike. 0: the list is empty.
int drawCommonVisitor(const std::vector<int>& visitorIds, const Random& random);

// ---- Drops ----

// A character's piece: not before the tutorial of the chance is over, nor when neither LOVE nor
// RUVO can change any more.
struct PieceOwner {
    int lovePt = 0, maxLovePt = 0;
    int ruvoPt = 100, minRuvoPt = 100;
};
bool canDropPiece(bool chanceTutorialDone, const PieceOwner* owner);

} // namespace rules
