// Runs on the main thread what any thread hands over, guarded, in order, once a frame. Its object survives scene
// changes, so routines started here do too.
#pragma once

#include <functional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class MainThreadQueue : public Component {
 public:
  static void InitMainThreadQueue(bool visible = true);

  void OnEnable() override;
  void Frame() override;
  void OnDisable() override;

  // Nothing in the game calls these.

  // From any thread.
  static void ExecuteInUpdate(std::function<void()> action);
  // The routine is made on the main thread; it is dropped with a log line when no queue object is there by then.
  static void ExecuteCoroutineInUpdate(std::function<Routine()> routine);
  // On the main thread.
  static RoutineHandle ExecuteCoroutine(Routine routine);
  static void StopCoroutineBySelf(const RoutineHandle& handle) { handle.Stop(); }
  // After scaled seconds, and never inside the call. Does nothing without a queue object.
  static void DelayTimeCoroutine(double time, std::function<void()> action);

 private:
  Routine RunAfter(double time, std::function<void()> action);

  static inline Static<Ref<MainThreadQueue>> instance;
};
