/*
 * Starts one routine for each call on a runner component made at first need, and gives back its
 * handle. The two runners differ in lifetime: one goes with its scene, the other is kept across
 * scenes. The overloads with an owner wrap the task and then take the same path.
 */
#include "foundation/runtime/Defer.h"

#include "engine/core/WhileThere.h"

Defer& Defer::Runner() {
  // Once the runner has gone with its scene the reference tests false, so the next call makes a
  // new one.
  if (!*runner) runner = Ref<Defer>(Object::Create("DeferCoroutineRunner")->Add<Defer>());
  return **runner;
}

Defer& Defer::Runner2() {
  if (!*runner2) {
    runner2 = Ref<Defer>(Object::Create("DeferCoroutineRunner(Dontdestroy)")->Add<Defer>());
    (*runner2)->object->KeepAcrossScenes();
  }
  return **runner2;
}

Routine Defer::Run(double seconds, std::function<void()> task, bool end) {
  co_await ::Seconds(seconds);
  if (task) task();
  // Only for a component on an object of its own: on a shared runner this would end the other
  // waiting calls too.
  if (end) Destroy(object);
}

Routine Defer::RunFrames(int frameCount, std::function<void()> task) {
  for (int i = 0; i < frameCount; ++i) co_await NextFrame();
  if (task) task();
}

namespace {
double Wait(double seconds, double speed, bool useTimeScale) {
  // 6 seconds at speed 2 wait 3; with useTimeScale they stay 6. Speed 0 is kept out of the
  // division.
  return useTimeScale || speed == 0 ? seconds : seconds / speed;
}
}  // namespace

RoutineHandle Defer::Seconds(double seconds, std::function<void()> task, double speed, bool useTimeScale) {
  Defer& host = Runner();
  return host.StartRoutine(host.Run(Wait(seconds, speed, useTimeScale), std::move(task), false));
}

RoutineHandle Defer::SecondAlways(double seconds, std::function<void()> task, double speed, bool useTimeScale) {
  Defer& host = Runner2();
  return host.StartRoutine(host.Run(Wait(seconds, speed, useTimeScale), std::move(task), false));
}

RoutineHandle Defer::Frames(int frameCount, std::function<void()> task) {
  Defer& host = Runner();
  return host.StartRoutine(host.RunFrames(frameCount, std::move(task)));
}

RoutineHandle Defer::Seconds(const Referable* owner, double seconds, std::function<void()> task) {
  return Seconds(seconds, WhileThere(owner, std::move(task)));
}

RoutineHandle Defer::Frames(const Referable* owner, int frameCount, std::function<void()> task) {
  return Frames(frameCount, WhileThere(owner, std::move(task)));
}

// ----- nothing in the game calls these

Defer* Defer::SecondsWithEnd(double seconds, std::function<void()> task) {
  Defer& own = Object::Create("Defer", Runner().object)->Add<Defer>();
  own.StartRoutine(own.Run(seconds, std::move(task), true));
  return &own;
}
