// Things that come and go, by time or by a switch.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class AlphaGroup;

// Shows an object after a while.
class DelayAppearanceAnimation : public Component {
 public:
  Ref<Object> delayObject;
  double delayTime = 0;
  FIELDS(DelayAppearanceAnimation, delayObject, delayTime)
  METHODS(DelayAppearanceAnimation, StartCountDown, ShowObject, HideObject)

  void StartCountDown();
  // At once, and the wait is over.
  void ShowObject() { Switch(true); }
  void HideObject() { Switch(false); }

 private:
  Routine CountDown();
  void Switch(bool on);
};

// Each time it is enabled: waits, fades in, stays, fades out.
class AutoFadeInOut : public Component {
 public:
  Ref<AlphaGroup> group;
  double fadeInWaitTime = 0, fadeInTime = 0, waitTime = 0, fadeOutTime = 0;
  FIELDS(AutoFadeInOut, group, fadeInWaitTime, fadeInTime, waitTime, fadeOutTime)

  void OnEnable() override;

 private:
  Routine Show();
};

// Steps aside, and back.
class LocalPositionMove : public Component {
 public:
  Vec2 moveDelta;
  bool hasMove = false;
  FIELDS(LocalPositionMove, moveDelta, hasMove)
  METHODS(LocalPositionMove, ActiveMove)

  void ActiveMove(bool on);
};

// One switch for several effects.
class MotiveEffectControl : public Component {
 public:
  std::vector<Ref<Object>> effects;
  bool totalActive = false;  // else the switch does nothing
  FIELDS(MotiveEffectControl, effects, totalActive)
  METHODS(MotiveEffectControl, SetAllEffects)

  void SetAllEffects(bool on);
};
