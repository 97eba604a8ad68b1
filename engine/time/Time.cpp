/*
 * Holds the frame's clocks: BeginFrame moves them on, then TakeFixedStep hands out the gathered
 * scaled time in steps of kFixedStep. StepPart reads the rest, so ask it after the due steps are
 * taken.
 */
#include "engine/time/Time.h"

#include <algorithm>

namespace {

struct Clocks {
  double delta = 0, realDelta = 0, now = 0, realNow = 0, scale = 1;
  double unstepped = 0;
  long frame = 0;
};
Clocks clocks;

// A frame of exactly five steps must not run four because of the last binary digit.
constexpr double kRounding = 1e-9;

}  // namespace

double Time::Delta() { return clocks.delta; }
double Time::RealDelta() { return clocks.realDelta; }
double Time::Now() { return clocks.now; }
double Time::RealNow() { return clocks.realNow; }
double Time::FixedDelta() { return kFixedStep; }
double Time::StepPart() { return std::clamp(clocks.unstepped / kFixedStep, 0.0, 1.0); }
long Time::FrameNumber() { return clocks.frame; }
double Time::Scale() { return clocks.scale; }
// BeginFrame gets seconds that are already scaled; this value isn't multiplied in there.
void Time::SetScale(double scale) { clocks.scale = scale < 0 ? 0 : scale; }

void Time::BeginFrame(double realSeconds, double scaledSeconds) {
  ++clocks.frame;
  clocks.realDelta = realSeconds;
  clocks.delta = scaledSeconds;
  clocks.realNow += realSeconds;
  clocks.now += scaledSeconds;
  clocks.unstepped += scaledSeconds;
}

bool Time::TakeFixedStep() {
  // With 0.05 gathered, two steps are taken and 0.01 stays for the next frame.
  if (clocks.unstepped + kRounding < kFixedStep) return false;
  clocks.unstepped -= kFixedStep;
  return true;
}

void Time::Restart() { clocks = {}; }
