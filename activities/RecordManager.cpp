#include "activities/RecordManager.h"

#include "engine/store/Preferences.h"

RecordManager::RecordManager() { ClientNotifier::Instance().Bind(this); }

void RecordManager::Observe(Observers& on) { on(NotifyType::RecordData, this, &RecordManager::GetNotify); }

void RecordManager::GetNotify(const GameEventMessage& message) {
  RecordTargetAchieve(message.Get(0, RecordType::NONE), message.Get(1, 1), message.Get(2, 0));
}

void RecordManager::AddEventListener(const std::function<void(int count, int parameter)>& listener,
                                     std::initializer_list<RecordType> types) {
  for (RecordType type : types) listenerDic[type].Add(listener);
}

bool RecordManager::RecordTargetAchieve(RecordType type, int num, int param, bool) {
  recordUpdateEvent.Raise(type, num, param);
  auto listeners = listenerDic.find(type);
  if (listeners != listenerDic.end()) listeners->second.Raise(num, param);
  return true;
}

void RecordManager::GetDataFromTaskInfoManager(TaskTarget target, int num, bool isPrefailData) {
  static const std::map<TaskTarget, RecordType> kRecords{
      {TaskTarget::DestroyBall, RecordType::DestroyBall},
      {TaskTarget::FallBall, RecordType::FallBall},
      {TaskTarget::GenerateEnergyBall, RecordType::GenerateEnergyBall}};
  auto record = kRecords.find(target);
  if (record == kRecords.end()) return;
  if (!isPrefailData) {
    RecordTargetAchieve(record->second, num, 0);
  } else if (Preferences::GetText("nowTaskType") == ToName(record->second)) {
    bool isRaised = Preferences::GetInt("HasBuyExtraIndra") == 1;
    Preferences::SetInt("AddTaskPreFailNum", num * (isRaised ? Preferences::GetInt("IndraExtraRewardRate", 3) : 1));
  }
}
