// The lessons that are given on a story's detail. The chart gives its own
// (story_chart/scenario_effect_lessons.cpp).

#include "map/map_scene.h"

#include "map/map_children.h"
#include "tutorial/lesson_given.h"
#include "tutorial/tutorial_layer.h"
#include "ui/layers/spotlight.h"

#include <set>

namespace {

const std::set<int> kFirstStoriesWithConditions = {1050511, 1060602, 1070411, 1080402}; // of each character's route

} // namespace

// In the first two steps the chart's lesson is over once a detail opens, so it is removed. In the
// third it is only hidden and can be shown again. Outside these steps nothing is touched.
void MapScene::hideChartLesson() {
    for (int tag : {MapChild::kChartLesson, MapChild::kSpotlight}) {
        if (isTutorialStep1() || isTutorialStep2()) removeChildByTag(tag);
        else if (isTutorialStep3()) setChildVisible(tag, false);
    }
}

// The order of the tests matters. The first two steps come before the replay test, so their arrow
// shows in either case. The third step returns even when it has nothing to show, which keeps the
// lesson on conditions from being laid over the tutorial.
void MapScene::teachDetail(bool open) {
    const auto showSpotlight = [this](const Spotlight::Hole& hole) {
        addChild(Spotlight::create({hole}, false), MapChild::kSpotlightZ, MapChild::kSpotlight);
    };
    if (isTutorialStep1() || isTutorialStep2()) {
        TutorialLayer* arrow = TutorialLayer::create();
        addChild(arrow, MapChild::kLessonZ, MapChild::kDetailLesson);
        arrow->showArrowData(ARROW_DOWN, 520, 180);
        return showSpotlight({{460, 110}, 1.86f, 1.86f, 0.6f});
    }
    if (isReplay_) return;
    if (isTutorialStep3()) {
        if (!open) showDetailLesson(STEP_STORY_CHART);
        return;
    }
    // Given once, and only on the listed stories.
    if (!kFirstStoriesWithConditions.contains(currentScenario_->getStoryId()) || isLessonGiven(STEP_STORY_CONDITIONS))
        return;
    showSpotlight({{320, 320}, Spotlight::kWideOpen, 3.9f, 0.43f});
    showDetailLesson(STEP_STORY_CONDITIONS);
}

void MapScene::showDetailLesson(TUTORIAL_STEP step) {
    static constexpr int kOnDetail = 2;
    TutorialLayer* lesson = TutorialLayer::create();
    addChild(lesson, MapChild::kLessonZ, MapChild::kDetailLesson);
    lesson->setTutorialStep(step, kOnDetail);
    // The lesson and its spotlight are separate children, so both have to be taken away when the
    // lesson ends.
    lesson->setCallback([this] {
        removeChildByTag(MapChild::kDetailLesson);
        removeChildByTag(MapChild::kSpotlight);
    });
}
