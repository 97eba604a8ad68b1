// From the map's first frame to the moment when it is the player's: the land is built, the cover opens, new stars
// arrive, and the queue of popups is launched. No step can keep the next from coming, whether it fails, throws or never
// answers.
#pragma once

#include "engine/objects/Component.h"

class MapEntry : public Component {
 public:
  void OnStart() override { StartRoutine(Enter()); }

 private:
  Routine Enter();
  void Prepare();
  Routine EnterDungeon();
  Routine EnterLand();
  Routine ShowNewStars();
  void InitBlockMapActions();
  void Launch();

  void KeepCovered();
  Routine PayChallenge(std::function<void()> end);

  bool isBuilt = false;  // or has failed to be
  bool isNewLevelReached = false;
};
