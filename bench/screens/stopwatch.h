#pragma once

class PlayerScript;

// Times every frame, and appends it to the file that BENCH_FRAMES names, with tabs between:
// the script's line, the scene, whether a scene came or went, the name given by `measure`, milliseconds of the
// update and of the drawing, and megabytes in memory, now and at the most.
// With BENCH_WARM_HEAP set, the times leave out the first touch of memory, and the megabytes mean nothing.
//
//     measure fever     a step: the frames from here on have this name; without one, none
namespace Stopwatch {

void addSteps();
void runFrame(float dt, const PlayerScript& script);

} // namespace Stopwatch
