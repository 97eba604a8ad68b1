// How far the older Valentine event has come, and who hears of it.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Enum.h"

ENUM(ValentineActivityState, NoInitialize, NormalOpen, AllTaskComplete, End)

// The chocolate that is worked on.
ENUM(ValentineTaskType, None, Chocolate1, Chocolate2, Chocolate3, Chocolate4, Chocolate5, Chocolate6, Chocolate7,
     Chocolate8, Chocolate9, Finish)

class IValentineActivityState {
 public:
  virtual ~IValentineActivityState() = default;
  virtual void OnActivityStateChange(ValentineActivityState state) = 0;
};

class ValentineStates {
 public:
  ValentineActivityState CurrentState() const { return currentState; }
  void SetCurrentState(ValentineActivityState state);  // the listeners hear of it first
  void CheckActivityState();                           // by the saved chocolate
  void RegisterValentineStateChild(IValentineActivityState& listener);

 private:
  std::vector<IValentineActivityState*> valentineStates;
  ValentineActivityState currentState = ValentineActivityState::NoInitialize;
};
