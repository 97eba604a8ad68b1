// The map's menu button, for the settings. Once, when a guest has much to lose, a guide points at it, and then at the
// way to sign in.
#pragma once

#include "foundation/runtime/Singletons.h"

class MenuSettings;

class SettingsButton : public ComponentSingleton<SettingsButton> {
 public:
  METHODS(SettingsButton, OnClick)
  void OnClick();

  static void QueueLoginGuide();
  static void GoOnGuiding(MenuSettings& opened);

  void OnEnable() override;
  void Frame() override;  // on the settings' own page it would lead nowhere, and isn't shown

 private:
  static bool PointAtGear();

  bool isGuiding = false;
};
