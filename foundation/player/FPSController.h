// Measures how many frames a second the game really shows. Idle until Init and the switch; nothing asks for it by
// itself.
#pragma once

#include "engine/core/Enum.h"
#include "foundation/runtime/Singletons.h"

class FPSController : public SingleTon<FPSController> {
 public:
  ENUM_IN_CLASS(FPSType, High, Normal, Low, Ultralow)

  static void Init();
  static inline Static<bool> isOpenFpsChesk{false};

  double realtimeFPS = 0;     // in the last second
  double recordFPSTimes = 0;  // seconds in a row below Normal; begins anew after ten
  FPSType fpsType = FPSType::Normal;

  // Nothing in the game calls these.
  FPSType GetCurFPSType() const { return TypeOf(realtimeFPS); }

 private:
  static FPSType TypeOf(double fps);
  void Update();
  void SaveFPS(double time);

  double passedTime_ = 0;
  int frameCount_ = 0;
};
