#pragma once

#include "adv/story_context.h"
#include "data/json11.h"
#include "data/records/chara.h"
#include "engine/base/weak.h"
#include "engine/node/layer.h"
#include "resource/sprite_frame_cache_manager.h"
#include "rules/tutorial_step.h"

#include <optional>
#include <vector>

class Dialog;
class Scene;
class TutorialLayer;
class WebApi;

// Plays a story that `AdventureScene` has prepared, reports its end with the player's answers, shows what it has
// brought, and returns to where it was started from.
class AdventureMainScene : public Layer {
public:
    static Scene* createScene(const StoryContext& context);
    bool init(const StoryContext& context);
    using Layer::init;

    void onEnter() override;
    void update(float seconds) override;
    void onExitTransitionDidStart() override;
    void onExit() override;

private:
    // The parts of the lesson on LOVE and RUVO: one of the first three, then the other two.
    enum LessonPage { kNoPage = 0, kAfterLove = 1, kAfterRuvo = 2, kAfterNeither = 3, kBoard = 4, kFarewell = 5 };

    // ---- playing and reporting (adventure_main_scene.cpp) ---------------------------------------
    void fetchMoviesThatFollow() const;
    void callLuaChoice(int choiceId);
    void callLuaEnd(bool endStatus);
    void checkTutorialState();
    void setEndPrologueAPI();
    void setEndStoryAPI();
    std::string getChoiceList() const;
    void setNextScene();
    void leaveForTitle();

    // ---- what the story has brought (adventure_main_results.cpp) --------------------------------
    void showResults(const json11::Json& reply);
    void checkRewardLoveRuvo();
    bool showLoveRuvoPopup(int itemType, int charaId);
    void checkRewardItemPopup();
    void onLessonPageEnded();
    void showRewardPopup();
    void playClearedMissions();
    void finishResults();
    void showTutorial();
    void showPrologueLesson();
    TutorialLayer* getLoveRuvoLesson();
    Dialog* showDialog(const std::string& title, const std::string& text, TextHAlignment alignment,
                       void (AdventureMainScene::*next)());

    // One of the steps above, for whoever calls back later.
    std::function<void()> later(void (AdventureMainScene::*step)());

    StoryContext context_;
    HeldSheet sheet_{"image/ui/adv.plist"};
    std::optional<HeldSheet> chartSheet_;
    bool isReadAgain_ = false; // nothing is reported
    std::vector<int> choiceIds_;
    bool scriptEnded_ = false;
    bool endStatus_ = false; // true: left before its end

    bool showsTutorial_ = false;
    TUTORIAL_STEP tutorialStep_ = STEP_NONE;
    LessonPage tutorialPage_ = kNoPage;
    json11::Json rewards_; // the end reply's "rewardItemList"
    RecordMap<CharacterData> charactersBefore_;
    Lifeline alive_;
};
