// The map's button to the islands. It hides itself until one is open, and leads to their rows behind EVENTS.
#pragma once

#include "engine/objects/Object.h"

class DungeonBtnManager : public Component {
 public:
  Ref<Object> reminderRedPoint;
  FIELDS(DungeonBtnManager, reminderRedPoint)
  METHODS(DungeonBtnManager, OnDungeonBtnClick)

  void OnDungeonBtnClick();
  void OnStart() override;
};
