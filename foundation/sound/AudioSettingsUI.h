// One of the player's switches: "Sound" or "Music", by the name of its object.
#pragma once

#include "engine/objects/Object.h"

class AudioSettingsUI : public Component {
 public:
  Ref<Object> on, off;  // one of them is shown
  FIELDS(AudioSettingsUI, on, off)
  METHODS(AudioSettingsUI, ChangeSwitch)

  void ChangeSwitch();
  void OnEnable() override;

 private:
  void Show(bool isOn);
};
