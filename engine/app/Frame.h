// One frame of the program.
#pragma once

// Runs all steps for a frame of this length, in real seconds. The length holds as given, with all its fixed steps.
// The loop's measured ones have their scaled time cut, so that a hiccup doesn't leap through play; real time never is.
void RunFrame(double seconds, double longestScaled = 1e9);
