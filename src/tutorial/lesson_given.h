#pragma once

#include "rules/tutorial_step.h"

// Whether Pokkel has taught this, on this device or another of the player's.
bool isLessonGiven(TUTORIAL_STEP step);
