// The whole program, from its words on the command line to its exit code.
#pragma once

int RunProgram(int count, char** words);
