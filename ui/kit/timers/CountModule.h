// A saved count towards a maximum, which tells once that it has got there: also at the next start, until its owner says
// that he has dealt with it.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Component.h"

class CountModule : public Component {
 public:
  bool isAutoInit = false;
  int targetMaxCount = 1;
  std::string targetCountDownPrefName, completePrefName;
  double completeWaitTime = 0;
  std::vector<ValueCall> noticeEvents;  // get the new count
  FIELDS(CountModule, isAutoInit, targetMaxCount, targetCountDownPrefName, completePrefName, completeWaitTime,
         noticeEvents)
  METHODS(CountModule, TriggerCount, HasCompleteOver)

  Signal<int, int> countChanged;  // the old and the new count
  std::function<void()> completeCallback;

  void Init() { TriggerComplete(); }
  void TriggerCount();
  void TriggerComplete();
  void HasCompleteOver();
  void Wake() override;

 private:
  bool hasTriggerComplete = false;
};
