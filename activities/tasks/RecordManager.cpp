#include "activities/tasks/RecordManager.h"

#include "activities/tasks/RecordWays.h"
#include "activities/tasks/TaskItemSlot.h"
#include "economy/Balance.h"
#include "engine/store/Preferences.h"

namespace {

constexpr int kExtraRate = 3;

// The thunder event reads these values back on the map.
void CountExtraTask(int num, bool isPrefailData) {
  if (Preferences::GetInt("HasBuyExtraIndra") == 1) num *= Preferences::GetInt("IndraExtraRewardRate", kExtraRate);
  if (isPrefailData) return Preferences::SetInt("AddTaskPreFailNum", num);
  if (Preferences::GetInt("IsOpenIndra") != 1) return;
  for (const char* key : {"AddTaskNum", "IndraRestTargetNum"})
    Preferences::SetInt(key, Balance::Sum(Preferences::GetInt(key), num));
  RecordManager::extraTaskCounted(num);
  LogInfo(Str("-------", Preferences::GetInt("IndraRestTargetNum")));
}

}  // namespace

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
  if (!isPrefailData) RecordTargetAchieve(record->second, num, 0);
  if (Preferences::GetText("nowTaskType") == ToName(record->second)) CountExtraTask(num, isPrefailData);
}

bool RecordManager::ActiveQuickTurnTo(RecordType type, const std::function<void()>& completeAction) {
  return RecordWays::Go(type, completeAction);
}

std::string RecordManager::GetI2Term(RecordType type) { return "RecordType_" + ToName(type); }

Asset<Sprite> RecordManager::GetSpriteIcon_New(RecordType type) {
  return TaskSpriteModel::Shipped().GetTargetTaskSprite(type);
}
