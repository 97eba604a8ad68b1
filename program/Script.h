// Plays the program by a text: one order a line, in the order of time. For checks that need no hands.
//
//   scene game          waits until that scene runs
//   load game           goes to that scene by itself
//   wait 0.5            seconds
//   tap Play            on the middle of the object of that name
//   press 540 960 / move 500 900 / release      a finger, in pixels from the lower left corner
//   back                the phone's back key
//   expect NowLevel 2   a saved number
//   picture a.png       what the screen shows
//   seed 7 / size 1080 2340 / say TEXT
//
// bubbles_robot, the same program with a player of its own, also knows "win": plays the level to its win, and
// "shoot": takes its best shot.
#pragma once

#include <functional>
#include <string>

namespace Script {

// The rest of the line goes to the order; what it throws ends the script.
void AddOrder(const std::string& name, std::function<void(const std::string&)> run);

// Frames of a sixtieth of a second pass while it waits. False, with a log line, at the first order that fails.
bool Run(const std::string& path);

void Step(double seconds);
// Throws when that takes longer.
void StepUntil(const std::function<bool()>& condition, double limit, const std::string& what);

}  // namespace Script
