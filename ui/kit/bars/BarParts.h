// Small components that stand beside a bar: they move it, follow its end, or feed it.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "engine/time/Ease.h"

class BaseFillBar;
class Image;
class Sprite;

// Slides a bar into view, fills it, and slides it on.
class PopOutFillBar : public Component {
 public:
  Ref<BaseFillBar> fillBar;
  Ref<Object> moveObject;
  Vec2 moveDelta;
  double moveTime = 0.3, showWaitTime = 0.2, showAfterTime = 0.8;
  Ease moveOutEase = Ease::OutBack, moveBackEase = Ease::InQuad;
  int max = 1;
  FIELDS(PopOutFillBar, fillBar, moveObject, moveDelta, moveTime, showWaitTime, showAfterTime, moveOutEase,
         moveBackEase, max)

  void StateReset();
  void OnEnable() override { startPos = moveObject->LocalPosition(); }
  void OnDisable() override { StateReset(); }

  // Nothing in the game calls these.
  void ActiveFillAnim(int from, int to);

 private:
  Routine Show(int from, int to);

  RoutineHandle self;
  Vec3 startPos;
};

// An upright bar with marks at even steps, filled as high as a marker stands.
class VerLocateFillBar : public Component {
 public:
  Ref<Image> fillBar;
  Ref<Object> markOrigin, markParent, focusTarget, bottomPoint, upPoint;
  FIELDS(VerLocateFillBar, fillBar, markOrigin, markParent, focusTarget, bottomPoint, upPoint)

  std::function<void(int step)> deltaChange;
  std::vector<Ref<Object>> marks;  // from the lowest; the last is at the top

  void LateFrame() override;

  // Nothing in the game calls these.
  void RelocateTarget(double fillAmount);
  void Init(int deltaLevel);
  Vec3 GetTargetPosition(double fillAmount) const;  // in the world

 private:
  void UpdatePosition();

  int delta = 0, lastFlag = 0;
  float lastFillChange = -1;
};

// A round bar whose head turns with its edge.
class RoundCircleCombine : public Component {
 public:
  OptionalRef<Image> fillBar;
  OptionalRef<Object> head;
  double delta = 0;           // degrees that the head is ahead
  bool isLockFollow = false;  // also when others fill the picture
  FIELDS(RoundCircleCombine, fillBar, head, delta, isLockFollow)

  void SetTargetValue(double targetNum);
  void Frame() override;

 private:
  float last = 0;
};

// Keeps an effect on the end of the filling.
class FillBarFollowEffect : public Component {
 public:
  Ref<Object> effect, left, right;
  Ref<Image> targetImage;
  bool isSyn = false;
  FIELDS(FillBarFollowEffect, effect, left, right, targetImage, isSyn)
  METHODS(FillBarFollowEffect, StartSynPosition, StopSynPosition)

  void StartSynPosition();
  void StopSynPosition();
  void Frame() override;
};

// Shows a saved number on a bar.
class FillBar_Pref_Set : public Component {
 public:
  bool isAutoInit = true;
  std::string prefName;
  int max = 1;
  OptionalRef<BaseFillBar> fillBar;  // none: the first below
  FIELDS(FillBar_Pref_Set, isAutoInit, prefName, max, fillBar)
  METHODS(FillBar_Pref_Set, Init)

  void Init();
  void OnEnable() override;
};

// Lets a gain fly in and rise as "+5", before a bar fills.
class BarPrepareAnim : public Component {
 public:
  Ref<Object> addNumText;
  Ref<Image> flyObject;
  FIELDS(BarPrepareAnim, addNumText, flyObject)

  Routine PrepareAnim(Asset<Sprite> icon, int num, std::function<void()> callBack = nullptr);
};
