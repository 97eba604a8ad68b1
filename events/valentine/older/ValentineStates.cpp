#include "events/valentine/older/ValentineStates.h"

#include <algorithm>

#include "engine/store/Preferences.h"

void ValentineStates::SetCurrentState(ValentineActivityState state) {
  if (state == currentState) return;
  for (IValentineActivityState* listener : valentineStates) listener->OnActivityStateChange(state);
  currentState = state;
}

void ValentineStates::CheckActivityState() {
  bool isDone = Preferences::GetInt("Valentine2023CurrentTaskType") == static_cast<int>(ValentineTaskType::Finish);
  SetCurrentState(isDone ? ValentineActivityState::AllTaskComplete : ValentineActivityState::NormalOpen);
}

void ValentineStates::RegisterValentineStateChild(IValentineActivityState& listener) {
  if (std::ranges::count(valentineStates, &listener) == 0) valentineStates.push_back(&listener);
}
