#pragma once

class PlayerScript;

// Times every frame, and appends it to the file that BENCH_FRAMES names, with tabs between:
// the script's line, the scene, whether a scene came or went, the name given by `measure`, milliseconds of the
// update and of the drawing, and megabytes in memory, now and at the most.
//
//     measure fever     a step: the frames from here on have this name; without one, none
namespace Stopwatch {

// Touches memory once and keeps it for later allocations. A virtual machine may bill the thread 6 ms for the first
// touch of each megabyte, some twenty times what a desktop does: that would be all that the stopwatch shows.
void warmUpHeap();
void addSteps();
void runFrame(float dt, const PlayerScript& script);

} // namespace Stopwatch
