/*
 * Plays the prepared script and waits for two events: an answer, which is collected, and the end,
 * which is noted and dealt with in `update`. From there the way leads straight to `setNextScene`,
 * or first to a request whose reply is stored and, for ordinary stories, shown as results.
 * `nextSceneStatus` in the context decides where the player goes. Steps that are called back later
 * go through `later`, which drops them once the exit has begun.
 */
#include "adv/adventure_main_scene.h"

#include "adv/adv_sprite_manager.h"
#include "adv/adv_user_data.h"
#include "adv/script/adv_engine.h"
#include "adv/story_unlocks.h"
#include "animation/atlas/pts_manager.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/banners/banner_choice.h"
#include "game_ui/screen_request.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/screens.h"

using json11::Json;

namespace {

constexpr int kListenerPriority = 1;
constexpr int kFirstReportedChoice = 11; // lower ids are a script's own business
constexpr int kLoveEnding = 2;

// Of each question only the answer given last counts.
void updateChoices(const std::vector<int>& chosenIds) {
    // An answer belongs to its question by story and choice group. If a group has the answers 11,
    // 12 and 13 and 12 was chosen, 11 and 13 lose the mark here, and 12 gets it below together
    // with the other chosen ones.
    for (const int chosenId : chosenIds) {
        const Json choice = SQLHandler::getChoiceInfo(chosenId);
        std::vector<int> answers;
        SQLHandler::getChoiceInfoFromStoryId(&answers, choice["storyId"].int_value(),
                                             choice["choiceGroup"].int_value());
        for (const int answer : answers) {
            if (answer != chosenId) SQLHandler::setIsLastOffChoice(answer);
        }
    }
    if (!chosenIds.empty()) SQLHandler::setIsLastChoice(chosenIds);
}

void storeEnd(const Json& reply, int storyId, const std::vector<int>& choiceIds, TUTORIAL_STEP step) {
    ScenarioManager* scenarios = ScenarioManager::getInstance();
    if (step != STEP_NONE) SQLHandler::addTutorialStep(step);
    // Only a love ending reached outside a replay changes which banner is preferred.
    if (!scenarios->getReplayFlg() && scenarios->isEndingState() && scenarios->getEndingType() == kLoveEnding)
        preferEpilogueBannerOf(scenarios->getCurrentRouteCharaId());

    updateChoices(choiceIds);
    scenarios->updateStoryStatus(storyId, false);
    // A reply without this list leaves the stored event rewards as they are.
    if (reply["eventRewardList"].is_array()) SQLHandler::setEventRewardData(reply["eventRewardList"]);
}

} // namespace

Scene* AdventureMainScene::createScene(const StoryContext& context) {
    return Scene::createWithScreen(createObject<AdventureMainScene>(context));
}

bool AdventureMainScene::init(const StoryContext& context) {
    context_ = context;
    return Layer::init();
}

// The scene is held by a plain pointer, so the watch has to be asked before it is touched. After
// `alive_.cut()` the call does nothing.
std::function<void()> AdventureMainScene::later(void (AdventureMainScene::*step)()) {
    return [this, step, alive = alive_.watch()] {
        if (alive) (this->*step)();
    };
}

// ---- playing --------------------------------------------------------------------------------------

void AdventureMainScene::onEnter() {
    Layer::onEnter();
    scheduleUpdate();
    const ScenarioManager* scenarios = ScenarioManager::getInstance();
    ADVUserData* playData = ADVUserData::share();
    // The script can ask for these values, so they are set before the engine starts it.
    playData->setReplayFlg(scenarios->getReplayFlg());
    playData->setFirstPlayFlg(!scenarios->checkAlreadyTotalRead(context_.storyId));
    playData->setStoryId(context_.storyId);
    // A replay of a story that has not been read to the end still counts as a first reading and is
    // reported.
    isReadAgain_ = playData->isReplayFlg() && !playData->isFirstPlayFlg();

    AdvEngine* engine = AdvEngine::share();
    if (!engine->initialize(context_.scriptPath)) return leaveForTitle();
    engine->setEndEventName(Events::kAdvEnd);
    // Both listeners are in place before `startAdv`, so an event sent at the very start of the
    // script is not lost.
    Stage::listen(
        Events::kAdvEnd, [this](bool endStatus) { callLuaEnd(endStatus); }, kListenerPriority, this);
    Stage::listen(
        Events::kAdvChoice, [this](int choiceId) { callLuaChoice(choiceId); }, kListenerPriority, this);
    engine->setRenderNode(this);
    engine->startAdv();
    fetchMoviesThatFollow();
}

