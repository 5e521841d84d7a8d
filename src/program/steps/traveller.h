#pragma once

// The script step that plays the game as a player who looks at the screen and decides:
//
//     travel                          from wherever the game stands, until the player rests at home
//     travel to=3                     ... in chapter 3
//     travel to=end                   ... after the credits; fails after another ending than the wanted one
//     travel until node reward 900    plays on until any expectation holds, wherever that is; without a number, 1800
//     travel press=menu until ...     ... and presses that button whenever it can; of several, the first
//     travel with=2 ending=ruvo       for this character (1 to 4; else 1) and ending (normal, ruvo; else love)
//     travel gems=none                never pays gems: earns every key and mission, and buys a shop for coins
//     travel minutes=30               fails when it takes longer
//     travel patience=600             seconds of serving visitors for one story before gems are spent; else 120
//     expect lessons                  every lesson has been given
//
// It reads, answers, follows the lessons, serves visitors for coins, keys and LOVE, and buys gems when they run out.
// The step fails when ten minutes beyond its patience, which is nothing without gems, bring no new story. With
// --verbose it tells at each chapter when it came, and the longest wait for a new story until then.
void addTravelStep();
