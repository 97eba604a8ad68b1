// Names for this device, in upper case.
#pragma once

#include <cstdio>
#include <string>

#include "engine/core/Utf8.h"
#include "engine/services/Device.h"
#include "engine/time/Random.h"

class EquipmentIDUtil {
 public:
  static std::string GetDeviceID() { return Uppered(Device::UniqueId()); }

  // Nothing in the game calls these.

  // Another one at each call, "7B0C33E1-4F1A-4C55-9A0E-2D51C0FA63B8".
  static std::string GetUUIDFake() {
    auto part = [] { return static_cast<unsigned>(Random::Int(0, 0x10000)); };
    char text[40];
    std::snprintf(text, sizeof text, "%04X%04X-%04X-4%03X-%04X-%04X%04X%04X", part(), part(), part(), part() & 0xFFF,
                  0x8000 | (part() & 0x3FFF), part(), part(), part());
    return text;
  }
};
