// The row of an event in which nothing is left to win.
#pragma once

#include "activities/hub/IActivityMessage.h"

inline ActivityTabLook FinishedLook(ActivityTabLook look) {
  look.note.clear();
  look.enterTerm = "Finished";
  return look;
}
