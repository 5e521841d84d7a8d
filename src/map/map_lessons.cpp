/*
 * Works out from the current chapter and the stories ever read which lesson the player stands at,
 * and derives from that what the map holds back. The step tests say only where the player is;
 * whether a lesson was already given is asked separately, through isLessonGiven. Nothing is stored
 * here, so the answers change as soon as a story is read or a step is recorded.
 */
#include "map/map_lessons.h"

#include "data/sql_handler.h"
#include "manager/scenario_manager.h"
#include "rules/chapter.h"
#include "tutorial/lesson_given.h"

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

bool isChapter(int chapterNo) { return ScenarioManager::getInstance()->getCurrentChapterNo() == chapterNo; }
bool isEverRead(int storyId) { return ScenarioManager::getInstance()->checkAlreadyTotalRead(storyId); }
bool isAnyEverRead(const Stories& stories) { return std::ranges::any_of(stories, isEverRead); }

} // namespace

bool MapLessons::isTutorialStep1() { return isChapter(0) && !isEverRead(kFirstStory); }
bool MapLessons::isTutorialStep2() { return isChapter(0) && !isEverRead(kSecondStory); }
bool MapLessons::isTutorialStep3() { return isChapter(0) && !isEverRead(kThirdStory); }
bool MapLessons::isTutorialStep4() {
    return isChapter(0) && isEverRead(kThirdStory) && !isAnyEverRead({kForkLeft, kForkMiddle, kForkRight});
}
// Reading one of the three paid stories ends this step for good, because the test asks for stories
// ever read.
bool MapLessons::isTutorialStep7() {
    return isChapter(1) && isEverRead(kChapterOneStart) && !isAnyEverRead(kFirstPaidStories);
}
bool MapLessons::isTutorialStep15() { return isChapter(1) && !isEverRead(kChapterOneStart); }
bool MapLessons::isTutorialStep22() { return isChapter(rules::kFirstCharacterChapter) && !hasBegunAnyCharaRoute(); }
bool MapLessons::isTutorialStep34() { return isChapter(3) && !isAnyEverRead(kKingdomStarts); }
bool MapLessons::hasBegunAnyCharaRoute() { return isAnyEverRead(kCharaRouteStarts); }
bool MapLessons::isFirstChapterToOpen() { return isTutorialStep15() && !isLessonGiven(STEP_MAP_EXTRA); }

// The game may have been closed in the lesson about it, and an open lock opens only once.
bool MapLessons::hasOpenedFirstLock() { return isLessonGiven(STEP_LOCK_OPENED) || isEverRead(kFirstLockedStory); }

// ---- what the lessons hold back -----------------------------------------------------------------

bool MapLessons::isMapIconEnable(int storyId) { return isBackBtnEnable(storyId) || storyId == getLessonStoryId(); }
bool MapLessons::isBackBtnEnable(int) { return !isTutorialStep1() && !isTutorialStep2(); }

// The order matters because the steps overlap: with nothing read in chapter 0, steps 1, 2 and 3
// are all true, and the first test picks 1010002.
int MapLessons::getLessonStoryId() {
    if (isTutorialStep1()) return kFirstStory;
    if (isTutorialStep2()) return kSecondStory;
    if (isTutorialStep3()) return kThirdStory;
    return isTutorialStep4() ? kForkMiddle : 0;
}

// Step 3 isn't tied to a given lesson, so in chapter 0 the chart stays held until 1010004 is read.
// Steps 4 and 7 let go once their lesson is recorded.
bool MapLessons::isChartHeldByLesson() {
    return (isTutorialStep1() && !isLessonGiven(STEP_FIRST_STORY)) ||
           (isTutorialStep2() && !isLessonGiven(STEP_SECOND_STORY)) || isTutorialStep3() ||
           (isTutorialStep4() && !isLessonGiven(STEP_FORK)) ||
           (isTutorialStep7() && !isLessonGiven(STEP_CHARIN_NEEDED));
}

int MapLessons::getStepForBars() {
    if (isChapter(0) && !isEverRead(kPrologueGoal)) return STEP_FORK;
    // Reached in chapter 0 only after its goal was read; there, as anywhere outside step 15, every
    // step counts as done.
    if (!isTutorialStep15()) return SQLHandler::getMaxTutorialStep();
    return isLessonGiven(STEP_FEVER) ? STEP_FEVER : STEP_HOME; // a present may have led to the caravan already
}
