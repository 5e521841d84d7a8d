#pragma once

class Fingers;
struct Sight;

// The steps of player scripts that play the caravan:
//
//     serve 20                     swipes who comes and answers what opens, for so many seconds
//     serve until node cut_in 120  ... until any expectation holds; without a number, 60
//     invite 1001 5                these walk in, and nobody else until the caravan is entered anew
//     swipe 1001                   once they wait; without a number, anybody
//     tally                        writes down coins, gems, love, ruvo, stories, hearts and visitors, also for the
//                                  next start
//     expect tallied coins         or another; `expect tallied visitors +2 3`: two more than then
//     expect love 1 20 3           character 1 has 20 LOVE or more, within 3 seconds
void addShopkeeperSteps();

namespace Shopkeeper {
void doNextDeed(const Sight& sight, Fingers& fingers); // one deed of `serve`
}
