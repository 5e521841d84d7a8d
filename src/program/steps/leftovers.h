#pragma once

// Steps of player scripts that look for what screens leave behind:
//
//     count               remembers how many nodes, listeners and textures there are, and the uses of all sheets
//     expect same count   all of that is as it was
//     expect touchable    no touch blocker, shade or loading layer lies over the running scene
void addLeftoverSteps();
