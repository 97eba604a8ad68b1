/*
 * Switches the target objects by a saved number: above 0 hides them, anything else shows them,
 * unless lockState leaves them as they are.
 */
#include "foundation/player/PlayerPrefDisableController.h"

#include "engine/objects/Object.h"
#include "engine/store/Preferences.h"

void PlayerPrefDisableController::TriggerCheck() {
  if (Preferences::GetInt(checkPlayerPref) > 0) {
    SetObjectsActive(false);
  } else if (!lockState) {
    SetObjectsActive(true);
  }
}

void PlayerPrefDisableController::SetObjectsActive(bool active) {
  for (Ref<Object> target : disableTargets) {
    if (target) target->SetActive(active);
  }
}

void PlayerPrefDisableController::Frame() {
  // With a synDelta of 3 every third call looks at the number; with 1 or less every call does.
  if (!synCheck || ++count_ < synDelta) return;
  count_ = 0;
  TriggerCheck();
}
