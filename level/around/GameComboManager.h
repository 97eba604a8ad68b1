// Counts the shots in a row that each cleared something, and shows the count in three strengths. The count multiplies
// the score of popped bubbles.
#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "engine/time/Ease.h"
#include "foundation/runtime/Singletons.h"

class AlphaGroup;
class ParticleSystem;
class Text;

class GameComboManager : public ComponentSingleton<GameComboManager> {
 public:
  int destoryCombo = 0;   // useful shots in a row
  int showedCombo = 0;    // the count that was shown last
  bool hadCombo = false;  // this shot has counted
  Vec3 targetWorldPosition;
  Signal<> missCombo;
  Signal<int> comboTrigger;  // every count that the display passes

  // ----- the display; strengths are weak, normal and strong
  OptionalRef<Object> comboObject;
  OptionalRef<AlphaGroup> comboCanvasGroup;
  OptionalRef<Text> comboText;
  OptionalRef<ParticleSystem> comboEffect;                       // of the strong one
  int weakComboNum = 2, normalComboNum = 4, strongComboNum = 7;  // from which count each is shown
  std::vector<double> startScales{0.8, 1, 1.2};
  std::vector<double> startVisible{0, 0.3, 0.5};  // alpha at the start
  double waitTime = 0.1;
  // The weak one rises in, rests, and rises out; distances in design pixels.
  double movingBeforeDistance = 40, movingBeforeTime = 0.25, movingWaitTime = 0.6, movingAfterDistance = 30,
         movingAfterTime = 0.3;
  Ease movingBeforeEase = Ease::OutCubic, movingAfterEase = Ease::InCubic;
  // The others burst in, rest, draw breath and burst out; scales in parts of the strength's own.
  double enlargeDefaultScale = 0.4, enlargeScale = 1.25, enlargeTime = 0.16, shrinkTime = 0.12, existTime = 0.6,
         chargeTime = 0.1, chargeScale = 0.9, moveOutTime = 0.2, moveOutScale = 1.5;
  Ease enlargeEase = Ease::OutQuad, shrinkEase = Ease::InOutQuad, chargeEase = Ease::OutQuad,
       moveOutEase = Ease::InQuad;
  bool canshow = true;
  FIELDS(GameComboManager, comboObject, comboCanvasGroup, comboText, comboEffect, weakComboNum, normalComboNum,
         strongComboNum, startScales, startVisible, waitTime, movingBeforeDistance, movingBeforeTime, movingWaitTime,
         movingAfterDistance, movingAfterTime, movingBeforeEase, movingAfterEase, enlargeDefaultScale, enlargeScale,
         enlargeTime, shrinkTime, existTime, chargeTime, chargeScale, moveOutTime, moveOutScale, enlargeEase,
         shrinkEase, chargeEase, moveOutEase, canshow)

  int combo() const { return destoryCombo > 0 ? destoryCombo : 1; }
  void TryCombo(Vec3 position, bool isMissing);  // once a shot
  void ComboStateReset() { hadCombo = false; }
  void SetCombo(int count) { destoryCombo = showedCombo = count; }

  void Hide();  // the level is won; it goes on counting

  void OnStart() override;
  void Frame() override;

 private:
  void LocatePunchPosition(double scale);
  void ShowWeak();
  void ShowNormal(size_t strength);
  void End();

  bool showing = false;
};
