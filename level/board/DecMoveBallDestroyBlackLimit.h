// The dark burst of a bubble that takes a move away: a third one at a time removes itself.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class DecMoveBallDestroyBlackLimit : public Component {
 public:
  static inline Static<int> showNum{0};  // those that are shown

  void OnEnable() override {
    if (showNum > 1) return Destroy(object);
    showEffect = true;
    ++*showNum;
  }
  void OnDisable() override {
    if (showNum > 0 && showEffect) --*showNum;
  }

 private:
  bool showEffect = false;  // was counted
};

// Marks a bubble for whoever edits levels.
class BallColorWithout : public Component {};
