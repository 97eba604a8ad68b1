#include "activities/RecordManager.h"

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
