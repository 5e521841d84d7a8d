/*
 * Checks the tutorial's tables without showing them. `kShapes` states how many pages and lines
 * each step and sub-step has, after which page it is stored and whether touches go through; the
 * first test compares this with the tables, also for steps that don't exist. The second compares
 * the totals, the third some pages number by number. Whoever adds or removes a page or line has to
 * change `kShapes` and the totals along with it.
 */
#include "tutorial/tutorial_layer.h"

#include <doctest/doctest.h>

namespace {

// The same value for two different fields. As `savesAfter` it matches no page, since these count
// from 0.
constexpr int kAny = -1, kNever = -1;

// {3, 1, 8, 7, 7} reads: step 3, sub-step 1, eight pages, seven lines, stored after page 7, which
// is the last. Lines can be fewer than pages, as some pages have no text.
struct Shape {
    int step, subStep, pages, lines;
    int savesAfter = kNever;
    bool letsThrough = false;
};

// What screens and the server count on.
// clang-format off
constexpr Shape kShapes[] = {
    {3, 1, 8, 7, 7}, {3, 2, 2, 2},
    {4, kAny, 2, 2, 1},
    {5, kAny, 5, 5},
    {6, 1, 1, 1}, {6, 2, 2, 2}, {6, 3, 2, 2}, {6, 4, 2, 2}, {6, 5, 1, 1}, {6, 6, 1, 1}, {6, 7, 1, 1},
    {6, 8, 1, 1, 0}, {6, 9, 2, 2}, {6, 10, 1, 0, kNever, true},
    {7, 1, 5, 5, 4}, {7, 2, 2, 2},
    {8, 1, 2, 2}, {8, 2, 2, 2}, {8, 5, 1, 1}, {8, 6, 4, 4, 0},
    {9, 1, 2, 2}, {9, 6, 1, 1}, {9, 7, 3, 3, 2},
    {10, kAny, 3, 3, 2},
    {11, 1, 1, 1}, {11, 2, 3, 3, 2},
    {12, 1, 2, 2}, {12, 2, 2, 2, 1},
    {13, 1, 3, 3}, {13, 2, 2, 2, 1},
    {14, kAny, 2, 2, 1},
    {21, 1, 1, 1}, {21, 2, 1, 1}, {21, 3, 1, 1}, {21, 4, 8, 8}, {21, 5, 2, 2},
    {22, 1, 2, 2}, {22, 2, 2, 2}, {22, 3, 1, 1}, {22, 4, 5, 5}, {22, 5, 3, 3, 2},
    {23, kAny, 1, 1, 0},
    {24, kAny, 4, 4, 3},
    {25, kAny, 4, 4, 3},
    {26, kAny, 3, 3, 2},
    {27, 1, 1, 1}, {27, 2, 1, 1}, {27, 3, 1, 1, 0},
    {28, kAny, 5, 5, 4},
    {29, 1, 3, 3}, {29, 2, 1, 0, kNever, true}, {29, 3, 2, 2}, {29, 4, 1, 0, kNever, true}, {29, 5, 2, 2, 1},
    {30, 1, 1, 1}, {30, 2, 3, 3, 2},
    {31, 1, 2, 2}, {31, 2, 2, 2}, {31, 3, 1, 1, 0},
    {32, 1, 2, 2}, {32, 2, 3, 4}, {32, 3, 1, 1, 0},
    {33, kAny, 5, 5, 4},
    {34, 1, 3, 3, 2}, {34, 2, 2, 2},
    {35, 3, 2, 2}, {35, 5, 2, 2},
    {36, 1, 1, 1}, {36, 2, 2, 2},
    {37, 0, 1, 0, 0}, {37, 1, 1, 1}, {37, 2, 1, 1}, {37, 3, 1, 1},
    {38, 1, 1, 1}, {38, 2, 2, 2}, {38, 3, 1, 1}, {38, 4, 1, 1, 0},
};
// clang-format on

Shape shapeOf(int step, int subStep) {
    for (const Shape& shape : kShapes) {
        if (shape.step == step && (shape.subStep == subStep || shape.subStep == kAny)) return shape;
    }
    // For a pair that isn't listed: no pages and no lines.
    return {step, subStep, 0, 0};
}

// The order is that of the numbers in the cases below: arrow, mascot, balloon, each with its kind
// or motion first and then x and y.
std::vector<int> numbersOf(const TutorialData& page) {
    return {page.arrowDirection, page.arrowX,      page.arrowY,   page.mascotMotion, page.mascotX,
            page.mascotY,        page.balloonType, page.balloonX, page.balloonY};
}

} // namespace

