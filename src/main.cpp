/*
 * Hands the command line to runProgram() and returns its result as the exit code.
 */
#include "program/program.h"

int main(int count, char** words) { return runProgram(count, words); }
