#pragma once

// The script step that plays the game as a player who looks at the screen and decides:
//
//     travel to=3                     from wherever the game stands, until the player rests at home in chapter 3
//     travel for=60                   ... or for so many seconds, wherever that ends
//     travel to=end with=2            ... or after the credits; with this character (1 to 4; else 1)
//     travel to=end ending=normal     for this kind of ending: love, or normal
//     travel to=5 patience=600        seconds of serving visitors for one story before gems are spent; else 120
//     expect read 1050802             that story has been read in this playthrough
//
// It reads, answers, follows the lessons, serves visitors for coins, keys and LOVE, and buys gems. The step
// fails when ten minutes beyond its patience bring no new story.
void addTravelStep();
