#include "activities/tasks/RecordManager.h"

#include "activities/tasks/RecordWays.h"
#include "activities/tasks/TaskItemSlot.h"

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

void RecordManager::GetDataFromTaskInfoManager(TaskTarget target, int num) {
  static const std::map<TaskTarget, RecordType> kRecords{
      {TaskTarget::DestroyBall, RecordType::DestroyBall},
      {TaskTarget::FallBall, RecordType::FallBall},
      {TaskTarget::GenerateEnergyBall, RecordType::GenerateEnergyBall}};
  auto record = kRecords.find(target);
  if (record != kRecords.end()) RecordTargetAchieve(record->second, num, 0);
}

bool RecordManager::ActiveQuickTurnTo(RecordType type, const std::function<void()>& completeAction) {
  return RecordWays::Go(type, completeAction);
}

std::string RecordManager::GetI2Term(RecordType type) { return "RecordType_" + ToName(type); }

// ----- nothing in the game calls these

Asset<Sprite> RecordManager::GetSpriteIcon_New(RecordType type) {
  return TaskSpriteModel::Shipped().GetTargetTaskSprite(type);
}
