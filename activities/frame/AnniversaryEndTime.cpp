#include "activities/frame/AnniversaryEndTime.h"

#include "engine/ui/Button.h"

void AnniversaryEndTime::InitTargetTime(DateTime end) {
  countDown->attachTarget = this;
  countDown->CountTo(end);
}

void AnniversaryEndTime::ChangeButtonOnlistener(const std::function<void()>& action) {
  for (const OptionalRef<Button>& button : buttons) {
    if (button && action) button->onClick.Add(action);
  }
}
