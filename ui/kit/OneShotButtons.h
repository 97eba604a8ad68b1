// Small helpers of buttons.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

// A button or badge that is shown until the player has used it once; all with the same key go together.
class OnceActiveButton : public Component {
 public:
  std::string checkPlayerpref;
  FIELDS(OnceActiveButton, checkPlayerpref)
  METHODS(OnceActiveButton, HasBeenTrigger)

  void HasBeenTrigger();
  static void ComfirmActive(const std::string& prefName);
  void OnEnable() override;

 private:
  static inline Static<std::vector<Ref<OnceActiveButton>>> buttons;  // that still wait
};

struct DelayObject {
  double delayTime = 0;  // 0: never
  OptionalRef<Object> delayObject;
  bool isLoop = false;  // the clock of all begins again
  FIELDS(DelayObject, delayTime, delayObject, isLoop)
};

// Shows objects one after another, each time it is shown itself.
class SetDelayTime : public Component {
 public:
  std::vector<DelayObject> delayObj;
  FIELDS(SetDelayTime, delayObj)

  void OnEnable() override;
  void Frame() override;

 private:
  double t = 0;
};
