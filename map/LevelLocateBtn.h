// The map's play button: it opens the newest level from anywhere, and rewards without a place of their own fly into it.
#pragma once

#include "economy/RewardTargets.h"
#include "foundation/runtime/Singletons.h"

class LocalizedText;
class Observers;

class LevelLocateBtn : public ComponentSingleton<LevelLocateBtn>, public IFlyTrigger {  // none outside the map
 public:
  Ref<LocalizedText> nextLevel;
  Ref<Object> cup;  // beside the number of a competition's level
  FIELDS(LevelLocateBtn, nextLevel, cup)
  METHODS(LevelLocateBtn, OnClick)

  void OnClick();
  void Refresh();

  void FlyTrigger() override;
  Vec3 GetTargetPosition() override { return object->Position(); }

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;
  void OnStart() override;
};
