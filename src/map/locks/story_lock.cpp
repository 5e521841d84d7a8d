/*
 * Works out from a story's current opening conditions how its lock looks and whether it is open.
 * getCondition picks the one condition that stands for the lock, and getKind turns its type into a
 * kind; isMet instead checks the whole list, exposed or not. storeShut keeps a separate flag,
 * which these answers don't consult.
 */
#include "map/locks/story_lock.h"

#include "data/sql_handler.h"
#include "manager/condition_manager.h"
#include "manager/scenario_manager.h"

#include <algorithm>

std::vector<ScenarioProceedInfo*> StoryLock::getExposedConditions(int storyId) {
    std::vector<ScenarioProceedInfo*> exposed;
    // A story without current conditions gives an empty list.
    if (const auto* conditions = ScenarioManager::getInstance()->getCurrentOpenScenarioProceedInfos(storyId)) {
        for (const auto& condition : *conditions) {
            if (condition->getExposeFlg()) exposed.push_back(condition);
        }
    }
    return exposed;
}

ScenarioProceedInfo* StoryLock::getCondition(int storyId) {
    const std::vector<ScenarioProceedInfo*> exposed = getExposedConditions(storyId);
    const auto isUnmet = [](auto* condition) {
        return !ConditionManager::getInstance()->checkScenarioProceed(condition, true);
    };
    const auto unmet = std::ranges::find_if(exposed, isUnmet);
    // With all of them met, the first still stands for the lock, so a lock that has just been met
    // keeps a kind.
    if (unmet == exposed.end()) return exposed.empty() ? nullptr : exposed.front();
    // While one beside it asks for what isn't sold, no purchase opens the lock.
    const auto other = std::ranges::find_if(exposed, [&](auto* condition) {
        // For example, with an unmet KEY and an unmet OTHER in one group, the OTHER is returned
        // even if it comes second; in a different group it is passed over.
        return getKind(condition) == Kind::OTHER && condition->getOpeGroup() == (*unmet)->getOpeGroup() &&
               isUnmet(condition);
    });
    return other != exposed.end() ? *other : *unmet;
}

StoryLock::Kind StoryLock::getKind(const ScenarioProceedInfo* condition) {
    if (!condition) return Kind::OTHER;
    switch (condition->getCondType()) {
    case rules::kItemCount: return Kind::KEY;
    case rules::kLovePoints: return Kind::LOVE;
    case rules::kRuvoPoints: return Kind::RUVO;
    default: return Kind::OTHER;
    }
}

StoryLock::Kind StoryLock::getKind(int storyId) { return getKind(getCondition(storyId)); }

bool StoryLock::isMet(int storyId) {
    const auto* conditions = ScenarioManager::getInstance()->getCurrentOpenScenarioProceedInfos(storyId);
    return ConditionManager::getInstance()->checkScenarioProceed(conditions, true);
}

int StoryLock::getCurrentValue(const ScenarioProceedInfo* condition) {
    const CharacterData* character = SQLHandler::getCharacterData(condition->getCondVal1());
    if (!character) return 0;
    // Only for LOVE and RUVO: any other kind would have its first value taken for a character id
    // and be answered with RUVO.
    return getKind(condition) == Kind::LOVE ? character->getLovePt() : character->getRuvoPt();
}

int StoryLock::getRouteCharaId(int storyId) {
    static const std::map<int, int> kCharaIdByStory = {{1030314, 1}, {1030316, 2}, {1040310, 3}, {1040314, 4}};
    return valueOf(kCharaIdByStory, storyId);
}

void StoryLock::storeShut(int storyId, bool shut) {
    std::map<int, bool>& locks = ScenarioManager::getInstance()->getLockDataMap();
    locks[storyId] = shut;
    // The whole map is handed over, not just this story's entry.
    SQLHandler::updateStoryLockData(&locks);
}
