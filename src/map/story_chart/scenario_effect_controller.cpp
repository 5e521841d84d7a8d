/*
 * Runs the chain of changes from a map of route actions and two queues of story ids. Routes and
 * locks that fall are handed in before run; the locks to open are asked of the chart once the
 * falling ones are done. For each lock the chart scrolls to the story, the effect for its kind
 * plays, and the effect's end callback starts the next step. When both queues are empty,
 * createTouchEnableAction clears playing_, lets touches through and starts the lesson that is due.
 * A lesson over the last effect takes the chain out of these methods and may bring it back later.
 */
#include "map/story_chart/scenario_effect_controller.h"

#include "manager/chart_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/locks/map_dialog_layer2.h"
#include "map/locks/scenario_effect_layer.h"
#include "map/locks/story_lock.h"
#include "map/map_children.h"
#include "map/story_chart/map_icon_layer.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/afterimage.h"

#include <algorithm>

namespace {

constexpr float kPause = 0.3f; // between two steps

struct LockEffects {
    ScenarioEffectLayer::Type falls, opens;
};

// Gives both effects of a lock at once, so that falling and opening match. A lock that is neither
// LOVE nor RUVO gets the key effects.
LockEffects effectsOf(const ScenarioInfo* story) {
    switch (StoryLock::getKind(story->getStoryId())) {
    case StoryLock::Kind::LOVE: return {ScenarioEffectLayer::LOVE_LOCK, ScenarioEffectLayer::LOVE_UNLOCK};
    case StoryLock::Kind::RUVO: return {ScenarioEffectLayer::RUVO_LOCK, ScenarioEffectLayer::RUVO_UNLOCK};
    default: return {ScenarioEffectLayer::KEY_LOCK, ScenarioEffectLayer::KEY_UNLOCK};
    }
}

// Null ends a phase of the chain. Ids are not checked for duplicates, so one that was appended
// twice is played twice.
ScenarioInfo* popStory(std::deque<int>& storyIds) {
    if (storyIds.empty()) return nullptr;
    const int storyId = storyIds.front();
    storyIds.pop_front();
    return ScenarioManager::getInstance()->getCurrentScenarioInfo(storyId);
}

} // namespace

bool ScenarioEffectController::initWithLayer(MapIconLayer* chart) {
    chart_ = chart;
    return true;
}

// Replaces the routes still waiting, whereas appendLockStoryIdList adds to its queue.
void ScenarioEffectController::appendDrawRouteAction(RecordMap<DrawRouteActionInfo> routes) {
    routes_ = std::move(routes);
}

void ScenarioEffectController::appendLockStoryIdList(const std::vector<int>& storyIds) {
    storiesToLock_.insert(storiesToLock_.end(), storyIds.begin(), storyIds.end());
}

ScenarioInfo* ScenarioEffectController::popLockScenarioInfo() { return popStory(storiesToLock_); }
ScenarioInfo* ScenarioEffectController::popUnlockScenarioInfo() { return popStory(storiesToUnlock_); }

Node* ScenarioEffectController::scene() const { return chart_->getParent(); }

// The chart's own actions do without this, because they stop with the chart.
ScenarioEffectController::Callback ScenarioEffectController::whileAlive(Callback callback) const {
    return [alive = alive_.watch(), callback = std::move(callback)] {
        if (alive) callback();
    };
}

void ScenarioEffectController::run() {
    playing_ = true;
    Stage::dispatch(Events::kTouchDisable);
    chart_->runAction(createDrawRouteAction());
}

// ---- routes grow --------------------------------------------------------------------------------

