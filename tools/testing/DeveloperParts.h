// Small things for developers. Those without a template of their own are put into a scene by hand.
#pragma once

#include "engine/objects/Object.h"

// An unseen corner of the level's screen: three quick taps win the level. It lies there only on a developer's device.
class MightyVidir : public Component {
 public:
  static void Place();  // as a level begins, if it may

  void OnClick();
  void OnStart() override;

 private:
  int countDown = 3;  // taps that are left
};

// Opens every level and fills the player's pockets, as soon as it is there.
class MenuSetting : public Component {
 public:
  void OnStart() override;
};

// Its object is there only while nothing on the map is locked.
class LevelMapTestModeItem : public Component {
 public:
  void OnStart() override;
};

// Logs all that makes the interface arrange itself or build its meshes anew.
class RebuildCanvasDetect : public Component {
 public:
  void Wake() override;
};
