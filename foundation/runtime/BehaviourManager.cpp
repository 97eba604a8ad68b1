/*
 * Keeps components in a list sorted by call level and calls their update methods from the signals
 * of BehaviourRuntime. A component joins when it is enabled and leaves when it is destroyed; the
 * first one to join also connects the list to the runtime.
 */
#include "foundation/runtime/BehaviourManager.h"

#include <algorithm>

#include "engine/objects/World.h"
#include "engine/time/Time.h"

namespace {

struct Registered {
  std::vector<Ref<BehaviourExtend>> list;  // by call level
  bool isInit = false;
};
StaticObject<Registered> registered;

void CallAll(void (BehaviourExtend::*step)()) {
  auto& list = registered->list;
  // Goes by index and reads the size anew each time, because a step may add or remove components,
  // which would break iterators into the vector.
  for (size_t i = 0; i < list.size(); ++i) {
    if (BehaviourExtend* component = list[i].Get()) World::Guard(*component, "step", [&] { (component->*step)(); });
  }
}

void HookIn() {
  // Without this flag each new component would connect the list again, and every step would run
  // several times a frame.
  if (std::exchange(registered->isInit, true)) return;
  BehaviourRuntime* runtime = BehaviourRuntime::Instance();
  runtime->OnUpdate.Add([] { CallAll(&BehaviourExtend::OnUpdate); });
  runtime->OnFixedUpdate.Add([] { CallAll(&BehaviourExtend::OnFixedUpdate); });
  runtime->OnLateUpdate.Add([] { CallAll(&BehaviourExtend::OnLateUpdate); });
}

}  // namespace

void BehaviourRuntime::Frame() {
  OnUpdate.Raise();
  OnUpdateExpend.Raise(Time::Delta());
}

void BehaviourExtend::OnEnable() { BehaviourManager::Add(*this); }
void BehaviourExtend::OnDestroy() { BehaviourManager::Remove(*this); }

void BehaviourManager::Add(BehaviourExtend& component) {
  HookIn();
  auto& list = registered->list;
  // OnEnable comes again after each time the component was disabled, while its entry has stayed in
  // the list. A second entry would have it called twice a frame.
  if (std::find(list.begin(), list.end(), Ref(component)) != list.end()) return;
  // Goes in front of the first higher level, so equal levels keep the order in which they joined:
  // a new 1 among 1, 1, 3 takes the third place. Changing callLevel afterwards does not move an
  // entry.
  auto after = std::find_if(list.begin(), list.end(),
                            [&](auto& other) { return other && other->callLevel > component.callLevel; });
  list.insert(after, component);
}

void BehaviourManager::Remove(BehaviourExtend& component) { std::erase(registered->list, Ref(component)); }
