// The keys under which the dice board saves what isn't a count.
#pragma once

#include "engine/core/Enum.h"

ENUM(EasterActivityPref,
     EASTER_RECORDMOVECOUNT,                  // rolls since the last egg
     EASTER_FIREBASERECORD,                   // true until the first visit was reported
     EASTER_GUIDE_STEP1, EASTER_GUIDE_STEP2)  // 1: shown
