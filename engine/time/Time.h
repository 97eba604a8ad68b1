// The frame clocks, in seconds. Scaled time stands still with scale 0; real time never does.
#pragma once

namespace Time {

constexpr double kFixedStep = 0.02;

double Delta();  // scaled length of this frame
double RealDelta();
double Now();  // scaled, since the start
double RealNow();
double FixedDelta();  // scaled length of a fixed step: always kFixedStep
double StepPart();    // how far this frame reaches into the next fixed step, 0 to 1
long FrameNumber();
double Scale();
void SetScale(double scale);

// For the loop and the test bench.
void BeginFrame(double realSeconds, double scaledSeconds);
// True while another fixed step is due in this frame.
bool TakeFixedStep();
void Restart();

}  // namespace Time
