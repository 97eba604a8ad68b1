// The one measure by which the game spares weak devices: how much memory they have.
#pragma once

#include "engine/core/Enum.h"
#include "engine/core/Static.h"

ENUM(DeviceType, None, Low, Normal, High)

class SystemInfoManager {
 public:
  static ::DeviceType DeviceType();  // as it was at the first read of this run
  // Also reports a low device, once a day.
  static bool IsLowPerformanceMachine();
  static ::DeviceType GetDeviceType();  // as it is now
  static void Record();                 // that report alone

  // Notes that the picture was shaken, twice a second at most. The device itself stays still.
  static void PhoneShake();
  static inline Static<double> RecordTime{0};  // of the last one noted, in real seconds

  // Nothing in the game calls these.
  static bool IsGraphicsMultiThreaded();
};