CallFunc* ScenarioEffectController::createDrawRouteAction() {
    return CallFunc::create([this] {
        std::vector<FiniteTimeAction*> growing;
        float interval = 0;
        for (const auto& [storyId, route] : routes_) {
            growing.insert(growing.end(), route->getActions().begin(), route->getActions().end());
            // All routes grow at the same time, so the longest decides: 1 and 1.5 seconds make a
            // wait of 1.5, not 2.5. Without routes the wait is 0 and the locks follow at once.
            interval = std::max(interval, route->getTotalInterval());
        }
        if (!growing.empty()) {
            AudioManager::getInstance()->playSe(SE_ROUTE_GROWS);
            chart_->runAction(Spawn::create(growing));
        }
        // Only after Spawn has been made: growing holds bare pointers to actions that the routes
        // own.
        routes_.clear();
        chart_->runAction(Sequence::create(DelayTime::create(interval), createLockEffectAction()));
    });
}

// ---- locks fall ---------------------------------------------------------------------------------

CallFunc* ScenarioEffectController::createLockEffectAction() {
    return CallFunc::create([this] {
        ScenarioInfo* story = popLockScenarioInfo();
        chart_->runAction(story ? createShowLockEffectAction(story) : createUnlockEffectAction());
    });
}

CallFunc* ScenarioEffectController::createShowLockEffectAction(ScenarioInfo* story) {
    return CallFunc::create([this, story = RefPtr(story)] {
        showEffect(story, effectsOf(story).falls, createShowNextLockEffectAction(story));
    });
}

void ScenarioEffectController::showEffect(ScenarioInfo* story, int effectType, CallFunc* next) {
    // The next action is made now but runs only after the scrolling, the pause and the effect, so
    // it has to be held until then.
    const Callback goOn = whileAlive([this, next = RefPtr(next)] { chart_->runAction(next); });
    const auto show = [this, effectType, goOn] {
        ScenarioEffectLayer* effect = ScenarioEffectLayer::create(effectType);
        // Without an effect layer the chain goes on, or touches would stay disabled for good.
        if (!effect) return goOn();
        effect->setEndCallback([goOn](Ref*) { goOn(); });
        scene()->addChild(effect, MapChild::kLockEffectZ, MapChild::kLockEffect);
        Stage::dispatch(Events::kTouchDisable); // its entry has let them through, but the chain goes on
    };
    Stage::dispatch(Events::kTouchDisable);
    chart_->runAction(
        Sequence::create(chart_->createScrollAction(story), DelayTime::create(kPause), CallFunc::create(show)));
}

void ScenarioEffectController::takeEffectAway() {
    Afterimage::show();
    scene()->removeChildByTag(MapChild::kLockEffect);
}

CallFunc* ScenarioEffectController::createShowNextLockEffectAction(ScenarioInfo* story) {
    return CallFunc::create([this, story = RefPtr(story)] {
        // The lesson is asked for only after the last lock. If it takes over, the effect stays,
        // because the lesson is laid over it. Otherwise the effect has to go before the next one
        // is added under the same tag.
        ScenarioInfo* next = popLockScenarioInfo();
        if (!next && teachLock(story)) return;
        takeEffectAway();
        if (next) chart_->runAction(createShowLockEffectAction(next));
        else chart_->runAction(createShowLockStartAction(story));
    });
}

CallFunc* ScenarioEffectController::createShowLockStartAction(ScenarioInfo* story) {
    return CallFunc::create([this, story = RefPtr(story)] {
        const Callback goOn = whileAlive([this] {
            Stage::dispatch(Events::kCommonRemoveShade);
            Stage::dispatch(Events::kTouchDisable);
            chart_->runAction(createUnlockEffectAction());
            // The dialog goes last because it holds this very callback.
            scene()->removeChildByTag(MapChild::kLockDialog);
        });
        const std::vector<int> locked = chart_->getLockStoryIdList();
        // Also true when no lock is left in the list. Locks whose conditions already hold open in
        // the next phase, so they need no dialog.
        if (std::ranges::all_of(locked, StoryLock::isMet)) return announceMission(story, goOn);

        constexpr auto kType = MapDialogLayer::DIALOG_LOCK_FELL;
        auto* dialog =
            locked.size() > 1 ? MapDialogLayer2::create(kType, locked) : MapDialogLayer2::create(kType, story);
        if (!dialog) return goOn();
        dialog->setOnNoCallback(goOn);
        Stage::dispatch(Events::kCommonCreateShade, MapChild::kDialogZ);
        scene()->addChild(dialog, MapChild::kDialogZ, MapChild::kLockDialog);
        chart_->setLockStartedScenarioInfo(story);
    });
}

