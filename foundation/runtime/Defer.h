// Calls after a number of seconds or frames, on shared runner objects.
#pragma once

#include <functional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Defer : public Component {
 public:
  // Scaled seconds, divided by the speed unless the time scale is to count alone. Ends with the scene.
  static RoutineHandle Seconds(double seconds, std::function<void()> task, double speed = 1, bool useTimeScale = true);
  static void StopSeconds(const RoutineHandle& handle) { handle.Stop(); }
  // The same, across scene changes.
  static RoutineHandle SecondAlways(double seconds, std::function<void()> task, double speed = 1,
                                    bool useTimeScale = true);
  // Dropped once the owner has gone, so they may capture `this`.
  static RoutineHandle Seconds(const Referable* owner, double seconds, std::function<void()> task);

  // Nothing in the game calls these.
  static void StopSecondAlways(const RoutineHandle& handle) { handle.Stop(); }
  // On an object of its own; destroying the answered component cancels the call.
  static Defer* SecondsWithEnd(double seconds, std::function<void()> task);
  // With 0 frames or fewer inside the call.
  static RoutineHandle Frames(int frameCount, std::function<void()> task);
  static RoutineHandle Frames(const Referable* owner, int frameCount, std::function<void()> task);

 private:
  static Defer& Runner();
  static Defer& Runner2();
  Routine Run(double seconds, std::function<void()> task, bool end);
  Routine RunFrames(int frameCount, std::function<void()> task);
  static inline Static<Ref<Defer>> runner, runner2;
};