// Started while the story plays, to use that time for the movies shown after it. The endings are
// numbered from 1: `ENDING_1` gives 1.
void AdventureMainScene::fetchMoviesThatFollow() const {
    const bool isFirstPrologue = context_.storyId == kPrologueStoryId && !UserData::getInstance()->checkPrologueSaw();
    if (isFirstPrologue) screens().fetchOpeningMovie();

    const ScenarioManager* scenarios = ScenarioManager::getInstance();
    const ScenarioInfo* scenario = scenarios->getCurrentScenarioInfo(context_.storyId);
    const int proceed = scenario ? scenario->getIsProceed() : 0;
    if (proceed < ScenarioManager::ENDING_1 || proceed > ScenarioManager::ENDING_3) return;
    screens().fetchEndingMovie(scenarios->getCurrentRouteCharaId(), proceed - ScenarioManager::ENDING_1 + 1);
}

void AdventureMainScene::callLuaChoice(int choiceId) {
    // With the limit at 11, answer 10 is dropped and 11 is the first to reach the server.
    if (choiceId >= kFirstReportedChoice) choiceIds_.push_back(choiceId);
}

void AdventureMainScene::callLuaEnd(bool endStatus) {
    // Only notes the end. Scenes are changed in `update`, outside the dispatch of the event, and a
    // paused scene would get no `update`, hence the `resume` below.
    scriptEnded_ = true;
    endStatus_ = endStatus;
    resume(); // a script may have paused the whole scene
}

// ---- the end --------------------------------------------------------------------------------------

void AdventureMainScene::update(float) {
    // Taking the flag back makes the end happen once, although `update` keeps running while the
    // request is under way.
    if (!std::exchange(scriptEnded_, false)) return;
    PTSManager::getInstance()->allRemove();
    ADVUserData::share()->resetCallLuaFuncName();

    const bool isPrologue = context_.nextSceneStatus == SCENE_OPENING_MOVIE;
    // The order matters. A prologue left early must not fall into the next branch, which would go
    // on as if it had been seen. That branch takes other stories left early, those with no next
    // scene, and rereadings; whatever remains is reported to the server.
    if (endStatus_ && isPrologue) leaveForTitle(); // it begins again there: behind it nothing opens unread
    else if (endStatus_ || context_.nextSceneStatus == SCENE_NONE || isReadAgain_) setNextScene();
    else if (isPrologue) setEndPrologueAPI();
    else setEndStoryAPI();
    // The request and the results work with the scene's own context and members, so the shared
    // data can be emptied while they are still running.
    ADVUserData::share()->clear();
}

// Which step of the tutorial the story finishes, if any, and whether it has something to tell.
void AdventureMainScene::checkTutorialState() {
    // Has to run before the end is stored: `storeEnd` marks the story as read, and the test below
    // would then take a first reading for a repeated one. On a repeated reading the step stays
    // `STEP_NONE`, unless the unlock is shown every time.
    const StoryUnlock* unlock = findStoryUnlock(context_.storyId);
    if (!unlock || (!unlock->isShownEveryTime() && SQLHandler::getIsReadStory(context_.storyId, false))) return;
    tutorialStep_ = unlock->step;
    showsTutorial_ = unlock->notice != StoryUnlock::kNothing;
    // The assumption until `showLoveRuvoPopup` has shown a change.
    if (tutorialStep_ == STEP_LOVE_AND_RUVO) tutorialPage_ = kAfterNeither;
}

