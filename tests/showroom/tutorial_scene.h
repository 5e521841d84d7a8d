#pragma once

class Scene;

// A screen with one button, over which player scripts lay the tutorial:
//
//     teach 3 1                  a new overlay with that step and sub-step, in place of the one before
//     teach 6 2 picture=PATH     ... with a picture behind its pages
//     teach 22 1 route=6         ... for a player on that route
//     teach 6 9 then=10          ... that goes on with another sub-step when it has ended
//     teach 28 0 after=2         ... that is hidden for so many seconds
//     teach 12 1 topleft=1       ... made while actors start at the top left corner
//     point 4 520 180            a new overlay that is only an arrow
//     dismiss                    takes the overlay away
//
// The screen tells the page, how often the overlay has ended, and how often its button was pressed.
namespace TutorialScene {
Scene* createScene();
void addScriptSteps();
} // namespace TutorialScene
