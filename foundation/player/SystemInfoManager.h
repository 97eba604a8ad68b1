// The one measure by which the game spares weak devices: how much memory they have.
#pragma once

#include "engine/core/Enum.h"

ENUM(DeviceType, None, Low, Normal, High)

class SystemInfoManager {
 public:
  static ::DeviceType DeviceType();  // as it was at the first read of this run
  // Also reports a low device, once a day.
  static bool IsLowPerformanceMachine();
};
