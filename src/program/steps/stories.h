#pragma once

#include "engine/base/types.h"

#include <optional>
#include <vector>

// What player scripts do with stories: `story`, `read`, and texts that are printed letter by letter.
void addStorySteps();

namespace StorySteps {
// Where a tap turns the page or gives one of these answers, else the first. Nothing unless a story plays.
std::optional<Vec2> findPlaceToReadOn(const std::vector<int>& answers);
}
