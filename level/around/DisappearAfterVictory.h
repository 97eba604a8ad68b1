// Takes a piece of the level's display off the screen when the character flies off after a win.
#pragma once

#include "engine/objects/Object.h"
#include "engine/time/Ease.h"

class DisappearAfterVictory : public Component {
 public:
  double delaySeconds = 0;
  Vec3 selfMoveDeltaPosition;  // in the world
  double targetMoveTime = 0.3;
  Ease ease = Ease::InQuad;
  double targetFadeTime = 0;                    // 0: it doesn't fade
  double targetScale = 0, targetScaleTime = 0;  // with a time it is destroyed at the end
  FIELDS(DisappearAfterVictory, delaySeconds, selfMoveDeltaPosition, targetMoveTime, ease, targetFadeTime, targetScale,
         targetScaleTime)

  void DisappearFromScreen();
  void OnStart() override;

 private:
  void Leave();
};
