#include "ui/kit/timers/CountModule.h"

#include "engine/store/Preferences.h"
#include "foundation/runtime/CoroutineManager.h"

void CountModule::Wake() {
  if (isAutoInit) Init();
}

void CountModule::TriggerCount() {
  int count = Preferences::GetInt(targetCountDownPrefName);
  if (count >= targetMaxCount) return;
  bool isLast = count + 1 == targetMaxCount;
  Preferences::SetInt(targetCountDownPrefName, count + 1);
  if (isLast) Preferences::SetInt(completePrefName, 1);
  Preferences::Save();
  countChanged.Raise(count, count + 1);
  RunCalls(noticeEvents, *this, count + 1.0);
  if (isLast) CoroutineManager::StartDelayedCoroutine(this, completeWaitTime, [this] { TriggerComplete(); });
}

void CountModule::TriggerComplete() {
  if (hasTriggerComplete || Preferences::GetInt(completePrefName) != 1) return;
  hasTriggerComplete = true;
  if (completeCallback) completeCallback();
}

void CountModule::HasCompleteOver() {
  Preferences::Delete(completePrefName);
  Preferences::Save();
}
