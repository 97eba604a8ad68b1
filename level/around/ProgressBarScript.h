// The score bar: fills towards the level's three star thresholds and lights its stars.
#pragma once

#include "engine/draw/Sprite.h"
#include "foundation/runtime/Singletons.h"

class Image;

class ProgressBarScript : public Component {
 public:
  static ProgressBarScript* Instance() { return instance->Get(); }

  Ref<Image> scoreSliderImg;
  std::vector<Ref<Image>> starsObject;  // three marks
  Asset<Sprite> lightStarImg, hideStarImg;
  float sparateCenter = 1, sparateShrink = 1;  // above the first, the fill is shortened by the second
  float reduceSpeed = 0.1f;                    // of the fill, a second
  FIELDS(ProgressBarScript, scoreSliderImg, starsObject, lightStarImg, hideStarImg, sparateCenter, sparateShrink,
         reduceSpeed)

  bool fillComplete = false;
  bool isStarFly = false;

  // Answers how many stars the score has earned, never fewer than it was told.
  int ScoreShow(int score, int starCount);
  void FinalScore(int score);  // the bar goes there and hears no more
  void TurnBackReset();        // after an undo
  void ResetBar() { UpdateDisplay(0); }

  void OnStart() override;
  void Frame() override;

  // Nothing in the game calls these.
  void StarFly();  // busy for a second

 private:
  float GetTargetStarScore(int score) const;
  void SetTargetFillAmount(float fill);
  void UpdateDisplay(float part);
  void PrepareStars();  // their places on the bar
  int HandleStarFly(int score, int starCount);
  void LightStars();
  void FlyStar(int flag);

  static inline Static<Ref<ProgressBarScript>> instance;
  float maxWidth = 1;
  float targetFillAmount = 0;
  bool isLock = false;
  int stars = 0;
  int hasFly = 0;  // marks that are lit
};
