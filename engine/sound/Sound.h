// What is heard. Whether a sound still plays is told by the frame clock, with or without a device.
#pragma once

#include <string>

namespace Sound {

// Seconds that the sound has run, in real time; it stands still while the application is paused.
double Clock();

// Of the mixer, in decibels: 0 and above is full, -80 is silent. One that was never set is 0.
double Parameter(const std::string& name);
void SetParameter(const std::string& name, double decibels);

// With the application.
void Pause(bool paused);

void Step();
void Restart();

}  // namespace Sound
