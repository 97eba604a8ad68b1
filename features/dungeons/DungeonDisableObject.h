// Shows its target outside the islands only; asked whenever it is enabled.
#pragma once

#include "engine/objects/Object.h"
#include "level/plan/PlayMode.h"

class DungeonDisableObject : public Component {
 public:
  Ref<Object> target;
  FIELDS(DungeonDisableObject, target)

  void OnEnable() override { target->SetActive(!PlayMode::IsInDungeon()); }
};
