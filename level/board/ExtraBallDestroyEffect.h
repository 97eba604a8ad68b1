// Below a bubble: one more effect when that bubble is destroyed.
#pragma once

#include "engine/objects/Template.h"

class ExtraBallDestroyEffect : public Component {
 public:
  Asset<Template> destoryPrefab;
  FIELDS(ExtraBallDestroyEffect, destoryPrefab)
};
