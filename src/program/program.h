#pragma once

// Reads the options, starts server and game, and plays until the game ends. Returns the program's exit code.
int runProgram(int count, char** words);
