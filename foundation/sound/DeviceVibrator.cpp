/*
 * Hands a length in milliseconds on to the device, and turns each of five named kinds into a fixed
 * length, from 1 to 900 ms, for that call.
 */
#include "foundation/sound/DeviceVibrator.h"

#include "engine/services/Device.h"

void DeviceVibrator::Vibrate(int millisec) { Device::Vibrate(millisec); }

// ----- nothing in the game calls these

void DeviceVibrator::PlayerVibrator(EVibatorType type) {
  switch (type) {
    case EVibatorType::VeryShort:
      return Vibrate(1);
    case EVibatorType::Short:
      return Vibrate(20);
    case EVibatorType::Normal:
      return Vibrate(200);
    case EVibatorType::Long:
      return Vibrate(500);
    case EVibatorType::VeryLong:
      return Vibrate(900);
  }
}
