// Which lesson is due on the map, and those that are given on a story's detail. The chart gives its own
// (story_chart/scenario_effect_lessons.cpp).

#include "map/map_scene.h"

#include "data/sql_handler.h"
#include "manager/scenario_manager.h"
#include "map/map_children.h"
#include "tutorial/tutorial_layer.h"
#include "ui/layers/spotlight.h"

#include <algorithm>
#include <set>

namespace {

enum Story {
    kFirstStory = 1010002, // the one before it is played by the title
    kSecondStory = 1010003,
    kThirdStory = 1010004,
    kForkLeft = 1010005,
    kForkMiddle = 1010006,
    kForkRight = 1010007,
    kPrologueGoal = 1010008,
    kChapterOneStart = 1010101,
};
using Stories = std::set<int>;
const Stories kFirstPaidStories = {1010102, 1010103, 1010104};
const Stories kKingdomStarts = {1030301, 1040301};
const Stories kCharaRouteStarts = {1050401, 1060401, 1070401, 1080401};
const Stories kFirstStoriesWithConditions = {1050511, 1060602, 1070411, 1080402}; // of each character's route

bool isChapter(int chapterNo) { return ScenarioManager::getInstance()->getCurrentChapterNo() == chapterNo; }
bool isEverRead(int storyId) { return ScenarioManager::getInstance()->checkAlreadyTotalRead(storyId); }
bool isAnyEverRead(const Stories& stories) { return std::ranges::any_of(stories, isEverRead); }
bool isTaught(TUTORIAL_STEP step) { return SQLHandler::getIsTutorialStep(step); }

} // namespace

bool MapScene::isTutorialStep1() { return isChapter(0) && !isEverRead(kFirstStory); }
bool MapScene::isTutorialStep2() { return isChapter(0) && !isEverRead(kSecondStory); }
bool MapScene::isTutorialStep3() { return isChapter(0) && !isEverRead(kThirdStory); }
bool MapScene::isTutorialStep4() {
    return isChapter(0) && isEverRead(kThirdStory) && !isAnyEverRead({kForkLeft, kForkMiddle, kForkRight});
}
bool MapScene::isTutorialStep7() {
    return isChapter(1) && isEverRead(kChapterOneStart) && !isAnyEverRead(kFirstPaidStories);
}
bool MapScene::isTutorialStep15() { return isChapter(1) && !isEverRead(kChapterOneStart); }
bool MapScene::isTutorialStep22() { return isChapter(4) && !hasBegunAnyCharaRoute(); }
bool MapScene::isTutorialStep34() { return isChapter(3) && !isAnyEverRead(kKingdomStarts); }
bool MapScene::hasBegunAnyCharaRoute() { return isAnyEverRead(kCharaRouteStarts); }
bool MapScene::isFirstChapterToOpen() { return isTutorialStep15() && !isTaught(STEP_MAP_EXTRA); }

// ---- what the lessons hold back -----------------------------------------------------------------

bool MapScene::isMapIconEnable(int storyId) { return isBackBtnEnable(storyId) || storyId == getLessonStoryId(); }
bool MapScene::isBackBtnEnable(int) { return !isTutorialStep1() && !isTutorialStep2(); }

int MapScene::getLessonStoryId() {
    if (isTutorialStep1()) return kFirstStory;
    if (isTutorialStep2()) return kSecondStory;
    if (isTutorialStep3()) return kThirdStory;
    return isTutorialStep4() ? kForkMiddle : 0;
}

bool MapScene::isChartHeldByLesson() {
    return (isTutorialStep1() && !isTaught(STEP_FIRST_STORY)) || (isTutorialStep2() && !isTaught(STEP_SECOND_STORY)) ||
           isTutorialStep3() || (isTutorialStep4() && !isTaught(STEP_FORK)) ||
           (isTutorialStep7() && !isTaught(STEP_CHARIN_NEEDED));
}

void MapScene::lockBarsForLessons() {
    if (isChapter(0) && !isEverRead(kPrologueGoal)) controller_->setTutorialStep(STEP_FORK);
    else if (isTutorialStep15()) controller_->setTutorialStep(STEP_HOME);
    else controller_->setTutorialStep(SQLHandler::getMaxTutorialStep());
}

// ---- on the detail ------------------------------------------------------------------------------

void MapScene::hideChartLesson() {
    for (int tag : {MapChild::kChartLesson, MapChild::kSpotlight}) {
        if (isTutorialStep1() || isTutorialStep2()) removeChildByTag(tag);
        else if (isTutorialStep3()) setChildVisible(tag, false);
    }
}

void MapScene::teachDetail(bool open) {
    const auto showSpotlight = [this](int x, int y, float scaleFrom, float scaleTo) {
        addChild(createClippingNode(x, y, scaleFrom, scaleTo, nullptr), MapChild::kSpotlightZ, MapChild::kSpotlight);
    };
    if (isTutorialStep1() || isTutorialStep2()) {
        TutorialLayer* arrow = TutorialLayer::create();
        addChild(arrow, MapChild::kLessonZ, MapChild::kDetailLesson);
        arrow->showArrowData(ARROW_DOWN, 520, 180);
        return showSpotlight(460, 110, 1.5f, 1.5f);
    }
    if (isReplay_) return;
    if (isTutorialStep3()) {
        if (!open) showDetailLesson(STEP_STORY_CHART);
        return;
    }
    if (!kFirstStoriesWithConditions.contains(currentScenario_->getStoryId()) || isTaught(STEP_STORY_CONDITIONS))
        return;
    showSpotlight(360, 300, Spotlight::kWideOpen, 2.5f);
    showDetailLesson(STEP_STORY_CONDITIONS);
}

void MapScene::showDetailLesson(TUTORIAL_STEP step) {
    static constexpr int kOnDetail = 2;
    TutorialLayer* lesson = TutorialLayer::create();
    addChild(lesson, MapChild::kLessonZ, MapChild::kDetailLesson);
    lesson->setTutorialStep(step, kOnDetail);
    lesson->setCallback([this] {
        removeChildByTag(MapChild::kDetailLesson);
        removeChildByTag(MapChild::kSpotlight);
    });
}
