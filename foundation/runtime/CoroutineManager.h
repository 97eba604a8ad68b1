// The scheduler of delayed calls, on scaled time. It belongs to the active scene: a scene change drops what is pending.
// A call that names an owner is dropped once that has gone, and may capture `this`; others capture Refs and test them.
#pragma once

#include <functional>
#include <list>
#include <memory>

#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class CoroutineManager : public Component {
 public:
  struct FutureCoroutine {
    double waitTime;  // seconds after the entry before it
    std::function<void()> futureAction;
  };
  using Entry = std::shared_ptr<FutureCoroutine>;

  static CoroutineManager* GetInstance();

  // With a time of 0 or less the action runs at once, inside the call.
  static void StartDelayedCoroutine(double time, std::function<void()> action) { DelayedCoroutine(time, action); }
  // The same, answering the entry to cancel; none when the action ran at once or is missing.
  static Entry DelayedCoroutine(double time, std::function<void()> action);
  static void StartFrameDelayedCoroutine(std::function<void()> action);
  // Runs the action in the first frame in which the check holds, from the next one on.
  static void StartWaitUntil(std::function<bool()> waitCheck, std::function<void()> completeAction);
  static void StartDelayedCoroutine(const Referable* owner, double time, std::function<void()> action);
  static Entry DelayedCoroutine(const Referable* owner, double time, std::function<void()> action);
  static void StartFrameDelayedCoroutine(const Referable* owner, std::function<void()> action);
  static void StartWaitUntil(const Referable* owner, std::function<bool()> waitCheck,
                             std::function<void()> completeAction);

  Signal<> updateAction;  // every frame, after the due calls

  void Frame() override;

  // Nothing in the game calls these.
  static void DeleteCoroutine(const Entry& entry);
  // For routines: runs the action after scaled seconds, at once without any.
  static Routine WaitForAction(double time, std::function<void()> action);
  static double GetMinStartTime() { return 0.3; }

 private:
  void Insert(Entry entry);
  Routine NextFrameRun(std::function<void()> action);
  Routine WaitUntilRun(std::function<bool()> waitCheck, std::function<void()> completeAction);

  static inline Static<Ref<CoroutineManager>> instance;
  std::list<Entry> futureCoroutineList;  // by due time
  double nowClipTime = 0;                // measured, but not yet charged to the list
};
