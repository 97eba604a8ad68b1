// Plays the program by a text: one order a line, in the order of time. For checks that need no hands. The program boots
// with the first order that lets time pass.
//
//   scene game          waits until that scene runs
//   load game           goes to that scene by itself
//   wait 0.5            seconds
//   tap Play            a real finger, by name, path or shown text (engine/app/Sight.h), or "tap 540 960"
//   press 540 960 / move 500 900 / release      a finger, in pixels from the lower left corner
//   back                the phone's back key
//   expect NowLevel 2   a saved number; ">2" for a greater one
//   picture a.png       what the screen shows
//   seed 7 / size 1080 2340 / say TEXT
//
// bubbles_robot knows more: program/README.md.
#pragma once

#include <functional>
#include <string>
#include <vector>

class TestBench;

namespace Script {

constexpr double kPatience = 60;  // seconds for what should come by itself

// Gets the rest of its line. False, or what it throws, ends the script.
using Order = std::function<bool(TestBench& bench, const std::string& rest)>;
void AddOrder(const std::string& name, Order order);

// False, with a log line, at the first order that fails.
bool Run(const std::string& path);

// Throws unless the text is just so many numbers.
std::vector<double> Numbers(const std::string& text, size_t count);
// "KEY the value"; throws when one is missing.
std::pair<std::string, std::string> KeyAndValue(const std::string& text);
// False, with a log line, when that takes longer than kPatience.
bool WaitFor(TestBench& bench, const std::string& what, const std::function<bool()>& condition);

}  // namespace Script
