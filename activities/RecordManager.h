// Tells tasks and goals what the player did, as it is raised on the bus.
#pragma once

#include <functional>
#include <initializer_list>
#include <map>

#include "activities/RecordType.h"
#include "activities/TaskTarget.h"
#include "engine/core/Signal.h"
#include "foundation/player/ClientNotifier.h"

class RecordManager : public Referable, public SingleTon<RecordManager> {
 public:
  RecordManager();
  void Observe(Observers& on);

  Signal<RecordType, int, int> recordUpdateEvent;  // every record: what, how often, its parameter
  void AddEventListener(const std::function<void(int count, int parameter)>& listener,
                        std::initializer_list<RecordType> types);
  // What a level counted: once it is won, or while it is out of moves.
  void GetDataFromTaskInfoManager(TaskTarget target, int num, bool isPrefailData);
  bool RecordTargetAchieve(RecordType type, int num, int param, bool force = false);

 private:
  void GetNotify(const GameEventMessage& message);
  std::map<RecordType, Signal<int, int>> listenerDic;
};
