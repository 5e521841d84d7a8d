#pragma once

#include <vector>

namespace rules {

constexpr int kMostBalloons = 4; // charging and held

struct CaravanLevel {
    int level = 0;
    int exp = 0; // total exp at which the level starts
    int tenantCapa = 0;
    int decoCapa = 0;
    int visitorCapa = 0;
    int coinBonus = 0;
};

// A null next level means that the top is reached.
int expToNextLevel(const CaravanLevel& current, const CaravanLevel* next);        // -1 at the top
float expPercent(int exp, const CaravanLevel& current, const CaravanLevel* next); // 0 at the top
bool reachesNextLevel(int exp, const CaravanLevel* next);

// The level after a report: at most one higher, however much exp came in.
int levelAfterReport(int level, int exp, const std::vector<CaravanLevel>& levels);

// Another slot can be bought when exactly this many are filled and the level allows more.
bool canExtendCaravan(int wantedFilled, int filledSlots, int tenantCapa);

// Seconds between two visitors, shortened by the decorations, never below a tenth.
float visitInterval(float seconds, int shorterPercent);

// How many came while nobody looked. The caravan entered anew counts whole seconds of the interval,
// the one that returns from the background its fractions too.
int visitorsWhileAway(long seconds, float interval);
int visitorsInBackground(long seconds, float interval);

// As many of them as fit beside those who still walk about (appeared) and are being served (collecting).
int visitorsThatFit(int arrived, int appeared, int collecting, int visitorCapa);

} // namespace rules
