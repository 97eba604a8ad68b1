// Small parts of a level's menus.
#pragma once

#include "engine/objects/Object.h"

// The base of the panels whose clips call these.
class MenuAnimationPanel : public Component {
 public:
  METHODS(MenuAnimationPanel, PlaySoundButton, OnFinished)
  virtual void PlaySoundButton();
  virtual void OnFinished() {}
};

// The bar at the bottom of a level, whose settings begin hidden.
class MenuGameBottom : public Component {
 public:
  OptionalRef<Object> settings;
  FIELDS(MenuGameBottom, settings)
  void OnStart() override { SetActive(settings, false); }
};
