// A number that shows for a moment what was earned, then goes back to its pool.
#pragma once

#include "engine/objects/Object.h"

class WorldText;

ENUM(PopupColor, red, green, blue, yellow, purple)

class PopupScoreInfo : public Component {
 public:
  PopupColor popupColor = PopupColor::red;  // names the pool
  double waitTime = 1.5;
  Ref<WorldText> scoreText;
  FIELDS(PopupScoreInfo, popupColor, waitTime, scoreText)

  void SetWaitTime(double seconds);  // counts from now

  void OnEnable() override;

 private:
  void GoBack();
};
