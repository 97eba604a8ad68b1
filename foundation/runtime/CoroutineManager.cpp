/*
 * Runs delayed actions from a list in which each entry stores only its wait after the one before,
 * so a frame needs to look no further than the first entry not yet due. DelayedCoroutine makes the
 * entry, Insert finds its place, and Frame charges the passed time and runs what is due. Calls for
 * the next frame or for a condition go round the list, as routines on the same component. The
 * forms with an owner wrap the action and hand it to the plain ones.
 */
#include "foundation/runtime/CoroutineManager.h"

#include <algorithm>

#include "engine/core/WhileThere.h"
#include "engine/time/Time.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/runtime/Yielders.h"

CoroutineManager* CoroutineManager::GetInstance() {
  // Once the component has gone with its scene the Ref is empty, and the next request makes a new
  // one with an empty list.
  if (!*instance) instance = Ref<CoroutineManager>(Object::Create("CoroutineManager")->Add<CoroutineManager>());
  return instance->Get();
}

CoroutineManager::Entry CoroutineManager::DelayedCoroutine(double time, std::function<void()> action) {
  if (!action) return nullptr;
  if (time <= 0) {
    action();
    return nullptr;
  }
  auto entry = std::make_shared<FutureCoroutine>(time, std::move(action));
  GetInstance()->Insert(entry);
  return entry;
}

// Of two calls due together the later scheduled runs first.
void CoroutineManager::Insert(Entry entry) {
  // Turns the full wait into a wait after the entry before. Calls due in 2 and 5 seconds are
  // stored as 2, 3; adding one due in 4 leaves 2 of it after the first entry, and the last is cut
  // to 1, giving 2, 2, 1.
  auto at = futureCoroutineList.begin();
  for (; at != futureCoroutineList.end(); ++at) {
    if (entry->waitTime <= (*at)->waitTime) {
      (*at)->waitTime -= entry->waitTime;
      break;
    }
    entry->waitTime -= (*at)->waitTime;
  }
  futureCoroutineList.insert(at, std::move(entry));
}

void CoroutineManager::StartFrameDelayedCoroutine(std::function<void()> action) {
  if (action) GetInstance()->StartRoutine(GetInstance()->NextFrameRun(std::move(action)));
}

void CoroutineManager::StartWaitUntil(std::function<bool()> waitCheck, std::function<void()> completeAction) {
  GetInstance()->StartRoutine(GetInstance()->WaitUntilRun(std::move(waitCheck), std::move(completeAction)));
}

void CoroutineManager::StartDelayedCoroutine(const Referable* owner, double time, std::function<void()> action) {
  DelayedCoroutine(owner, time, std::move(action));
}

CoroutineManager::Entry CoroutineManager::DelayedCoroutine(const Referable* owner, double time,
                                                           std::function<void()> action) {
  return DelayedCoroutine(time, WhileThere(owner, std::move(action)));
}

void CoroutineManager::StartFrameDelayedCoroutine(const Referable* owner, std::function<void()> action) {
  StartFrameDelayedCoroutine(WhileThere(owner, std::move(action)));
}

void CoroutineManager::StartWaitUntil(const Referable* owner, std::function<bool()> waitCheck,
                                      std::function<void()> completeAction) {
  // Once the owner has gone the condition counts as met, so the routine ends instead of waiting
  // forever, and the wrapped action is dropped. waitCheck is not called after that and may use the
  // owner. The owner must not be null here.
  StartWaitUntil([bits = owner->Bits(), waitCheck = std::move(waitCheck)] { return !bits.Target() || waitCheck(); },
                 WhileThere(owner, std::move(completeAction)));
}

Routine CoroutineManager::NextFrameRun(std::function<void()> action) {
  co_await NextFrame();
  DelegateX::InvokeSafely(action);
}

Routine CoroutineManager::WaitUntilRun(std::function<bool()> waitCheck, std::function<void()> completeAction) {
  co_await Until(std::move(waitCheck));
  if (completeAction) completeAction();
}

void CoroutineManager::Frame() {
  // Frames with an empty list are not counted; otherwise a call scheduled after a quiet minute
  // would be due at once.
  if (!futureCoroutineList.empty()) nowClipTime += Time::Delta();
  while (!futureCoroutineList.empty() && nowClipTime != 0) {
    Entry first = futureCoroutineList.front();
    // An entry that falls due exactly now is left with a wait of 0 and runs in the next frame in
    // which scaled time passes.
    if (nowClipTime <= first->waitTime) {
      first->waitTime -= nowClipTime;
      nowClipTime = 0;
      break;
    }
    // Time left over goes on to the next entry, even one that the action below adds. If 0.3
    // seconds remain and the action schedules a call in 0.5 as the new first entry, 0.2 are left
    // after this frame.
    nowClipTime -= first->waitTime;
    // Taken off before it runs, so that the action may schedule or delete calls without meeting
    // its own entry.
    futureCoroutineList.pop_front();
    DelegateX::InvokeSafely(first->futureAction);
  }
  updateAction.Raise();
}

// ----- nothing in the game calls these

void CoroutineManager::DeleteCoroutine(const Entry& entry) {
  if (!entry || !*instance) return;
  auto& list = (*instance)->futureCoroutineList;
  auto at = std::find(list.begin(), list.end(), entry);
  // An entry that has already run is no longer in the list, so deleting it does nothing.
  if (at == list.end()) return;
  auto after = std::next(at);
  // The next entry takes over the wait, or everything behind would come too early: removing the
  // middle of 2, 2, 1 leaves 2, 3, and the last is still due after 5 seconds.
  if (after != list.end()) (*after)->waitTime += entry->waitTime;
  list.erase(at);
}

Routine CoroutineManager::WaitForAction(double time, std::function<void()> action) {
  if (time > 0) co_await Yielders::GetWaitForSeconds(time);
  if (action) action();
}
