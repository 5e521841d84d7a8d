#pragma once

#include <functional>
#include <string>

// The script step `wander SECONDS [seed=N]`: a careless player on a bad line. It presses what can be pressed,
// drags lists, turns the wheel, sweeps over visitors, taps twice, uses two fingers and leaves for the background, while
// the server now and then refuses, cuts off or delays an answer. The step fails when nothing that it does changes the
// screen for 30 seconds.
//
// It ends on a main screen, which shows what the player has; from a story or the title it may take twice the time.
//
// `changeNextAnswer` takes the words of a `server` step.
void addWanderStep(std::function<void(const std::string& words)> changeNextAnswer);
