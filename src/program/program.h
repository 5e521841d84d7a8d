#pragma once

#include <functional>

class PlayerScript;

// Stands in for the director's `runFrame` off screen: for a program that measures the frames.
using FrameRunner = std::function<void(float dt, const PlayerScript& script)>;

// Reads the options, starts server and game, and plays until the game ends. Returns the program's exit code.
int runProgram(int count, char** words, const FrameRunner& runFrame = nullptr);
