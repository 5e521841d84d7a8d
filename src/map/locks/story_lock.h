#pragma once

#include "data/records/story.h"
#include "rules/condition.h"

#include <vector>

// The locks of the current chapter's stories: those of their opening conditions that are exposed to the player.
namespace StoryLock {

enum class Kind { KEY, LOVE, RUVO, OTHER }; // OTHER looks like a key lock on the chart, but nothing on sale opens it

std::vector<ScenarioProceedInfo*> getExposedConditions(int storyId);
// The first unmet, which decides what the lock looks like; or null. One of kind OTHER comes before those beside it.
ScenarioProceedInfo* getCondition(int storyId);
Kind getKind(const ScenarioProceedInfo* condition);
Kind getKind(int storyId);                                 // by that condition
bool isMet(int storyId);                                   // all of them
int getCurrentValue(const ScenarioProceedInfo* condition); // the LOVE or RUVO that it asks about
// Four locked stories lead into a character's own route: whose; else 0.
int getRouteCharaId(int storyId);

// A lock stays shut on the chart, over restarts too, until its opening has been shown.
void storeShut(int storyId, bool shut);

} // namespace StoryLock
