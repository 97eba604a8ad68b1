// Covers the level while an undo rebuilds it: a clock that runs backwards. Plays when it is switched on.
#pragma once

#include "foundation/runtime/Singletons.h"

class Image;
class Skeleton;

class TurnbackEffectManager : public ComponentSingleton<TurnbackEffectManager> {
 public:
  Ref<Skeleton> anim;
  Ref<Image> bg;
  double fadeInTime = 0.3, fadeOutTime = 0.3;
  double fadeDelayTime = 0.5;  // from the start until the backdrop goes
  double hideDelayTime = 0;    // from then until the clock goes
  double delayTime1 = 0.3, delayTime2 = 0.3;
  FIELDS(TurnbackEffectManager, anim, bg, fadeInTime, fadeOutTime, fadeDelayTime, hideDelayTime, delayTime1, delayTime2)

  void OnEnable() override { StartRoutine(ShowTurnbackEffect()); }

  // Nothing in the game calls these.
  Routine FakeBallHide();  // after the first delay all bubbles are hidden, for the second

 private:
  Routine ShowTurnbackEffect();
};
