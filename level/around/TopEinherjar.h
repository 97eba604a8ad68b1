// Those who wait above the board for the escaping ghost. They follow it sideways, make way for it and leave after it.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

class Skeleton;

class TopEinherjar : public Component {
 public:
  std::vector<Ref<Skeleton>> EinherjarsSkeGra;  // from the left
  FIELDS(TopEinherjar, EinherjarsSkeGra)

  void Show() { object->SetActive(true); }
  void DoMove(double targetX, double speed);  // units a second
  void AllEinherjarsLookUp(double waitTime) { StartRoutine(AllEinherjarsLookFadeCor(waitTime)); }

  void OnStart() override;

 private:
  void SeparateEinherjars();
  Routine AllEinherjarsLookFadeCor(double waitTime);

  bool hasSeparated = false;
  Tween move;
};
