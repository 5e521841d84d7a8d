#pragma once

#include <string>
#include <vector>

// Where the arrow points.
enum ARROW_TYPE { ARROW_NONE, ARROW_RIGHT, ARROW_LEFT, ARROW_UP, ARROW_DOWN };
// Pokkel as usual, content, delighted, troubled, wondering, startled.
enum POKK_FACE { POKK_NONE, POKK_NORMAL, POKK_MANZOKU, POKK_KANGEKI, POKK_KOMARU, POKK_HATENA, POKK_BIKKURI };
enum BALOON_SIZE { BALOON_NONE, BALOON_SMALL, BALOON_MEDIUM, BALOON_LARGE };

// One page of the tutorial. The places are those of the three layers of tutorial_parts.h.
struct TutorialData {
    bool isSwallow = true; // false: a tap also reaches the screen below
    bool isSave = false;   // the tap that leaves this page stores the step
    int arrowDirection = ARROW_NONE;
    int arrowX = 0, arrowY = 0;
    int mascotMotion = POKK_NONE;
    int mascotX = 0, mascotY = 0;
    int balloonType = BALOON_NONE;
    int balloonX = 0, balloonY = 0;
};

// What Pokkel says on a page.
struct BaloonTextData {
    int page = 0;
    std::string text;             // with colour tags
    int offsetX = 0, offsetY = 0; // of its upper left corner, from where a balloon's text begins
};

// Both are empty for a step and sub-step that teach nothing.
namespace TutorialTables {

const std::vector<TutorialData>& getPages(int step, int subStep);
// In steps 22 and 35 "%s" stands for a character's name.
const std::vector<BaloonTextData>& getLines(int step, int subStep);

} // namespace TutorialTables
