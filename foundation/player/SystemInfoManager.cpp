/*
 * Sorts the device into a class by its memory, keeps that class for the run, and reports low
 * memory at most once a day. IsLowPerformanceMachine calls Record before it answers, so the first
 * question of a day also sends the report.
 */
#include "foundation/player/SystemInfoManager.h"

#include "content/FirebaseRecordManager.h"
#include "engine/core/Static.h"
#include "engine/services/Device.h"
#include "engine/time/Time.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

constexpr int kLowMemoryMB = 1536, kVeryLowMemoryMB = 1024, kHighMemoryMB = 3072;
constexpr double kShakePause = 0.5;  // seconds

Static<DeviceType> deviceType{DeviceType::None};

}  // namespace

::DeviceType SystemInfoManager::GetDeviceType() {
  int memory = Device::MemoryMB();
  // Both limits belong to the outer classes: 1536 MB is still Low and 3072 MB is already High.
  if (memory <= kLowMemoryMB) return ::DeviceType::Low;
  return memory < kHighMemoryMB ? ::DeviceType::Normal : ::DeviceType::High;
}

::DeviceType SystemInfoManager::DeviceType() {
  // None means not measured yet. GetDeviceType never answers None, so one measurement is enough.
  if (*deviceType == ::DeviceType::None) deviceType = GetDeviceType();
  return *deviceType;
}

bool SystemInfoManager::IsLowPerformanceMachine() {
  Record();
  return DeviceType() == ::DeviceType::Low;
}

void SystemInfoManager::Record() {
  using enum FirebaseRecordManager::RecordType;
  PlayerPrefLink<int> recordDay("SystemInfoManager_IsLowPerformanceMachine");
  int today = DateTimeHelper::GetDay(DateTimeExpend::Now());
  if (recordDay.GetValue() == today) return;
  // The day is saved on stronger devices as well, so later calls on that day end at the comparison
  // above.
  recordDay.SetValue(today);
  if (Device::MemoryMB() <= kLowMemoryMB) FirebaseRecordManager::RecordDataByEvent(Is_LowMachine1536);
  // A device with 1024 MB or less sends both events, one with 1200 MB only the first.
  if (Device::MemoryMB() <= kVeryLowMemoryMB) FirebaseRecordManager::RecordDataByEvent(Is_LowMachine1024);
}

void SystemInfoManager::PhoneShake() {
  // The pause counts from the last noted shake, not from the last call: after one noted at 10.0
  // seconds, a call at 10.4 changes nothing and one at 10.6 is noted.
  if (Time::RealNow() - *RecordTime > kShakePause) RecordTime = Time::RealNow();
}

bool SystemInfoManager::IsGraphicsMultiThreaded() { return Device::IsGraphicsMultiThreaded(); }
