#pragma once

#include "data/records/story.h"
#include "engine/action/actions.h"
#include "engine/base/weak.h"
#include "engine/node/node.h"
#include "rules/tutorial_step.h"

#include <deque>
#include <functional>
#include <vector>

class MapIconLayer;
class TutorialLayer;

// How the routes into one story grow, and how long the chart waits for them.
class DrawRouteActionInfo : public Record<DrawRouteActionInfo> {
public:
    FIELD(float, TotalInterval)
    void setDrawRouteActionMap(const std::vector<FiniteTimeAction*>& actions) { // adds them
        actions_.insert(actions_.end(), actions.begin(), actions.end());
    }
    const std::vector<RefPtr<FiniteTimeAction>>& getActions() const { return actions_; }

private:
    std::vector<RefPtr<FiniteTimeAction>> actions_;
};

// Plays what has changed on the story chart, one after the other: routes grow, locks fall, locks open, and the
// player may touch again. Each step is an action of the chart that starts the next one, so the chain ends
// when the chart leaves. The lessons on the way are in scenario_effect_lessons.cpp.
class ScenarioEffectController : public Node {
public:
    static ScenarioEffectController* create() { return createObject<ScenarioEffectController>(); }
    bool initWithLayer(MapIconLayer* chart); // its parent

    void appendDrawRouteAction(RecordMap<DrawRouteActionInfo> routes);
    void appendLockStoryIdList(const std::vector<int>& storyIds);
    void run();
    bool isPlaying() const { return playing_; }
    CallFunc* createNewlyUnlockedAction(ScenarioInfo* story); // a lock dialog has opened its lock
    bool openMetLocks(); // those whose conditions now hold, one after the other; false: there are none

private:
    using Callback = std::function<void()>;

    CallFunc* createDrawRouteAction();
    CallFunc* createLockEffectAction();
    CallFunc* createShowLockEffectAction(ScenarioInfo* story);
    CallFunc* createShowNextLockEffectAction(ScenarioInfo* story);
    CallFunc* createShowLockStartAction(ScenarioInfo* story);
    CallFunc* createUnlockEffectAction();
    CallFunc* createShowUnlockEffectAction(ScenarioInfo* story);
    CallFunc* createShowNextUnlockEffectAction(ScenarioInfo* story);
    CallFunc* createTouchEnableAction();
    ScenarioInfo* popLockScenarioInfo();
    ScenarioInfo* popUnlockScenarioInfo();
    void showEffect(ScenarioInfo* story, int effectType, CallFunc* next);
    void takeEffectAway();
    void announceMission(ScenarioInfo* story, Callback then);
    void finishUnlocking(ScenarioInfo* story);

    // True when a lesson has taken over; it goes on with the chain, or leads to the caravan.
    bool teachLock(ScenarioInfo* story);
    bool teachUnlock(ScenarioInfo* story);
    bool leadToCaravan();
    bool teachChart();
    void teachOverEffect(TUTORIAL_STEP step, Callback onEnd);
    CallFunc* createShowTutorialAction(TUTORIAL_STEP step, Callback onEnd);
    void continueLoveLockLesson(ScenarioInfo* story);
    void teachStoryChart();
    void teachFork();
    void teachCharin();
    void teachMissions();
    void teachChance();
    TutorialLayer* showLesson(TUTORIAL_STEP step, int subStep, int z, Callback onEnd);
    void showSpotlight(Vec2 middle, float scale, bool swallow);
    void removeLesson();
    void fadeLesson();

    Node* scene() const;
    // For layers beside the chart, which may outlive it.
    Callback whileAlive(Callback callback) const;

    MapIconLayer* chart_ = nullptr;
    std::deque<int> storiesToLock_, storiesToUnlock_;
    RecordMap<DrawRouteActionInfo> routes_;
    bool playing_ = false;
    Lifeline alive_;
};
