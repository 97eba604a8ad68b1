#include "foundation/player/SystemInfoManager.h"

#include "content/FirebaseRecordManager.h"
#include "engine/core/Static.h"
#include "engine/services/Device.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

constexpr int kLowMemoryMB = 1536, kVeryLowMemoryMB = 1024, kHighMemoryMB = 3072;

Static<DeviceType> deviceType{DeviceType::None};

void ReportOnceADay() {
  using enum FirebaseRecordManager::RecordType;
  PlayerPrefLink<int> recordDay("SystemInfoManager_IsLowPerformanceMachine");
  int today = DateTimeHelper::GetDay(DateTimeExpend::Now());
  if (recordDay.GetValue() == today) return;
  recordDay.SetValue(today);
  if (Device::MemoryMB() <= kLowMemoryMB) FirebaseRecordManager::RecordDataByEvent(Is_LowMachine1536);
  if (Device::MemoryMB() <= kVeryLowMemoryMB) FirebaseRecordManager::RecordDataByEvent(Is_LowMachine1024);
}

}  // namespace

::DeviceType SystemInfoManager::DeviceType() {
  if (*deviceType == ::DeviceType::None) {
    int memory = Device::MemoryMB();
    deviceType = memory <= kLowMemoryMB   ? ::DeviceType::Low
                 : memory < kHighMemoryMB ? ::DeviceType::Normal
                                          : ::DeviceType::High;
  }
  return *deviceType;
}

bool SystemInfoManager::IsLowPerformanceMachine() {
  ReportOnceADay();
  return DeviceType() == ::DeviceType::Low;
}
