// What falls out of a piñata: thrown up and to a side, it bounces once off the ground and then falls through.
#pragma once

#include "engine/objects/Object.h"

class RoadHogPinataDropItem : public Component {
 public:
  double ground = 0;  // its height, in the parent's space
  FIELDS(RoadHogPinataDropItem, ground)

  void Throw(Vec2 pixelsASecond);

  void Frame() override;

 private:
  Vec2 speed;
  double age = 0;
  bool hasBounced = false;
};
