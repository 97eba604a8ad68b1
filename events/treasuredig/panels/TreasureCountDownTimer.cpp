#include "events/treasuredig/panels/TreasureCountDownTimer.h"

void TreasureCountDownTimer::Init(DateTime targetTime) {
  countDown->attachTarget = this;
  countDown->CountTo(targetTime);
}
