// The game with a stopwatch: it plays a script off screen and writes down every frame for bench/screens/run.
#include "bench/screens/long_lists.h"
#include "bench/screens/stopwatch.h"
#include "program/program.h"

int main(int count, char** words) {
    Stopwatch::addSteps();
    addLongListSteps();
    return runProgram(count, words, Stopwatch::runFrame);
}