// Unlike other stories the prologue sends no answers and shows no results; its reply leads
// straight to the next scene.
void AdventureMainScene::setEndPrologueAPI() {
    ScreenRequest(this, EndPrologueAPI::create(context_.storyId))
        .store([storyId = context_.storyId](const Json&) {
            ScenarioManager::getInstance()->updateStoryStatus(storyId, false);
        })
        .onReply([this](const Json&) { setNextScene(); })
        .repeatWhenLost([this](const ScreenRequest::Failure&) { leaveForTitle(); })
        .send();
}

void AdventureMainScene::setEndStoryAPI() {
    checkTutorialState();
    // Fanfares follow, and most stories end in another key. Only a lesson is long enough to need their music.
    if (tutorialStep_ == STEP_NONE) AudioManager::getInstance()->stopBgm(AudioManager::kMusicSlot);
    // The values before the rewards. `showLoveRuvoPopup` compares them with the database after the
    // reply, so the copy has to be made before the request goes out.
    SQLHandler::getCharacterData(&charactersBefore_);
    chartSheet_.emplace("image/ui/chart.plist"); // for the results, whose frame has another large sheet to load
    ScreenRequest(this, EndStoryAPI::create(context_.storyId, getChoiceList(), tutorialStep_))
        .store([storyId = context_.storyId, choiceIds = choiceIds_, step = tutorialStep_](const Json& reply) {
            storeEnd(reply, storyId, choiceIds, step);
        })
        .onReply([this](const Json& reply) { showResults(reply); })
        .repeatWhenLost([this](const ScreenRequest::Failure&) { leaveForTitle(); })
        .send();
}

// The answers in the order given, such as "11,14"; empty when there were none.
std::string AdventureMainScene::getChoiceList() const {
    std::string list;
    for (const int choiceId : choiceIds_) list += (list.empty() ? "" : ",") + std::to_string(choiceId);
    return list;
}

// ---- leaving --------------------------------------------------------------------------------------

void AdventureMainScene::leaveForTitle() {
    // `SCENE_NONE` is what `setNextScene` takes for the title, so the target set by the caller has
    // to be overwritten.
    context_.nextSceneStatus = SCENE_NONE;
    setNextScene();
}

void AdventureMainScene::setNextScene() {
    AudioManager::getInstance()->stopAll();
    CpkManager::getInstance()->uncacheAll();
    if (context_.nextSceneStatus == SCENE_NONE) Stage::open(screens().title, false);
    else if (context_.nextSceneStatus == SCENE_HOME) Stage::open(screens().home);
    else ScenarioManager::getInstance()->goBackScene();
}

void AdventureMainScene::onExitTransitionDidStart() {
    Layer::onExitTransitionDidStart();
    unscheduleUpdate();
    // From here on, replies and buttons that come in during the transition can't start another
    // step or a second change of scene.
    alive_.cut();
    AudioManager::getInstance()->fadeOutSeAll(); // of the last place, wherever this scene was left for
}

// Also in the middle of a story, when something else has replaced the scene.
void AdventureMainScene::onExit() {
    getEventDispatcher()->removeEventListenersForTarget(this);
    AdvEngine* engine = AdvEngine::share();
    // The engine is shared. If another scene has already taken it over, stopping it here would end
    // that scene's script.
    if (engine->getCurrScene() == this) {
        engine->stopLua();
        engine->setRenderNode(nullptr);
    }
    // Repeats what `update` does at a regular end, for a scene that was replaced before it got
    // there.
    ADVUserData::share()->resetCallLuaFuncName();
    // The frames are not freed with the sprite manager, so the scene that used them has to let
    // them go.
    ADVSpriteManager::releaseTextures();
    Layer::onExit();
}
