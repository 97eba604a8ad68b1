// Calls components in the order of their call level, the lowest first. Nothing in the game calls these.
#pragma once

#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"

// The frame's steps as lists that any code may join; survives scene changes.
class BehaviourRuntime : public NamedComponentSingleton<BehaviourRuntime> {
 public:
  Signal<> OnUpdate, OnFixedUpdate, OnLateUpdate;
  Signal<double> OnUpdateExpend;  // the frame's scaled seconds

  void Init() override { object->KeepAcrossScenes(); }
  void Frame() override;
  void FixedStep() override { OnFixedUpdate.Raise(); }
  void LateFrame() override { OnLateUpdate.Raise(); }
};

// Stays registered while it is disabled, until it is destroyed.
class BehaviourExtend : public Component {
 public:
  int callLevel = 1;
  FIELDS(BehaviourExtend, callLevel)

  virtual void OnUpdate() {}
  virtual void OnFixedUpdate() {}
  virtual void OnLateUpdate() {}

  void OnEnable() override;
  void OnDestroy() override;
};

class BehaviourManager {
 public:
  static void Add(BehaviourExtend& component);
  static void Remove(BehaviourExtend& component);
};
