// The button that gives three more moves for an advert, when few are left.
#pragma once

#include "foundation/runtime/Singletons.h"
#include "level/around/LevelAdvertButton.h"

class ExtraMoreControlModel : public ContinueAdvertModel, public SingleTon<ExtraMoreControlModel> {};

class ExtraMoreMoveControl : public LevelAdvertButton {
 public:
  static Single<ExtraMoreMoveControl> Instance() { return *instance; }
  void CheckCanShow();  // at each new turn

  void OnEnable() override;

 private:
  void OnChosen() override;
  void ShowAdvert() override;

  static inline Static<Ref<ExtraMoreMoveControl>> instance;
};
