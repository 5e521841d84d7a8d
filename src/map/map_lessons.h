#pragma once

#include "rules/tutorial_step.h"

// Which lesson is due on the map, and what it holds back until it is over. The map scene and its parts ask here.
class MapLessons {
public:
    static constexpr int kFirstLockedStory = 1010106;

    // The player stands where that step is taught; it may have been taught already.
    static bool isTutorialStep1();
    static bool isTutorialStep2();
    static bool isTutorialStep3();
    static bool isTutorialStep4();
    static bool isTutorialStep7();
    static bool isTutorialStep15();
    static bool isTutorialStep22();
    static bool isTutorialStep34();
    static bool hasBegunAnyCharaRoute();
    static bool isFirstChapterToOpen();
    static bool hasOpenedFirstLock();

    static bool isMapIconEnable(int storyId);
    static bool isBackBtnEnable(int storyId);
    static int getLessonStoryId();     // on which a lesson wants the chart centred; 0: none
    static bool isChartHeldByLesson(); // it can't be scrolled
    static int getStepForBars();       // which of their buttons are open
};
