#pragma once

#include "manager/types.h"

// The steps of the tutorial that change the rules.
namespace Lessons {

inline constexpr TUTORIAL_STEP kFirstVisitors = 8;
inline constexpr TUTORIAL_STEP kCaravan = 9; // from then on there are balloons
inline constexpr TUTORIAL_STEP kMagic = 12;
inline constexpr TUTORIAL_STEP kFirstMissionBalloon = 13;
inline constexpr TUTORIAL_STEP kFirstPieces = 35; // all three at once
inline constexpr TUTORIAL_STEP kChance = 36;

} // namespace Lessons
