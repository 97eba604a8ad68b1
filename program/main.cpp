#include "program/Program.h"

int main(int count, char** words) { return RunProgram(count, words); }
