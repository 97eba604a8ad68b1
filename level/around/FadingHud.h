// Parts of the level's display that step back while the player aims, so that the board can be seen behind them.
#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "foundation/runtime/Singletons.h"

template <class T>
class FadingHud : public ComponentSingleton<T> {
 public:
  bool isHide = false;

  void ChangeProgressAndTarget(double alpha) {
    constexpr double kComeSeconds = 0.5, kGoSeconds = 0.25;
    isHide = alpha != 1;
    ChangeMenuTargetAlpha(alpha, isHide ? kGoSeconds : kComeSeconds);
  }
  void ChangeMenuTargetAlpha(double alpha, double seconds) {
    FadeTo(&this->object->template GetOrAdd<AlphaGroup>(), alpha, seconds);
  }
};
