// The lessons that Pokkel gives on the story chart.

#include "map/story_chart/scenario_effect_controller.h"

#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/locks/scenario_effect_layer.h"
#include "map/locks/story_lock.h"
#include "map/map_children.h"
#include "map/map_drawing.h"
#include "map/map_lessons.h"
#include "map/story_chart/map_icon_layer.h"
#include "resource/event_names.h"
#include "tutorial/lesson_given.h"
#include "tutorial/tutorial_layer.h"
#include "ui/afterimage.h"
#include "ui/layers/spotlight.h"

namespace {

constexpr int kFirstPaidStory = 1010103;
constexpr int kChapterOfLoveLocks = 3;
constexpr int kArrowX = 80, kArrowY = 660; // at the story in the middle of the screen

// A picture of the caravan, lit where the page speaks of it.
Node* createLoveLockBackground(int subStep) {
    enum { kWhereLoveShows = 2, kHowLoveRises = 3 };
    Node* background = Node::create();
    background->addChild(makePicture("image/bg/tutorial/img_tutorial_38_01.png"));
    // Sub-steps 2 and 3 each light one place, and others leave the list empty. Equal scales keep
    // the hole at one size from the start.
    std::vector<Spotlight::Hole> holes;
    if (subStep == kWhereLoveShows) holes.push_back({Vec2(320, 850), 4.6f, 4.6f});
    if (subStep == kHowLoveRises) holes.push_back({Vec2(320, 40), 4.5f, 4.5f});
    background->addChild(Spotlight::create(holes, false));
    return background;
}

} // namespace

TutorialLayer* ScenarioEffectController::showLesson(TUTORIAL_STEP step, int subStep, int z, Callback onEnd) {
    TutorialLayer* lesson = TutorialLayer::create();
    scene()->addChild(lesson, z, MapChild::kChartLesson);
    lesson->setTutorialStep(step, subStep);
    // The lesson is a child of the scene, not of the chart, so its callback has to check that this
    // controller still exists.
    lesson->setCallback(whileAlive(std::move(onEnd)));
    return lesson;
}

void ScenarioEffectController::showSpotlight(Vec2 middle, float scale, bool swallow) {
    scene()->addChild(Spotlight::create({{middle, scale, scale}}, swallow), MapChild::kSpotlightZ,
                      MapChild::kSpotlight);
}

void ScenarioEffectController::removeLesson() {
    // The effect is among them because teachLock and teachUnlock leave it standing under their
    // lessons.
    for (int tag : {MapChild::kChartLesson, MapChild::kLockEffect, MapChild::kSpotlight})
        scene()->removeChildByTag(tag);
}

void ScenarioEffectController::fadeLesson() {
    Afterimage::show();
    removeLesson();
}

// ---- over a lock's effect -----------------------------------------------------------------------

bool ScenarioEffectController::teachLock(ScenarioInfo* story) {
    // This lesson does not come back to the chain: it ends by going to the caravan, so neither the
    // lock's dialog nor the unlocking follows here.
    if (story->getStoryId() == MapLessons::kFirstLockedStory && !isLessonGiven(STEP_KEY_LOCK)) {
        teachOverEffect(STEP_KEY_LOCK, [this] {
            // The lock stays, and its darkness with it, until the map has faded out.
            for (int tag : {MapChild::kChartLesson, MapChild::kSpotlight}) scene()->removeChildByTag(tag);
            Stage::dispatch(Events::kMapGoCaravan);
        });
        return true;
    }
    const bool isLoveLock = StoryLock::getKind(story->getStoryId()) == StoryLock::Kind::LOVE;
    // Given once, and only for a love lock of chapter 3. In other cases the caller goes on by
    // itself.
    if (!isLoveLock || story->getChapterNo() != kChapterOfLoveLocks || isLessonGiven(STEP_LOVE_LOCK)) return false;
    teachOverEffect(STEP_LOVE_LOCK, [this, story = RefPtr(story)] { continueLoveLockLesson(story); });
    return true;
}

