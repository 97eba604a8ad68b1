// At a level's end, bubbles rise from the launcher and drop into the boar, which trots by. It moves no coins. A plate
// tells what they are for, and to who knows it that a tap skips this.
#pragma once

#include <vector>

#include "level/road/results/BoarFarewell.h"

class Button;
class LocalizedText;
class Skeleton;
class Sprite;

class GullinburstiAnimationControl : public BoarFarewell {
 public:
  Ref<Skeleton> graphic;
  Ref<Object> pathRoute;  // its children are the boar's places at `times`
  Ref<Object> followEffect;
  Ref<Button> BgBtn;
  Ref<LocalizedText> label;
  Ref<Object> ball;  // hidden, to be copied
  std::vector<Asset<Sprite>> ballSprites;
  Vec3 fixDelta;  // from the boar to the slot in its back
  std::vector<double> times{0, 0.333333, 1.433333, 1.733333, 1.9};
  FIELDS(GullinburstiAnimationControl, graphic, pathRoute, followEffect, BgBtn, label, ball, ballSprites, fixDelta,
         times)

  Routine GullinburstiShowOut(bool isCanSkip, std::function<void()> skipAction) override;
  Vec3 GetFutureGullinburstiPosition(double totalTime) const;  // so many seconds into its run

  void LateFrame() override;

 private:
  void SetSkip(bool isCanSkip, std::function<void()> skipAction);
  Routine Throw(Vec3 from, Vec3 to);

  int pending = 0;  // bubbles that haven't landed
};
