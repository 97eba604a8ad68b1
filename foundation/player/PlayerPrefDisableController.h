// Hides objects once a saved number is above 0: "sold out", "already claimed".
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

class PlayerPrefDisableController : public Component {
 public:
  std::string checkPlayerPref;  // the number's key
  bool lockState = false;       // never shows them again
  bool synCheck = false;        // looks again every so many frames, not only when it is switched on
  int synDelta = 1;
  std::vector<Ref<Object>> disableTargets;
  FIELDS(PlayerPrefDisableController, checkPlayerPref, lockState, synCheck, synDelta, disableTargets)
  METHODS(PlayerPrefDisableController, TriggerCheck, SetObjectsActive)

  void TriggerCheck();
  void SetObjectsActive(bool active);

  void OnEnable() override { TriggerCheck(); }
  void Frame() override;

 private:
  int count_ = 0;  // frames since the last look
};