void ScenarioEffectController::continueLoveLockLesson(ScenarioInfo* story) {
    static constexpr int kLastSubStep = 4;
    // Called only from this lesson's own callback, while it still hangs under this tag.
    auto* lesson = static_cast<TutorialLayer*>(scene()->getChildByTag(MapChild::kChartLesson));
    // The same lesson and callback serve all sub-steps, so this runs at the end of each. The first
    // call finds 1 and turns to 2; the call that finds 4 gets 5 and closes the lesson.
    const int next = lesson->getSubStep() + 1;
    if (next > kLastSubStep) {
        fadeLesson();
        // Takes up the chain where createShowNextLockEffectAction left it, with the dialog for the
        // last lock.
        return chart_->runAction(createShowLockStartAction(story));
    }
    lesson->setTutorialStep(STEP_LOVE_LOCK, next);
    lesson->setBgLayer(createLoveLockBackground(next));
}

bool ScenarioEffectController::teachUnlock(ScenarioInfo* story) {
    if (story->getStoryId() != MapLessons::kFirstLockedStory || isLessonGiven(STEP_LOCK_OPENED)) return false;
    // The caller returned before clearing the effect and changing the icon, so both are made up
    // for here.
    teachOverEffect(STEP_LOCK_OPENED, [this, story = RefPtr(story)] {
        fadeLesson();
        finishUnlocking(story);
    });
    return true;
}

void ScenarioEffectController::teachOverEffect(TUTORIAL_STEP step, Callback onEnd) {
    // A tap may have stopped it on its way, with the lock still shut. Its last frame stays.
    if (auto* effect = dynamic_cast<ScenarioEffectLayer*>(scene()->getChildByTag(MapChild::kLockEffect)))
        effect->playMotion();
    // The hole closes from wide open to nothing around the screen's middle. The lesson appears
    // only after the shrinking and the short pause that createClippingNode adds.
    Node* dusk = MapIconLayer::createClippingNode(kScreenMiddle.x, kScreenMiddle.y, Spotlight::kWideOpen, 0,
                                                  createShowTutorialAction(step, std::move(onEnd)), true);
    scene()->addChild(dusk, MapChild::kSpotlightZ, MapChild::kSpotlight);
}

CallFunc* ScenarioEffectController::createShowTutorialAction(TUTORIAL_STEP step, Callback onEnd) {
    // The spotlight runs this action and hangs in the scene, hence whileAlive here and not only
    // inside showLesson. The lesson has the spotlight's z and lies above it because it is added
    // later.
    return CallFunc::create(whileAlive([=, this] { showLesson(step, 1, MapChild::kSpotlightZ, onEnd); }));
}

// ---- when the chart has come to rest ------------------------------------------------------------

bool ScenarioEffectController::leadToCaravan() {
    // At most one of the two starts. Both end with kMapGoCaravan, which is why the caller leaves
    // the icons disabled after true.
    if (MapLessons::isTutorialStep7() && !isLessonGiven(STEP_CHARIN_NEEDED)) teachCharin();
    else if (MapLessons::isTutorialStep34() && !isLessonGiven(STEP_FIRST_PIECES)) teachChance();
    else return false;
    return true;
}

bool ScenarioEffectController::teachChart() {
    // The first two stories share one pointer: a hole that shrinks around the middle story, then
    // the arrow. The third step needs no check here, as teachStoryChart itself tells whether its
    // lesson was given.
    const bool pointsAtStory = (MapLessons::isTutorialStep1() && !isLessonGiven(STEP_FIRST_STORY)) ||
                               (MapLessons::isTutorialStep2() && !isLessonGiven(STEP_SECOND_STORY));
    if (pointsAtStory)
        chart_->runAction(
            chart_->createTutorialArrowAction(ARROW_RIGHT, kArrowX, kArrowY, 320, 580, Spotlight::kWideOpen, 1));
    else if (MapLessons::isTutorialStep3()) teachStoryChart();
    else if (MapLessons::isTutorialStep4() && !isLessonGiven(STEP_FORK)) teachFork();
    else if (MapLessons::isTutorialStep22() && !isLessonGiven(STEP_MISSIONS)) teachMissions();
    else return false;
    return true;
}

