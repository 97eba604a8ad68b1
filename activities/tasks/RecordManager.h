// Tells tasks and goals what the player did, as it is raised on the bus.
#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <string>

#include "engine/core/Asset.h"
#include "engine/core/Signal.h"
#include "foundation/plain/RecordType.h"
#include "foundation/plain/TaskTarget.h"
#include "foundation/player/ClientNotifier.h"

class Sprite;

class RecordManager : public Referable, public SingleTon<RecordManager> {
 public:
  RecordManager();
  void Observe(Observers& on);

  Signal<RecordType, int, int> recordUpdateEvent;  // every record: what, how often, its parameter
  void AddEventListener(const std::function<void(int count, int parameter)>& listener,
                        std::initializer_list<RecordType> types);
  void GetDataFromTaskInfoManager(TaskTarget target, int num);  // what a won level has counted
  bool RecordTargetAchieve(RecordType type, int num, int param, bool force = false);

  // The go button of a task: takes the player to where the record is earned (RecordWays.h). False when that way isn't
  // open now; else completeAction has run, which closes the caller's panel.
  bool ActiveQuickTurnTo(RecordType type, const std::function<void()>& completeAction);
  static std::string GetI2Term(RecordType type);  // its parameters: "targetNum", "paramValue"

  // Nothing in the game calls these.
  static Asset<Sprite> GetSpriteIcon_New(RecordType type);
  static Asset<Sprite> GetSpriteIcon(RecordType) { return nullptr; }

 private:
  using SubRecordListener = Signal<int, int>;
  void GetNotify(const GameEventMessage& message);
  std::map<RecordType, SubRecordListener> listenerDic;
};
