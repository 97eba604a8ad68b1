// The popup with which an event calls the player in its last hours. Each event has a template of its own for it. It
// counts down, and goes when the time is up.
#pragma once

#include <functional>
#include <vector>

#include "ui/kit/timers/CountDownBar.h"

class Button;

class AnniversaryEndTime : public Component, public ICountDownAttach {
 public:
  Ref<CountDownBar> countDown;
  std::vector<OptionalRef<Button>> buttons;
  FIELDS(AnniversaryEndTime, countDown, buttons)

  void InitTargetTime(DateTime end);
  void ChangeButtonOnlistener(const std::function<void()>& action);  // each button does that too

  void CountDownOver() override { object->SetActive(false); }
};