void ScenarioEffectController::teachStoryChart() {
    enum { kReplayPage = 5, kPageAfterReplay = 7 };
    // Serves both as the end of the lesson and as all there is when the lesson was given before.
    // The arrow gets the lesson's tag, so the old lesson has to go first.
    const auto pointAtStory = [this] {
        removeLesson();
        chart_->runAction(chart_->createTutorialArrowAction(ARROW_RIGHT, kArrowX, kArrowY));
    };
    if (isLessonGiven(STEP_STORY_CHART)) return pointAtStory();

    TutorialLayer* lesson = showLesson(STEP_STORY_CHART, 1, MapChild::kDialogZ, pointAtStory);
    // The picture is set on page 5, stays through page 6 and is taken away on page 7.
    lesson->setPageCallback([lesson](int page) {
        if (page == kReplayPage) lesson->setBgLayer(makePicture("image/bg/tutorial/img_tutorial_03_01.png"));
        if (page == kPageAfterReplay) lesson->setBgLayer(nullptr);
    });
}

void ScenarioEffectController::teachFork() {
    showLesson(STEP_FORK, 1, MapChild::kDialogZ, [this] {
        removeLesson();
        // setMapScrollSetting may have made the chart with touch disabled for a lesson, so
        // scrolling is given back here.
        chart_->runAction(chart_->createScrollEnableAction());
    });
}

void ScenarioEffectController::teachCharin() {
    chart_->runAction(
        chart_->createScrollAction(ScenarioManager::getInstance()->getCurrentScenarioInfo(kFirstPaidStory)));
    // The hole has a fixed place on the screen and relies on the scrolling above to bring the
    // story under it.
    showSpotlight(Vec2(318, 570), 0.9f, true);
    showLesson(STEP_CHARIN_NEEDED, 1, MapChild::kLessonZ, [this] {
        removeLesson();
        Stage::dispatch(Events::kMapGoCaravan);
    });
}

// It began on the chapter's banner.
void ScenarioEffectController::teachMissions() {
    enum { kMissionIcon = 4, kCharacterChart = 5 };
    const Size visible = EnviromentUtils::getVisibleSize();
    // Counted from the upper right corner, so it follows the screen's size: with 640 by 1136 it is
    // (525, 990).
    showSpotlight(Vec2(visible.width - 115, visible.height - 146), 1.5f, false);
    showLesson(STEP_MISSIONS, kMissionIcon, MapChild::kLessonZ, [this, visible] {
        // The second lesson uses the same tag as the first, so the first and its spotlight are
        // removed before it is shown.
        removeLesson();
        Node* background = Node::create();
        background->addChild(makePicture("image/bg/tutorial/img_tutorial_21_01.png"));
        // This spotlight is part of the lesson's background and not tagged in the scene, so it
        // goes when the lesson goes.
        background->addChild(Spotlight::create({{Vec2(180, visible.height - 260), 1.6f, 1.6f}}, false));
        showLesson(STEP_MISSIONS, kCharacterChart, MapChild::kLessonZ, [this] {
            removeLesson();
        })->setBgLayer(background);
    });
}

void ScenarioEffectController::teachChance() {
    enum { kFirstTime = 1, kAgain = 2 };
    // A scale of 0 leaves no hole, so the whole screen is darkened.
    showSpotlight(kScreenMiddle, 0, false);
    // The hint can come more than once, since leadToCaravan goes by STEP_FIRST_PIECES and not by
    // this step. From the second time on it starts at sub-step 2.
    showLesson(STEP_CHANCE_HINT, isLessonGiven(STEP_CHANCE_HINT) ? kAgain : kFirstTime, MapChild::kLessonZ, [this] {
        removeLesson();
        Stage::dispatch(Events::kMapGoCaravan);
    });
}
