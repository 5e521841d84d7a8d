#pragma once

#include "engine/base/types.h"
#include "rules/tutorial_step.h"

#include <string>

// A story whose first reading finishes a step of the tutorial, or opens something that the player is told of.
struct StoryUnlock {
    enum Notice { kNothing, kHomeAndShop, kCaravan, kNewCharacter, kLoveRuvoLesson, kProfileUpdated };

    int storyId;
    TUTORIAL_STEP step;
    Notice notice;
    int charaId = 0; // whose profile is updated

    bool isShownEveryTime() const { return notice == kProfileUpdated; }
};

const StoryUnlock* findStoryUnlock(int storyId); // null for most

struct UnlockNotice {
    std::string title;
    std::string text;
    TextHAlignment alignment = TextHAlignment::CENTER;
};

UnlockNotice composeUnlockNotice(const StoryUnlock& unlock);
