#pragma once

// Steps of player scripts around the home and the options:
//
//     skip greetings                 takes the stamps and the notices away as they come
//     expect opened social.html      the last address that was handed to the browser contains it
//     expect copied                  the clipboard holds a text that stands on the screen
//     expect unlocked b_ok_set       that button doesn't look locked, whether it takes a touch or not
//     expect volumes 25 100 50 1     music, effects and voices in percent; then the seconds
//     expect setting TextSpeed 2 1   a stored number; then the seconds
//     expect step 3 stored           a step of the tutorial; or: open
void addHomeSteps();
