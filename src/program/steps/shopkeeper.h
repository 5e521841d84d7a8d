#pragma once

// The steps of player scripts that play the caravan:
//
//     serve 20                     swipes who comes and answers what opens, for so many seconds
//     serve until node cut_in 120  ... until any expectation holds; without a number, 60
//     swipe                        the next visitor who waits
//     tally                        writes down coins, hearts and visitors, also for the next start
//     expect tallied coins         or: hearts, visitors; `expect tallied visitors +2 3`: two more than then
//     expect love 1 20 3           character 1 has 20 LOVE or more, within 3 seconds
void addShopkeeperSteps();