// Without the lock's dialog, which would have done so: a key of an earlier journey opens the lock at once.
void ScenarioEffectController::announceMission(ScenarioInfo* story, Callback then) {
    auto* chart = ChartManager::getInstance();
    const int missionId = chart->checkStartMissionId(story->getStoryId());
    const MissionStatusInfo* mission = chart->getMissionStatus(missionId);
    // Whether or not there is an open mission to announce, the chain is carried on through then.
    if (mission && mission->getStatus() == ChartManager::OPEN) chart->playMissionStartEffect(missionId, then);
    else then();
}

// ---- locks open ---------------------------------------------------------------------------------

CallFunc* ScenarioEffectController::createUnlockEffectAction() {
    return CallFunc::create([this] {
        if (!openMetLocks()) chart_->runAction(createTouchEnableAction());
    });
}

bool ScenarioEffectController::openMetLocks() {
    // New ids queue up behind those still waiting; then the first is taken and the rest follow
    // from createShowNextUnlockEffectAction.
    for (int storyId : chart_->createUnlockMapIconAction()) storiesToUnlock_.push_back(storyId);
    ScenarioInfo* story = popUnlockScenarioInfo();
    if (!story) return false;
    // The icons stay disabled until createTouchEnableAction enables them at the end of the chain.
    chart_->setDisableMapIcon(true);
    chart_->runAction(createShowUnlockEffectAction(story));
    return true;
}

CallFunc* ScenarioEffectController::createNewlyUnlockedAction(ScenarioInfo* story) {
    // Enters the chain without the queue, since the story is known. Locks still queued are played
    // after it.
    return CallFunc::create([this, story = RefPtr(story)] { chart_->runAction(createShowUnlockEffectAction(story)); });
}

CallFunc* ScenarioEffectController::createShowUnlockEffectAction(ScenarioInfo* story) {
    return CallFunc::create([this, story = RefPtr(story)] {
        showEffect(story, effectsOf(story).opens, createShowNextUnlockEffectAction(story));
    });
}

CallFunc* ScenarioEffectController::createShowNextUnlockEffectAction(ScenarioInfo* story) {
    return CallFunc::create([this, story = RefPtr(story)] {
        ScenarioInfo* next = popUnlockScenarioInfo();
        if (!next && teachUnlock(story)) return;
        takeEffectAway();
        if (!next) return finishUnlocking(story);
        // The icon changes before the chart scrolls away to the next story.
        chart_->runAction(Sequence::create(chart_->createChangeIconAction(story), createShowUnlockEffectAction(next)));
    });
}

void ScenarioEffectController::finishUnlocking(ScenarioInfo* story) {
    chart_->runAction(Sequence::create(chart_->createChangeIconAction(story), createTouchEnableAction()));
}

// ---- the player's turn --------------------------------------------------------------------------

CallFunc* ScenarioEffectController::createTouchEnableAction() {
    return CallFunc::create([this] {
        // Here playing_ stays true and touches stay disabled.
        if (chart_->isGoalReached()) return; // the banner of the chapter's end is on its way, and takes the next touch
        playing_ = false;
        Stage::dispatch(Events::kTouchEnable);
        // Returns with the icons still disabled, because this lesson ends by leaving for the
        // caravan.
        if (leadToCaravan()) return;
        // The result does not matter here: these lessons leave the player on the chart, so the
        // icons are enabled with or without one.
        teachChart();
        chart_->setDisableMapIcon(false);
    });
}
