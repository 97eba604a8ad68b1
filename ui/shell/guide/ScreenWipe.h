// A dark layer whose round hole closes on the middle of the screen, and opens again on something else:
//
//   Ref<ScreenWipe> wipe = ScreenWipe::Make();
//   co_await wipe->Close();
//   ShowBoard();
//   co_await wipe->Open();  // and it is gone
//
// It takes all touches.
#pragma once

#include "ui/shell/guide/GuideBgImage.h"

class ScreenWipe : public GuideBgImage {
 public:
  static Ref<ScreenWipe> Make();

  Routine Close();
  Routine Open();
};
