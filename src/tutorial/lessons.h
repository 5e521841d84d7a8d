#pragma once

#include "rules/tutorial_step.h"
#include "tutorial/tutorial_data.h"

#include <string_view>
#include <vector>

// A page as it is written down in lessons.cpp:
//
//     Page(POKK_NORMAL, 350, "ここを[タップ]するリン！").pointing(ARROW_DOWN, 320, 640).saving()
class Page {
public:
    Page() = default; // shows nothing
    // Pokkel and his balloon fill the screen's width, from `height` down by 200. The words stand in its
    // middle, [these] in pink and {these} in RUVO's violet; the balloon is as large as their rows need.
    Page(POKK_FACE face, int height, std::string_view words);

    // The words placed by hand. y chooses the balloon: -10 for one row, 0 for two, 10 for three.
    Page& at(int x, int y);
    Page& pointing(ARROW_TYPE direction, int tipX, int tipY);
    Page& saving();
    Page& lettingThrough();
    // For a screen that makes the overlay while actors start at their parent's top left corner.
    Page& fromTopLeft();
    // Only its words are kept: the lesson ends before it.
    Page& spare();

    TutorialData data;
    BaloonTextData line;
    bool isSpare = false;
};

struct Lesson {
    static constexpr int kAnySubStep = -1;

    TUTORIAL_STEP step;
    int subStep;
    std::vector<Page> pages;
};

std::vector<Lesson> writeLessons();