TEST_CASE("every step has its pages and lines, and no other has any") {
    // Goes past both ends of the list, whose steps run from 3 to 38 and whose sub-steps end at 10.
    for (int step = -1; step <= 40; ++step) {
        for (int subStep = -1; subStep <= 12; ++subStep) {
            INFO("step ", step, ", sub-step ", subStep);
            const Shape shape = shapeOf(step, subStep);
            const auto& pages = TutorialLayer::getTutorialData(step, subStep);
            CHECK(pages.size() == shape.pages);
            CHECK(TutorialTables::getLines(step, subStep).size() == shape.lines);
            for (int i = 0; i < int(pages.size()); ++i) {
                // Holds for every page, so a second page that stores fails as well.
                CHECK(pages[i].isSave == (i == shape.savesAfter));
                CHECK(pages[i].isSwallow == !shape.letsThrough);
            }
        }
    }
}

TEST_CASE("the tutorial has 167 pages, and 146 lines that name nobody") {
    size_t pages = 0, lines = 0;
    for (const Shape& shape : kShapes) {
        pages += TutorialTables::getPages(shape.step, shape.subStep).size();
        // Steps 22 and 35 count for the pages but not for the lines. `kShapes` gives them 17
        // lines, so there are 163 in all.
        if (shape.step != 22 && shape.step != 35) lines += TutorialTables::getLines(shape.step, shape.subStep).size();
    }
    CHECK(std::size(kShapes) == 77);
    CHECK(pages == 167);
    CHECK(lines == 146);
}

TEST_CASE("written pages become the numbers and tags that the overlay reads") {
    const struct {
        int step, subStep, page;
        std::vector<int> numbers;
    } cases[] = {
        {3, 1, 0, {0, 0, 0, 3, -200, 1000, 2, 110, 1020}},    {3, 1, 3, {1, 80, 660, 1, -200, 1000, 2, 110, 1020}},
        {3, 1, 4, {1, 80, 440, 1, -200, 1000, 2, 110, 1020}}, {3, 1, 5, {0, 0, 0, 0, 0, 0, 0, 0, 0}},
        {3, 1, 7, {0, 0, 0, 3, -200, 500, 2, 110, 520}},      {6, 10, 0, {1, 130, 950, 0, 0, 0, 0, 0, 0}},
        {29, 2, 0, {1, 140, 570, 0, 0, 0, 0, 0, 0}},          {32, 2, 0, {0, 0, 0, 1, -200, 980, 2, 110, 1000}},
    };
    for (const auto& [step, subStep, page, numbers] : cases) {
        INFO("step ", step, ", page ", page);
        // `at` throws if the page doesn't exist, which fails the test instead of reading past the
        // end.
        CHECK(numbersOf(TutorialTables::getPages(step, subStep).at(page)) == numbers);
    }

    const BaloonTextData& afterTheSilentPage = TutorialTables::getLines(3, 1).at(5);
    CHECK(afterTheSilentPage.page == 6);
    CHECK(afterTheSilentPage.offsetX == 1);
    CHECK(afterTheSilentPage.text ==
          "<color=F73170>リプレイ中</color>には、<color=F73170>みんなのコメント</color>も\n一緒に読めて楽しいリ～ン♪");
    CHECK(TutorialTables::getLines(21, 2).at(0).text.find("<color=9932CC>RUVO度</color>") != std::string::npos);
    // The sub-step has pages 0 to 2 only, so this fourth line bears a number past the last of
    // them.
    CHECK(TutorialTables::getLines(32, 2).at(3).page == 3);
}
