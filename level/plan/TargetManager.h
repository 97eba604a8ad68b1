// Follows a level's goal.
#pragma once

#include <memory>

#include "level/plan/TargetType.h"

class ITargetCheck {
 public:
  virtual ~ITargetCheck() = default;
  virtual bool CheckTargetComplete() const = 0;
};

class Target : public ITargetCheck {
 public:
  int target_count = 0, total_target_count = 0;
  bool CheckTargetComplete() const override { return target_count >= total_target_count; }
  virtual void AddTargetCount(int increment) { target_count += increment; }
};

class CubTarget : public Target {};

// Endless play has no target: its counts read 0 and it is never complete.
class TargetManager {
 public:
  explicit TargetManager(TargetType type)
      : targetType(type), target(type <= TargetType::Flee ? std::make_shared<CubTarget>() : nullptr) {}

  TargetType targetType;
  std::shared_ptr<Target> target;

  TargetType GetTarget() const { return targetType; }
  void AddTargetCount(int increment) {
    if (target) target->AddTargetCount(increment);
  }
  void SetTargetCount(int value) {
    if (target) target->target_count = value;
  }
  void SetTotalTargetCount(int value) {
    if (target) target->total_target_count = value;
  }
  int GetTargetCount() const { return target ? target->target_count : 0; }
  int GetTotalTargetCount() const { return target ? target->total_target_count : 0; }
  bool CheckTargetComplete() const { return target && target->CheckTargetComplete(); }
  int CheckTargetDelta() const { return GetTotalTargetCount() - GetTargetCount(); }
};
