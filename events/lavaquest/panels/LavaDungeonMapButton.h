// On the quest's button beside the map: a ring that fills with the platforms passed, and a tick when all are.
#pragma once

#include "engine/objects/Object.h"
#include "events/lavaquest/rules/LavaDungeonModel.h"

class Image;

class LavaDungeonMapButton : public Component {
 public:
  Ref<Image> fill;
  Ref<Object> countdown, finished;
  FIELDS(LavaDungeonMapButton, fill, countdown, finished)

  void Init(int progress, LavaDungeonState state);
};
