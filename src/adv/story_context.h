#pragma once

#include "ui/scene_type.h"

#include <string>

inline constexpr int kPrologueStoryId = 1010001;

// What the loader scene hands on to the scene that plays the story.
struct StoryContext {
    int nextSceneType = 0;
    int nextSceneStatus = SCENE_NONE; // where the story returns to; none: the title
    int storyId = 0;
    std::string scriptPath; // empty until a script has been accepted
};
