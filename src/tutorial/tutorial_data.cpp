/*
 * Turns the written lessons into two tables, looked up by step and sub-step: how each page is laid
 * out, and its words with colour tags. A Page's constructor works out a default layout and the
 * chained calls then overwrite parts of it. The first lookup builds the tables for all lessons,
 * and later ones return references into them.
 */
#include "tutorial/tutorial_data.h"

#include "tutorial/lessons.h"

#include <algorithm>
#include <map>

// ---- writing a page ---------------------------------------------------------------------------------

namespace {

std::string withColorTags(std::string_view words) {
    std::string text;
    for (const char c : words) {
        if (c == '[') text += "<color=F73170>";
        else if (c == '{') text += "<color=9932CC>";
        else if (c == ']' || c == '}') text += "</color>";
        else text += c;
    }
    return text;
}

// Near enough to centre it: Latin letters are narrow, all others square.
int guessWidth(std::string_view words) {
    // Counts UTF-8 characters by their lead byte, from 0xC0 up, so a kana of three bytes adds 22
    // once. Brackets lie between 'Z' and 0xC0 and add nothing, as they become tags.
    constexpr int kSquare = 22, kNarrow = 15;
    int widest = 0, row = 0;
    for (const unsigned char byte : words) {
        if (byte == '\n') row = 0;
        else if (byte >= 0xC0) row += kSquare;
        else if (byte >= ' ' && byte <= 'Z') row += kNarrow;
        widest = std::max(widest, row);
    }
    return widest;
}

} // namespace

Page::Page(POKK_FACE face, int height, std::string_view words) {
    constexpr int kBalloonMiddle = 195; // from where its text begins
    data.mascotMotion = face;
    data.mascotX = -200;
    data.mascotY = height;
    data.balloonX = 110;
    data.balloonY = height + 20;
    line.text = withColorTags(words);
    const int rows = 1 + int(std::ranges::count(words, '\n'));
    // A widest row of 17 squares is 374, so x is 195 - 187 = 8; two rows give y = 0, the medium
    // balloon.
    at(std::clamp(kBalloonMiddle - guessWidth(words) / 2, -30, 60), 10 * (rows - 2));
}

Page& Page::at(int x, int y) {
    line.offsetX = x;
    line.offsetY = y;
    data.balloonType = y < 0 ? BALOON_SMALL : y > 0 ? BALOON_LARGE : BALOON_MEDIUM;
    return *this;
}

Page& Page::pointing(ARROW_TYPE direction, int tipX, int tipY) {
    // The arrow hangs below its layer and so swings wide when that is turned: its tip, by direction.
    static constexpr std::pair<int, int> kTips[] = {{0, 0}, {190, -85}, {0, 255}, {265, 180}, {-75, -10}};
    // Indexes kTips, whose order must stay that of ARROW_TYPE. A right arrow with its tip at 435,
    // 508 gets its layer at 245, 593.
    data.arrowDirection = direction;
    data.arrowX = tipX - kTips[direction].first;
    data.arrowY = tipY - kTips[direction].second;
    return *this;
}

Page& Page::saving() {
    data.isSave = true;
    return *this;
}

Page& Page::lettingThrough() {
    data.isSwallow = false;
    return *this;
}

// There each part shows higher by its layer's height.
Page& Page::fromTopLeft() {
    data.mascotY -= 300;
    data.balloonY = data.mascotY + 50;
    return *this;
}

Page& Page::spare() {
    isSpare = true;
    return *this;
}

// ---- looking it up ----------------------------------------------------------------------------------

namespace {

struct Tables {
    std::vector<TutorialData> pages;
    std::vector<BaloonTextData> lines;
};
using TablesByStep = std::map<std::pair<int, int>, Tables>;

TablesByStep makeTables() {
    TablesByStep all;
    for (const Lesson& lesson : writeLessons()) {
        auto& [pages, lines] = all[{lesson.step, lesson.subStep}];
        for (Page page : lesson.pages) {
            // Lines carry their page's index because a page without words adds no line. A spare
            // page after three others gets 3, an index that no page has.
            page.line.page = int(pages.size());
            if (!page.line.text.empty()) lines.push_back(page.line);
            if (!page.isSpare) pages.push_back(page.data);
        }
    }
    return all;
}

const Tables& findTables(int step, int subStep) {
    static const TablesByStep all = makeTables();
    static const Tables none;
    auto found = all.find({step, subStep});
    // An exact sub-step wins; kAnySubStep catches the rest.
    if (found == all.end()) found = all.find({step, Lesson::kAnySubStep});
    return found == all.end() ? none : found->second;
}

} // namespace

const std::vector<TutorialData>& TutorialTables::getPages(int step, int subStep) {
    return findTables(step, subStep).pages;
}

const std::vector<BaloonTextData>& TutorialTables::getLines(int step, int subStep) {
    return findTables(step, subStep).lines;
}
