// A dark layer with a hole: behind a guide, and for wipes that close in on something.
#pragma once

#include "engine/ui/Image.h"

class GuideBgImage : public Image {
 public:
  // Touches in this circle pass through; in its own space. Radius 0: it takes all.
  Vec2 colliderCenter;
  double colliderRadius = 0;
  FIELDS_ON(Image, colliderCenter, colliderRadius)

  // What is drawn, in its own space. A hole without a size is none.
  void SetRoundHole(Vec2 center, double radius);
  void SetHole(Vec2 center, Vec2 halfSize);

  bool IsHit(Vec2 place) const override { return (place - colliderCenter).Length() >= colliderRadius; }
};
