#pragma once

// What player scripts do with stories: `story`, `read`, and texts that are printed letter by letter.
namespace StorySteps {
void add();
}
