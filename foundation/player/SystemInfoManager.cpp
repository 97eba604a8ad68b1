#include "foundation/player/SystemInfoManager.h"

#include "engine/core/Static.h"
#include "engine/services/Device.h"

namespace {
Static<DeviceType> deviceType{DeviceType::None};
}

::DeviceType SystemInfoManager::DeviceType() {
  if (*deviceType == ::DeviceType::None) {
    int memory = Device::MemoryMB();
    deviceType = memory <= 1536 ? ::DeviceType::Low : memory < 3072 ? ::DeviceType::Normal : ::DeviceType::High;
  }
  return *deviceType;
}

bool SystemInfoManager::IsLowPerformanceMachine() { return DeviceType() == ::DeviceType::Low; }
